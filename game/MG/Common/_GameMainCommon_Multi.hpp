// What a game for two would ask of its driver. One player cooks at a time, so every answer is fixed.
#pragma once
#include "engine/Component.hpp"
#include "game/MG/Common/_GameMainCommon.hpp"
#include "game/input/MGMULTI_NO_DEF.hpp"

class _GameMainCommon_Multi : public Component {
public:
    static bool IsGameStatusCheck(GAME_STATUS_CHECK_, MGMULTI_NO_DEF = MGMULTI_NO_DEF::NONE) { return false; }
    static bool CheckTimeEndTiming(MGMULTI_NO_DEF) { return true; }
    static int  GetTimeEndNGTimingCnt(MGMULTI_NO_DEF) { return 0; }

    static void SetGameMain_Obj(Ref<Component>, MGMULTI_NO_DEF) {}
    static void SetTimeEndNGTimingCntOne(MGMULTI_NO_DEF) {}
    static void ClearTimeEndNGTimingCnt(MGMULTI_NO_DEF) {}
    static void GameEndInit(MGMULTI_NO_DEF) {}
    static void GameEndProc(MGMULTI_NO_DEF) {}
    static void GameResult(MINIGAMESCORE) {}
};
