#include "game/core/server/ktSceneLoad_Bundle.hpp"
#include "engine/world/Scenes.hpp"
#include "game/core/ktDebug.hpp"
#include "game/gameflow/_MenuSystem.hpp"

CONTENT(ktSceneLoad_Bundle, m_objMainSystem, m_objGameSystem, m_objKitchen);

void ktSceneLoad_Bundle::frame()
{
    const Template<> game = std::exchange(s_objPrefab_MG, {});
    destroy(object);

    if (s_strFileName.empty()) {
        ktDebug::Notice("ktSceneLoad_Bundle:ファイル名が設定されていません。");
        _MenuSystem::ReturnToCaller();
    } else if (game) {
        ktDebug::Report("ktSceneLoad_Bundle：先行読み込み実行{}", game->name);
        for (const Ref<Object>& system : {m_objMainSystem, m_objGameSystem, m_objKitchen})
            if (system) system->setActive(true);
        copy(game);
    } else {
        ktDebug::Report("ktSceneLoad_Bundle：デフォルトMGです！シーン起動します。: \n{}", s_strFileName);
        if (hasScene(s_strFileName)) loadScene(s_strFileName);
        else _MenuSystem::ReturnToCaller();
    }
}
