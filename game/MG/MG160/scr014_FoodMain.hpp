// One vegetable on the board. It goes from stage to stage, each a model of its own that is cut in its own way; at last its pieces may be
// scraped into the bowl. What it does is told from top to bottom, in routines.
#pragma once
#include "engine/touch/Collider.hpp"
#include "game/MG/MG160/MG014_KITCHEN.hpp"
#include "game/MG/MG160/scr014_FoodSub.hpp"
#include "game/MG/frames/MG_Helper.hpp"
#include "game/gameflow/zefaGameDef.hpp"

class Body;
class MG014_Special;
class task_ModelCircleJump;

class scr014_FoodMain : public MG_Helper {
public:
    // Frames are 60ths of a second.
    static constexpr vec3  FOOD_POS_START{0, 50, 0};    // it falls onto the board from here
    static constexpr vec3  FOOD_SPACE{-0.25f, 0, 0};    // between cut slices
    static constexpr vec3  FORCE_CUT_DEF{15, 14, 0};    // a piece falls over to its side, and shows its cut
    static constexpr float CUT_SPIN               = 7;
    static constexpr float CAMERA_MOVE_FRAME      = 20;
    static constexpr float FOOD_START_FRAME       = 20;
    static constexpr float FOOD_SET_FRAME         = 20;    // a hop
    static constexpr float HOP_HEIGHT             = 5;
    static constexpr float FALL_FRAMES            = 40;    // a piece falls before it slides off
    static constexpr float HOTYO_WAIT_FRAME       = 16;    // after the last cut, before the knife leaves
    static constexpr float LAST_ANIM_CNT          = 70;    // the halves show their cut sides
    static constexpr float FOOD_EFF_KIRA_FRAME    = 20;
    static constexpr float BOWL_IN_WAIT_CNT       = 16;
    static constexpr float ALL_OUT_AFTER_WAIT_CNT = 40;    // the board is empty, and the last pieces fall

    List<Ref<scr014_FoodSub>> CUT_TBL;    // its stages
    bool                      p_bLastBowlInCommand = false;

    MOVE_CAMERA_PARA InBowlCameraData = {155, {4.5f, 14, -4.8f}, {300, 0, 0}};

    static Ref<scr014_FoodMain> Entry(Ref<Object> in_objParent, Template<> in_res, const MG014_KITCHEN& kitchen);

    void Set_Start() { act(func_Start()); }    // flies onto the board
    void Set_Cut() { act(func_CutAll()); }
    void Set_Still() { hold(object); }    // its pieces stay as they lie
    void Set_End() override;

    bool                    IsDirection() const override;
    MINIGAMESCORE           Get_Score() const;
    const MOVE_CAMERA_PARA& lastView() const { return CUT_TBL.back()->m_CameraData; }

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
    Routine turnRound();
    Routine cut(bool isTap);
    Routine open();
    Routine hop(Ref<Object> food, vec3 turn);

    const Ref<scr014_FoodSub>& stage() const { return CUT_TBL[m_CutMainTypeNum]; }
    bool                       isLastStage() const { return m_CutMainTypeNum + 1 == std::ssize(CUT_TBL); }
    Ref<Object>                piece() const { return stage()->piece(m_iPieceNo); }

    Stroke nextStroke() const;
    vec3   Get_HandPos() const;
    void   Set_EffCut() const;

    void          addColliders();
    static void   addColliders(const Ref<Object>& food);
    static Bounds boundsOf(const Ref<Object>& thing);                                        // in the world
    static vec3   middleOf(const Ref<Object>& thing) { return boundsOf(thing).centre(); }    // the zero of a cut piece lies anywhere
    static void   moveMiddleTo(Body& body, vec3 place);
    void          spread();
    void          free(const Ref<Object>& food, float side = 0);    // which way it is thrown, if any
    void          hold(const Ref<Object>& food);
    void          slideOff(const Ref<Object>& food);

    struct Loose {    // a piece that falls and rolls by itself
        Ref<Body> body;
        float     inBowl = 0;    // since when
    };
    int  sweepBoard();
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
