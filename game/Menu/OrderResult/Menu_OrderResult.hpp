// The dish is served: the player lifts the lid, the customer eats and shows what he thinks, and hearts tell it for sure.
#pragma once
#include "engine/Component.hpp"
#include "game/Menu/OrderResult/Menu_OrderResult_Papa.hpp"
#include "game/Menu/RecipeResult/Menu_RecipeFood_Combi.hpp"
#include "game/model/ktModel_Camera.hpp"

class MG_Line;
class Menu_OrderResult_Kannseizu;
class ktFontText;
class ktMoveCamera;
class task_DispCoin;
class task_ResultHeart;
class task_SpriteButton;

class Menu_OrderResult : public Component {
public:
    static constexpr int PAPA_MOGUMOGU_CNT      = 10;    // bites
    static constexpr int PAPA_MOGUMOGU_CNT_HALF = 5;     // ... before he stops to think

    // Times, in 60ths of a second. First a bite and the wait after it, as he usually eats, when he loves it, when he does not.
    static constexpr float FRAME_EAT_MAX = 30, FRAME_EAT_WAIT = 10;
    static constexpr float FRAME_EAT_MAX_GOOD = 20, FRAME_EAT_WAIT_GOOD = 5;
    static constexpr float FRAME_EAT_MAX_BAD = 40, FRAME_EAT_WAIT_BAD = 20;

    static constexpr float FRAME_CAMERA_MOVE = 60, FRAME_CAMERA_MOVE_FAST = 20;
    static constexpr float FRAME_PAPAEAT_WAIT0 = 45, FRAME_PAPAEAT_WAIT = 66;
    static constexpr float FRAME_MOGUMOGU_SE        = 30;
    static constexpr float FRAME_EAT_CAMERACHG_WAIT = 60, FRAME_EAT_CAMERACHG_END = 60, FRAME_MOGUEND_WAIT = 80;
    static constexpr float FRAME_GOOD_WAIT = 90, FRAME_GOOD_JUMP_WAIT = 60, FRAME_SE_GOODEND_WAIT = 60, FRAME_GOODEND_WAIT = 210;
    static constexpr float FRAME_NORMAL_WAIT2 = 50, FRAME_NORMAL_WAIT = 60, FRAME_NORMAL_WAIT3 = 30, FRAME_NORMAL_GOKKUN_WAIT = 180;
    static constexpr float FRAME_BAD_TOOLDOWN_WAIT = 10, FRAME_BAD_SE_END_WAIT = 60, FRAME_BAD_WAIT = 180;
    static constexpr float FRAME_RESULT_START_WAIT = 0, FRAME_RESULT_END_WAIT = 30, FRAME_RESULT_END_WAIT2 = 90;
    static constexpr float FRAME_SE_KETTEI_WAIT = 30;

    static constexpr vec3  OKYAKU_POS_OFF{0, -15.966f, 0}, OKYAKU_ROT{0}, OKYAKU_SCA{0.5f};
    static constexpr vec3  KANNSEIZU_ROT{10, 0, 0}, KANNSEIZU_SCA{1.5f};
    static constexpr float m_fMoguLen = 40;
    static constexpr vec3  m_vec3MoguSca{1};
    static constexpr vec3  VEC_POS_COIN{250, -150, 0};
    static constexpr float F_SCA_COIN = 2;

    // Views: the room, the table, his leap, his landing. The scene may change them.
    MOVE_CAMERA_PARA m_clsMoveCameraPara_Start{573, {0, 0, 0}, {0, 0, 0}};
    MOVE_CAMERA_PARA m_clsMoveCameraPara_Base{223.8f, {0, -20.5f, 0}, {348.6f, 0, 0}};
    MOVE_CAMERA_PARA m_clsMoveCameraPara_PapaJump{200, {0, 53.31f, 0}, {331.4f, 0, 0}};
    MOVE_CAMERA_PARA m_clsMoveCameraPara_PapaUp{283.7f, {0, 15.86f, 0}, {331.4f, 0, 0}};

    vec3 VEC_POS_HAND_OFF{0, 200, 0};    // from the food to the hint to lift the lid

    // Given by the scene.
    Ref<task_SpriteButton> m_compButtonNext;
    Template<>             m_objOkyaku_Prefab, m_objKannseizu_Prefab, m_prefab_Heart, m_prefab_ZefaCoin;
    Ref<Object>            m_objTable;
    List<Ref<ktFontText>>  m_compFontTex_Array;    // the third shows the dish's name

