// Scenes go by their names: "Menu_Title" is content/scenes/Menu_Title.yaml. A missing one is a fault, and the old one goes on.
#pragma once
#include "engine/world/Object.hpp"
#include <memory>

bool               hasScene(std::string_view name);
const std::string& sceneName();     // of the one that was opened last, not of those on top
bool               isSceneNew();    // it was opened at the end of this frame or the last one: not all in it has started and found its place

// At the end of this frame.
void loadScene(std::string_view name);
void loadScene(int number);              // as content/scenes/numbers.list.yaml has it
void addScene(std::string_view name);    // on top: nothing goes

void keep(Ref<Object> object);    // its whole tree outlives the scene

// A scene on its way, a little in each frame, while the present one is played on. Empty when there is no such scene.
class SceneLoad {
public:
    struct State;
    SceneLoad() = default;
    SceneLoad(std::nullptr_t) {}
    explicit SceneLoad(std::shared_ptr<State> state) : m_state(std::move(state)) {}

    static constexpr float READY = 0.9f;

    explicit operator bool() const { return m_state != nullptr; }
    float    progress() const;    // stops at READY while it is held
    bool     isDone() const;      // it has opened
    void     hurry() const;       // the player waits for nothing else: it may take most of each frame
    void     activate();          // it hurries, and opens at the end of the frame in which it is ready

private:
    std::shared_ptr<State> m_state;
};
SceneLoad prepareScene(std::string_view name);    // held until activate(); forgotten with the last copy of the answer
SceneLoad addSceneInBackground(std::string_view name);

// Lets go of the templates that no Template leads to and of the pictures that nothing has, as soon as nothing is being read.
// Shapes stay, and so do the files as they were written: what is asked for again is quickly made anew.
void freeUnused();
bool isFreeingUnused();
void whenFreeingUnused(void (*letGo)());    // for those who keep such things
