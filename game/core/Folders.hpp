// Where content lies. A file's path is a folder and its name, without extension:  _Vexa_Folder::COMMON + "Com_WhiteBoard".
#pragma once
#include <string>
#include <string_view>

struct Folder : std::string_view {
    constexpr Folder(const char* path) : std::string_view(path) {}

    friend std::string operator+(Folder folder, std::string_view name) { return std::string(folder).append(name); }
};

// clang-format off
struct _Yl_Folder {
    static constexpr Folder NATIVE     = "services/";          // stand for the services of the device
    static constexpr Folder MESS       = "kitchen/bubble/";    // Zefa's speech bubble
    static constexpr Folder METER      = "gauges/";
    static constexpr Folder Timer      = "gauges/";
    static constexpr Folder YAJI       = "arrows/";
    static constexpr Folder TEXT       = "Languages/";
    static constexpr Folder SOUND      = "_Sound/";    // made by the build from sound/, music/ and voice/
    static constexpr Folder MG056_Icon = "MG/056/icons/";
    static constexpr Folder MG056_Sub  = "MG/056/sub/";
    static constexpr Folder MG056_Main = "MG/056/main/";
    static constexpr Folder MG078      = "MG/078/";
    static constexpr Folder MG096      = "MG/096/";
    static constexpr Folder MG510      = "MG/510/";
    static constexpr Folder MG262      = "MG/262/";
    static constexpr Folder MG120      = "MG/120/";
};

struct _Orlundi_Folder {
    static constexpr Folder TEST        = "trials/";
    static constexpr Folder COMMON      = "MG/common/";
    static constexpr Folder COMMON_TEX  = "MG/common/textures/";
    static constexpr Folder PUT_INGRED  = "pours/";                 // food that is poured or put in
    static constexpr Folder MG006       = "MG/006/";
    static constexpr Folder MG012       = "MG/012/";
    static constexpr Folder MG014       = "MG/014/";
    static constexpr Folder MG015       = "MG/015/";
    static constexpr Folder MG025       = "MG/025/";
    static constexpr Folder MG026       = "MG/026/";
    static constexpr Folder MG039       = "MG/039/";
    static constexpr Folder MG042       = "MG/042/";
    static constexpr Folder MG043       = "MG/043/";
    static constexpr Folder MG044       = "MG/044/";
    static constexpr Folder MG058       = "MG/058/";
    static constexpr Folder MG202       = "MG/202/";
    static constexpr Folder MG233       = "MG/233/";
    static constexpr Folder MG267       = "MG/267/";
    static constexpr Folder MGMulti_012 = "MG/012/multi/";
    static constexpr Folder MGMulti_014 = "MG/014/multi/";
    static constexpr Folder MGMulti_015 = "MG/015/multi/";
    static constexpr Folder MGMulti_025 = "MG/025/multi/";
    static constexpr Folder MGMulti_026 = "MG/026/multi/";
    static constexpr Folder MGMulti_043 = "MG/043/multi/";
    static constexpr Folder MGMulti_044 = "MG/044/multi/";
    static constexpr Folder MGMulti_267 = "MG/267/multi/";
};

struct _Vexa_Folder {
    static constexpr Folder COMMON             = "common/";
    static constexpr Folder KITCHEN            = "kitchen/";
    static constexpr Folder DEBUG              = "debug/";
    static constexpr Folder TEST               = "trials/";
    static constexpr Folder MG                 = "MG/common/";
    static constexpr Folder MGSELECT_ITEM      = "kitchen/items/";         // what waits in the kitchen for its step
    static constexpr Folder MG_ICON_PROPS      = "menu/icons/";
    static constexpr Folder MG_ICON_IMAGE      = "sprites/mini-games/";
    static constexpr Folder RECIPE_ICON        = "sprites/recipes/";
    static constexpr Folder MENU_RECIPE_RESULT = "dishes/";                // finished dishes
    static constexpr Folder MENU_COMBI         = "menu/book/";
    static constexpr Folder PLATFORM           = "sprites/buttons/";       // buttons of the games service
};

