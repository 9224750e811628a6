/*
 * Hands out memory with a Block in front of each thing, from one shelf for each size. take()
 * prefers a returned place and otherwise cuts a new one from the shelf's chunk. The Block and its
 * serial outlast the thing, so an old link notices when the place has a new tenant.
 */
#include "engine/world/Ref.hpp"
#include "engine/world/Fault.hpp"
#include <cstdlib>
#if __has_include(<sanitizer/asan_interface.h>)
#include <sanitizer/asan_interface.h>    // its macros do nothing without the sanitiser
#else
#define ASAN_POISON_MEMORY_REGION(at, size)
#define ASAN_UNPOISON_MEMORY_REGION(at, size)
#endif

// Places are kept for the next thing of their size and never returned: the block before a place must stay readable.
namespace {
constexpr size_t STEP = 16, CHUNK = 1 << 16, SIZES = CHUNK / STEP / 2;

struct Shelf {
    Block* free = nullptr;    // linked through `twin`
    char*  next = nullptr;
    char*  end  = nullptr;
} shelves[SIZES];
}

void* Block::take(size_t size)
{
    // Rounds up to whole steps: 100 bytes and a Block of 16 make 116, so 128 are taken, from shelf
    // 8.
    const size_t whole = (size + sizeof(Block) + STEP - 1) / STEP * STEP;
    Shelf&       shelf = shelves[whole / STEP];
    Block*       block = shelf.free;
    if (block) {
        shelf.free = static_cast<Block*>(block->twin);
        ASAN_UNPOISON_MEMORY_REGION(block + 1, whole - sizeof(Block));
    } else {
        if (size_t(shelf.end - shelf.next) < whole) {
            shelf.next = static_cast<char*>(std::aligned_alloc(STEP, CHUNK));
            shelf.end  = shelf.next + CHUNK;
        }
        block = reinterpret_cast<Block*>(shelf.next);
        shelf.next += whole;
        block->serial = 2;
        block->size   = uint32_t(whole);
    }
    block->twin = nullptr;
    return block + 1;
}

void Block::giveBack(void* thing)
{
    Block& block = of(thing);
    Shelf& shelf = shelves[block.size / STEP];
    // Gives the next even number whether or not the thing was marked before: 2 and 3 both become
    // 4.
    block.serial = (block.serial | 1) + 1;
    block.twin   = shelf.free;
    shelf.free   = &block;
    ASAN_POISON_MEMORY_REGION(thing, block.size - sizeof(Block));
}

void throwEmptyRef(const std::type_info& wanted) { throw Fault("an empty link to " + nameOf(wanted) + " was used"); }
