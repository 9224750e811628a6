/*
 * Lets the player scrape the scales off the fish, side by side. InitSet() lays them in patches;
 * for each side, play() gathers these into m_patches, and scrape() runs until that list is empty,
 * calling take() for every scale that comes off. Between two sides, turnOver() waits for a stroke
 * and makes the fish leap round. m_iClearCount tells play() whether a turn is due and gives
 * ResultSet() its result.
 */
#include "game/MG/MG102/MG102_Main.hpp"
#include "engine/content/Filled.hpp"
#include "engine/world/Chance.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/eff/eff_PT_Common.hpp"
#include "game/Common/eff/eff_PT_Shibuki_03.hpp"
#include "game/Common/eff/eff_Powder.hpp"
#include "game/MG/Common/MG_IngredName.hpp"
#include "game/MG/Common/hopInto.hpp"
#include "game/MG/Common/inTurn.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/input/alongFinger.hpp"
#include "game/input/ktCommon.hpp"
#include "game/input/ktInputLength.hpp"
#include "game/input/ktTouchCheck_Line.hpp"
#include "game/model/ktMath_Def.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"
#include "game/tasks/task_ModelWarning.hpp"

#include <algorithm>
#include <cmath>

CONTENT(MG102_Main, inherited<MG_RoutineMain>, c_fLen_TakeOk, c_fRot_Input, c_fFrm_EffectWait, c_fFrm_WaitTurn, c_fFrm_AppKira,
        c_fHeight_Turn, c_fLength_Shibuki, c_fKiraWidth, c_fKiraHeight, c_fKiraAppAdjust, c_vec2Columns, m_clsCameraComp, m_objFish,
        m_objSides, m_resPatch, filled(m_resScales), m_objCaterpillar, m_objPlates, m_objBoard);

// ---- Setting up

void MG102_Main::InitSet()
{
    constexpr vec3 BELLY{0, 2.3f, 0};    // the kitchen's fish stands on it, and grows in its flight

    variant(0);
    for (const Ref<Object>& side : m_objSides) layScales(side);
    m_cmpMGLine       = MG_Line::EntryWithObject(object, MG_Line::Load(MG_LINE_PAT_ZIGZAG));
    m_cmpMGLine_Slide = MG_Line::EntryWithObject(object, MG_Line::Load(MG_LINE_PAT_YAJI_S));
    // BELLY is measured on the unscaled fish, so it has to grow with the fish before it is
    // subtracted.
    claimItem(foodItem(0), {m_objFish}, m_objFish->worldPosition() - BELLY * m_objFish->scale, vec3(0), m_objFish->scale);
    claimItem("MENU_GameSelect_Manaita00", {m_objBoard}, m_objBoard->worldPosition());
}

Routine MG102_Main::opening()
{
    MG_IngredName::SetIngredName_RecpeTbl();
    splash();
    co_return;
}

// It is wet, and claps on the board.
void MG102_Main::splash()
{
    constexpr float DEGREES = 15;    // between two rings of drops

    const Template<> drops = eff_PT_Common::LoadParticle(eRES_EFF_PT::PT_sibuki_03_00);
    for (const float turn : {0.f, DEGREES})
        eff_PT_Shibuki_03::Entry(drops, m_objFish, eEFF_PT_SHIBUKI_03_MODE::_00_RADIAL_XZ, c_fLength_Shibuki, turn);
    SoundManager::playSEone(SE::SE_KYOTSU_OTOSU_BECHA2);
}

// As on a roof, with the free ends towards the tail.
void MG102_Main::layScales(Ref<Object> side)
{
    constexpr int   COLUMNS = 2, ROWS = 4;                       // of a patch
    constexpr float STEP = 0.42f, WIDEST = 4.5f, FLAT = 0.5f;    // how the fish is rounded
    constexpr float FREE_END = -8;

    Ref<Object> patch;
    for (int column = 0; column < std::ssize(c_vec2Columns); ++column) {
        const float x = c_vec2Columns[column].x, width = c_vec2Columns[column].y;
        // Two neighbouring columns share a patch, which stands at the x of the first: columns 0
        // and 1 make one patch with 8 scales, columns 2 and 3 the next.
        if (column % COLUMNS == 0) patch = copy(m_resPatch, side, {x, 0, 0});
        for (int row = 0; row < ROWS; ++row) {
            // Odd columns are shifted by half a row against even ones, so the scales lie in the
            // gaps of their neighbours. The values run from -0.735 to 0.735. They must stay within
            // 1 for the root below: a fifth row would reach 2.75 * 0.42 = 1.155.
            const float aside = STEP * (float(row) - 1.5f + (column % 2 ? 0.25f : -0.25f));
            const float up    = std::sqrt(1 - aside * aside);

            // aside and up lie on a unit circle; times width, and with the height halved, they
            // give a flattened arch across the fish. x is relative to the patch, which already
            // stands at its first column.
            const Ref<Object> scale =
                copy(inTurn(m_resScales, column + row), patch, {x - patch->position.x, FLAT * width * up, width * aside});
            // Leans each scale outwards, square to the flattened arch and not to the circle. For
            // aside = 0.525, up is about 0.85 and the angle about 17 degrees.
            scale->angles  = {ktMath_Def::ATAN2_DEG(FLAT * aside, up), 0, FREE_END};
            scale->scale.z = width / WIDEST;
        }
    }
}

