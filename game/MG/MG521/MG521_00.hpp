// The cod. Its animations show how far the knife has come, and follow it.
#pragma once
#include "engine/Component.hpp"

enum class MG521_LOCATOR { HEAD, TAIL, TOP, BONE };
enum class MG521_ANIM { FRONT_TOP, BACK_TOP, BACK_BOTTOM, FRONT_BOTTOM, TOP_OFF, BONE_OFF };

class MG521_00 : public Component {
public:
    static constexpr const char* anmName[] = {"MG521_10_20__a00", "MG521_10_21__a00", "MG521_10_22__a00",
                                              "MG521_10_23__a00", "MG521_10_24__a00", "MG521_10_25__a00"};

    List<Ref<Object>> Locator;
    Ref<Object>       head, tail, top, bottom, bone;

    Ref<Object> getLocator(MG521_LOCATOR position) const { return Locator.at(int(position)); }

    void play(MG521_ANIM idx, float frm);    // 0 to 1
};
