// What is steamed in one variant, with its pan or steamer, its lid and its views.
#pragma once
#include "engine/Component.hpp"
#include "game/model/ktModel_Camera.hpp"

class Animator;
class MG_Simmer;

class MG027_Steam_Data : public Component {
public:
    Template<Animator> p_IngredData;    // a piece, with the states "raw", "done", "dances" and "burnt"
    List<vec3>         p_IngredPos;     // ... of which so many lie there
    Ref<Object>        p_IngredPosObj;
    Ref<Object>        p_FutaObj;         // the lid
    Ref<Object>        p_FutaTouchObj;    // where it is taken off

    std::string p_ToolItem;       // the kitchen's pan or steamer
    Ref<Object> p_ToolObj;        // ... which turns into this one
    Ref<Object> p_ToolFutaObj;    // ... and its lid, if it has one: that is thrown off first

    Template<>  p_StartInIngredData;    // is poured in first; none: nothing is
    vec3        p_StartInIngredPos{-8, 15, 0};
    Ref<Object> p_InSuimenObj;    // it is seen from when it has landed

    Ref<MG_Simmer> p_SimmerObj;
    Ref<Object>    p_EXSmokeObj;    // jets of steam, when it is done
    bool           p_NGKogeFlag = true;

    MOVE_CAMERA_PARA BASE_CAMERA_DATA, NEAR_CAMERA_DATA;    // during the play; for its last look, and for mishaps
};