// ---- Play

Routine MG102_Main::play()
{
    for (const Ref<Object>& side : m_objSides) {
        // The first side already lies on top, so only later ones need a turn. It must be over
        // before the patches below are offered to the finger.
        if (m_iClearCount > 0) co_await turnOver();
        // The list is empty here, as the side before ended on that. A side needs at least one
        // patch, because pointAtScales() looks at the first.
        for (const Ref<Object>& patch : side->children()) m_patches.push_back({patch, patch->children()});
        pointAtScales(false);
        co_await playerTo([this] {
            alongFinger([this] { scrape(); });
            return m_patches.empty();
        });
        // Counted before the effects are waited for, so ResultSet() can credit the side from this
        // moment.
        ++m_iClearCount;
        // Only the guides matter here; there is no stroke check outside turnOver().
        stopPlay();
        markRight(m_objFish);
        springBack(m_objFish, SWOLLEN * m_objFish->scale, m_objFish->scale);
        co_await frames(c_fFrm_EffectWait);
    }
    ktMoveCamera::Entry_Kill(p_Camera, m_clsCameraComp, 30);
    springBack(m_objCaterpillar, SWOLLEN * m_objCaterpillar->scale, m_objCaterpillar->scale);
    co_await frames(c_fFrm_EffectWait);
    sparkle({c_fKiraWidth, c_fKiraHeight}, seenAt(m_objFish, {0, c_fKiraAppAdjust}));
    co_await frames(c_fFrm_AppKira);
}

// Clean sides: there is neither a quota row nor a gauge.
void MG102_Main::ResultSet()
{
    using enum MINIGAMESCORE;
    // The 2 is both sides of the fish and has to agree with the number of m_objSides.
    _GameMainCommon::GameResult(m_iClearCount == 2 ? GOOD : m_iClearCount == 1 ? BAD : BAD_ZERO);
}

void MG102_Main::stopPlay()
{
    m_cmpMGLine->Change(INST_OUT);
    m_cmpMGLine_Slide->Change(INST_OUT);
    // Exists only while a turn is awaited. It is forgotten after its release, so a further call
    // finds nothing to release.
    if (m_cmpInput) m_cmpInput->ktReleaseLineCommandTask();
    m_cmpInput = {};
}

List<Ref<Object>> MG102_Main::unfinished() const
{
    List<Ref<Object>> patches;
    for (const Patch& patch : m_patches) patches.push_back(patch.object);
    return patches;
}

void MG102_Main::pointAtScales(bool isLater)
{
    constexpr vec3 OVER{-2.5f, 3, 3};
    // Points at the first patch left, so the list must not be empty.
    m_cmpMGLine->Line360Wait_MdlPosOfs_3D(m_patches.front().object, OVER, MG_LINE_PAT_ZIGZAG, vec3(0), isLater, {}, false);
}

// Each patch that the finger comes to loses a scale when it has gone on for a while; it may lead anywhere.
void MG102_Main::scrape()
{
    const vec2 finger = ktInput::GetTpDat(0).m_vec3Touch;
    for (Patch& patch : m_patches) {
        if (!ktInput::IsTpDat(0)) {
            // Lifting the finger ends the stroke for all patches; what it had covered is lost.
            patch.touched.reset();
        } else if (!patch.touched) {
            // Remembers where the finger met the patch. From then on it needn't stay there, and
            // several patches can be under way in one stroke.
            if (ktCommon::chkTPcell_Camera(patch.object, p_Camera)) patch.touched = finger;
        } else if (glm::distance(finger, *patch.touched) >= ktInputLength::ConvF(c_fLen_TakeOk)) {
            // The next scale needs a new touch on the patch, which the same stroke may give, so a
            // long stroke can take several.
            patch.touched.reset();
            take(patch);
            m_cmpMGLine->Change(INST_OUT_IN_WAIT);
        }
    }
    // Emptied patches go only after the loop, since erasing inside it would break the iteration.
    // The guide moves on when a patch is done and others remain; with none left, play() ends the
    // side.
    if (std::erase_if(m_patches, [](const Patch& patch) { return patch.scales.empty(); }) > 0 && !m_patches.empty()) pointAtScales(true);
}

