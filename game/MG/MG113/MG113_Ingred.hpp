// What boils in the pot: it gets done piece by piece, dances with the heat, and foams when that is too much.
#pragma once
#include "engine/Component.hpp"

class Animator;
class MG_PotFood;
class MG_Simmer;

class MG113_Ingred : public Component {
public:
    // 60ths of a second
    static constexpr float c_fFrm_Hop      = 24;
    float                  c_fFrm_OverFlow = 60;    // it boils over

    Ref<Object>    m_objLinkedSuimen;                    // the water, with all that swims in it
    Ref<Animator>  m_objLinkedSuimenAnimator;            // its first state goes from the least heat to the most, past the right one
    Ref<Object>    m_objLinkedOver;                      // takes its place when it boils over
    Ref<Object>    m_objLinkedFood;                      // each Animator below has one state, from raw to done
    Ref<Object>    m_objLinkedGlad, m_objLinkedDizzy;    // faces of the foam, while it rises and while it sinks
    Ref<MG_Simmer> m_cmpLinkedSimmer;

    // Shares, from 0 to 1.
    void SetTemperature(float heat);
    void SetDiff(float excess);    // from -1: far too cool
    void SetDone(float done);

    void SetProcOverFlow();
    bool IsEnd() const { return m_iProc == c_iProc_End; }    // it has boiled over
    void SetSuccess();
    void LookUp();    // at the child

    void start() override { SetDiff(0); }    // at first all is well
    void frame() override;

private:
    enum : int { c_iProc_Wait = 0, c_iProc_FailDirection = 3, c_iProc_End = 99 };

    Ref<MG_PotFood> swimming() const;
    void            tremble();

    int   m_iProc        = c_iProc_Wait;
    float m_fCounter     = 0;
    float m_fTemperature = 0, m_fExcess = 0, m_fTrembleCounter = 0;
};
