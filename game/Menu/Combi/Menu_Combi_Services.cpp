// What the book, its pages and its sub-menu ask of their scene: Zefa's words, the quest window and the badges.
#include "game/Menu/Combi/Menu_Combi.hpp"
#include "game/Menu/Common/task_PrefabBuff.hpp"
#include "game/Menu/DailyPresent/DailyPresent_Main.hpp"
#include "game/Menu/LoginBonus/LoginBonus_Main.hpp"
#include "game/Menu/Quest/Quest_Main.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/kitchen/ZefaMessageEx.hpp"
#include "game/kitchen/zefaControl.hpp"
#include "game/model/Common/Screen/ktSprite.hpp"
#include "game/model/ktModel_Material.hpp"
#include "game/tasks/task_SpriteButton.hpp"

namespace {

using enum eZEFACOMMENT;
using Body  = eZEFA_ANIM_BODY_DEF;
using Eye   = eZEFA_ANIM_EYE_DEF;
using Mouth = eZEFA_ANIM_MOUTH_DEF;

constexpr float ZEFA_MESSAGE_X = -240, ZEFA_MESSAGE_Y = -215;
constexpr vec3  VEC_POS_QUEST{0, 0, 0};
constexpr vec4  COL_NOT_CLEARED{0.7f, 0.7f, 0.7f, 1};
constexpr float STAYS = 0;

struct CommentPose {
    eZEFACOMMENT comment;
    Body         body;
    Eye          eye;
    Mouth        mouth;
    float        frames;    // until she goes back to waiting
};

// With any other comment she stays as she is.
// clang-format off
constexpr CommentPose POSE_TBL[] = {
    {MESS_ZEFA_U010, Body::YAREYARE,        Eye::RESULT_GOOD,     Mouth::NORMAL,          240},
    {MESS_ZEFA_U640, Body::YAREYARE,        Eye::RESULT_GOOD,     Mouth::NORMAL,          240},
    {MESS_ZEFA_U180, Body::RECOVRY_SUCCESS, Eye::RECOVRY_SUCCESS, Mouth::RESULT_VERYGOOD, STAYS},
    {MESS_ZEFA_U190, Body::RECOVRY_SUCCESS, Eye::RECOVRY_SUCCESS, Mouth::RESULT_VERYGOOD, STAYS},
    {MESS_ZEFA_U420, Body::SMISS1,          Eye::SMISS2_FUSHIME,  Mouth::NORMAL,          300},
    {MESS_ZEFA_U680, Body::YAREYARE,        Eye::RECOVRY_SUCCESS, Mouth::NONE,            STAYS},
    {MESS_ZEFA_U690, Body::RESULT_VERYGOOD, Eye::RECOVRY_SUCCESS, Mouth::NONE,            STAYS},
};
// clang-format on

Ref<Object> entryBadge(Sprite sprite, Ref<Object> parent, vec3 position, vec3 scale)
{
    const Ref<Object> badge = ktSprite::EntrySprite(sprite);
    badge->moveInto(parent);
    badge->position = position;
    badge->scale    = scale;
    return badge;
}

}

// ---- Zefa's comments

void Menu_Combi::SetZefaMessage(eZEFACOMMENT eComment)
{
    Ref<ZefaMessageEx>& bubble = m_clsProc.m_clsZefaMessage;
    if (bubble && !bubble->isClosed() && m_clsProc.m_eComment == eComment) return;

    for (const CommentPose& pose : POSE_TBL) {
        if (pose.comment != eComment) continue;
        if (pose.frames == STAYS) m_compZefaControl->SetAnim_ZefaControl(pose.body, pose.eye, pose.mouth);
        else m_compZefaControl->SetZefaAnim_RetAnim(pose.body, pose.eye, pose.mouth, true, pose.frames);
    }

    bubble = ZefaMessageEx::SetZefaMessageEx(bubble, object, eComment, ZEFA_MESSAGE_X, ZEFA_MESSAGE_Y);
    if (eComment == MESS_ZEFA_U690 || eComment == MESS_ZEFA_U520) bubble->SetNoClosed();
    bubble->useMenuBack();
    m_clsProc.m_eComment = eComment;
}

void Menu_Combi::closeZefaMessage()
{
    const Ref<ZefaMessageEx> bubble = m_clsProc.m_clsZefaMessage;
    if (bubble && !bubble->isClosed()) bubble->Close();
}

bool Menu_Combi::isZefaMessageBusy() const { return m_clsProc.m_clsZefaMessage && m_clsProc.m_clsZefaMessage->getStatus(); }

