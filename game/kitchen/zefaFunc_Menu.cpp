/*
 * Makes the pieces that menus share: recipe icons, mini-game icons and boards over the whole
 * screen. The recipe functions build on each other: the button needs the holder, the holder takes
 * the icon with its layer, and that one starts from the plain icon. Mini-game icon paths all come
 * from iconFile(), so what s_icons lists agrees with what the readers load. A black board is a
 * white one with a colour and a fade, and whoever opens a board also has to close and release it.
 */
#include "game/kitchen/zefaFunc_Menu.hpp"
#include "engine/content/Check.hpp"
#include "game/gameflow/Table/Chg_RecipeNo.hpp"
#include "game/gameflow/Table/zefaRecipeTbl.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/kitchen/ScreenFiller.hpp"
#include "game/model/Common/Screen/ktSprite.hpp"
#include "game/model/ktModelUtil.hpp"
#include "game/model/ktModel_Camera.hpp"
#include "game/model/ktModel_Colider.hpp"
#include "game/model/ktModel_Material.hpp"
#include "game/tasks/task_CellFade.hpp"
#include "game/tasks/task_SpriteButton.hpp"
#include <fmt/format.h>

// ---- Recipe icons

List<Sprite> zefaFunc_Menu::ReadZefa_RecipeIcon() { return ktSprite::Load(_Vexa_Folder::RECIPE_ICON + "icon_RCP"); }

Ref<Object> zefaFunc_Menu::EntryZefa_RecipeIcon(const List<Sprite>& sprites, RECIPE_NO_DEF eRecipeNo)
{
    return ktSprite::EntrySprite(sprites, Chg_RecipeNo::GetRecipeTrueNo(eRecipeNo));
}

Ref<Object> zefaFunc_Menu::EntryZefa_RecipeIcon(const List<Sprite>& sprites, RECIPE_NO_DEF eRecipeNo, eSYS_LAYER_DEF eLayer,
                                                Ref<Object> objOya)
{
    const Ref<Object> icon = EntryZefa_RecipeIcon(sprites, eRecipeNo);
    // The list has empty places, so callers must be ready for no icon, as EntryZefa_RecipeIcon_Oya
    // is.
    if (!icon) return {};

    if (objOya) icon->setParent(objOya);
    ktSprite::SetSpriteLayer(icon, eLayer);
    return icon;
}

Ref<Object> zefaFunc_Menu::EntryZefa_RecipeIcon_Oya(const List<Sprite>& sprites, RECIPE_NO_DEF eRecipeNo, eSYS_LAYER_DEF eLayer,
                                                    Ref<Object> objOya)
{
    const Ref<Object> holder = newObject(fmt::format("RecipeOya_{:03}", int(eRecipeNo)));
    ktSprite::SetSpriteLayer(holder, eLayer);
    holder->setParent(objOya);

    // A recipe without an icon still gets its holder, only an empty one.
    if (const Ref<Object> icon = EntryZefa_RecipeIcon(sprites, eRecipeNo, eLayer, holder)) {
        // Set after the icon has its parent, so that it sits exactly on the holder whatever place
        // it was made with.
        icon->position = vec3(0);
        icon->angles   = vec3(0);    // the holder is turned to the camera already
        icon->scale    = vec3(1);
    }
    return holder;
}

Ref<task_SpriteButton> zefaFunc_Menu::EntryZefa_RecipeIcon_Button(const List<Sprite>& sprites, RECIPE_NO_DEF eRecipeNo,
                                                                  eSYS_LAYER_DEF eLayer, Ref<Object> objOya)
{
    const Ref<Object> holder = EntryZefa_RecipeIcon_Oya(sprites, eRecipeNo, eLayer, objOya);
    // The recipe must have an icon here. The holder is new, so its first child can only be that
    // icon.
    const Ref<Object> icon   = holder->childAt(0);
    ktModel_Colider::SetCollider_Sprite(icon, eCOLIDER_TYPE_DEF::eSPHERE);
    ktModel_Colider::SetCollider_Sprite_ParaSphere(icon, RECIPEICON_SCA.x);

    const Ref<task_SpriteButton> button = task_SpriteButton::EntrySpriteButton_AddComp(holder, icon);
    button->SetPara_ColorOff(true);
    return button;
}

// ---- Mini-game icons

static KT_FILE_PARA iconFile(GAME_NO_DEF eGameNo)
{
    // The true number is padded to three digits: 7 gives iconMG_oj_007.
    return {_Vexa_Folder::MG_ICON_IMAGE + fmt::format("iconMG_oj_{:03}", zefaGameInfo::MG_GET_GAMENUM_TRUE(eGameNo))};
}

