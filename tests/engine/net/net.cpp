#include "engine/device/Device.hpp"
#include "engine/look/PictureFile.hpp"
#include "engine/net/PackageCache.hpp"
#include "tests/engine/records/RecordsFolder.hpp"
#include "tests/player/TestServer.hpp"
#include <gtest/gtest.h>
#include <unistd.h>

static void finish(Request& request)
{
    for (int frame = 0; frame < 600 && !request.isDone(); ++frame) runFrame(1 / 60.f);
    ASSERT_TRUE(request.isDone());
}

TEST(Http, postsAFormInItsOrder)
{
    const Ref<TestServer> server  = TestServer::open();
    server->answers["regist.php"] = {"thanks"};

    Request post(server->address() + "regist.php", {}, {{"token", "a&b=c"}, {"lang", "_us"}, {"slang", ""}});
    finish(post);
    EXPECT_EQ(post.answer(), "thanks");
    EXPECT_EQ(server->asked[0], "POST /regist.php token=a%26b%3Dc&lang=_us&slang=");
}

TEST(Http, tellsWhatWentWrong)
{
    const Ref<TestServer> server = TestServer::open();
    server->answers["long"]      = {std::string(2000, 'x')};
    server->answers["stalls"]    = {.body = "never", .bytesPerFrame = 0};

    const struct {
        const char*     what;
        std::string     address;
        Request::Limits limits;
    } cases[] = {
        {"an error status", server->address() + "nothing", {}},
        {"more than was allowed", server->address() + "long", {.bytes = 1000}},
        {"out of time", server->address() + "stalls", {.seconds = 0.001f}},
        {"plain http to another machine", "http://127.0.0.1@example.invalid/", {}},
        {"a file of this machine", "file:///etc/passwd", {}},
    };
    for (const auto& c : cases) {
        Request request(c.address, c.limits);
        for (int frame = 0; frame < 1'000'000 && !request.isDone(); ++frame) runFrame(1 / 60.f);
        EXPECT_NE(request.error(), "") << c.what;
    }
}

TEST(Package, givesItsTemplatesAndRefusesEveryShortening)
{
    const std::string bytes = packageOf({{"pot", "lid: {at: [0, 2, 0]}"}, {"spoon", "tag: wood"}});
    Template<>        spoon;
    {
        const std::optional<Package> package = Package::open(bytes);
        ASSERT_TRUE(package);
        EXPECT_TRUE(package->takeMain()->child("lid"));
        EXPECT_FALSE(package->take("fork"));
        spoon = package->take("spoon");
    }
    EXPECT_EQ(copy(spoon)->name, "spoon(Clone)");

    for (size_t length = 0; length < bytes.size(); ++length) EXPECT_FALSE(Package::open(bytes.substr(0, length))) << length;
    EXPECT_FALSE(Package::open("QPK1\xFF\xFF\xFF\xFF\xFF\xFF\xFF\xFF"));
}

TEST(Package, givesANamedTemplateInTheBackgroundAlsoWhenItIsClosedMeanwhile)
{
    std::optional<Package> package = Package::open(packageOf({{"pot", "model: pot"}}));
    const TemplateLoad     pot = package->takeInBackground("pot"), fork = package->takeInBackground("fork");
    package.reset();
    EXPECT_TRUE(fork.isDone() && !fork.loaded());
    EXPECT_FALSE(pot.isDone());

    for (int frame = 0; frame < 100 && !pot.isDone(); ++frame) runFrame(1 / 60.f);
    EXPECT_EQ(copy(pot.loaded())->name, "pot(Clone)");
}

TEST(Package, isKeptOnlyWhenTheCacheIsAskedFor)
{
    EXPECT_FALSE(isCacheReady()) << "without a folder";
    const RecordsFolder folder;
    EXPECT_TRUE(isCacheReady());

    const std::string     bytes  = packageOf({{"spoon", "tag: wood"}});
    const Ref<TestServer> server = TestServer::open();
    server->answers["spoon"]     = {bytes};

    // clang-format off
    const struct { const char* what; int version; size_t asked, kept; } cases[] = {
        {"plainly",          PackageFetch::UNCACHED, 1, 0},
        {"through it",       1,                      2, 1},
        {"the same again",   1,                      2, 1},
        {"plainly again",    PackageFetch::UNCACHED, 3, 1},
    };
    // clang-format on
    for (const auto& c : cases) {
        PackageFetch fetch(server->address() + "spoon", c.version, {bytes.size(), digestOf(bytes)});
        for (int frame = 0; frame < 1'000'000 && !fetch.isDone(); ++frame) runFrame(1 / 60.f);
        EXPECT_TRUE(fetch.package()) << c.what;
        EXPECT_EQ(server->asked.size(), c.asked) << c.what;
        EXPECT_EQ(cacheSpace().used, c.kept * bytes.size()) << c.what;
    }
    EXPECT_GT(cacheSpace().free, 0u);
}

TEST(PictureFile, isReadAsItWasWritten)
{
    const Texture picture(TextureData{.pixels = {0xFF0000FF, 0xFF00FF00, 0x80FF0000, 0xFFFFFFFF}, .width = 2, .height = 2});
    EXPECT_EQ(textureFromPng("again", pngOf(picture))->pixels, picture->pixels);
    EXPECT_FALSE(textureFromPng("page", "<html>Please sign in to use this network</html>"));
}

TEST(PictureFile, isRefusedWhenItsBytesRunOut)
{
    constexpr std::string_view DIGITS = "89504e470d0a1a0a0000000d4948445200000008000000080100000000ec748326000000f374524e5361626330135c0e"
                                        "0000001849444154789c6358c760cde0c690cdf09441846112433a001cca038d359cd5d40000ffffff44ae426082";
    std::string                bytes;
    for (size_t i = 0; i < DIGITS.size(); i += 2) bytes += char(std::stoi(std::string(DIGITS.substr(i, 2)), nullptr, 16));

    alarm(20);    // it used to be read for ever
    EXPECT_FALSE(textureFromPng("damaged", bytes));
}

TEST(Device, answersByNameOrNotAtAll)
{
    EXPECT_FALSE(callDevice("isConnected"));

    std::vector<std::string> opened;
    answerDeviceCalls([&](std::string_view, const DeviceWords& words) { return opened.emplace_back(words.at(0)); });
    EXPECT_TRUE(openInBrowser("https://example.invalid/"));
    EXPECT_FALSE(openInBrowser("file:///etc/passwd"));
    EXPECT_EQ(opened.size(), 1u);
    EXPECT_GT(memoryInUse(), 0u);
}