    void created() override;
    void start() override;
    void frame() override;
    void destroyed() override;

private:
    enum : int {
        WAIT_CUSTOMER = 0,
        WAIT_OPEN     = 1,
        COME_CLOSER   = 10,
        WAIT_CAMERA   = 11,
        WAIT_TAP      = 12,
        WAIT_SURPRISE = 13,
        WAIT_LOOK     = 14,
        WAIT_SNIFF    = 15,

        BEGIN_MEAL   = 30,    // a tap skips what has a number from here to 79
        EAT_HALF     = 31,
        BEGIN_CHEW   = 32,
        CHEW         = 33,
        CHEW_ON      = 43,
        WAIT_REALISE = 44,

        GOOD_RESUME      = 50,
        GOOD_EAT         = 51,
        GOOD_WAIT_JUMP   = 52,
        GOOD_WAIT_TOP    = 53,
        GOOD_WAIT_CAMERA = 540,
        GOOD_WAIT_END    = 54,

        NORMAL_RESUME       = 60,
        NORMAL_EAT          = 61,
        NORMAL_WAIT_GULP    = 611,
        NORMAL_WAIT_SPARKLE = 612,
        NORMAL_WAIT_SMILE   = 62,
        NORMAL_WAIT_THUMB   = 63,
        NORMAL_WAIT_DRUM    = 640,
        NORMAL_WAIT_END     = 64,

        BAD_RESUME      = 70,
        BAD_EAT         = 71,
        BAD_WAIT_FORK   = 72,
        BAD_WAIT_JINGLE = 73,
        BAD_WAIT_END    = 74,

        STEP_BACK     = 80,
        SHOW_HEARTS   = 81,
        WAIT_HEARTS   = 82,
        WAIT_PAY      = 83,
        SHOW_COIN     = 700,
        WAIT_COIN_IN  = 701,
        WAIT_COIN     = 702,
        WAIT_COIN_OUT = 703,
        LAST_POSE     = 84,
        WAIT_POSE     = 85,
        WAIT_BUTTON   = 86,
        WAIT_NEXT     = 87,
        WAIT_SOUND    = 800,
        WAIT_CLOSED   = 801,
        LEAVE         = 999,
        FINISHED      = 1000,
    };

    // Each knows its own steps, and answers false for any other.
    bool serve();
    bool taste();
    bool loveIt();
    bool likeIt();
    bool bearIt();

    void judge();

    void begin(int step);    // with the counter at 0; otherwise it runs on
    bool eat();              // true once the plate is empty
    void chew();
    void moveCamera(const MOVE_CAMERA_PARA& view);
    void releaseCameraMove();
    void setResultSeNo(int iMode) const;
    void storeVerdict();

    int   m_iProc  = WAIT_CUSTOMER;
    float m_fFrame = 0, m_fFrame_Mogumogu = 0;
    bool  m_bOneEntry      = false;    // his jingle of joy has been played
    bool  m_bEatAnimResult = false;
    int   m_iEatCnt        = 0;    // bite marks

    RESULT_PAPA   m_eResult   = RESULT_PAPA::NONE;
    RECIPE_NO_DEF m_eRecipeNo = RECIPE_NO_DEF::NONE, m_eRecipeNo_Main = RECIPE_NO_DEF::NONE, m_eRecipeNo_Sub = RECIPE_NO_DEF::NONE;
    bool          m_bCounts = false;    // the dish was really cooked: what he says is kept and paid
    bool          m_bPaid   = false;    // it has filled his gauge

    COMBI_DATA*      m_clsCombiData = nullptr;
    COMBI_LOAD_DATA  m_clsCombiLoad;
    List<Template<>> m_objRes_Kanseizu_Main_Array, m_objRes_Kanseizu_Sub_Array;

    Ref<Camera>                     m_compCamera3D;
    Ref<Menu_OrderResult_Papa>      m_compPapa;
    Ref<Menu_OrderResult_Kannseizu> m_compKansezu;
    Ref<Object>                     m_objLoc_Food;
    Template<>                      m_objMG_Line_Hand;
    Ref<MG_Line>                    m_compMG_Line_Hand;
    Ref<task_ResultHeart>           m_compResultHeart;
    Ref<task_DispCoin>              m_compDispCoin;
    Ref<ktMoveCamera>               m_compMoveCamera;
};
