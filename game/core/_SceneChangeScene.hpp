// The small scene between two others: on a full change it clears what the last one kept and saves, then it opens the chosen scene.
#pragma once
#include "engine/Component.hpp"
#include "engine/world/Scenes.hpp"

class _SceneChangeScene : public Component {
public:
    static inline bool s_bEnd = false;    // the chosen scene is on its way in

    static bool      IsSceneChangeEnd() { return s_bEnd; }
    static SceneLoad LoadScene();    // the scene of the current choice, held back; empty when it is missing

    void created() override { s_bEnd = false; }
    void start() override { run(this, changeScene()); }

private:
    Routine     changeScene();
    static void SceneChangeClear();
    static void storeRecord();
};
