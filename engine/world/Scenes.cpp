#include "engine/world/Scenes.hpp"
#include "engine/content/Files.hpp"
#include "engine/content/Reader.hpp"
#include "engine/content/Templates.hpp"
#include "engine/device/Memory.hpp"
#include "engine/world/Engine.hpp"
#include <algorithm>
#include <utility>

struct SceneLoad::State {
    enum Pace { GENTLE, HURRIED, AT_ONCE };

    std::string name;
    bool        isOnTop = false;
    bool        isHeld  = false;
    Pace        pace    = GENTLE;
    int         due     = 0;          // the frame at whose end its reading begins
    Object*     holder  = nullptr;    // of its roots, asleep
    Work        reading;
    size_t      steps  = 0;
    bool        isDone = false;

    bool isReady() const { return holder && reading.isDone(); }
    void readUntil(size_t count);
    ~State() { Engine::discard(holder); }
};

namespace {
using Pace = SceneLoad::State::Pace;

// So much is read in one frame, by all loads together.
constexpr size_t GENTLE_STEPS = 300, HURRIED_STEPS = 10'000;

// In the order of asking. For good: a scene that is still held at the program's end must not outlive what its components use.
auto& s_loads = *new std::vector<std::shared_ptr<SceneLoad::State>>;

std::string s_sceneName;
int         s_openedIn  = -1;    // the number of that frame
bool        s_isFreeing = false;

std::vector<void (*)()>& freers()
{
    static std::vector<void (*)()> all;
    return all;
}

// Tests and trials may open any file by its whole path.
std::string pathOf(std::string_view name)
{
    const std::string usual = "scenes/" + std::string(name);
    return hasContent(usual) ? usual : std::string(name);
}

SceneLoad begin(std::string_view name, bool isOnTop, bool isHeld, Pace pace)
{
    if (!hasScene(name)) {
        tellFault("loadScene", "there is no scene \"" + std::string(name) + '"');
        return {};
    }
    const auto load = std::make_shared<SceneLoad::State>();
    load->name      = name;
    load->isOnTop   = isOnTop;
    load->isHeld    = isHeld;
    load->pace      = pace;
    load->due       = frameCount() + (pace == Pace::AT_ONCE ? 0 : 1);
    s_loads.push_back(load);
    return SceneLoad(load);
}
}

bool hasScene(std::string_view name)
{
    const std::string path = pathOf(name);
    return hasContent(path) && fileAt(path).what == Yaml::MAP;
}

const std::string& sceneName() { return s_sceneName; }
bool               isSceneNew() { return frameCount() - s_openedIn <= 1; }

void      loadScene(std::string_view name) { begin(name, false, false, Pace::AT_ONCE); }
void      addScene(std::string_view name) { begin(name, true, false, Pace::AT_ONCE); }
SceneLoad prepareScene(std::string_view name) { return begin(name, false, true, Pace::GENTLE); }
SceneLoad addSceneInBackground(std::string_view name) { return begin(name, true, false, Pace::GENTLE); }

void loadScene(int number)
{
    if (const Yaml* const name = fileAt("scenes/numbers.list").find(std::to_string(number))) loadScene(name->text);
    else tellFault("loadScene", "there is no scene number " + std::to_string(number));
}

void keep(Ref<Object> object) { Engine::keep(*object->root()); }

float SceneLoad::progress() const { return isDone() ? 1 : m_state->isReady() ? READY : READY * progressAfter(m_state->steps); }
bool  SceneLoad::isDone() const { return !m_state || m_state->isDone; }

void SceneLoad::hurry() const
{
    if (m_state) m_state->pace = Pace::HURRIED;
}

void SceneLoad::activate()
{
    hurry();
    if (m_state) m_state->isHeld = false;
}

void SceneLoad::State::readUntil(size_t count)
{
    const size_t before = workCounted();
    if (!holder) {
        const Yaml& file = fileAt(pathOf(name));
        holder           = Reader::emptyScene(file);
        reading          = Reader::build(*holder, file);
    }
    reading.goOnUntil(count);
    steps += workCounted() - before;
}

void freeUnused() { s_isFreeing = true; }
bool isFreeingUnused() { return s_isFreeing; }
void whenFreeingUnused(void (*letGo)()) { freers().push_back(letGo); }

void Engine::clearScene()
{
    for (int round = 0; round < 2; ++round) {    // the second takes what a destroyed() has made
        for (Object* root = firstRoot; root; root = root->m_next)
            if (!root->m_kept) destroy(root);
        sweep();
    }
}

void Engine::takeIn(Object* holder)
{
    std::vector<Object*> roots;
    while (Object* const root = holder->m_first) {
        root->unlink();
        root->link(nullptr);
        roots.push_back(root);
    }
    delete holder;

    // Each created() finds the whole scene there and active, also the trees whose turn comes later.
    for (Object* const root : roots) root->forTree([](Object& part) { part.m_awake = true; }, Among::ACTIVE);
    for (Object* const root : roots) wake(*root);
}

void Engine::runScenes()
{
    const size_t limits[] = {workCounted() + GENTLE_STEPS, workCounted() + HURRIED_STEPS, SIZE_MAX};

    std::vector<std::shared_ptr<SceneLoad::State>> opening;
    for (auto& load : std::exchange(s_loads, {})) {
        if (load->isHeld && load.use_count() == 1) continue;    // nobody is left to let it in
        if (frameCount() >= load->due) load->readUntil(limits[load->pace]);
        if (!load->isReady() || load->isHeld) {
            s_loads.push_back(load);
            continue;
        }
        if (!load->isOnTop) {    // those before it would be gone before their first frame
            for (const auto& passed : opening) passed->isDone = true;
            opening.clear();
        }
        opening.push_back(load);
    }
    for (const auto& load : opening) {
        if (!load->isOnTop) {
            clearScene();
            s_sceneName = load->holder->name;
            s_openedIn  = frameCount();
        }
        load->isDone = true;
        takeIn(std::exchange(load->holder, nullptr));
    }
    if (!opening.empty()) readyMemory();
    readTemplatesUntil(limits[Pace::GENTLE]);

    // A reading that rests in the middle points into what would go.
    if (!s_isFreeing || isReadingTemplates() || !std::ranges::all_of(s_loads, &SceneLoad::State::isReady)) return;
    s_isFreeing = false;
    freeUnheldTemplates();
    for (int round = 0; round < 2; ++round)    // the second takes what was held only by things that went in the first
        for (const auto letGo : freers()) letGo();
}