static List<KT_FILE_PARA> iconFiles(RECIPE_NO_DEF eRecipeNo)
{
    List<KT_FILE_PARA> files;
    if (const List<RECIPE_TBL>* const steps = zefaRecipeTbl::GetRecipeTbl(eRecipeNo))
        for (const RECIPE_TBL& step : *steps) {
            // The first NONE or MAX ends the recipe, and rows behind it are not read: steps A, B,
            // NONE, C give the files of A and B.
            if (step.m_eGameNo == GAME_NO_DEF::NONE || step.m_eGameNo == GAME_NO_DEF::MAX) break;    // MAX: an empty row
            files.push_back(iconFile(step.m_eGameNo));
        }
    return files;
}

// Goes through iconFiles() like ReadZefa_MGIcon_Recipe, so both follow the same recipe table. A
// mini-game that occurs in two recipes puts its path in twice.
static const AskedFor s_icons(AskedFor::SPRITES, [] {
    AskedFor::Paths paths;
    for (const RECIPE_TBL_INFO& recipe : zefaRecipeTbl::GetRecipeInfoTbl())
        for (const KT_FILE_PARA& file : iconFiles(recipe.m_eRecipeNo)) paths.push_back(file.FileName);
    return paths;
});

Sprite zefaFunc_Menu::ReadZefa_MGIcon(GAME_NO_DEF eGameNo) { return ktFileIO::LoadObjectOne_Sprite(iconFile(eGameNo)); }

LoadedList<Sprite> zefaFunc_Menu::ReadZefa_MGIcon_Recipe(RECIPE_NO_DEF eRecipeNo)
{
    return ktFileIO_ASync::LoadObject_Sprite(iconFiles(eRecipeNo));
}

void zefaFunc_Menu::EntryZefa_MGIcon(Template<> objMGIconBase, Sprite spriteRes)
{
    // An empty base, such as ReadZefa_MGIcon_Base() returns, makes nothing. Otherwise the texture
    // goes onto a copy, and the template keeps its own.
    if (objMGIconBase) ktModel_Material::SetTexture(copy(objMGIconBase), spriteRes);
}

// ---- Boards

Template<> zefaFunc_Menu::ReadZefa_WhiteBoard() { return ktFileIO::Load(_Vexa_Folder::COMMON + "Com_WhiteBoard"); }

Ref<Object> zefaFunc_Menu::EntryZefa_WhiteBoard(Template<> objPrefab, Ref<Object> objOya, eSYS_LAYER_DEF eLayer)
{
    return EntryZefa_WhiteBoard(objPrefab, objOya, vec3(0), eLayer);
}

Ref<Object> zefaFunc_Menu::EntryZefa_WhiteBoard(Template<> objPrefab, Ref<Object> objOya, vec3 vec3Pos, eSYS_LAYER_DEF eLayer)
{
    const Ref<Object> board = copy(objPrefab, objOya, vec3Pos);
    board->add<ScreenFiller>();
    // For a layer whose camera is not of the engine's type the board is turned half round its
    // upright axis.
    board->angles.y = ktModel_Camera::IsCameraEngineType(eLayer) ? 0 : 180;
    ktModelUtil::SetLayer(board, eLayer);
    return board;
}

Ref<Object> zefaFunc_Menu::EntryZefa_BlackBoard(Template<> objPrefab, Ref<Object> objOya, vec3 vec3Pos, eSYS_LAYER_DEF eLayer, float fAlpha)
{
    const Ref<Object> board = EntryZefa_WhiteBoard(objPrefab, objOya, vec3Pos, eLayer);
    ktModel_Material::SetColor(board, {0.24f, 0.07f, 0.26f, 1});    // plum: pure black turns the cream wall muddy
    // The fade comes after the colour, because the colour brings an alpha of 1 with it and the
    // fade has to have the last word on alpha.
    openZefa_Board(board, fAlpha);
    return board;
}

void zefaFunc_Menu::openZefa_Board(Ref<Object> objBoard, float fAlpha)
{
    task_CellFade::EntryTask_Kill(objBoard, eCELLFADE_TYPE::ALPHA, eCELLFADE_MODE::IN, FRAME_BLACK_ANIM, 1, fAlpha, 0);
}

// The board is only faded here. Release it after the time that GetZefa_BoardAnimFrame() gives, or
// the fade is cut short.
void zefaFunc_Menu::closeZefa_Board(Ref<Object> objBoard)
{
    task_CellFade::EntryTask_Kill(objBoard, eCELLFADE_TYPE::ALPHA, eCELLFADE_MODE::OUT, FRAME_BLACK_ANIM, 1, 1, 0);
}
