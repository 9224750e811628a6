#include "game/MG/MG033/MG033_00.hpp"
#include "engine/content/Filled.hpp"
#include "engine/look/Camera.hpp"
#include "engine/movement/Tween.hpp"
#include "engine/world/Chance.hpp"
#include "game/input/ktTouchCheck.hpp"
#include "game/model/ktModel_CameraMain.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"

CONTENT(MG033_00, TOUCH_ANIM_MAX, TouchR, FALL_FRAME, p_Whole, filled(p_Kara, 9), filled(p_Hibi, 9), p_Asleep, p_Awake, p_Hat, p_Shard);

// The cracks round each piece.
static const List<List<int>> s_sShellClackTbl = {
    {0, 1},                // at the top
    {0, 2, 8},             // upper left
    {0, 1, 2, 3, 4},       // upper middle
    {1, 4},                // upper right
    {8, 7},                // lower left
    {5, 2, 3, 6, 7, 8},    // lower middle
    {3, 4, 5},             // lower right
    {6, 7},                // bottom left
    {5, 6},                // bottom right
};

void MG033_00::created()
{
    s_HibiCnt.assign(p_Hibi.size(), 0);
    s_Off.assign(p_Kara.size(), false);
    for (const Ref<Object>& crack : p_Hibi) crack->setActive(false);
    for (const Ref<Object>& piece : p_Kara) piece->setActive(false);
}

// ---- Which piece

int MG033_00::touched() const
{
    for (int number = 0; number < std::ssize(p_Kara); ++number) {
        const vec2 seen = ktModel_CameraMain::Get_clsCamera()->toScreen(p_Kara[number]->worldPosition());
        if (!s_Off[number] && ktTouchCheck::ktCheckTpPointJust(int(seen.x), int(seen.y), TouchR)) return number;
    }
    return -1;
}

float MG033_00::looseness(int piece) const
{
    int grown = TOUCH_ANIM_MAX;
    for (const int crack : s_sShellClackTbl[piece]) grown = std::min(grown, s_HibiCnt[crack]);
    return float(grown) / float(TOUCH_ANIM_MAX);
}

// Among equals the one with the most cracks: it loosens its neighbours too.
int MG033_00::nextToTap() const
{
    int   best  = -1;
    float value = -1;
    for (int number = 0; number < std::ssize(p_Kara); ++number) {
        const float worth = looseness(number) * 100 + float(s_sShellClackTbl[number].size());
        if (s_Off[number] || worth <= value) continue;
        value = worth;
        best  = number;
    }
    return best;
}

// ---- A tap

bool MG033_00::knock(int piece)
{
    if (p_Whole->active()) {
        p_Whole->setActive(false);
        for (const Ref<Object>& each : p_Kara) each->setActive(true);
    }
    for (const int crack : s_sShellClackTbl[piece]) s_HibiCnt[crack] = std::min(s_HibiCnt[crack] + 1, TOUCH_ANIM_MAX);
    s_Off[piece] = looseness(piece) == 1;
    for (const int crack : s_sShellClackTbl[piece]) playHibi(crack);
    if (!s_Off[piece]) return false;

    p_Kara[piece]->setActive(false);
    if (isBare()) putOnHat(p_Kara[piece]->position);
    else fall(piece);
    return true;
}

// A crack is drawn out of its middle, and the pieces round it draw in their edges. Between fewer than two pieces there is none.
void MG033_00::playHibi(int crack)
{
    constexpr float GAP = 0.06f;

    int neighbours = 0;
    for (int number = 0; number < std::ssize(p_Kara); ++number) {
        if (s_Off[number] || std::ranges::count(s_sShellClackTbl[number], crack) == 0) continue;
        ++neighbours;
        p_Kara[number]->scale = vec3(1 - GAP * looseness(number));
    }
    p_Hibi[crack]->setActive(neighbours > 1 && s_HibiCnt[crack] > 0);
    p_Hibi[crack]->scale = vec3(0.25f + 0.75f * float(s_HibiCnt[crack]) / float(TOUCH_ANIM_MAX));
}

void MG033_00::flinch()
{
    constexpr float SPRING_SECONDS = 0.4f;

    object->scale = {1.05f, 0.93f, 1.05f};
    scaleTo(object, vec3(1), SPRING_SECONDS, Ease::ELASTIC_OUT);
}

// ---- What comes off

// It tumbles onto the plate, on its side of the egg. The first ones lie in front.
void MG033_00::fall(int piece)
{
    constexpr float AWAY = 6.4f, FIRST = 22, NEXT = 24;    // from the egg's middle; degrees from the front

    const Ref<Object> table  = object->parent();
    const vec3        from   = table->toLocal(p_Kara[piece]->worldPosition());
    const bool        isLeft = from.x > 0;
    const float       angle  = glm::radians((isLeft ? 1.f : -1.f) * (FIRST + NEXT * float(s_FallenNum[isLeft]++)));
    const Ref<Object> shard  = copy(p_Shard, table, from);

    shard->angles = {90, 0, 0};
    const auto leap =
        task_ModelCircleJump::Entry(shard, {AWAY * std::sin(angle), 0, AWAY * std::cos(angle)}, 3, FALL_FRAME, eCIRCLE_JUMP_DIR_U_Y, true);
    leap->SetRotate({360, randomFloat(0, 180), 0});
    s_Fallen.push_back(shard);
}

void MG033_00::putOnHat(vec3 from)
{
    const vec3 place = p_Hat->position;
    p_Hat->position  = from;
    p_Hat->setActive(true);
    task_ModelCircleJump::Entry(p_Hat, place, 3, FALL_FRAME, eCIRCLE_JUMP_DIR_U_Y, true)->SetRotate(vec3(p_Hat->angles) + vec3(0, 360, 0));
    p_Asleep->setActive(false);
    p_Awake->setActive(true);
}

void MG033_00::sweepUp()
{
    constexpr float SECONDS = 0.25f;

    for (const Ref<Object>& shard : s_Fallen) scaleTo(shard, vec3(0.01f), SECONDS, Ease::SINE_IN, {this, [shard] { destroy(shard); }});
    s_Fallen.clear();
}
