#pragma once
#include "engine/Component.hpp"
#include "engine/look/Sprite.hpp"

class task_SpriteButton;

// Gives a button the pictures of the games service: those of its trophies, or of signing in. The button's object waits hidden for them.
class task_SpriteButton_Platform : public Component {
public:
    Ref<task_SpriteButton> m_compSPButton;
    bool                   m_bMode_SignChek = false;    // offers to sign in while nobody is

    Ref<task_SpriteButton> GetComp_SpButton() const { return m_compSPButton; }
    bool                   IsPlatformPC() const { return m_bUsePC; }    // it offers that

    void created() override;
    void start() override;

private:
    Ref<Object> makePicture(int number);

    List<Sprite> m_sprReciprIcon_Array;    // released, pressed
    bool         m_bUsePC = false;
};
