// Knows a model's animations by number: content lists their names, code asks for the nth.
#pragma once
#include "engine/Component.hpp"

class Animator;

class func_SaveAnimID : public Component {
public:
    Ref<Object>       p_Model;    // the first Animator in its tree plays them
    List<std::string> p_AnimName;
    List<int>         p_AnimLayerNo;    // one for each name; none: all on layer 0

    static Ref<func_SaveAnimID> AddComp(Ref<Object> in_Model, Ref<func_SaveAnimID> in_Source);    // with the source's names
    static Ref<func_SaveAnimID> GetObj(Ref<Object> in_Obj) { return in_Obj ? in_Obj->get<func_SaveAnimID>() : nullptr; }

    int           GetModelAnimMax() const { return int(p_AnimName.size()); }
    Ref<Object>   GetModelObj() const { return p_Model; }
    Ref<Animator> GetModelAnimator() const { return s_AnimData; }
    int           GetModelAnimID(int in_AnimNo) const;    // these two: -1 for a number that it does not have
    int           GetModelAnimLayerID(int in_AnimNo) const;

    void Release() { destroy(object); }

    void created() override { lookUp(); }

private:
    void lookUp();

    Ref<Animator> s_AnimData;
    List<int>     s_AnimID;
};
