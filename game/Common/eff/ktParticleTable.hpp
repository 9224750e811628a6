/*
 * Maps a particle's number to the template that bears the name in its row.
 */
#pragma once
#include "engine/Component.hpp"
#include "game/core/Folders.hpp"

NAMED_ENUM(ePARTICLE_FILE_DEF, EXPLOSION_00_00, HEART_00_00, MAX)

struct PARTICLE_TBL {
    std::string_view m_strName;
};

// Two particle templates by number. All others: eff_PT_Common.
struct ktParticleTable {
    static constexpr Folder       FOLDER_PATH_PARTICLE = _Felmoch_Folder::COM_RES_PT;
    // Rows stand in the order of ePARTICLE_FILE_DEF, and the last, nameless one belongs to MAX.
    static constexpr PARTICLE_TBL particleTbl[]        = {{"PT_Explosion_00_00"}, {"PT_Heart_00_00"}, {}};

    static Template<> ResourcesLoad(ePARTICLE_FILE_DEF in_eFile);
};
