// One stage of a vegetable: a model that is made with "cut apart", and how the player cuts it.
#pragma once
#include "engine/physics/Physics.hpp"
#include "game/Common/tool/tool_hotyo_00.hpp"
#include "game/Sound/SoundManagerTable.hpp"

// Some are told by a component of their own, beside this one.
NAMED_ENUM(eMG014_CUT_TYPE,
           KIRIOTOSI,             // a stroke for each piece; it is cut off and set aside
           KAWAMUKI,              // scr014_Peel
           TATEGIRI,              // a stroke for each slice; they stay together, and fall over when it is the last stage
           MIJINGIRI,             // a tap for each row; it falls into small bits
           YOSERU,                // no way to cut
           KUSHIGIRI,             // a slanting stroke for each wedge
           TAP,                   // a tap for each piece; it falls over
           ANIM,                  // a stroke for each animation of the model, by its func_SaveAnimID
           NASU_OPEN,             // scr014_NasuOpen
           AVOCADO,               // scr014_AvocadoCut
           ONION_CRASH,           // scr014_OnionCrash
           TATEGIRI_LAST_ANIM,    // as TATEGIRI; then it falls apart, and only the last piece stays
           RABBIT,                // scr014_RabbitCut
           MAX)

// What is zero follows from the shape of the piece.
struct MG014_PIECE_DATA {
    Ref<Object> m_objPiece;
    vec3        m_vec3Pos{0}, m_vec3Rot{0};    // the food jumps so, for the knife to meet this piece. The last one jumps alone
    float       m_vec3Height = 5;
    vec3        m_vec3PosHand{0}, m_vec3CutPos{0};    // where the hand holds it, and where the knife begins
    bool        m_bEndOut    = false;                 // once it is cut, it slides off the board
    float       m_fWaitFrame = 40;                    // of KIRIOTOSI: ... after so many 60ths of a second
};

class scr014_FoodSub : public Component {
public:
    eMG014_CUT_TYPE m_eCutType = eMG014_CUT_TYPE::TATEGIRI;
    SE              CUT_SE     = SE::SE_BUNNKATSU_GIRI_KATAIMONO;

    List<MG014_PIECE_DATA> PIECE_DATA;                 // from right to left; none: all parts of the model
    int                    TRUE_CUT_NUM = 0;           // cuts; 0: until each piece is cut off
    vec3                   m_vec3EndRot{0};            // so it has to turn, or its last piece, to lie like the next stage's model
    bool                   m_bLastAnimNone = false;    // of KIRIOTOSI: the last two pieces stay where they fall
    bool                   m_bSpace_Left   = false;    // cut slices move to the other side
    bool                   m_bReleasePiece = false;    // of MIJINGIRI: the bits become fewer

    // How its pieces fall.
    bool            m_bRigidUseMesh = false;    // slices are round, and not boxes
    PhysicsMaterial PHYSIC_MATERIAL{.friction = 1.2f};
    Ref<Body>       RIGIDBODY;    // a hidden sample; none: they are soon at rest

    eTOOL_HOTYO_00_LOCATER m_UseToolLocator = eTOOL_HOTYO_00_LOCATER::TOUCH;    // here the knife is touched
    int                    m_CameraTblNo    = 0;                                // how it is seen: the row of MoveCameraTbl

    void created() override;

    int                     pieces() const { return int(PIECE_DATA.size()); }
    int                     cuts() const;
    const MG014_PIECE_DATA& piece(int number) const { return PIECE_DATA[number]; }
};
