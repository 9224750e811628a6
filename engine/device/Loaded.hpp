// How many things of each kind are held at this moment: for finding out where memoryInUse() comes from.
#pragma once
#include <cstddef>

// Each is answered by the one who keeps them.
size_t loadedTemplates();
size_t loadedShapes();    // every fineness of a model's group counts
size_t loadedSprites();
size_t loadedTextures();    // those asked for by path
size_t loadedSounds();
