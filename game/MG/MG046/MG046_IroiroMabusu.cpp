/*
 * Leads one piece after the other through the stations of the chosen variant, lets it sneeze and
 * sends it to its place on the tray. Load has to run first, as the other steps read the s_GameData
 * that it copies. Each station's own command decides when its part is done; the code here moves
 * piece and camera between them. s_PlayKindNum is the station at work and s_IngredObj the piece,
 * and both change while earlier pieces may still be flying.
 */
#include "game/MG/MG046/MG046_IroiroMabusu.hpp"
#include "engine/content/Filled.hpp"
#include "game/Common/tool/MG_IngredMove.hpp"
#include "game/MG/Common/hopInto.hpp"
#include "game/MG/Common/inTurn.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/MG/MG046/MG046_IroiroMabusu_Command.hpp"
#include "game/MG/MG046/MG046_IroiroMabusu_Data.hpp"
#include "game/MG/MG046/MG046_IroiroMabusu_IngredData.hpp"
#include "game/MG/frames/dropIn.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/model/ktModel_CameraMain.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"

CONTENT(MG046_IroiroMabusu_Data, p_TimeLimit, p_DivStartIngredY, filled(p_CommandTbl), filled(p_IngredData), p_EndPosData, p_EndCameraData,
        p_StartCameraTbl, p_StartItemMoveFlag);
CONTENT(MG046_IroiroMabusu, inherited<MG_RoutineMain>, START_CAMERA_CNT, NEXT_MOVE_CNT, UP_ANIM_CNT, END_WAIT_CNT, DIV_Y_NEXT_JUMP,
        DIV_Y_UP_ANIM, filled(p_FileData), p_StartBowl);

// ---- Setting up

void MG046_IroiroMabusu::Load()
{
    s_GameData = copy(p_FileData[variant(int(p_FileData.size()) - 1)], object);
    // There are as many pieces as end places, which keeps the index that leave uses in range.
    CLEAR_MAX  = int(s_GameData->p_EndPosData.size());
    for (const auto& station : s_GameData->p_CommandTbl) station->Load(m_objMainParent2D);
    // With several stations the camera begins at the common view and moves to the first one later.
    // A single station has its own view from the start.
    ktModel_CameraMain::Set_MoveCameraInfo_MG(CheckUseCameraAnim() ? s_GameData->p_StartCameraTbl
                                                                   : s_GameData->p_CommandTbl.front()->GetCommandCameraData());
}

bool MG046_IroiroMabusu::CheckUseCameraAnim() const { return s_GameData->p_CommandTbl.size() > 1; }

void MG046_IroiroMabusu::InitSet()
{
    // This has to be the same choice as in Load, or the food would not match the data.
    const int food = variant(int(p_FileData.size()) - 1);
    if (s_GameData->p_StartItemMoveFlag) {
        claimItem(foodItem(food), {p_StartBowl}, p_StartBowl->worldPosition());
        // They stay hidden until hopIn shows each of them.
        for (const auto& station : s_GameData->p_CommandTbl) station->object->setActive(false);
    } else {
        sendFoodUp(food, s_GameData->p_CommandTbl.front()->object);
    }
    setQuota(CLEAR_MAX);
}

float MG046_IroiroMabusu::timeLimit() const { return s_GameData->p_TimeLimit; }

Routine MG046_IroiroMabusu::opening()
{
    if (s_GameData->p_StartItemMoveFlag) {
        for (const auto& station : s_GameData->p_CommandTbl) hopIn(station->object);
        co_await frames(MG_IngredMove::MOVE_FRAME);
    }
    if (CheckUseCameraAnim()) SetCommandCameraAnim(0, START_CAMERA_CNT);
    co_await SetIngred();
}

// From its side of the table.
void MG046_IroiroMabusu::hopIn(Ref<Object> station)
{
    // A station at x = 0 is treated like those with a negative x.
    const float width = station->position.x > 0 ? -MG_IngredMove::MOVE_WIDTH : MG_IngredMove::MOVE_WIDTH;
    station->setActive(true);
    MG_IngredMove::Entry(station, eINGRED_MOVE_MODE::IN, {}, width)->SetAutoKill();
}

// ---- Play

Ref<MG046_IroiroMabusu_Command> MG046_IroiroMabusu::GetCommand() const
{
    // Outside the player's turn the piece may be on its way, so no station is given.
    return isWaitingForPlayer() ? s_GameData->p_CommandTbl[s_PlayKindNum] : Ref<MG046_IroiroMabusu_Command>();
}

