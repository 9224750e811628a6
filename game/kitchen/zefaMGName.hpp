// The banner with the name of a recipe or of one of its steps. For a new name it shrinks away and grows back.
#pragma once
#include "engine/Component.hpp"
#include "game/gameflow/Table/GAME_NO_DEF.hpp"
#include "game/gameflow/Table/RECIPE_NO_DEF.hpp"

class ktFontText;

enum class eMGNAME_MODE_DEF {
    NONE,    // never shown yet
    IN,
    OUT,
    IN_WAIT,
    OUT_WAIT,
    MAX,
};

class zefaMGName : public Component {
public:
    static constexpr float FADE_SCALE_TIME = 0.2f;    // seconds

    vec3        VEC_POS_BOARD{0, 0, 1};
    vec3        VEC_SCA_BOARD{0.84f, 0.55f, 1};
    Ref<Object> m_objLabel;
    Template<>  m_prefab_Board;

    void start() override;

    // From its second frame on. For the name that it had last nothing happens, even while it is hidden.
    void SetAnim_OutIn(GAME_NO_DEF eGameNo, int sGameParaNo);
    void SetAnim_OutIn(RECIPE_NO_DEF eRecipeNo);    // from then on it shows only recipes

    void SetAnim_In(GAME_NO_DEF eGameNo, int sGameParaNo);
    void SetAnim_In(RECIPE_NO_DEF eRecipeNo);
    void SetAnim_Out();
    bool IsAnimEnd() const { return !m_bAnimOn; }

    void SetPos(vec3 vec3Pos) { object->position = vec3Pos; }
    void SetSca(vec3 vec3Sca) { m_vec3Sca = vec3Sca; }    // that it grows to next time
    void SetObjBoard(Ref<Object> objBoard) { m_objBoard = objBoard; }

private:
    void        change();
    void        grow();
    void        scale(eMGNAME_MODE_DEF mode, vec3 size);
    void        callBack_ScaleEnd();
    void        showName();
    std::string name() const;

    eMGNAME_MODE_DEF m_eMode       = eMGNAME_MODE_DEF::NONE;
    bool             m_bAnimOn     = false;
    bool             m_bAnim_InOut = false;    // it grows again once it has shrunk
    bool             m_bRecipeMode = false;
    RECIPE_NO_DEF    m_eRecipeNo   = RECIPE_NO_DEF::NONE;
    GAME_NO_DEF      m_eGameNo     = GAME_NO_DEF::NONE;
    int              m_sGameParaNo = 0;
    Ref<Object>      m_objBoard;
    Ref<ktFontText>  m_compLabel;
    vec3             m_vec3Sca{1};
};
