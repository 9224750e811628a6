#include "game/MG/Common/MG_RecoveryWipe.hpp"
#include "engine/content/Check.hpp"
#include "game/Common/eff/eff_Gusha.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/defineApl.hpp"
#include "game/core/ktDebug.hpp"
#include "game/core/ktFileIO.hpp"
#include "game/model/ktMath_Def.hpp"
#include "game/model/ktModelUtil.hpp"
#include "game/model/ktModel_Material.hpp"
#include "game/model/ktModel_Matrix.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/Counting.hpp"

CONTENT(MG_RecoveryWipe, p_StartPosX, p_StartPosY, p_MoveRMin_X, p_MoveRMax_X, p_MoveRMin_Y, p_MoveRMax_Y, p_EndSize, p_ModelNum);
CONTENT(MG_RecoveryWipe_BichaModel);

static std::string pathOf(BICHA_TYPE_ type) { return _pardel_Folder::BICHA + fmt::format("Bicha_{:02}", int(type)); }

static const AskedFor s_splats(AskedFor::TEMPLATES, [] {
    AskedFor::Paths paths;
    for (int type = 0; type < int(BICHA_TYPE_::MAX); ++type) paths.push_back(pathOf(BICHA_TYPE_(type)));
    return paths;
});

Template<> MG_RecoveryWipe::Load(BICHA_TYPE_ in_eType) { return ktFileIO::Load(pathOf(in_eType)); }

List<Template<>> MG_RecoveryWipe::Load(const List<BICHA_TYPE_>& in_eTypes)
{
    List<Template<>> splats;
    for (const BICHA_TYPE_ type : in_eTypes) splats.push_back(Load(type));
    return splats;
}

Ref<MG_RecoveryWipe> MG_RecoveryWipe::SetTask(Ref<Camera> in_Camera, Ref<Object> in_OyaObj, Template<> in_Data)
{
    const Ref<Object> holder = newObject("RecoveryWipe");
    holder->setParent(in_OyaObj);    // upright and unscaled on the screen, however its parent lies

    const auto wipe          = holder->add<MG_RecoveryWipe>();
    wipe->s_Camera           = in_Camera;
    wipe->s_WipeModelDataOne = in_Data;
    return wipe;
}

void MG_RecoveryWipe::SetStartPos(float x, float y)
{
    p_StartPosX = x;
    p_StartPosY = y;
}

void MG_RecoveryWipe::SetGushaPos_AutoFunc(Ref<Camera> in_Camera, Ref<Object> in_Obj, vec3 in_DivPos)
{
    if (!CheckGushaJustStart()) return;

    const vec3 seen = ktModel_Matrix::Get_ScreenTranse(in_Camera, in_Obj->worldPosition());
    SetGushaEffectPos(vec3(-seen.x, seen.y, seen.z) + in_DivPos);
    SetGushaJustStart_Restart();
}

void MG_RecoveryWipe::Release()
{
    stopShaking();
    destroy(object);
}

// Evenly round the middle of the screen, each as far as chance has it.
void MG_RecoveryWipe::start()
{
    if (!s_WipeModelDataOne) return ktDebug::Warning("A splat without a picture.");

    p_ModelNum = std::max(p_ModelNum, 1);
    for (int i = 0; i < p_ModelNum; ++i) {
        const auto splat = MG_RecoveryWipe_BichaModel::SetInit(object, s_WipeModelDataOne, p_StartPosX, p_StartPosY, defineApl::Z_MG_BICHA);

        const float angle = ktSysDef::KT_ROT_ONE * i / p_ModelNum;
        const float x     = randomFloat(p_MoveRMin_X, p_MoveRMax_X) * ktMath_Def::COS_DEG(angle);
        const float y     = randomFloat(p_MoveRMin_Y, p_MoveRMax_Y) * ktMath_Def::SIN_DEG(angle);
        splat->SetPosData(p_StartPosX, p_StartPosY, x, y, p_EndSize + randomFloat(-s_RandSize, s_RandSize));
        s_WipeModel.push_back(splat);
    }
}

