// With a server, every mini-game starts through this scene: from the template that came in its package, or else from its own scene.
#pragma once
#include "engine/Component.hpp"

class ktSceneLoad_Bundle : public Component {
public:
    Ref<Object> m_objMainSystem, m_objGameSystem, m_objKitchen;    // what a game's own scene would bring; hidden until needed

    static inline std::string s_strFileName = "MG121_Hikiniku";
    static inline Template<>  s_objPrefab_MG;

    static void SetFileName(std::string_view strFileName) { s_strFileName = strFileName; }
    static void LoadMG(Template<> objPrefab_MG) { s_objPrefab_MG = objPrefab_MG; }
    static void Release() {}

    void frame() override;    // its only one
};
