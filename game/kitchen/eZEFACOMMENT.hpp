// What Zefa says in her bubble: the lines of Languages/*/ZefaMessage.
#pragma once
#include "engine/Component.hpp"

// clang-format off
NAMED_ENUM(eZEFACOMMENT,
    MESS_ZEFA_NONE,    // never shown
    MESS_ZEFA_U010,    // recipe book: coming from the top menu
    MESS_ZEFA_U020,    // kitchen: food and tools fly in for a dish
    MESS_ZEFA_U030,    // kitchen: practice begins
    MESS_ZEFA_U040,    // top menu; practice, after a step; choice of a tool to colour
    MESS_ZEFA_U050,    // kitchen: a combo begins
    MESS_ZEFA_U150,    // kitchen: a step is played again
    MESS_ZEFA_U180,    // recipe book: a tool got a new colour
    MESS_ZEFA_U190,    // recipe book: a new recipe was found
    MESS_ZEFA_U310,    // colours of one tool
    MESS_ZEFA_U400,    // recipe book: choice of the second dish of a combo
    MESS_ZEFA_U420,    // recipe book: no second dish yet; a covered dish is touched
    MESS_ZEFA_U510,    // recipe book: back from the second dish to the first alone
    MESS_ZEFA_U520,    // recipe book: cooking was chosen, stays while the kitchen loads
    MESS_ZEFA_U640,    // recipe book: a page is turned; practice, after a step
    MESS_ZEFA_U650,    // kitchen: everything is there
    MESS_ZEFA_U660,    // kitchen: before the next step
    MESS_ZEFA_U670,    // kitchen: before the last step
    MESS_ZEFA_U680,    // recipe book: coming from the trophies
    MESS_ZEFA_U690,    // recipe book: a dish or a pair was chosen
    MESS_ZEFA_U900,    // before steps without a word of their own, such as cutting and peeling
    MESS_ZEFA_U910,    // before steps with several tasks: frying, kneading, weighing, spreading
    MESS_ZEFA_U920,    // before steps that follow a picture: adding, seasoning, burgers
    MESS_ZEFA_U930,    // before putting pieces in their places
    MESS_ZEFA_U940,    // before laying pieces in the order of numbers that fade
    MESS_ZEFA_U950,    // before deep-frying
    MESS_ZEFA_U960,    // before frying dumplings under a lid
    MESS_ZEFA_U970,    // before boiling until soft
    MESS_ZEFA_U980,    // before steps that wait for a moment: blender, bottles, sauce pot
    MESS_ZEFA_U990,    // before stirring, whipping, draining and filling
    MESS_ZEFA_U9A0,    // before steps where the speed of a flick counts: eggs, moulds, clams
    MESS_ZEFA_U9B0,    // before steps that can burn: pan, grill, crepes, stone oven
    MESS_ZEFA_U9C0,    // before steps to look at closely: sinews, pasta length, ladles
    MESS_ZEFA_U9D0,    // before lively steps: rolling, piping, grating, shaking
    MESS_ZEFA_U9E0,    // before packing the refrigerator
    MESS_ZEFA_U9F0,    // before tossing fried eggs
    MESS_ZEFA_U9G0,    // before steaming
    MESS_ZEFA_U9H0,    // before steps with a flame or an oven to mind
    MESS_ZEFA_U9I0,    // before choosing the jam of the same colour
    MESS_ZEFA_U9J0,    // before tossing pancakes
    MESS_ZEFA_U9K0,    // before steps in a rhythm
    MESS_ZEFA_U9L0,    // before rolling up the sponge
    MAX)
// clang-format on
