// One food in the pan. It cooks by itself, from raw to golden to burnt. Left alone it gets hot feet: its pieces hop, higher and higher,
// until it is stirred or burns.
#pragma once
#include "engine/Component.hpp"

class MG003_Saute_Resource;
enum class eColliderType;

class MG003_Saute_Ingred : public Component {
public:
    // Frames are 60ths of a second; points are frames too.
    static constexpr vec3  c_vec3InitPosition{0, 5, 0};
    static constexpr float c_fAutoSautePoint = 1, c_fAutoScorchPoint = 1;
    static constexpr float c_fMass = 10, c_fDrag = 5, c_fAngularDrag = 0.05f;
    static constexpr float c_fShrink      = 0.75f;    // of boxes round what is bent
    static constexpr float c_fScorchHop   = 150;      // from here on it hops
    static constexpr float c_fHopInterval = 9, c_fLowestHop = 18, c_fHighestHop = 40;
    static constexpr float c_fBurnFrame = 20;    // until it is seen black

    bool debug_AppInfo = false;    // tells its points on the screen

    static Ref<MG003_Saute_Ingred> GetComponent(Ref<Object> obj) { return obj->get<MG003_Saute_Ingred>(); }

    void SetIngred(Template<> in_res, eColliderType in_eCollider, bool in_bShrink);
    void SetSautePointMax(float in_fMax) { m_fSauteMax = in_fMax; }
    void SetSauteYellowAndBlue(float in_fYellow, float in_fBlue);    // parts of the maximum

    void AddSautePoint();               // it has been stirred
    void SetForceScorch();              // at once
    void SetEnd() { m_bEnd = true; }    // the flame is out
    void Toss(float speed);             // all pieces hop

    float GetSautePointMax() const { return m_fSauteMax; }
    float GetSautePoint() const { return m_fSautePoint; }
    float GetScorchPoint() const { return m_fScorchPoint; }
    int   GetSauteLevel() const { return m_iSauteLevel; }
    bool  IsScorchState() const { return m_bScorchState; }
    bool  IsDoneThrough() const { return m_fSautePoint >= m_fSauteMax; }
    bool  IsInBlue() const { return !IsDoneThrough() && m_fSautePoint >= m_fSauteBlue * m_fSauteMax; }

    void frame() override;

private:
    float look() const;
    void  cook();
    void  hopWhenHot();
    void  tellPoints() const;

    Ref<Object>               m_objIngred;
    Ref<MG003_Saute_Resource> m_cmpResourceInfo;

    float m_fSautePoint = 0, m_fSauteMax = 0, m_fScorchPoint = 0;
    float m_fSauteYellow = 0, m_fSauteBlue = 0;
    float m_fHopCounter = 0, m_fBurnCounter = 0;
    int   m_iSauteLevel  = 0;
    bool  m_bScorchState = false, m_bEnd = false;
};
