// One stage of a vegetable: a model that is made with "cut apart", and how the player cuts it.
#pragma once
#include "engine/Component.hpp"
#include "game/Sound/SoundManagerTable.hpp"
#include "game/model/ktModel_Camera.hpp"

NAMED_ENUM(eMG014_CUT_TYPE,
           TATEGIRI,              // a stroke for each slice; they stay together, and fall over when it is the last stage
           KIRIOTOSI,             // a stroke for each piece; it is cut off and set aside
           TATEGIRI_LAST_ANIM,    // as TATEGIRI; then it falls apart, and only the last piece stays
           KUSHIGIRI,             // a slanting stroke for each wedge
           MIJINGIRI)             // a tap for each row; it falls into small bits

class scr014_FoodSub : public Component {
public:
    eMG014_CUT_TYPE m_eCutType = eMG014_CUT_TYPE::TATEGIRI;
    SE              CUT_SE     = SE::SE_BUNNKATSU_GIRI_KATAIMONO;

    List<Ref<Object>> PIECE_DATA;         // from right to left; none: all parts of the model
    vec3              m_vec3EndRot{0};    // so it has to turn, or its last piece, to lie like the next stage's model

    MOVE_CAMERA_PARA m_CameraData = {108, {0, 4.5f, -0.5f}, {308, 0, 0}};

    void created() override;

    int         cuts() const { return int(PIECE_DATA.size()) - 1; }
    Ref<Object> piece(int number) const { return PIECE_DATA[number]; }
};
