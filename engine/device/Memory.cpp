/*
 * With glibc, makes malloc hold on to freed memory and touches some of it ahead of use; elsewhere
 * both functions do nothing. readyMemory has an effect only after keepMemory.
 */
#include "engine/device/Memory.hpp"
#include <cstdint>
#include <cstdlib>

#ifdef __GLIBC__
#include <malloc.h>
#include <sys/mman.h>

static bool s_isKept = false;

void keepMemory()
{
    constexpr size_t    ROOM = 512 << 20;    // only addresses, until it is used
    constexpr uintptr_t PAGE = 4096;

    // Large blocks now come from the heap too, and its free end isn't given back.
    mallopt(M_MMAP_MAX, 0);
    mallopt(M_TRIM_THRESHOLD, -1);
    void* const room = std::malloc(ROOM);
    // madvise wants an address at the start of a page, hence the rounding down.
    if (room) madvise(reinterpret_cast<void*>(reinterpret_cast<uintptr_t>(room) / PAGE * PAGE), ROOM, MADV_HUGEPAGE);
    std::free(room);
    s_isKept = true;
}

void readyMemory()
{
    constexpr size_t AHEAD = 4 << 20, STRIDE = 64 << 10;

    char* const room = s_isKept ? static_cast<char*>(std::malloc(AHEAD)) : nullptr;
    for (size_t at = 0; room && at < AHEAD; at += STRIDE) static_cast<volatile char*>(room)[at] = 0;
    std::free(room);
}
#else
void keepMemory() {}
void readyMemory() {}
#endif
