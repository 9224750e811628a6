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

    // During the play, for mishaps, and from above as the lid comes off.
    MOVE_CAMERA_PARA BASE_CAMERA_DATA{204.16f, {74.04176f, 20, 0}, {0, 0, 0}}, NEAR_CAMERA_DATA{180, {74.04176f, 20, 0}, {0, 0, 0}};
    MOVE_CAMERA_PARA UP_CAMERA_DATA{127.958f, {74.04176f, 21.7f, -4.5f}, {290, 0, 0}};
};
