// The main class of every mini-game. game/MG/README.md tells how a new one is made.
#pragma once
#include "engine/Component.hpp"
#include "game/Common/eff/eff_Gusha.hpp"
#include "game/MG/Common/MG_Count.hpp"
#include "game/MG/Common/TimeSystem.hpp"
#include "game/MG/Common/_GameMainCommon.hpp"
#include "game/gameflow/zefaGameDef.hpp"

class Camera;
class Renderer;
class eff_PT_CircleKira;
class eff_PT_ox;
class task_KitchenSwitch;
enum class _EFF_CONRO_POW_DEF;

class MG_Main : public Component {
public:
    static constexpr int F_GAME_STATUS_NONE     = 0;
    static constexpr int F_GAME_STATUS_NO_TIMER = 1;    // no clock: the game has to end by itself

    int GameStatusFlag = F_GAME_STATUS_NONE;    // is looked at once, after InitSet()

    // ---- The phases, in the order in which _GameMainCommon calls them. Override what the game needs.

    virtual void Load() {}        // in the first frame: templates
    virtual void InitSet() {}     // in the next: models, kitchen items, the quota
    virtual void StartSet() {}    // when the kitchen has handed over: the time limit, and SetGameStartWait() for an opening

    // The opening: each frame in place of MainFunc(), for as long as the start wait is held.
    virtual void PreMainFunc() { MainFunc(); }

    virtual void JustStart() {}    // after the countdown
    virtual void MainFunc() {}     // each frame until the end, also in the countdown and in a pause: ask isPlaying()
    virtual void ResultSet();      // at the end: hands GameResult() a grade. A quota row or norma bar needs no override
    virtual void EndWait() {}      // each frame after the end
    virtual void Release() {}      // when the scene goes

    // Their twins run in the physics steps that follow the phase's frame: none, one or several.
    virtual void InitSet_Fixed() {}
    virtual void StartSet_Fixed() {}
    virtual void JustStart_Fixed() {}
    virtual void MainFunc_Fixed() {}    // in the opening too
    virtual void EndWait_Fixed() {}

    void created() override;    // whoever overrides it calls it first

    static Template<> needTemplate(std::string_view path);    // a missing one is an error, and an empty object stands in

    // ---- Playing and ending; a game's parts may ask too

    static bool isPlaying() { return _GameMainCommon::IsGameStatusCheck(GAME_STATUS_CHECK_::GAME_MOVE); }
    static bool isTimeUp() { return _GameMainCommon::IsGameStatusCheck(GAME_STATUS_CHECK_::TIME_END); }    // and nothing holds it
    static void holdTimeUp(bool isBusy);    // while an action runs that has to be seen to its end

    static MINIGAMESCORE gradeByHalves(int count, int max);    // all GOOD, half NORMAL, else BAD
    static MINIGAMESCORE gradeByThirds(int count, int max);    // all GOOD, then NORMAL, BAD and BAD_ZERO

    template <class T> static T byRank(const List<T>& amounts) { return amounts.at(rankNo()); }    // easy, normal, hard
    template <class T> static T byRank(T easy, T normal, T hard) { return byRank(List<T>{easy, normal, hard}); }

    // ---- Marks where the screen shows the food, never cut off by its edge. Offsets: pixels of a screen 640 high, +x right, +y up

    static Ref<eff_PT_ox> markRight(Ref<Object> food, vec2 offset = vec2(0));    // the tick among hearts
    static Ref<eff_PT_ox> markWrong(Ref<Object> food, vec2 offset = vec2(0));    // the wave among puffs
    static vec3           seenAt(Ref<Object> food, vec2 offset = vec2(0));       // for any other effect of the common 2D layer

    // A cloud with a dizzy face points at it. By itself it lies on that side where the screen has room.
    static Ref<eff_Gusha> markMishap(Ref<Object> food, vec2 offset = vec2(0), eEF_GUSHA_DIRECT side = eEF_GUSHA_DIRECT::AUTO);

    static vec3 touchedAt(vec3 place);    // the other way: where the finger points, on the level plane through that place

    // Twinkles run once round what is done. Half as wide and high as their ring is; its place is counted from the middle of the screen.
    static Ref<eff_PT_CircleKira> sparkle(vec2 size, vec2 place = vec2(0));
    static Ref<eff_PT_CircleKira> sparkle(float width = 300, float height = 290) { return sparkle(vec2(width, height)); }
    static Ref<eff_PT_CircleKira> sparkleRound(Ref<Object> food, vec2 size);    // ... with a tick, where the screen shows it

    // ---- The stove

    // Without a kitchen there is no stove, and nothing happens. It is put out when the scene goes.
    static Ref<task_KitchenSwitch> stove();
    static void                    setStove(_EFF_CONRO_POW_DEF power);

protected:
    Ref<Object> m_objMainParent;      // what the game makes hangs here, and moves with it to the stove or the sink
    Ref<Object> m_objMainParent2D;    // ... or here, when it lies flat on the screen

    // The main camera, from Load() on.
    Ref<Camera> p_Camera;
    Ref<Object> m_objCamera;

    // ---- Loading and setting up

    static int variant(int highest);    // of this play; 0 in place of one that the game does not have
    void       setQuota(int max);       // lays out the row of attempts; makes it if there is none

    // ---- Food and tools from the kitchen

    static std::string foodItem(int number);    // this game's "MENU_GameSelect_016_00"; the number is mostly the variant

    // The item flies to that place in the world and turns into the models, which are hidden until then. In a challenge there is no item.
    Ref<Object> claimItem(std::string_view name, const List<Ref<Object>>& models, vec3 place, vec3 angles = vec3(0), vec3 scale = vec3(1));

    // For a game in which its own food comes from above: the kitchen's flies up there, out of the picture.
    void sendFoodUp(int number, Ref<Object> over);

    bool haveItemsLanded() const;    // all that were claimed
    bool isStageReady() const;       // ... and the curtain is at rest: an opening can be seen

private:
    friend class _GameMainCommon;

    static int rankNo();    // 0: easy, 2: hard

    // Around its phases, so that a game need not clear up after itself.
    void takeKitchen();
    void hideStage();
    void showStage();
    void quieten();
    void leaveKitchen();

    static bool hide(Renderer& look);    // true when it was to be seen

    List<Ref<Object>>   m_objItems;
    List<Ref<Renderer>> m_Hidden;
    bool                m_bWasMultiTouch = false;
};
