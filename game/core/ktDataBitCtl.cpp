#include "game/core/ktDataBitCtl.hpp"
#include "game/core/ktDebug.hpp"

namespace {

bool holds(const std::vector<uint8_t>& bytes, int width, int element)
{
    if (width < 1 || width > 8) return false;
    const int lastByte = element < 0 ? -1 : ((element + 1) * width - 1) / 8;
    return !ktDataBitCtl::DEBUG_LOG(bytes, lastByte);
}

uint8_t maskOf(int bit) { return 0x80 >> bit % 8; }

}    // namespace

void ktDataBitCtl::SetDataBit(std::vector<uint8_t>& pucData_Array, uint8_t ucInData, int ucBitNum, int sIndex)
{
    if (!holds(pucData_Array, ucBitNum, sIndex)) return;
    if (ucInData >= 1 << ucBitNum) {
        ktDebug::Report("データがオーバーしています。{}[ {}]", int(ucInData), 1 << ucBitNum);
        return;
    }
    for (int i = 0; i < ucBitNum; ++i) {
        const int  bit = sIndex * ucBitNum + i;
        const bool set = ucInData >> (ucBitNum - 1 - i) & 1;
        uint8_t&   in  = pucData_Array[bit / 8];
        in             = set ? in | maskOf(bit) : in & ~maskOf(bit);
    }
}

uint8_t ktDataBitCtl::GetDataBit(const std::vector<uint8_t>& pucData_Array, int ucBitNum, int sIndex)
{
    if (!holds(pucData_Array, ucBitNum, sIndex)) return 0;

    uint8_t value = 0;
    for (int bit = sIndex * ucBitNum; bit < (sIndex + 1) * ucBitNum; ++bit) value = value << 1 | bool(pucData_Array[bit / 8] & maskOf(bit));
    return value;
}

void ktDataBitCtl::ClearDataBit(std::vector<uint8_t>& pucData_Array, int ucBitNum, int sIndex)
{
    SetDataBit(pucData_Array, 0, ucBitNum, sIndex);
}

bool ktDataBitCtl::DEBUG_LOG(const std::vector<uint8_t>& pucData_Array, int iIndex)
{
    if (iIndex >= 0 && size_t(iIndex) < pucData_Array.size()) return false;
    ktDebug::Report("バッファオーバー {}:{}", iIndex, pucData_Array.size());
    return true;
}
