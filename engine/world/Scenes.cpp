#include "engine/world/Scenes.hpp"
#include "engine/content/Files.hpp"
#include "engine/content/Reader.hpp"
#include "engine/world/Engine.hpp"
#include <utility>

struct SceneLoad::State {
    std::string name;
    bool        isOnTop = false;
    bool        isHeld  = false;
    int         due     = 0;          // the frame at whose end it is built
    Object*     holder  = nullptr;    // of its roots, asleep
    bool        isDone  = false;

    ~State() { Engine::discard(holder); }
};

namespace {
// In the order of asking. For good: a scene that is still held at the program's end must not outlive what its components use.
auto& s_loads = *new std::vector<std::shared_ptr<SceneLoad::State>>;

std::string s_sceneName;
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

SceneLoad begin(std::string_view name, bool isOnTop, bool isHeld, int framesLater)
{
    if (!hasScene(name)) {
        tellFault("loadScene", "there is no scene \"" + std::string(name) + '"');
        return {};
    }
    const auto load = std::make_shared<SceneLoad::State>();
    load->name      = name;
    load->isOnTop   = isOnTop;
    load->isHeld    = isHeld;
    load->due       = frameCount() + framesLater;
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

void      loadScene(std::string_view name) { begin(name, false, false, 0); }
void      addScene(std::string_view name) { begin(name, true, false, 0); }
SceneLoad prepareScene(std::string_view name) { return begin(name, false, true, 1); }
SceneLoad addSceneInBackground(std::string_view name) { return begin(name, true, false, 1); }

void loadScene(int number)
{
    if (const Yaml* const name = fileAt("scenes/numbers.list").find(std::to_string(number))) loadScene(name->text);
    else tellFault("loadScene", "there is no scene number " + std::to_string(number));
}

void keep(Ref<Object> object) { Engine::keep(*object->root()); }

float SceneLoad::progress() const { return isDone() ? 1 : m_state->holder ? READY : 0; }
bool  SceneLoad::isDone() const { return !m_state || m_state->isDone; }

void SceneLoad::activate()
{
    if (m_state) m_state->isHeld = false;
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
    std::vector<std::shared_ptr<SceneLoad::State>> opening;
    for (auto& load : std::exchange(s_loads, {})) {
        if (load->isHeld && load.use_count() == 1) continue;    // nobody is left to let it in
        const bool isDue = frameCount() >= load->due;
        if (isDue && !load->holder) load->holder = Reader::scene(pathOf(load->name));
        if (!isDue || load->isHeld) {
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
        }
        load->isDone = true;
        takeIn(std::exchange(load->holder, nullptr));
    }
    if (std::exchange(s_isFreeing, false))
        for (const auto letGo : freers()) letGo();
}
