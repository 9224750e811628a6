// The pot of a dish, with all that simmers in it: broth that changes its colour, food that floats, the spoon, and what happens when
// nobody minds it.
#pragma once
#include "engine/Component.hpp"
#include "game/Common/eff/eff_Conro.hpp"

class MG_PotFood;
class MG_PotSpoon;
class MG_Simmer;
class task_ModelCircleJump;

class MG004_InNabe : public Component {
public:
    static constexpr float c_fSuimenMoveFrame = 30;    // 60ths of a second
    static constexpr float c_fSuimenInit      = -2;    // the broth rises by so much as it comes in

    static constexpr float c_fTintSeconds = 0.7f;

    // In 60ths of a second, at low, middle and high heat: from one bubble to the next, and until it bursts.
    float c_fAppFrame_Low = 6, c_fAppFrame_Middle = 3, c_fAppFrame_High = 1.2f;
    float c_fAppSpeed_Low = 90, c_fAppSpeed_Middle = 60, c_fAppSpeed_High = 30;
    float c_fOverFlowWaitFrame = 180;

    // Given by the template.
    Ref<Object>      m_objNabe;      // the pot or pan itself, which the kitchen hands over
    Ref<Object>      m_objSuimen;    // the broth
    Ref<Object>      m_objLiquid;    // ... what of it changes its colour
    Ref<Object>      m_objBoilOver;
    Ref<MG_PotFood>  m_cmpFood;
    Ref<MG_PotSpoon> m_cmpSpoon;
    Ref<MG_Simmer>   m_cmpSimmer;
    List<Template<>> m_resIngreds;        // kinds of food
    List<int>        m_iIngredNum;        // so many of each
    List<int>        m_iAppAfter;         // kinds that are put in later
    List<int>        m_iFaceKinds;        // at the end all that floats lands as a face: first these kinds,
    List<vec2>       m_vec2FacePlaces;    // in these places. The first two are the eyes
    float            m_fEyeSize = 1.35f;
    bool             m_bSoften  = false;        // they take the place of the kind before them
    List<vec4>       m_colorSuimens;            // from the first to the last
    List<vec4>       m_colorIngreds;            // the food's own colours are multiplied by these meanwhile; none: it keeps them
    float            m_fOverFlowRise = 3.2f;    // up to the rim
    float            m_fNearer       = 1;       // of the camera's distance

    void Initialize();    // broth and food come in
    void SetPower(_EFF_CONRO_POW_DEF power);
    void SetIngredApp(int kind);
    void SetSuimenNextColor();
    void SetSuimenScorch();
    void SetSuimenOverFlow();
    bool IsEnd() const { return m_iProc == c_iProc_OverFlowEnd; }
    void Sneeze();    // at what doesn't belong in it
    void MakeFace();
    void Wink();

    void frame() override;

private:
    enum : int { c_iProc_Normal = 0, c_iProc_OverFlow = 3, c_iProc_OverFlowEnd = 4 };

    void CreateIngred();

    List<List<Ref<Object>>> m_objIngreds;    // by kind
    Ref<Object>             m_objEye;        // of the face
    int                     m_iProc = c_iProc_Normal, m_iSuimenColor = 0;
    float                   m_fCounter = 0, m_fSneezeCounter = 0;
    bool                    m_bSneeze = false;
};