struct _Felmoch_Folder {
    static constexpr Folder MG_PT                = "effects/";
    static constexpr Folder SP_NUM               = "numbers/";
    static constexpr Folder COM_PROP             = "common/";
    static constexpr Folder COM_TOOL_PROP        = "tools/";
    static constexpr Folder COM_TOOL_TEXTURES    = "tools/colours/";
    static constexpr Folder COM_IN_INGRED_PROP   = "pours/";
    static constexpr Folder COM_RES_PT           = "effects/particles/";
    static constexpr Folder COM_RES_EFS          = "effects/sprites/";
    static constexpr Folder COM_RES_BOARD        = "gauges/boards/";
    static constexpr Folder MG_FOODICON          = "icons/";
    static constexpr Folder MGCOM_ICON           = "icons/common/";
    static constexpr Folder MG003_ICON           = "icons/frying/";
    static constexpr Folder MG059_ICON           = "icons/weighing/";
    static constexpr Folder MG003_INGRED         = "MG/003/";
    static constexpr Folder MG001_PROPS          = "MG/001/";
    static constexpr Folder MG004_PROPS          = "MG/004/";
    static constexpr Folder MG007_PROPS          = "MG/007/";
    static constexpr Folder MG020_PROPS          = "MG/020/";
    static constexpr Folder MG024_PROPS          = "MG/024/";
    static constexpr Folder MG030_PROPS          = "MG/030/";
    static constexpr Folder MG032_PROPS          = "MG/032/";
    static constexpr Folder MG049_PROPS          = "MG/049/";
    static constexpr Folder MG059_PROPS          = "MG/059/";
    static constexpr Folder MG090_PROPS          = "MG/090/";
    static constexpr Folder MG093_PROPS          = "MG/093/";
    static constexpr Folder MG102_PROPS          = "MG/102/";
    static constexpr Folder MG113_PROPS          = "MG/113/";
    static constexpr Folder MG114_PROPS          = "MG/114/";
    static constexpr Folder MG115_PROPS          = "MG/115/";
    static constexpr Folder MG118_PROPS          = "MG/118/";
    static constexpr Folder MG123_PROPS          = "MG/123/";
    static constexpr Folder MG131_PROPS          = "MG/131/";
    static constexpr Folder MG139_PROPS          = "MG/139/";
    static constexpr Folder MG171_PROPS          = "MG/171/";
    static constexpr Folder MG216_PROPS          = "MG/216/";
    static constexpr Folder MG230_PROPS          = "MG/230/";
    static constexpr Folder MG246_PROPS          = "MG/246/";
    static constexpr Folder MG295_PROPS          = "MG/295/";
    static constexpr Folder MG302_PROPS          = "MG/302/";
    static constexpr Folder MG306_PROPS          = "MG/306/";
    static constexpr Folder MG326_PROPS          = "MG/326/";
    static constexpr Folder MG353_PROPS          = "MG/353/";
    static constexpr Folder MG389_PROPS          = "MG/389/";
    static constexpr Folder MG_MULTI_001_PROPS   = "MG/001/multi/";
    static constexpr Folder MG_MULTI_003_PROPS   = "MG/003/multi/";
    static constexpr Folder MG071_PROPS          = "MG/071/";
    static constexpr Folder MENU_JISSEKI_ICON_SP = "sprites/rewards/";      // trophies
    static constexpr Folder TEST_PREFAB          = "trials/";
};

struct _pardel_Folder {
    static constexpr Folder COMMON     = "common/";
    static constexpr Folder NORMA_ICON = "MG/common/marks/";    // of the quota row
    static constexpr Folder MG         = "MG/common/";
    static constexpr Folder BICHA      = "splats/";
    static constexpr Folder GUIDE      = "guides/";
    static constexpr Folder ENEMY      = "critters/";
    static constexpr Folder HAND       = "hands/";
    static constexpr Folder HAND_ANIM  = "hands/moves/";
    static constexpr Folder TEST       = "trials/";
    static constexpr Folder DEBUG      = "debug/";
};
// clang-format on
