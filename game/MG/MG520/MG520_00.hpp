// One shrimp. Its animations show how far each part has come off, and follow the finger.
#pragma once
#include "engine/Component.hpp"

class Animator;

enum class MG520_ANIM { WAGGLE, HEAD_OFF, SHELL_OFF, LEGS_OFF };

class MG520_00 : public Component {
public:
    static constexpr const char* anmName[] = {"MG520_00_00__a00", "MG520_00_00__a01", "MG520_00_00__a02", "MG520_00_00__a03"};

    Ref<Object> HeadLocator, BackLocator, LegsLocator;    // where the finger takes hold
    Ref<Object> head, back, legs;

    void play(MG520_ANIM idx, float frm);    // 0 to 1
};