// The one nearest to the finger.
void MG102_Main::take(Patch& patch)
{
    constexpr float SIDEWAYS = 18, FAR = 8, NEAR = 13, HEIGHT = 9, FLIGHT = 28, PLATE = 1.5f;

    const vec3        finger = touchedAt(patch.object->worldPosition());
    // There is a scale to find, because scrape() drops emptied patches before it comes round
    // again.
    const auto        scale  = std::ranges::min_element(patch.scales, {},
                                                        [finger](const Ref<Object>& each) { return glm::distance(each->worldPosition(), finger); });
    // Copied before the erase, which makes the iterator invalid.
    const Ref<Object> taken  = *scale;
    patch.scales.erase(scale);

    SoundManager::playSEOnePitch(SE::SE_UROKO_TORU, randomFloat(0.9f, 1.2f));
    eff_Powder::Entry(eff_PT_Common::LoadCustomEffect(eRES_EFF_CUSTOM_EFFECT::pPT_powder_22_00), taken->worldPosition());
    const auto shake = task_ModelWarning::EntryPlay(m_objFish, {0.2f, 0, 0});
    shake->Set_Frame(15, 2);
    shake->Set_SE(SE::SE_MAX);

    // The last scale of a patch hops onto the next free plate. m_iPlates runs on over both sides;
    // once the plates are used up, such a scale joins the heap like the others.
    if (patch.scales.empty() && m_iPlates < std::ssize(m_objPlates)) {
        // Runs beside the play, so scraping goes on during the hop.
        run(this, hopInto(taken, m_objPlates[m_iPlates++], HEIGHT, FLIGHT, vec3(0), PLATE));
        return;
    }
    // Taken off the fish first, so the scale stays on the heap when the fish turns over, and the
    // place below no longer depends on the fish.
    taken->setParent(m_objMainParent);
    const vec3 place{randomFloat(-SIDEWAYS, SIDEWAYS), randomFloat(2.4f, 3.4f), randomFloat(FAR, NEAR)};    // in a loose heap
    const auto fall = task_ModelCircleJump::Entry(taken, place, HEIGHT, FLIGHT, eCIRCLE_JUMP_DIR_U_Y, true);
    // 345 to 375 is a full turn give or take 15 degrees, so the scales lie nearly flat, while the
    // free angle about y points them anywhere.
    fall->SetRotate({randomFloat(345, 375), randomFloat(0, 360), randomFloat(345, 375)});
    fall->SetScale(vec3(1));
}

Routine MG102_Main::turnOver()
{
    m_cmpInput = ktTouchCheck_Line::ktSetCheckLineCommandTask_Model(object, m_objFish, c_fRot_Input, false);
    m_cmpInput->ktSetLineCommandYaji(m_cmpMGLine_Slide);
    // Waits for the stroke along the fish, whose arrow is the second guide line.
    co_await playerTo([this] { return m_cmpInput->ktCheckLineCommand() == LINE_MOVE_FLAG_COMMAND; });
    // Ends the stroke check and its arrow before the leap, so neither is left over while the fish
    // is in the air.
    stopPlay();

    SoundManager::playSEone(SE::SE_KYOTSU_TOBUOTO_HANYOU);
    // Start and landing are the same place: the fish goes straight up and comes down turned by
    // half a circle about z, with its other side on top.
    const auto leap = task_ModelCircleJump::Entry(m_objFish, m_objFish->position, c_fHeight_Turn, c_fFrm_WaitTurn);
    leap->SetRotate({0, 0, -180});
    co_await until([leap] { return leap->IsEnd(); });
    leap->Release();

    // The landing looks like the opening, and only after it does play() gather the patches of the
    // new side.
    splash();
    springBack(m_objFish, SQUASHED * m_objFish->scale, m_objFish->scale);
    springBack(m_objCaterpillar, SWOLLEN * m_objCaterpillar->scale, m_objCaterpillar->scale);
}
