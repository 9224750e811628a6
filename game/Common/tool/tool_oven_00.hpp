#pragma once
#include "engine/movement/Animator.hpp"
#include "game/Common/tool/Tool.hpp"

// The oven. After each order, wait for CheckAnimEnd().
class tool_oven_00 : public Tool<tool_oven_00> {
public:
    Ref<Object> p_MainModel;    // its animator plays door and fire
    Ref<Object> p_DialModel;
    Ref<Object> p_SwitchModel;
    Ref<Object> p_IngredSetPosObj;
    Ref<Object> p_KogeSmokePosObj;

    static Ref<tool_oven_00> GetOvenComponent(Ref<Object> in_OvenObj) { return GetComponent(in_OvenObj); }

    Ref<Object> GetIngredSetPosObj() const { return p_IngredSetPosObj; }
    Ref<Object> GetKogeSmokePosObj() const { return p_KogeSmokePosObj; }

    void SetOpenAnim(float spd = 1);
    void SetCloseAnim(float spd = 1);
    void SetSwitchON(float spd = 1);
    void SetSwitchOFF(float spd);    // the fire dies down
    void SetSwitchOFF();             // it is out at once
    bool CheckAnimEnd() const;

    void start() override;

private:
    void play(std::string_view state, float from, float speed);
    void showSwitchOff();

    Ref<Animator> s_MainAnimData, s_SwitchAnimData;
    int           s_LastPlayAnimID = 0;
};
