#pragma once
#include "engine/Component.hpp"
#include "game/Sound/SoundIds.hpp"

class MG374_TimingCooking_Item;

NAMED_ENUM(TIMING_COOKING_COMMAND_TYPE, LINE_RL, LINE_LR, LINE_UD, TOUCH)    // a swipe to the left, to the right, down; or a tap
NAMED_ENUM(TIMING_COOKING_CAMERA_TBL_NO, START_00, DIA_00, DIA_01, DIA_02, DIA_03)

// One variant: its food, its tool, and the animal that turns up between them. Their animations tell all that they do.
class MG374_TimingCooking_Ingred : public Component {
public:
    TIMING_COOKING_COMMAND_TYPE  p_CommandType{};
    TIMING_COOKING_CAMERA_TBL_NO p_StartCameraNo = TIMING_COOKING_CAMERA_TBL_NO::START_00;    // the view at the first level ...
    TIMING_COOKING_CAMERA_TBL_NO p_OKCameraNo    = TIMING_COOKING_CAMERA_TBL_NO::DIA_00;    // ... at the highest, and while the tool works
    SE                           p_PlaySE{};
    int                          p_AnimPlayNum = 1;    // so often the tool works on each food
    float                        p_TimeLimit   = 2400;
    float                        p_MeterPosX = 0, p_MeterPosY = 222;

    Ref<Object> p_CommandObj;    // where the finger acts; its arrow begins there
    Ref<Object> p_ItemObj;       // the tool: "waits", "works", and "slips" when it meets the animal
    Ref<Object> p_ManaitaObj;    // none: a tray stands there from the beginning
    Ref<Object> p_BasePosObj;    // where the food lies
    Template<>  p_MainObj;       // "works" makes it what it is to be
    Template<>  p_NG_Model;      // "works" is what the tool did to it

    bool p_NGRigidAnimFlag = false;    // or it tumbles down

    // In place of a tool: the ladle, and the bowl into which it dips first.
    Ref<MG374_TimingCooking_Item> p_OtamaObj;
    Ref<Object>                   p_BowlObj;

    vec3  p_StartPos{0, 40, 0};    // it comes from there, as seen from its place
    float p_ReadyRY   = 0;         // so it lies among those that are done
    float p_ReadySize = 0.29f;
    float p_ServeSize = 0.42f;    // and so in the end, in two rows
    vec3  p_ServeDiv{-7, 0, 8.6f};

    bool        isTap() const { return p_CommandType == TIMING_COOKING_COMMAND_TYPE::TOUCH; }
    float       strokeRot() const;    // degrees, counter-clockwise from the right
    Ref<Object> tool() const;         // or the ladle
};
