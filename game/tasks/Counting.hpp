// How the game counts time: in 60ths of a second, whatever the real frame rate.
#pragma once

// Adds this frame's time, stops at the end; true once it is there.
bool countTo(float& counter, float end);

// Adds this frame's time; true once the counter is beyond the end, which is one frame later than countTo().
bool countPast(float& counter, float end);

// Adds this frame's time and begins again at each full period; true in the frames in which it does.
bool countRound(float& counter, float period);

// How much of a length is done, 0 to 1. What has no length is finished.
float progress(float counter, float length);

// While t runs from 0 to 1; both go on beyond that, and are exactly 0 wherever a wave ends.
float halfWave(float t);    // 0, 1, 0: a hop, a swelling
float fullWave(float t);    // 0, 1, 0, -1, 0: a wobble
