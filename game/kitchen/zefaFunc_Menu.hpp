// What the menus share: the icons of recipes and mini-games, and boards that cover the screen.
#pragma once
#include "engine/Component.hpp"
#include "game/core/eSYS_LAYER_DEF.hpp"
#include "game/core/ktFileIO_ASync.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/gameflow/Table/GAME_NO_DEF.hpp"
#include "game/gameflow/Table/RECIPE_NO_DEF.hpp"

class task_SpriteButton;

// Red, green, blue and alpha, each from 0 to 255.
struct MENU_BUTTON_COLOR_DATA {
    vec4 BaseColor{0};
    vec4 PushColor{0};
};

struct zefaFunc_Menu {
    static constexpr vec3  RECIPEICON_SCA{48, 48, 1};    // x: how far from its middle an icon can be touched
    static constexpr float F_FADE_ALPHA     = 0.5f;
    static constexpr float FRAME_BLACK_ANIM = ktSysDef::ktCHG_FPS60(10);

    // ---- Recipe icons. The last two put the icon into a holder, and return that or its button.

    static List<Sprite>           ReadZefa_RecipeIcon();    // by true number; some are empty
    static Ref<Object>            EntryZefa_RecipeIcon(const List<Sprite>& sprites, RECIPE_NO_DEF eRecipeNo);
    static Ref<Object>            EntryZefa_RecipeIcon(const List<Sprite>& sprites, RECIPE_NO_DEF eRecipeNo, eSYS_LAYER_DEF eLayer,
                                                       Ref<Object> objOya);
    static Ref<Object>            EntryZefa_RecipeIcon_Oya(const List<Sprite>& sprites, RECIPE_NO_DEF eRecipeNo, eSYS_LAYER_DEF eLayer,
                                                           Ref<Object> objOya);
    static Ref<task_SpriteButton> EntryZefa_RecipeIcon_Button(const List<Sprite>& sprites, RECIPE_NO_DEF eRecipeNo, eSYS_LAYER_DEF eLayer,
                                                              Ref<Object> objOya);

    // ---- Mini-game icons

    static Sprite             ReadZefa_MGIcon(GAME_NO_DEF eGameNo);
    static LoadedList<Sprite> ReadZefa_MGIcon_Recipe(RECIPE_NO_DEF eRecipeNo);    // one for each step; they arrive over the next frames
    static Template<>         ReadZefa_MGIcon_Base() { return {}; }               // the icons need none
    static void               EntryZefa_MGIcon(Template<> objMGIconBase, Sprite spriteRes);

    // ---- Boards: a white one hides a scene until it is ready, a black one dims it behind a window.

    static Template<>  ReadZefa_WhiteBoard();
    static Ref<Object> EntryZefa_WhiteBoard(Template<> objPrefab, Ref<Object> objOya, eSYS_LAYER_DEF eLayer = eSYS_LAYER_DEF::eL_2D_LAST);
    static Ref<Object> EntryZefa_WhiteBoard(Template<> objPrefab, Ref<Object> objOya, vec3 vec3Pos, eSYS_LAYER_DEF eLayer);
    static Ref<Object> EntryZefa_BlackBoard(Template<> objPrefab, Ref<Object> objOya, vec3 vec3Pos, eSYS_LAYER_DEF eLayer,
                                            float fAlpha = F_FADE_ALPHA);

    static void  openZefa_Board(Ref<Object> objBoard, float fAlpha);    // fades in
    static void  closeZefa_Board(Ref<Object> objBoard);                 // fades out, and stays
    static void  releaseZefa_Board(Ref<Object> objBoard) { destroy(objBoard); }
    static float GetZefa_BoardAnimFrame() { return FRAME_BLACK_ANIM; }

    static void OpenZefa_Board(Ref<Object> objBoard) { closeZefa_Board(objBoard); }    // opens the view on what lies behind it
    static void CloseZefa_Board(Ref<Object> objBoard) { closeZefa_Board(objBoard); }
    static void CloseZefa_BlackBoard(Ref<Object> objBoard) { closeZefa_Board(objBoard); }
    static void ReleaseZefa_Board(Ref<Object> objBoard) { releaseZefa_Board(objBoard); }
    static void ReleaseZefa_BlackBoard(Ref<Object> objBoard) { releaseZefa_Board(objBoard); }
};
