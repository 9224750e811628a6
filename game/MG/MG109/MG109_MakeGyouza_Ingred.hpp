// One piece: a round of dough, what comes onto it, and the edge that is pressed shut.
#pragma once
#include "engine/Component.hpp"

class MG109_MakeGyouza_Ingred : public Component {
public:
    // Given by its template.
    List<Ref<Object>> p_DropObj;              // what drops onto it, hidden until then
    int               p_DropNum = 1;          // so many at each tap
    Ref<Object>       p_BaseSkinModel;        // of a skin that is folded; none: there is no fold
    Ref<Object>       p_NearObj, p_FarObj;    // its halves, while it is folded
    Ref<Object>       p_FoldedObj;            // and what becomes of it
    List<Ref<Object>> p_PushPosObj;           // what each press leaves at the edge, in its order

    void created() override;

    bool isFolded() const { return !!p_FoldedObj; }    // in the course of play
    int  GetPushNumMax() const { return int(p_PushPosObj.size()); }

    void SetFold(float share);    // up to 1 the halves rise
    void ChangePushSkin();        // and stay closed
    void SetPushSkin(int number, float share) const;

private:
    List<vec3> m_sizes;    // of what drops onto it
};
