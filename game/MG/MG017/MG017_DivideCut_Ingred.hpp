// A food that leaps out of the bowl, under the knife. Its halves fall apart, and then leap onto the others.
#pragma once
#include "game/MG/frames/MG_Helper.hpp"

class MG017_DivideCut_Ingred : public MG_Helper {
public:
    // Frames are 60ths of a second. FAST: at the highest speed.
    float INGRED_IN_CNT = 30, INGRED_IN_CNT_FAST = 15;    // into its place
    float CUT_ANIM_CNT = 30, CUT_ANIM_CNT_FAST = 15;      // the halves fall apart

    // What bumps into the knife is gone after NG_OUT_CNT. It leaps back into the bowl, or is knocked away and fades: as the physics will
    // have it, or on a drawn way.
    bool  RETURN_FLAG = false, USE_RIGID_FLAG = true;
    float NG_OUT_CNT = 60, NG_FADE_START_CNT = 30;
    float NG_HIT_ADD_SPD_X = -20, NG_HIT_ADD_SPD_Y = 10;
    float NG_JUNP_X = -30, DIV_NG_JUNP_Y = 50, NG_ROLL_SPD = -10;    // units; degrees a frame

    float p_DivSetX = 0, p_DivSetY = 0;    // beside the usual place below the knife

    Ref<Object> p_FoodObj;         // its parts are the right half and the left one
    Ref<Object> p_Bits;            // fly when it is cut
    vec3        p_CutAngles{0};    // so lies the left half; the right one is its mirror image

    static Ref<MG017_DivideCut_Ingred> SetInit(Template<> in_res, Ref<Object> in_objParent, vec3 in_vec3From, vec3 in_vec3Pos,
                                               float in_fSpd);

    void SetNGAnim();
    void SetOKAnim(const List<vec3>& heap) { act(func_Cut(heap)); }    // heap: a place for each half

    bool CheckHouchouHit(float edge) const;    // it bumps into the side of a knife at this height
    bool CheckWait() const { return m_bWait; }
    bool CheckAnimEnd() const { return m_bAnimEnd; }    // its halves lie on the board

private:
    Routine func_In(vec3 place);
    Routine func_Back();
    Routine func_Out();
    Routine func_Cut(List<vec3> heap);

    struct Half {
        Ref<Object> model;
        vec3        size{0};    // as it stands
        float       side = 0;

        void lie(float share, vec3 angles) const;
    };

    vec3  m_From{0};
    vec3  m_Size{0};
    float s_SpdRatio = 0;
    bool  m_bWait = false, m_bAnimEnd = false;
};
