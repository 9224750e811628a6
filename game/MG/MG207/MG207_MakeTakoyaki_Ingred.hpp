// One ball in its hole. It bakes until the finger turns it over, and burns when nobody does.
#pragma once
#include "engine/Component.hpp"
#include "engine/world/Routine.hpp"

class FoodScorch;
class eff_PT_MGNormalSmoke;

enum class MG207_INGRED_STATUS { NAMA, OK, KOGE };    // raw, ready, burnt

class MG207_MakeTakoyaki_Ingred : public Component {
public:
    // In 60ths of a second.
    float       STATUS_OK_START_CNT_MIN = 300;               // until the first one is ready ...
    float       STATUS_OK_START_CNT_DIV = 180;               // ... and each that follows
    List<float> KOGE_CNT                = {300, 180, 72};    // from ready to burnt: easy, normal, hard
    float       NG_END_WAIT_CNT         = 60;
    float       ROLL_CNT                = 22;

    float TOUCH_RADIUS = 5;    // how far beside the ball's middle the finger may go
    float LEAN         = 9;    // degrees for each unit that the finger is away from it
    float HOP          = 7;

    // Given by its template.
    Ref<Object>     p_BodyObj;                                       // leans and turns about its middle; with all these looks
    Ref<Object>     p_RawObj, p_ReadyObj, p_BaseIngredObj;           // the last one: turned in time
    Ref<Object>     p_FirstNGIngredObj, p_NGIngredObj, p_KogeObj;    // turned too early; once more; never
    Ref<Object>     p_ArmObj;                                        // of the octopus that was in it
    Ref<FoodScorch> p_Scorch;

    void SetInit(int in_OrderNo);
    void work(float heat);    // in each frame of play. The heat is for those that are still raw
    bool takeTouch();         // does the finger begin a stroke here?

    Routine turnOver(Ref<Object> look);    // in a leap

    bool isHeld() const { return s_Held; }
    bool isReady() const { return s_IsBaking && s_StatusFlag == MG207_INGRED_STATUS::OK; }
    bool isLate() const { return isReady() && s_YajiInFlag; }    // it will soon burn
    bool isTurned() const { return s_IsTurned; }
    bool CheckEnd() const { return s_IsEnded; }

private:
    bool    RollCommandFunc();
    void    letGo();
    void    bake(float heat);
    Routine turnWell();
    Routine turnEarly();
    Routine spoil();
    Routine burn();
    void    showOnly(Ref<Object> look);

    MG207_INGRED_STATUS       s_StatusFlag    = MG207_INGRED_STATUS::NAMA;
    float                     s_OKStartCntMax = 0, s_KogeCnt = 0;
    bool                      s_IsBaking = true, s_IsTurned = false, s_IsEnded = false;
    bool                      s_Held = false, s_NeedsNewTouch = false, s_FirtsNGFlag = false, s_YajiInFlag = false;
    bool                      s_StartsUp = false, s_HasCrossed = false;    // of the stroke
    Running                   s_Running;                                   // it leaps
    Ref<eff_PT_MGNormalSmoke> s_SmokeTask;
};
