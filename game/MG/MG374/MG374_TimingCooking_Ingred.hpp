#pragma once
#include "engine/Component.hpp"
#include "game/Sound/SoundIds.hpp"

NAMED_ENUM(TIMING_COOKING_COMMAND_TYPE, LINE_RL, LINE_LR, LINE_UD, TOUCH)    // a swipe to the left, to the right, down; or a tap

// One variant: its food, its tool, and the animal that turns up between them. Their animations tell all that they do.
class MG374_TimingCooking_Ingred : public Component {
public:
    TIMING_COOKING_COMMAND_TYPE p_CommandType{};
    SE                          p_PlaySE{};

    Ref<Object> p_CommandObj;    // where the finger acts; its arrow begins there
    Ref<Object> p_ItemObj;       // the tool: "waits", "works", and "slips" when it meets the animal
    Ref<Object> p_ManaitaObj;    // none: a tray stands there from the beginning
    Ref<Object> p_BasePosObj;    // where the food lies
    Template<>  p_MainObj;       // "works" makes it what it is to be
    Template<>  p_NG_Model;      // "works" is what the tool did to it

    vec3  p_StartPos{0, 40, 0};    // it comes from there, as seen from its place
    float p_ReadyRY   = 0;         // so it lies among those that are done
    float p_ReadySize = 0.29f;
    float p_ServeSize = 0.42f;    // and so in the end, in two rows
    vec3  p_ServeDiv{-7, 0, 8.6f};

    bool  isTap() const { return p_CommandType == TIMING_COOKING_COMMAND_TYPE::TOUCH; }
    float strokeRot() const;    // degrees, counter-clockwise from the right
};
