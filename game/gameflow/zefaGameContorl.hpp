// On the root of every mini-game's scene. Games are built at the table; this takes them to the place at which the camera looks.
#pragma once
#include "engine/Component.hpp"
#include "game/gameflow/zefaGameDef.hpp"
#include "game/input/MGMULTI_NO_DEF.hpp"

class zefaGameContorl : public Component {
public:
    Ref<Object> m_objMGMain2D;    // what the game shows flat on the screen hangs below it

    static Ref<zefaGameContorl> GetComp_MGMain(Ref<Object> objMGMain);
    Ref<Object>                 GetObj_MGMain_2D() const { return m_objMGMain2D; }

    void start() override;
    void setCenter();

private:
    GAMECTRL_CENTER_DEF m_eCenter_Bk = GAMECTRL_CENTER_DEF::_TABLE;
};

// Whose mini-game an object belongs to: one player cooks at a time.
class zefaGameContorl_Multi : public Component {
public:
    static MGMULTI_NO_DEF GetMGMultiNo(Ref<Object> /*objMain*/) { return MGMULTI_NO_DEF::NONE; }
    MGMULTI_NO_DEF        Get_MGMulti_No() const { return MGMULTI_NO_DEF::NONE; }
};
