/*
 * Passes four components to CONTENT; only task_DebugFuncMenu names fields.
 */
#include "game/debug/task_Debug.hpp"

CONTENT(task_DebugFuncMenu, m_strScene, m_eProc, m_eType);
CONTENT(task_DebugLineDisp);
CONTENT(task_DebugModelLineDisp);
CONTENT(task_DebugTimeEndDisp);
