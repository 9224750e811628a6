// The caption that names each ingredient as it comes in. A game only says when; MG_IngredName_recipe_Tbl says which.
#pragma once
#include "engine/Component.hpp"
#include "game/gameflow/Table/GAME_INGRED_TBL.hpp"

class ktFontText;

NAMED_ENUM(MG_INGRED_DISP_TBL_NO_, _0, _1, _2, _3, _4, _5, _6, _MAX, _AUTO, _NONE)    // a place in the game's row; _AUTO: the next
enum class MOVE_INGRED_NAME { START_WAIT, IN, DISP_WAIT, OUT };

class MG_IngredName : public Component {
public:
    using Slot = MG_INGRED_DISP_TBL_NO_;

    static constexpr float INGRED_NAME_IN_CNT = 6, INGRED_NAME_DISP_CNT = 90, INGRED_NAME_OUT_CNT = 6;

    Ref<ktFontText> p_FontData;

    // A slot that is asked for by its number is shown once; a new name cuts the last one off.
    static void SetIngredName_RecpeTbl(Slot in_eSlot = Slot::_AUTO, float x = 0, float y = -180);
    static void FadeIngredName();    // before its time, where it would cover what is needed next
    static bool CheckIngredName_NameExist(Slot in_eSlot);
    static void SetIngredName_Debug(INGRED_NAME_NO_ in_eNo, float x, float y);
    static void CheckIngredNameTask_AllNameIn();    // warns of names that were never shown

    static int             GetGameIngredNameTblNo(GAME_NO_DEF in_eGameNo, int in_iParaNo);    // -1: it has no row
    static INGRED_NAME_NO_ GetIngredName_RecpeTbl(Slot in_eSlot, int in_iTblNo);
    static INGRED_NAME_NO_ GetIngredName_RecpeTbl(Slot in_eSlot);    // of the present game

    // For the driver.
    static void InitIngredName(Template<> in_Data, Ref<Object> in_OyaObj);
    static void ReleaseIngredNameTask();

    void SetIngredName_Common(INGRED_NAME_NO_ in_eNo, float x, float y, bool in_bError);
    void ReleaseIngredName();

    void frame() override;

private:
    static bool isThere();

    Slot resolve(Slot slot) const { return slot == Slot::_AUTO ? Slot(s_AutoNameNo) : slot; }
    bool wasShown(Slot slot) const { return s_DispOnBit >> (int(slot) + 1) & 1; }
    void write();
    void goTo(MOVE_INGRED_NAME step);

    static inline Ref<MG_IngredName> g_NameTask;

    MOVE_INGRED_NAME s_MoveFlag   = MOVE_INGRED_NAME::START_WAIT;
    INGRED_NAME_NO_  s_IngredNo   = INGRED_NAME_NO_::_NONE;
    bool             s_ErrorFlag  = false;
    float            s_Cnt        = 0;
    int              s_AutoNameNo = 0, s_DispOnBit = 0, s_GameNameTblNo = -1;
};

struct MG_IngredName_recipe_Tbl {
    static const List<GAME_INGRED_TBL> g_GameIngredNameTbl;
};
