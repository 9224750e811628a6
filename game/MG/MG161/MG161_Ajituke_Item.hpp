// A shaker and its place. It comes down there, stands for a while and leaves; meanwhile its shadow waits.
#pragma once
#include "engine/Component.hpp"

class tool_bin_00;

class MG161_Ajituke_Item : public Component {
public:
    float DIV_Y_ITEM_MOVE = 25;    // from so high it comes,
    float DIV_Y_OK_AREA   = 1;     // and counts as down from here on

    float BASE_ALPHA = 0.6f;    // it is seen through on its way down,
    float OUT_ALPHA  = 0.3f;    // ... and more so on its way up

    // Given by the scene.
    Template<tool_bin_00> p_Item;
    vec4                  p_Colour{1};     // of its grains
    vec3                  p_AnimPos{0};    // where it pours; in the world

    void start() override;

    // In 60ths of a second: for the way down, and for standing there. Over when it is away again, or was tapped.
    Routine Come(float fall, float stay);
    Routine Pour();    // it flies over the food and tilts
    Routine Leave();

    void SetCommandAnim() { s_MoveFlag = POURING; }    // it was tapped
    void SetOut();                                     // unless it pours
    void SetStop();                                    // where it is, until SetOut()

    bool isAway() const { return s_MoveFlag == AWAY; }
    bool isPouring() const { return s_MoveFlag == POURING; }
    bool CheckCommandTiming() const { return s_MoveFlag == DOWN; }

    Ref<tool_bin_00> bottle() const { return s_BaseModel; }

private:
    void setAlpha(float alpha) const;

    enum MoveFlag { AWAY, COMING, DOWN, POURING, LEAVING, STOPPED };

    MoveFlag         s_MoveFlag = AWAY;
    Ref<Object>      s_Shadow, s_Holder;
    Ref<tool_bin_00> s_BaseModel;
};
