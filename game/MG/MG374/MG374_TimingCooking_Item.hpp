// The ladle of a variant in which one pours. It dips into the bowl once, and comes back full after each food.
#pragma once
#include "engine/Component.hpp"
#include "engine/world/Routine.hpp"
#include "game/Sound/SoundIds.hpp"

class MG374_TimingCooking_Item : public Component {
public:
    // In 60ths of a second.
    float PRE_UP_ANIM_CNT                             = 30;           // out of the bowl
    float TIMING_COOKING_ITEM_IN_CNT                  = 6;            // to the food, and out of the picture
    float TIMING_COOKING_OTAMA_NEXT_IN_CNT            = 30;           // and back
    float TIMING_COOKING_OTAMA_PARTICLE_START         = 4;            // it has been tilted, and pours ...
    float TIMING_COOKING_OTAMA_PARTICLE_END           = 46 / 1.5f;    // ... until then
    float TIMING_COOKING_OTAMA_PARTICLE_MOVE_CNT      = 12;           // down to the food
    float TIMING_COOKING_OTAMA_PARTICLE_AFTER_PIC_CNT = 10;
    float p_NGSibukiInCnt                             = 12;    // the splash on an animal follows the ladle so much later

    float P_X_TIMING_COOKING_BOWL = -16, P_X_TIMING_COOKING_BOWL_ANIM = -5.2f, P_X_TIMING_COOKING_OTAMA_OUT = -50;
    float P_Y_OTAMA_START_ANIM_BOTTOM = 2.7f, P_Y_OTAMA_START_ANIM_TOP = 12;
    float P_Y_NG_SIBUKI = 5;
    float RZ_OTAMA_ANIM = -45;
    float WATER_SPD = 8, WATER_PART_RY = 90;    // so what runs out of it begins

    // Given by the template.
    Ref<Object> s_OtamaPartPosObj, s_OtamaInWater;    // its lip, and what is in it
    Template<>  p_AnimPartData, p_SibukiData;         // what runs out of it, and what splashes off an animal

    Routine Scoop();
    Routine Pour(Ref<Object> in_objIngred, bool in_bSplash, SE in_eSE);
    void    ComeBack();

    bool  HasReached() const { return m_bReached; }    // the food, which it now runs over
    float GetOkAnimCnt() const;                        // for so long

private:
    Routine sway(Ref<Object> stream, Ref<Object> splash);

    bool m_bReached = false;
};
