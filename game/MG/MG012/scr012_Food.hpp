// The mixture in the bowl. Each push leaves its rough part a little deeper in the lump.
#pragma once
#include "engine/Component.hpp"
#include "engine/movement/Animator.hpp"

class scr012_Food : public Component {
public:
    float ANIM_SPEED_DEF = 1;
    vec3  ROUGH_SUNK{0.8f};    // its size when nothing of it is seen any more
    vec3  LUMP_RAW{0.9f};      // of the lump, at the beginning

    // Given by the template.
    Ref<Object> OBJ_GROUP;              // all of it:
    Ref<Object> OBJ_FOOD, OBJ_ROUGH;    // ... these two,
    Ref<Object> OBJ_DONE;               // ... and what takes their place when it is kneaded

    // Not all have these two.
    Ref<Object> p_StartIngredData;    // is seen instead until something is poured in
    Template<>  p_InIngredData;       // the pour

    static Ref<scr012_Food> Entry(Ref<Object> in_objParent, Template<> in_res);

    void  blend(float length);    // what is poured in makes the mixture of what lay there
    void  dent();                 // a finger has touched it
    void  Set_Anim(std::string_view state, float speedUp);
    float Get_AnimPer() const { return m_AnimTask->now().time; }    // 0 to 1
    void  setKneaded(float share);
    void  SetTextureChange();    // it is smooth now

    void created() override;

private:
    Ref<Animator> m_AnimTask;
};
