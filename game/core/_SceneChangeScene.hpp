// The small scene between two others: on a full change it clears what the last one kept and saves, then it opens the chosen scene.
#pragma once
#include "game/core/ktFileIO.hpp"

class _SceneChangeScene : public Component {
public:
    static inline bool s_bEnd = false;    // the chosen scene is on its way in

    static bool IsSceneChangeEnd() { return s_bEnd; }
};
