// The squid. Its animations show how far each part has come off.
#pragma once
#include "engine/Component.hpp"

enum class MG502_ANIM { ARMS_OUT, SAC_SLOW, SAC_OUT, BACK_FIN, FRONT_FIN, SKIN, SAC_BURST };

class MG502_00 : public Component {
public:
    static constexpr const char* anmName[] = {"MG502_00_01__a00", "MG502_00_01__a01", "MG502_00_01__a02", "MG502_00_02__a00",
                                              "MG502_00_02__a01", "MG502_00_02__a02", "MG502_00_10__a00"};

    // Where the finger takes hold.
    List<Ref<Object>> Locator1;    // arms, ink sac
    List<Ref<Object>> Locator2;    // back fin, front fin, skin
    List<Ref<Object>> Locator3;    // where rings are cut off, from the opening on

    Ref<Object>       legs, sumibukuro, kawa, tip;    // arms, ink sac, skin, and the end that is left
    List<Ref<Object>> mimi;                           // fins
    List<Ref<Object>> wagiri;                         // rings, one for each cut

    void play(MG502_ANIM idx, float frm);    // 0 to 1
};
