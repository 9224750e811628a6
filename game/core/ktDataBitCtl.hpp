// Small numbers of 1 to 8 bits, packed into a list of bytes, each byte from its highest bit down.
// A value that is too large, or an element outside the list, changes nothing and reads 0.
#pragma once
#include <cstdint>
#include <vector>

struct ktDataBitCtl {
    static void    SetDataBit(std::vector<uint8_t>& pucData_Array, uint8_t ucInData, int ucBitNum, int sIndex);
    static uint8_t GetDataBit(const std::vector<uint8_t>& pucData_Array, int ucBitNum, int sIndex);
    static void    ClearDataBit(std::vector<uint8_t>& pucData_Array, int ucBitNum, int sIndex);

    static bool DEBUG_LOG(const std::vector<uint8_t>& pucData_Array, int iIndex);    // true: there is no such byte
};
