// What follows a finished mini-game. Its result screen asks IsGameEnd first, then calls recipeProcCntl once.
#pragma once

struct zefaRecipeCntl {
    static bool IsGameEnd();         // the kitchen is left now: close the curtain
    static void recipeProcCntl();    // goes on to the next step, records a finished recipe, and asks for the next scene
};