// ---- The new day

void Menu_Combi::EntryNewDay()
{
    if (!m_bNextDay) return;
    const RECIPE_NO_DEF bonus = LoginBonus_Main::IsGetLoginStamp();
    m_greeting                = run(this, bonus == RECIPE_NO_DEF::NONE ? greetCoins() : greetStamps(bonus));
}

Routine Menu_Combi::greetStamps(RECIPE_NO_DEF eRecipe)
{
    List<Template<>> dish(1);
    if (LoginBonus_Main::IsCompleteReach()) LoginBonus_Main::Load(eRecipe, dish);

    const Ref<LoginBonus_Main> card = LoginBonus_Main::Entry(m_prefab_Stamps, object, 0, 0, 0, eRecipe, dish);
    co_await until([&] { return card->IsPushStampEnd(); });
    card->SetEscape();
    co_await until([&] { return card->IsEnd(); });
    card->Release();
}

Routine Menu_Combi::greetCoins()
{
    const Ref<DailyPresent_Main> present = DailyPresent_Main::Entry(m_prefab_DailyPresent, object, 0, 0, 0);
    if (!present) co_return;
    co_await until([&] { return present->IsEnd(); });
    present->Release();
}

// ---- Side buttons and quests

List<Ref<task_SpriteButton>> Menu_Combi::sideButtons() const
{
    List<Ref<task_SpriteButton>> buttons{m_compSpButtonJisseki, m_compSpButtonChallenge, m_compSpButtonDesign};
    if (m_prefab_Quest && !m_bQuestLimitter) buttons.push_back(m_compSpButtonQuest);
    return buttons;
}

void Menu_Combi::SetButtonTouchOn_Com(bool bTouch)
{
    for (const auto& button : sideButtons()) button->SetButtonTouchOn(bTouch);
}

Ref<Quest_Main> Menu_Combi::EntryQuest(int bPapaButton, RECIPE_NO_DEF eLoginBonusNewRecipe)
{
    const bool isNewDay = std::exchange(m_bNextDay, false);
    if (!m_prefab_Quest) return {};
    return Quest_Main::Entry(m_prefab_Quest, object, bPapaButton, m_sprReciprIcon_Array, VEC_POS_QUEST.x, VEC_POS_QUEST.y, VEC_POS_QUEST.z,
                             m_file_QuestPresent, isNewDay, eLoginBonusNewRecipe);
}

// ---- Lamps and badges

Ref<Object> Menu_Combi::EntryDiff_Local(Ref<Object> objOya, vec3 vec3Pos, vec3 vec3Sca)
{
    return EntryDiff(zefaGameInfo::GET_MG_RANK(), m_prefab_DiffIcon, objOya, vec3Pos, vec3Sca);
}

Ref<Object> Menu_Combi::EntryDiffClearIcon(RECIPE_NO_DEF eRecipeNo00, RECIPE_NO_DEF eRecipeNo01, Ref<Object> objOya, vec3 vec3Pos,
                                           vec3 vec3Sca)
{
    const auto isCleared = [&](MG_RANK_DEF rank) { return zefaGameInfo::IsSave_DifficultyClear(rank, eRecipeNo00, eRecipeNo01); };
    if (isCleared(MG_RANK_DEF::HARD)) return entryBadge(m_sprite_DiffIcon_Array[1], objOya, vec3Pos, vec3Sca);
    if (zefaGameInfo::getRecipeRankNo(GRRANK_MODE_DEF::RMENU, eRecipeNo00, eRecipeNo01) != RECIPE_RANK_DEF::PERFECT) return {};

    // Perfect on EASY only: the grey badge shows what there is to win.
    const Ref<Object> badge = entryBadge(m_sprite_DiffIcon_Array[0], objOya, vec3Pos, vec3Sca);
    if (!isCleared(MG_RANK_DEF::NORMAL)) ktModel_Material::SetColor(badge, COL_NOT_CLEARED);
    return badge;
}

Ref<Object> Menu_Combi::EntryPapaResultIcon(RECIPE_NO_DEF eRecipeNo00, RECIPE_NO_DEF eRecipeNo01, Ref<Object> objOya, vec3 vec3Pos,
                                            vec3 vec3Sca)
{
    const RESULT_PAPA match = zefaGameInfo::getRecipeRankNo_PapaTbl(eRecipeNo00, eRecipeNo01, m_clsCombiData);
    return entryBadge(m_sprite_PapaResultIcon_Array[int(match)], objOya, vec3Pos, vec3Sca);
}