Routine MG046_IroiroMabusu::play()
{
    const int stations = int(s_GameData->p_CommandTbl.size());
    while (true) {
        for (s_PlayKindNum = 0; s_PlayKindNum < stations; ++s_PlayKindNum) {
            // SetIngred has already dropped the piece at the first station, so only the later ones
            // need a jump.
            if (s_PlayKindNum > 0) co_await nextMove();

            const auto station = s_GameData->p_CommandTbl[s_PlayKindNum];
            station->SetCommandStart(s_IngredObj, s_PlayKindNum);
            co_await playerTo([station] { return station->func_Command(); });
            station->SetStop();
        }
        // The loop leaves the number one past the end, 3 for stations 0 to 2. It goes back to the
        // last one because sneeze uses it as an index.
        --s_PlayKindNum;
        co_await sneeze();

        // Added only after the sneeze, so a piece does not jump at its own.
        s_CoatedObj.push_back(s_IngredObj);
        if (++s_ClearNum == CLEAR_MAX) break;
        // It flies off while the next piece is prepared. Piece and place are handed over as
        // arguments, because s_IngredObj and s_ClearNum move on meanwhile.
        run(this, leave(s_IngredObj, s_ClearNum - 1));
        if (CheckUseCameraAnim()) {
            ktMoveCamera::Entry_Kill(p_Camera, s_GameData->p_StartCameraTbl, MG_IngredMove::MOVE_FRAME);
            co_await frames(MG_IngredMove::MOVE_FRAME);
            SetCommandCameraAnim(0, NEXT_MOVE_CNT);
        }
        co_await SetIngred();
    }
    ktMoveCamera::Entry_Kill(p_Camera, s_GameData->p_EndCameraData, NEXT_MOVE_CNT);
    // The last one is waited for, so the sparkle comes after it has landed.
    co_await leave(s_IngredObj, s_ClearNum - 1);
    sparkle();
    co_await frames(END_WAIT_CNT);
}

void MG046_IroiroMabusu::stopPlay()
{
    if (s_PlayKindNum < std::ssize(s_GameData->p_CommandTbl)) s_GameData->p_CommandTbl[s_PlayKindNum]->SetStop();
}

void MG046_IroiroMabusu::SetCommandCameraAnim(int station, float frames)
{
    ktMoveCamera::Entry_Kill(p_Camera, s_GameData->p_CommandTbl[station]->GetCommandCameraData(), frames);
}

// ---- On its way

Routine MG046_IroiroMabusu::SetIngred()
{
    const auto& kinds   = s_GameData->p_IngredData;
    const auto  station = s_GameData->p_CommandTbl.front();
    s_IngredObj         = copy(inTurn(kinds, s_ClearNum), object);
    s_IngredObj->object->setWorldPosition(station->p_IngredOyaObj->worldPosition() + station->GetIngredSetPos(s_IngredObj));
    // This is a plain function that returns the routine of the drop: the piece is created and
    // placed at the call, and the caller waits for the fall.
    return dropIn(s_IngredObj->object, s_GameData->p_DivStartIngredY);
}

Routine MG046_IroiroMabusu::nextMove()
{
    const auto station = s_GameData->p_CommandTbl[s_PlayKindNum];
    SetCommandCameraAnim(s_PlayKindNum, NEXT_MOVE_CNT);
    SoundManager::playSEone(SE::SE_KYOTSU_TOBUOTO_HANYOU);
    return hopInto(s_IngredObj->object, station->p_IngredOyaObj, DIV_Y_NEXT_JUMP, NEXT_MOVE_CNT, station->GetIngredSetPos(s_IngredObj),
                   s_IngredObj->p_BaseSize);
}

// The coat tickles. It draws in its breath, sneezes, and those on the tray jump with fright.
Routine MG046_IroiroMabusu::sneeze()
{
    constexpr float BREATH = 18, DEEP = 1.25f, HOP = 6, HOP_FRAMES = 12;
    constexpr vec2  BESIDE{-200, 30};

    const Ref<Object> piece = s_IngredObj->object;
    piece->setParent(object);
    piece->angles     = vec3(0);
    // The height is read after the change of parent, since the position is relative to the parent.
    const float start = piece->position.y, size = s_IngredObj->p_BaseSize;
    s_IngredObj->p_FaceData->setActive(true);
    for (float count = 0; !countTo(count, BREATH); co_await nextFrame()) {
        // Rise and swelling have separate lengths. At count 9 of 18 the piece is 1.125 times its
        // size, and the swelling alone decides when the loop ends.
        piece->position.y = start + DIV_Y_UP_ANIM * progress(count, UP_ANIM_CNT);
        piece->scale      = vec3(glm::mix(size, size * DEEP, count / BREATH));
    }
    springBack(piece, SQUASHED * size, vec3(size));
    s_GameData->p_CommandTbl[s_PlayKindNum]->Puff(piece->worldPosition());
    SoundManager::playSEone(SE::SE_EVENT_IKI_FUKU);
    // Each one's target is its own position, so it jumps on the spot.
    for (const auto& other : s_CoatedObj)
        task_ModelCircleJump::Entry(other->object, other->object->position, HOP, HOP_FRAMES, eCIRCLE_JUMP_DIR_U_Y, true);

    markRight(piece, BESIDE);
    MG_Count::plusMgCnt();
    // The pause lasts as long as those jumps, so they are over before play goes on.
    co_await frames(HOP_FRAMES);
}

Routine MG046_IroiroMabusu::leave(Ref<MG046_IroiroMabusu_IngredData> piece, int place)
{
    co_await hopInto(piece->object, s_GameData->p_EndPosData[place], DIV_Y_NEXT_JUMP, NEXT_MOVE_CNT, {0, piece->p_DivY, 0},
                     piece->p_BaseSize);
    // The face was switched on for the sneeze and goes once the piece has reached its place.
    piece->p_FaceData->setActive(false);
}
