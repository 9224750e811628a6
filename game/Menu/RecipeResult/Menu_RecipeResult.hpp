// The finished dish, with Zefa and the board that tells how well it was cooked. The recipe book opens it too, to look at the best result.
#pragma once
#include "engine/Component.hpp"
#include "game/Menu/RecipeResult/Menu_RecipeFood_Combi.hpp"
#include "game/model/ktModel_Camera.hpp"

class Menu_RecipeResult_Hyouka2;
class eff_PT_AreaKira;
class ktDialog;
class ktMenu_Root;
class task_SpriteButton;
class zefaControl;

enum class eRRESULT_BUTTON { NONE, MODORU, PAPARESULT, SHARE, NEXT, MAX };    // back to the book; serve

struct MENU_RECIPE_RESULT_PROC {
    int   m_sProc  = 0;
    float m_fFrame = 0;
};

class Menu_RecipeResult : public Component {
public:
    static constexpr float       FRAME_BOARD_IN    = 10;    // the buttons take at least so long to come or go
    static constexpr float       FRAME_CAMERA_MOVE = 15;
    static constexpr const char* PICTURE_FILE      = "image.png";

    // Places, each within its parent. The scene may change them.
    vec3 VEC_POS_ZEFA{-93, 24, 0};
    vec3 VEC_POS_NEXT{47, -47, -10};
    vec3 VEC_POS_SHARE{-47, -47, -10};
    vec3 VEC_POS_SHARE_LOOK{-140, -47, -10};
    vec3 VEC_POS_GOCHISOU{220, -52, -10};
    vec3 VEC_POS_WINDOW00{385, -280, -10};
    vec3 VEC_POS_WINDOW01{385, -280, -10};

    // Given by the scene.
    Template<Menu_RecipeResult_Hyouka2> m_prefab_Hyouka;
    Ref<task_SpriteButton>              m_compButtonNext, m_compButtonGochisou, m_compButtonShare;
    Ref<task_SpriteButton>              m_compButtonWindow00, m_compButtonWindow01;    // send the board away; bring it back
    Ref<ktMenu_Root>                    m_compMenuRoot;
    Ref<eff_PT_AreaKira>                m_compAreaKira;
    MOVE_CAMERA_PARA                    m_clsCamera_Dish, m_clsCamera_Board;    // the dish alone; beside the board

    void created() override;
    void start() override;
    void frame() override;
    void destroyed() override;

private:
    enum : int {
        OPEN_CURTAIN      = 0,
        WAIT_OPEN         = 1,
        START_BOARD       = 10,
        WAIT_BOARD        = 11,
        BUTTONS_IN        = 15,
        WAIT_BUTTONS      = 16,
        CHOOSE            = 20,
        BOARD_OUT         = 60,
        WAIT_BOARD_OUT    = 61,
        WAIT_WINDOW01     = 62,
        CHOOSE_DISH_ALONE = 63,
        WAIT_BOARD_IN     = 64,
        WAIT_WINDOW00     = 65,
        SHARE             = 70,
        WAIT_BUTTONS_OUT  = 71,
        WAIT_PICTURE      = 72,
        WAIT_DIALOG       = 74,
        BUTTONS_BACK      = 75,
        WAIT_BUTTONS_BACK = 76,
        CLOSE_CURTAIN     = 90,
        WAIT_CLOSED       = 91,
        LEAVE             = 99,
        FINISHED          = 100,
    };

    void placeButtons();
    void followBoard();
    void offer(int step);
    bool takeChoice();
    void choose();
    void chooseWithDishAlone();
    bool isBoardAtRest() const;
    void leave();

    Routine sharePicture();
    void    tell(const std::string& title, const std::string& message);

    // The group: next or return, serve, share.
    List<Ref<task_SpriteButton>> groupButtons() const;
    eRRESULT_BUTTON              touchedButton() const;
    void                         animateGroup(bool isIn);
    void                         setButtonTouch(bool bOn);
    bool                         areButtonsAtRest() const;

    MENU_RECIPE_RESULT_PROC m_clsProc;
    eRRESULT_BUTTON         m_eButton_Kettei  = eRRESULT_BUTTON::NONE;
    bool                    m_bActiveWindow00 = false;    // which of the two was shown when sharing began
    bool                    m_bCameraAside    = false;

    List<Template<>>           m_objFileData_Array_Main, m_objFileData_Array_Sub;
    COMBI_DATA*                m_clsCombiData = nullptr;
    COMBI_LOAD_DATA            m_clsCombiLoad;
    Ref<Menu_RecipeFood_Combi> m_compCombi;

    Ref<Menu_RecipeResult_Hyouka2> m_compHyouka;
    Ref<zefaControl>               m_compZefaControl;
    Ref<ktDialog>                  m_compDialog;
};
