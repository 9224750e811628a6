// One vegetable on the board. It goes from stage to stage, each a model of its own that is cut in its own way; at last its pieces may be
// scraped into the bowl. What it does is told from top to bottom, in routines.
#pragma once
#include "game/MG/MG160/MG014_KITCHEN.hpp"
#include "game/MG/MG160/scr014_FoodSub.hpp"
#include "game/MG/frames/MG_Helper.hpp"
#include "game/gameflow/zefaGameDef.hpp"
#include "game/model/ktModel_Camera.hpp"

class MG014_Special;
class task_ModelCircleJump;

class scr014_FoodMain : public MG_Helper {
public:
    // Frames are 60ths of a second.
    vec3  FOOD_POS_START{0, 50, 0}, FOOD_POS_SET{0, 1, 0};    // it falls from here onto its place on the board
    vec3  FOOD_SPACE{-0.2f, 0, 0};                            // between cut slices
    vec3  FORCE_CUT_DEF{-15, 2, 0};                           // pushes a cut piece over
    float CAMERA_MOVE_FRAME      = 20;
    float FOOD_START_FRAME       = 20;
    float FOOD_SET_FRAME         = 20;     // a hop to the knife, or of the last piece
    float FOOD_MOVE_FRAME        = 20;     // a hop to where the next stage begins; the pause before and after pieces slide off
    float HOTYO_WAIT_FRAME       = 16;     // after a cut, before the knife leaves
    float LAST_ANIM_CNT          = 120;    // the halves show their cut sides
    float FOOD_EFF_KIRA_FRAME    = 20;
    float BOWL_IN_WAIT_CNT       = 16;
    float ALL_OUT_AFTER_WAIT_CNT = 120;    // the board is empty, but not all pieces are in the bowl
    int   FOOD_RELEASE_NUM       = 0;      // so many rows behind the knife, minced bits become fewer

    vec3  HOTYO_OFS{0, 1, 0};                                       // the knife begins above the piece's edge
    float DIV_X_DEF_HOUCHO_HAND = 0, DIV_Y_DEF_HOUCHO_HAND = -2;    // from there to the hand
    vec3  EFF_CUT_ROT{270, 0, 0}, EFF_CUT_SCALE{3};
    vec3  FOOD_EFF_SCALE{1.4f, 0.6f, 1.4f}, FOOD_EFF_SCALE2{0.8f, 1.2f, 0.8f};    // as it lands ...
    float FOOD_EFF_TIME = 10 / 60.f;                                              // ... seconds for each

    // How the stages are seen, by their m_CameraTblNo, and the bowl.
    List<MOVE_CAMERA_PARA> MoveCameraTbl    = {{100, {0, 0, 0}, {290, 0, 0}}, {60, {0, 0, 0}, {275, 0, 0}}, {100, {0, 5, 0.8f}, {0, 0, 0}}};
    MOVE_CAMERA_PARA       InBowlCameraData = {155, {0, 14, -4.8f}, {300, 0, 0}};

    List<Ref<scr014_FoodSub>> CUT_TBL;    // its stages
    bool                      p_bLastBowlInCommand = false;
    bool                      p_HelpsIn            = false;    // what has missed the bowl hops in

    static Ref<scr014_FoodMain> Entry(Ref<Object> in_objParent, Template<> in_res, const MG014_KITCHEN& kitchen);

    void Set_Start() { act(func_Start()); }    // flies onto the board
    void Set_Cut() { act(func_CutAll()); }
    void Set_Still() { hold(object); }    // its pieces stay as they lie
    void Set_End() override;

    bool                    IsDirection() const override;
    MINIGAMESCORE           Get_Score() const;
    const MOVE_CAMERA_PARA& lastView() const { return viewOf(CUT_TBL.back()); }

    void frame() override;

private:
    // Its way over the board.
    Routine func_Start();
    Routine func_CutAll();
    Routine changeStage();
    void    takeHold();
    Routine func_InBowl();
    Routine helpStragglersIn();

    struct Stroke {    // of the knife
        vec3  above, end;
        float lean = 0;    // degrees, to the right
    };
    Routine cutStage();
    Routine cut(bool isTap);
    Routine withdrawKnife();
    Routine playCut();
    Routine open();
    Routine Set_MoveFood();
    Routine Set_ChangeFood(bool isLeft);
    Routine hop(Ref<Object> food, vec3 place, vec3 turn, float height, float frames);

    const Ref<scr014_FoodSub>& stage() const { return CUT_TBL[m_CutMainTypeNum]; }
    const MOVE_CAMERA_PARA&    viewOf(const Ref<scr014_FoodSub>& stage) const { return MoveCameraTbl[stage->m_CameraTblNo]; }
    bool                       isLastStage() const { return m_CutMainTypeNum + 1 == std::ssize(CUT_TBL); }
    const MG014_PIECE_DATA&    row() const { return stage()->piece(m_iPieceNo); }
    Ref<Object>                piece() const { return row().m_objPiece; }

    Stroke nextStroke() const;
    vec3   Get_HotyoPos() const;
    vec3   Get_HandPos() const;
    void   Set_EffCut(const Stroke& stroke) const;

    static void   addColliders(const scr014_FoodSub& stage, const Ref<Object>& food);
    static Bounds boundsOf(const Ref<Object>& thing);                                        // in the world
    static vec3   middleOf(const Ref<Object>& thing) { return boundsOf(thing).centre(); }    // the zero of a cut piece lies anywhere
    static void   moveMiddleTo(Body& body, vec3 place);
    void          Set_FoodSpeace();
    void          free(const Ref<Object>& food, float push = 0);    // 1: as a cut piece; -1: back
    void          hold(const Ref<Object>& food);
    void          forgetGone();
    Routine       slideOff(Ref<Object> food);
    void          Release_Piece();

    struct Loose {    // a piece that falls and rolls by itself
        Ref<Body> body;
        float     inBowl = 0;    // since when
    };
    int  sweepBoard();
    bool areAllSettled() const;
    void settle(Loose& loose);
    void keepInBowl(Body& body) const;

    MG014_KITCHEN m_Kitchen;
    int           m_CutMainTypeNum = 0;        // stages done
    int           m_iPieceNo       = 0;        // cuts done in this one
    bool          m_bScraped       = false;    // pieces may leave the board
    List<Loose>   m_Loose;

    Ref<MG014_Special>        m_scrSpecial;    // plays the present stage
    Ref<task_ModelCircleJump> m_scrCircleJump;
};
