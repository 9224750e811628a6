// For those who write models: shows one of them as large as the screen allows, slowly turning.
#pragma once
#include "engine/Component.hpp"

class Look_Model : public Component {
public:
    static inline std::string s_strModel = "frying pan";    // the command line chooses another

    float c_fRoom  = 30;    // units from corner to corner that it may fill
    float c_fSpeed = 30;    // degrees a second

    Ref<Object> m_objTable;

    void start() override;
    void frame() override;
};
