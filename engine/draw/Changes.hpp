// Where a stage has to be drawn again because of one thing.
#pragma once
#include "engine/draw/Seen.hpp"

void markMove(Stage& stage, const Seen& thing);                           // it has come or gone: the stage's sight is to be renewed there
void markShadowMove(Stage& stage, const Seen& thing);                     // the same for its shadow and the shadow map
void beginSight(Stage& stage);                                            // after all moves: it is renewed beside the program
void markWhereSeen(Stage& stage, const Seen& thing);                      // by the sight as it is now
void markShadowsOn(Stage& stage, const Seen& thing, const View& view);    // it stands still, but shadows may have moved over it
