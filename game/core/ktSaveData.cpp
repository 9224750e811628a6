#include "game/core/ktSaveData.hpp"

ZEFA_SAVE_DATA ktSaveData::m_clsSaveData;

void ktSaveData::setZefaSAVEdata(const ZEFA_SAVE_DATA& clsSaveData) { m_clsSaveData = clsSaveData; }

void ktSaveData::reMakeZefaSAVEdata() { m_clsSaveData = {}; }
