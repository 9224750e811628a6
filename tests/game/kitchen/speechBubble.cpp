#include "game/core/ktFontText.hpp"
#include "game/core/ktTextManager.hpp"
#include "game/kitchen/ZefaMessageEx.hpp"
#include "tests/player/Player.hpp"
#include <gtest/gtest.h>

using enum eZEFACOMMENT;

namespace {

struct SpeechBubble : testing::Test {
    Player player = Player::bare();

    SpeechBubble()
    {
        ktTextManager::Initialize(LANGUAGE_CODE::ENGLISH);
        ZefaMessage::Load();
    }

    static std::string wordsOf(Ref<ZefaMessage> bubble) { return bubble->object->getBelow<ktFontText>()->text; }
};

}    // namespace

TEST_F(SpeechBubble, opensStaysThreeSecondsAndCloses)
{
    const Ref<ZefaMessageEx> speech = ZefaMessageEx::SetZefaMessageEx({}, {}, MESS_ZEFA_U010);
    const Ref<Object>        bubble = speech->s_ZefaMessage->object;
    EXPECT_EQ(wordsOf(speech->s_ZefaMessage), "What shall we cook?");
    EXPECT_EQ(bubble->worldPosition(), vec3(130, 13, -60));
    EXPECT_TRUE(speech->getStatus());

    player.wait(3.5f);
    EXPECT_FALSE(speech->getStatus());
    EXPECT_EQ(bubble->scale, vec3(1));
    player.wait(0.3f);
    EXPECT_TRUE(speech->getStatus() && !speech->isClosed());
    player.wait(0.4f);
    EXPECT_TRUE(speech->isClosed());
    EXPECT_EQ(bubble->scale, vec3(0, 0, 1));

    const Ref<Object> holder = speech->object;
    speech->Release();
    EXPECT_FALSE(holder || bubble);
}

TEST_F(SpeechBubble, waitsToBeClosedAndRemembersARequestThatCameTooEarly)
{
    const Ref<Object>        menu  = newObject("Menu");
    const Ref<ZefaMessageEx> first = ZefaMessageEx::SetZefaMessageEx({}, menu, MESS_ZEFA_U010);
    first->SetNoClosed();
    player.wait(10);
    EXPECT_FALSE(first->isClosed());

    const Ref<ZefaMessageEx> second = ZefaMessageEx::SetZefaMessageEx(first, menu, MESS_ZEFA_U020);
    EXPECT_TRUE(menu && !first);
    EXPECT_TRUE(second->Close());
    player.wait(1.2f);
    EXPECT_TRUE(second->isClosed());
}

TEST_F(SpeechBubble, thatIsChangingItsWordsWhenItsTimeIsUpClosesAfterThat)
{
    ZefaMessageEx::Entry_Kill({}, MESS_ZEFA_U010, 0, 0);
    const Ref<ZefaMessage> bubble = findObject("ZefaMessageEx")->getBelow<ZefaMessage>();
    player.wait(3.5f);
    ASSERT_TRUE(bubble->ChangeMsg(MESS_ZEFA_NONE));
    EXPECT_FALSE(bubble->ChangeMsg(MESS_ZEFA_U020));

    player.wait(0.6f);
    EXPECT_EQ(wordsOf(bubble), "Mmm!");
    EXPECT_LT(bubble->object->scale.x, 0.99f);
    player.wait(0.3f);
    EXPECT_FALSE(findObject("ZefaMessageEx"));
}

TEST_F(SpeechBubble, shrinksToTakeNewWords)
{
    const Ref<ZefaMessage> bubble = ZefaMessage::SetZefaMessageEx({}, {}, MESS_ZEFA_U010);
    EXPECT_FALSE(bubble->Close());
    player.wait(0.7f);

    EXPECT_EQ(ZefaMessage::SetZefaMessageEx(bubble, {}, MESS_ZEFA_NONE), bubble);
    player.wait(0.3f);
    EXPECT_EQ(wordsOf(bubble), "What shall we cook?");
    player.wait(0.8f);
    EXPECT_EQ(wordsOf(bubble), "Mmm!");
    EXPECT_EQ(bubble->getStatus(), eZEFAMES_FLAG::REQ_NONE);
    EXPECT_EQ(bubble->object->scale, vec3(1));
}
