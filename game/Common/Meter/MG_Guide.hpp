// A sign among the food that shows where to act. It is seen during the game's opening and while it is played.
#pragma once
#include "engine/Component.hpp"

class Renderer;

NAMED_ENUM(eZEFA_GUIDE_FILE_NO, Guide_03_00, Guide_03_01, Guide_03_02, Guide_16_00, Guide_27_00, Guide_50_05, Guide_60_00)

class MG_Guide : public Component {
public:
    static constexpr int F_ZEFA_GUIDE_DISP_FREE_PASS = 1;    // always seen

    Ref<Object> p_Model;
    int         s_SetFlag = 0;

    static Template<>    Load(eZEFA_GUIDE_FILE_NO in_GuideType);
    static Ref<MG_Guide> GetTask(Ref<Object> in_GuideObj) { return in_GuideObj->get<MG_Guide>(); }

    void SetDispOFF();
    void ResetDisp();

    void frame() override;

private:
    bool mayShow() const;

    bool                s_NodispFlag = false;
    List<Ref<Renderer>> s_RenderComp;    // those that were on when it hid; what the game has switched off stays off
};
