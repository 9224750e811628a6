#include "game/Menu/Common/task_PrefabBuff.hpp"

CONTENT(task_PrefabBuff, m_obj_Array, m_sprite_Array);
