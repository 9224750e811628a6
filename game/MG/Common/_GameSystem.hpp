// Takes a graded mini-game to its result: the finish banner, a last picture, then the next scene.
#pragma once
#include "engine/Component.hpp"
#include "engine/world/Scenes.hpp"

class _GameSystem : public Component {
public:
    Template<>  m_clsEndPrefab;    // the finish banner
    Ref<Object> m_objAnchor;       // the pause button hangs on it

    List<Ref<Object>> m_objCorner_Array;    // clock and pause button

    static Ref<Object> GetAnchor() { return s_compGameSystem ? s_compGameSystem->m_objAnchor : nullptr; }
    static SceneLoad   RunLoadLevel();    // the current mini-game's scene, held back; "MG_Soon" where it has none

    void created() override { s_compGameSystem = this; }
    void frame() override;

private:
    enum : int { START = 0, WAIT_GRADE = 10, WAIT_BONUS = 20, WAIT_BANNER = 21, WAIT_PICTURE = 90, TO_RESULT = 99, DONE = 100 };

    bool isOverdue();
    void clearView() const;
    void goTo(int step);

    static inline Ref<_GameSystem> s_compGameSystem;

    int   m_sProc  = START;
    float m_fFrame = 0;    // in this step
};
