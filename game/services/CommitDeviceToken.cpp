/*
 * Sends one form post from a routine that runs on the component itself, and leaves the outcome in
 * a field for the caller to poll.
 */
#include "game/services/CommitDeviceToken.hpp"
#include "engine/net/Http.hpp"
#include "game/core/ktDebug.hpp"

CONTENT(CommitDeviceToken);

static constexpr Request::Limits LIMITS{.seconds = 30, .bytes = 64 << 10};

Ref<CommitDeviceToken> CommitDeviceToken::Commit(Ref<Object> atObj, std::string url, std::string token, std::string lang, std::string slang)
{
    const Ref<CommitDeviceToken> commit = atObj->add<CommitDeviceToken>();
    // Set before the routine starts, since the routine may overwrite it with the outcome.
    commit->isEnd                       = DeviceTokenSendResult::SENDING;
    run(commit, commit->send(std::move(url), std::move(token), std::move(lang), std::move(slang)));
    return commit;
}

Routine CommitDeviceToken::send(std::string url, std::string token, std::string lang, std::string slang)
{
    Request post(url, LIMITS, {{"token", token}, {"lang", lang}, {"slang", slang}});
    ktDebug::Report(url);
    while (!post.isDone()) co_await nextFrame();

    // Only the request's own error text decides; the answer is logged but not examined, so a
    // refusal written in its body still counts as OK.
    const bool isSent = post.error().empty();
    if (isSent) ktDebug::Report(post.answer());
    else ktDebug::Report("Device Token Send Error: {}", post.error());
    isEnd = isSent ? DeviceTokenSendResult::OK : DeviceTokenSendResult::ERROR;
}
