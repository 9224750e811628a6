// A face that changes by its textures: the face itself and three decals. The base, on the model, has the lists and shows them;
// a driver (one with an m_bAnimOn flag) has its numbers moved by clips and hands them to the base.
#pragma once
#include "engine/Component.hpp"
#include "engine/look/Texture.hpp"

class TPanim : public Component {
public:
    bool        m_bAnimOn_Mouth = false;
    bool        m_bAnimOn_Eye   = false;
    bool        m_bAnimOn_Face  = false;
    Ref<Object> m_objTarget;          // of the base: wears the textures
    Ref<TPanim> m_compTPanim_Base;    // of a driver

    // clang-format off
    //   face                 right eye             mouth                  left eye
    bool UseMainAnim = false, UseDecalAnim = false, UseDecal2Anim = false, UseDecal3Anim = false;
    float MainAnim   = 0,     DecalAnim    = 0,     DecalAnim2    = 0,     DecalAnim3    = 0;
    List<Texture> MainTex,    DecalTex,             DecalTex2,             DecalTex3;
    // clang-format on

    void SetAnimFace(int iFace) { m_Face.wish(iFace); }
    void SetAnimMouth(int iMouth) { m_Mouth.wish(iMouth); }
    void SetAnimEyeRight(int iEye_R) { m_Eye_R.wish(iEye_R); }
    void SetAnimEyeLeft(int iEye_L) { m_Eye_L.wish(iEye_L); }

    void frame() override;

private:
    struct Index {
        int wanted = 0;
        int shown  = -1;

        // A driver that rests on what is shown does not undo another one's wish.
        void wish(int index)
        {
            if (index != shown) wanted = index;
        }
    };

    void drive();
    void show(Index& index, const List<Texture>& textures, std::string_view property);

    Index m_Face;
    Index m_Mouth;
    Index m_Eye_R;
    Index m_Eye_L;
};
