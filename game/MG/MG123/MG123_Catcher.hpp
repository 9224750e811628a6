// A tray of buns that follows the finger to the sides. Each bun takes one sausage.
#pragma once
#include "engine/Component.hpp"

class MG123_Catcher : public Component {
public:
    float c_fMoveLimit = 22;
    vec3  c_vec3ScaleColliderAfter{0.7f, 2, 1};    // of a full bun's trigger: it is met first

    // Given by its template.
    List<Ref<Object>> m_objLinkedCatchColliders;     // the buns' triggers
    List<Ref<Object>> m_objLinkedCatchIngreds;       // the sausages in them, hidden until they are caught
    List<Ref<Object>> m_objLinkedDecorateIngreds;    // the cabbage, which falls into the first buns

    void created() override;

    bool        follow();                            // the finger, in each frame of play; true while it is held
    Ref<Object> SetCorrect(Ref<Object> collider);    // the sausage that lies there now; none: that was no empty bun
    bool        IsSetAll() const;

    void    bare() const;    // takes the cabbage out
    Routine decorate();      // it falls in
    Routine wag();           // with joy, like a tail

private:
    void promise() const;    // sausages flash up in the buns: that is what they wait for

    bool  m_bTouchFlag    = false;
    float m_fTpDifference = 0;    // from the finger to the middle of the tray
};
