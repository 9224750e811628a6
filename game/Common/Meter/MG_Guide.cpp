/*
 * Switches a model's renderers off and on as the state of the game changes. Each frame asks
 * mayShow and acts only when the answer differs from the last one. Hiding gathers the list of
 * renderers that showing again works through, so the two must alternate.
 */
#include "game/Common/Meter/MG_Guide.hpp"
#include "engine/content/Check.hpp"
#include "engine/look/Renderer.hpp"
#include "game/MG/Common/_GameMainCommon.hpp"
#include "game/core/ktFileIO.hpp"

CONTENT(MG_Guide, p_Model, s_SetFlag);

static const AskedFor s_guides(AskedFor::TEMPLATES, [] {
    AskedFor::Paths paths;
    for (const EnumMember& guide : allMembers<eZEFA_GUIDE_FILE_NO>()) paths.push_back(_pardel_Folder::GUIDE + guide.name);
    return paths;
});

Template<> MG_Guide::Load(eZEFA_GUIDE_FILE_NO in_GuideType) { return ktFileIO::Load(_pardel_Folder::GUIDE + nameOf(in_GuideType)); }

bool MG_Guide::mayShow() const
{
    return (s_SetFlag & F_ZEFA_GUIDE_DISP_FREE_PASS) || _GameMainCommon::IsGameStatusCheck(GAME_STATUS_CHECK_::GAME_MOVE) ||
           _GameMainCommon::CheckGameStartWait();
}

void MG_Guide::frame()
{
    const bool hides = !mayShow();
    if (hides == s_NodispFlag) return;

    s_NodispFlag = hides;
    if (!hides) return ResetDisp();

    // The list is gathered afresh at each hiding, so renderers added since the last one are caught
    // too.
    s_RenderComp = p_Model->getAllBelow<Renderer>();
    std::erase_if(s_RenderComp, [](const Ref<Renderer>& render) { return !render->enabled; });
    SetDispOFF();
}

void MG_Guide::SetDispOFF()
{
    for (const Ref<Renderer>& render : s_RenderComp)
        if (render) render->enabled = false;
}

void MG_Guide::ResetDisp()
{
    for (const Ref<Renderer>& render : s_RenderComp)
        if (render) render->enabled = true;
}
