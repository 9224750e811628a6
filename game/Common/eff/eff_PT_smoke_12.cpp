#include "game/Common/eff/eff_PT_smoke_12.hpp"
#include "game/Common/eff/ktParticle.hpp"

CONTENT(eff_PT_smoke_12, inherited<eff_PT_smoke_13>);

void eff_PT_smoke_12::frame()
{
    if (ktParticle::IsStop(object)) destroy(object);
}
