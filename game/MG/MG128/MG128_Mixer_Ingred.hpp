// What goes into the machine, and what it becomes.
#pragma once
#include "engine/Component.hpp"

NAMED_ENUM(MG128_MIXER_ITEM_NO, MIXER, FOOD)    // for dough, or with blades

class MG128_Mixer_Ingred : public Component {
public:
    // Given by its template.
    MG128_MIXER_ITEM_NO p_MixerItemNo = MG128_MIXER_ITEM_NO::MIXER;
    List<Ref<Object>>   p_StartIngredModel;    // drop in one after the other
    Ref<Object>         p_RollModel, p_EndModel;

    int  GetStartIngredNum() const { return int(p_StartIngredModel.size()); }
    void dropIn(int number) const;
    void SetMixed(float begun, bool isFinished, float way = 0);    // 0 to 1: how far it is broken up, moving so far

    void created() override;

private:
    List<vec3> m_vec3Places;
};
