/*
 * Joins the folder and the row's name into a path and loads that template.
 */
#include "game/Common/eff/ktParticleTable.hpp"
#include "game/Common/eff/EffectRows.hpp"
#include "game/core/ktFileIO.hpp"

Template<> ktParticleTable::ResourcesLoad(ePARTICLE_FILE_DEF in_eFile)
{
    return ktFileIO::Load(FOLDER_PATH_PARTICLE + rowOf(particleTbl, in_eFile).m_strName);
}