void MG_RecoveryWipe::frame()
{
    switch (s_MoveFlag) {
    case SPATTER: spatter(); break;

    case WAIT_PLACE:
        if (s_JustGushaStopFlag) break;
        s_EffGusha = eff_Gusha::Entry(s_EffGushaData, s_GushaPos);
        s_EffGusha->Set_AutoRelease(false);
        s_MoveFlag = WAIT_CLOUD;
        break;

    case WAIT_CLOUD:
        if (!s_EffGusha->IsEnd()) break;
        s_EffGusha->Release();
        s_MoveFlag = ENDED;
        break;
    }
}

void MG_RecoveryWipe::spatter()
{
    if (!s_HitAnimFlag && std::ranges::any_of(s_WipeModel, [](const auto& splat) { return splat->CheckHit(); })) thud();
    if (!std::ranges::all_of(s_WipeModel, [](const auto& splat) { return splat->CheckEnd(); })) return;

    stopShaking();
    s_MoveFlag = s_EffGushaData ? WAIT_PLACE : ENDED;
}

void MG_RecoveryWipe::thud()
{
    s_HitAnimFlag = true;
    SoundManager::playSEone(SE::SE_KYOTSU_OTOSU_BECHA);
    SoundManager::playSEone(SE::SE_CHANTOKIROU_FAIL);
    if (s_Camera) s_CameraTask = ktMoveCamera::Entry_Shake_DivRatio(s_Camera, 0.8f, ONE_WAVE_CNT, ONE_WAVE_NUM);
}

void MG_RecoveryWipe::stopShaking()
{
    if (const auto shake = std::exchange(s_CameraTask, {})) shake->Release();
}

// ---- One splat

Ref<MG_RecoveryWipe_BichaModel> MG_RecoveryWipe_BichaModel::SetInit(Ref<Object> in_OyaObj, Template<> in_Data, float x, float y, float z)
{
    const Ref<Object> splat = copy(in_Data, in_OyaObj);
    splat->setWorldPosition({x, y, z});
    ktModelUtil::SetLayer(splat, eSYS_LAYER_DEF::eL_2D_COM);
    return splat->add<MG_RecoveryWipe_BichaModel>();
}

void MG_RecoveryWipe_BichaModel::SetPosData(float in_StartX, float in_StartY, float in_EndX, float in_EndY, float in_EndSize)
{
    s_StartPos = {in_StartX, in_StartY};
    s_EndPos   = {in_EndX, in_EndY};
    s_EndSize  = in_EndSize;
}

void MG_RecoveryWipe_BichaModel::start()
{
    object->scale    = vec3(s_StartSize);
    object->angles.z = randomFloat(0, ktSysDef::KT_ROT_ONE);
}

void MG_RecoveryWipe_BichaModel::frame()
{
    if (s_MoveFlag == FLYING) fly();
    else if (s_MoveFlag == SLIDING) slideDown();
}

// Slow at first, and growing ever faster, like something that comes at you.
void MG_RecoveryWipe_BichaModel::fly()
{
    const bool  landed = countTo(s_Cnt, s_MoveCntMax);
    const float way    = 1 - ktMath_Def::COS_DEG(90 * progress(s_Cnt, s_MoveCntMax));
    object->setWorldPosition({glm::mix(s_StartPos, s_EndPos, way), KEEP});
    object->scale = vec3(101, 103, 1) * glm::mix(s_StartSize, s_EndSize, way * way);
    if (!landed) return;

    s_Cnt      = 0;
    s_MoveFlag = SLIDING;
}

void MG_RecoveryWipe_BichaModel::slideDown()
{
    const bool  faded = countTo(s_Cnt, MG_RecoveryWipe::BICHA_FALL_CNT);
    const float share = progress(s_Cnt, MG_RecoveryWipe::BICHA_FALL_CNT);
    const float speed = glm::mix(s_FallSpdY_Fast, s_FallSpdY_Slow, ktMath_Def::SIN_DEG(90 * share));
    const float y     = object->worldPosition().y + speed * ktSysDef::ktCOUNT_UP();

    object->setWorldPosition({KEEP, y, KEEP});
    ktModel_Material::SetAlpha_AllRenders(object, 1 - share);
    if (faded || y <= s_OutPosY) s_MoveFlag = ENDED;
}
