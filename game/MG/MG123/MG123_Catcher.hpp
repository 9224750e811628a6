// A tray of buns that follows the finger to the sides. Each bun takes one sausage.
#pragma once
#include "engine/Component.hpp"

class MG123_Catcher : public Component {
public:
    float c_fMoveLimit = 16;
    float HALF_WIDTH   = 12;    // of the tray

    // Given by its template.
    List<Ref<Object>> m_objLinkedCatchIngreds;       // the sausages, hidden until they are caught
    List<Ref<Object>> m_objLinkedDecorateIngreds;    // the cabbage, which falls into the first buns

    void created() override;

    bool        follow();                   // the finger, in each frame of play; true while it is held
    Ref<Object> freeSlot(float x) const;    // the sausage that is missing nearest to there
    void        SetCorrect(Ref<Object> slot);
    bool        IsSetAll() const;
    bool        covers(float x) const;    // some part of the tray is there
    bool        canGo(float way) const { return std::abs(object->position.x + way) <= c_fMoveLimit; }

    void    bare() const;    // takes the cabbage out
    Routine decorate();      // it falls in
    Routine wag();           // with joy, like a tail

private:
    void promise() const;    // sausages flash up in the buns: that is what they wait for

    bool  m_bTouchFlag    = false;
    float m_fTpDifference = 0;    // from the finger to the middle of the tray
};
