// The pause: time and sounds stand still, frames go on. A change of scene does not end it.
#pragma once

struct ktSystem {
    static inline bool s_bStopGame = false;

    static void StopPause();
    static void ResumePause();
    static bool GetPause() { return s_bStopGame; }
};
