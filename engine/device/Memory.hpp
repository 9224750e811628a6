#pragma once

// At the program's start. Memory that was given back is kept for the next time, and comes in large pages: drawing in software takes
// and frees megabytes in every frame, and each fresh page is a visit to the system.
void keepMemory();

// When a scene opens. The first use of a large page takes some milliseconds: better now than in the middle of play.
void readyMemory();
