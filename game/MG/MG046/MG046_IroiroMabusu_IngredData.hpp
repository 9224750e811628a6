// A piece to be coated. All its looks, from bare to ready, are cut into the same parts, so that a coat can grow over it part by part.
#pragma once
#include "engine/Component.hpp"

class MG046_IroiroMabusu_IngredData : public Component {
public:
    float             p_BaseSize = 1;
    float             p_DivY     = 0;    // its zero is so high above what it lies on
    List<Ref<Object>> p_OnPartData;      // the looks; each has a "whole", and "parts"
    Ref<Object>       p_FaceData;        // is shown when it tickles

    void SetCoat(int coat, float ratio);    // so much of that coat, the first of which is 0
    void SetPartCoat(int part, int coat);

    int         GetPartNum() const { return int(s_PartCoat.size()); }
    bool        CheckPartCoat(int part, int coat) const { return s_PartCoat[part] > coat; }
    Ref<Object> GetPart(int part) const;    // as it looks now
    int         GetNearestPart(vec3 place) const;

    void created() override;

private:
    void showParts();

    List<int> s_PartCoat;    // the coats that each part has
};
