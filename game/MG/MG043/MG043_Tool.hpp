// The mallet, or the fork. It lies beside the board and strikes wherever it is wanted. Its zero is where it hits.
#pragma once
#include "game/MG/frames/MG_Helper.hpp"

class MG043_Tool : public MG_Helper {
public:
    // In 60ths of a second.
    float c_fFrm_Slap  = 6;     // from wherever it is
    float c_fFrm_Down  = 10;    // it stays there
    float c_fFrm_Home  = 16;
    float c_fFrm_Shake = 60;    // after a blow on the board

    vec3 c_vec3Pos_Up{0}, c_vec3Rot_Up{0};    // at the highest point of its way
    vec3 c_vec3Rot_Home{0};

    Template<> RES_EFF_BURU;

    void Set_Slap(vec3 place, bool in_bKill = false);    // and then it is gone
    void Set_Shake();                                    // it trembles where it has struck

    void created() override;

private:
    Routine func_Slap(vec3 place, bool kill);
    Routine func_Shake();
    Routine swingTo(vec3 place, vec3 angles, float length);

    vec3 m_vec3Pos_Init{0};
    vec3 m_vec3Rot{0};    // as they were set: what is read from an object lies between 0 and 360
};
