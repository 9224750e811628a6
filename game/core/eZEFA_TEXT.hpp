// The texts of the interface, in the order of the lines of Languages/*/zefaTextTable. A new one goes to the end, in all ten languages.
#pragma once
#include "engine/Component.hpp"

// clang-format off
NAMED_ENUM(eZEFA_TEXT,
    TMN_OSHIRASE,         // top menu: button and board of the news page
    TMN_ORYOURI,          // top menu: button that opens the recipe book
    TMN_OPTION,           // top menu: button; title of the options board
    RMN_MAKE,             // recipe book, panel of a dish: cook it
    RMN_PRACTICE,         // the same panel: play single steps of it
    RMN_COMBINE,          // the same panel: choose a second dish and cook both as one
    RMN_LOOK,             // the same panel: look at the finished dish
    RNK_EASY,             // difficulty beside the flames
    RNK_NORMAL,           // difficulty; first line of the notice on the result board
    RNK_HARD,             // difficulty; first line of the notice on the result board
    BTN_SELECT,           // button that decides, on the challenge, colour and sum boards
    TMN_MIDASHI,          // top menu: heading above the buttons
    RES_NEXT,             // finished dish: button that goes on
    RES_GOCHISOU,         // finished dish: button that serves it to the guest
    RES_CLEARHARD,        // result board: second line of the notice, below RNK_NORMAL or RNK_HARD
    OPT_ASOBI,            // options board; title of the manual
    OPT_GENGO,            // options board; title of the language choice
    OPT_PPOLICY,          // options board; title of the privacy page; button of the consent panel
    OPT_RIYOU,            // options board; title of the terms page
    CHL_TEXT_00,          // title of the challenge choice
    REQ_MIDASHI,          // title of the three wishes and of their introduction
    REQ_SETSUMEI,         // introduction to three new wishes
    REQ_TEXT_00,          // wish card: cook a dish; a dish's picture or a number stands beside it
    REQ_TEXT_01,          // wish card: serve a dish; also shown as one line, without the break
    REQ_TEXT_02,          // wish card: cook a combo; also shown as one line, without the break
    REQ_TEXT_03,          // wish card: two stars or more for the dish beside it
    REQ_TEXT_04,          // wish card: three stars
    REQ_TEXT_HAJIMERU,    // three wishes: yes, begin
    REQ_TEXT_ATODE,       // three wishes: not now
    REQ_PRESENT,          // three wishes: label of the present; title of the coin present
    BNS_SUGOI,            // badge while playing: praise
    BNS_OOSUGI,           // badge while playing: too much on the plate
    BNS_HAYAI,            // badge while playing: too early
    BNS_OSOI,             // badge while playing: too late
    BNS_TUYOSUGI,         // badge while playing: too strong
    BNS_YOWASUGI,         // badge while playing: too weak
    MG_OSHIMAI,           // banner at the end of a mini-game
    LGBNS_MIDASHI,        // title of the stamp card
    LGBNS_TEXT_00,        // sentence on the stamp card
    LGBNS_GET,            // stamp card: label of the new dish
    COM_ZEFACOIN,         // sentence of the coin present
    GMC_MIDASHI,          // title of the trophies
    GMC_TEXT01,           // trophy board: the first dish
    GMC_TEXT02,           // trophy board: 5 different dishes
    GMC_TEXT03,           // trophy board: 15 different dishes
    GMC_TEXT04,           // trophy board: 30 different dishes
    GMC_TEXT05,           // trophy board: three stars once
    GMC_TEXT06,           // trophy board: three stars 10 times
    GMC_TEXT07,           // trophy board: three stars 25 times
    GMC_TEXT08,           // trophy board: three stars 50 times
    GMC_TEXT09,           // trophy board: cooked 10 times
    GMC_TEXT10,           // trophy board: cooked 25 times
    GMC_TEXT11,           // trophy board: cooked 50 times
    GMC_TEXT12,           // trophy board: cooked 100 times
    GMC_TEXT13,           // trophy board: the first combo
    GMC_TEXT14,           // trophy board: 10 different combos
    GMC_TEXT15,           // trophy board: 25 different combos
    GMC_TEXT16,           // trophy board: 50 different combos
    GMC_TEXT17,           // trophy board: 100 different combos
    GMC_TEXT18,           // trophy board: the guest served once
    GMC_TEXT19,           // trophy board: the guest served 15 times
    GMC_TEXT20,           // trophy board: the guest served 30 times
    INTRO_ZEFA_00,        // first start, first line: Zefa
    INTRO_PAPA_00,        // first start, second line: the hungry guest
    INTRO_ZEFA_01,        // first start, third line: Zefa
    INTRO_ZEFA_02,        // first start, fourth line: Zefa
    INTRO_PAPA_01,        // first start, fifth line: the guest
    INTRO_PAPA_02,        // first start, sixth line: the guest
    INTRO_ZEFA_03,        // first start, last line: Zefa
    MG_SOON,              // step whose mini-game isn't there yet
    PRV_MIDASHI,          // consent panel: title
    PRV_SETSUMEI,         // consent panel: question to the grown-ups
    PRV_AGREE,            // consent panel: yes
    PRV_DISAGREE,         // consent panel: no
    HLT_SETSUMEI,         // notice shown for one second before the title
    MAX)
// clang-format on
