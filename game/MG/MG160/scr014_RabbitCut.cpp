#include "game/MG/MG160/scr014_RabbitCut.hpp"
#include "engine/content/Filled.hpp"
#include "engine/look/Camera.hpp"
#include "engine/movement/Tween.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/tool/MG_IngredMove.hpp"
#include "game/MG/Common/func_Effect.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/input/ktTouchCheck_SideLine.hpp"
#include "game/model/ktModel_Matrix.hpp"
#include "game/model/ktMoveCamera.hpp"

CONTENT(RABBIT_CUT, place, angle, falls, p_SE);
CONTENT(RABBIT_CUT_CAMERA_TBL, PlayNo, CameraData);
CONTENT(scr014_RabbitCut, filled(p_CutTbl), p_CameraTbl, CAMERA_MOVE_CNT, EFF_CUT_SCALE, p_Ears, p_Face, p_EarsUp);

Routine scr014_RabbitCut::play()
{
    constexpr float FALL_FRAMES = 20, EARS_FRAMES = 40;

    const Ref<Object> place = newObject("cut", object);
    const auto        guide = MG_Line::EntryWithObject(object->parent(), MG_Line::Load(MG_LINE_PAT_HASEN_01));
    for (; s_PlayNum < std::ssize(p_CutTbl); ++s_PlayNum) {
        const RABBIT_CUT& cut = p_CutTbl[s_PlayNum];
        place->position       = cut.place;
        const vec3 seen       = ktModel_Matrix::Get_ScreenTranse(place, true);
        const auto saw        = ktTouchCheck_SideLine::ktSetCheckSideLineCommandTask(object, int(seen.x), int(seen.y), cut.angle, false);
        guide->Line360_MdlPos_3D(place, MG_LINE_PAT_HASEN_01, {0, 270 - cut.angle, 0});
        saw->ktPassSideLineCommandYaji(guide);
        co_await playerTo([saw] { return saw->ktCheckSideLineCommand() == LINE_MOVE_FLAG_COMMAND; });

        saw->ktReleaseSideLineCommandTask();
        func_Effect::Set_Layer(func_Effect::Entry_TRS(m_Kitchen.flash, place->worldPosition(),
                                                      {0, 0, m_Kitchen.FLASH_UPRIGHT + 90 - cut.angle}, EFF_CUT_SCALE),
                               eSYS_LAYER_DEF::eL_3D_01);
        SoundManager::playSEone(cut.p_SE);
        MG_IngredMove::Entry(cut.falls, eINGRED_MOVE_MODE::OUT, {},
                             cut.place.x < 0 ? -MG_IngredMove::MOVE_WIDTH : MG_IngredMove::MOVE_WIDTH)
            ->SetAutoKill();
        co_await frames(FALL_FRAMES);

        if (s_PlayNum + 1 == std::ssize(p_CutTbl) || s_CameraNo == std::ssize(p_CameraTbl) ||
            s_PlayNum + 1 < p_CameraTbl[s_CameraNo].PlayNo)
            continue;
        ktMoveCamera::Entry_Kill(m_Kitchen.camera, p_CameraTbl[s_CameraNo++].CameraData, CAMERA_MOVE_CNT);
        co_await frames(CAMERA_MOVE_CNT);
    }
    guide->Release();

    p_Face->setActive(true);
    turnTo(p_Ears, {p_EarsUp, 0, 0}, EARS_FRAMES / ktSysDef::_FPS_UPDATE, Ease::ELASTIC_OUT);
    co_await frames(EARS_FRAMES);
}
