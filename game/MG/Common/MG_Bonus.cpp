/*
 * Runs a badge from its pop-in to its removal, one step of m_sProc at a time. Entry() copies the
 * template and fixes picture, size and sound before the first step reads them. popIn() shows the
 * board and writes the word, each with a scale fade of its own; popOut() replaces both fades with
 * outgoing ones. Between them the badge is held for a counted time, and both fades must have ended
 * before it goes on.
 */
#include "game/MG/Common/MG_Bonus.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktFontText.hpp"
#include "game/gameflow/Table/zefaTextTable.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_CellFade.hpp"

CONTENT(MG_Bonus, m_clsObj_Board, m_prefab_TextFont);

namespace {

// By eMG_BONUS_PIC_TYPE. Who can't read knows by the picture: a hare was too early, a snail too late.
// clang-format off
constexpr struct {
    eZEFA_TEXT       text;
    FONTTEXT_COLOR   colour;
    std::string_view picture;
} WORD_TBL[] = {
    {eZEFA_TEXT::BNS_SUGOI,    FONTTEXT_COLOR::W_ORANGE, "biscuit"},
    {eZEFA_TEXT::BNS_OOSUGI,   FONTTEXT_COLOR::W_RED,    "biscuit"},
    {eZEFA_TEXT::BNS_HAYAI,    FONTTEXT_COLOR::W_BLUE,   "hare"},
    {eZEFA_TEXT::BNS_OSOI,     FONTTEXT_COLOR::W_RED,    "snail"},
    {eZEFA_TEXT::BNS_TUYOSUGI, FONTTEXT_COLOR::W_RED,    "biscuit"},
    {eZEFA_TEXT::BNS_YOWASUGI, FONTTEXT_COLOR::W_BLUE,   "biscuit"},
};
// clang-format on

Ref<task_CellFade> scale(Ref<Object> part, eCELLFADE_MODE way, float frames, float size = 1)
{
    return task_CellFade::EntryTask(part, eCELLFADE_TYPE::SCALE, way, frames, 1, size);
}

}

Ref<Object> MG_Bonus::Entry(Template<> in_res, eMG_BONUS_PIC_TYPE in_eType, eMG_BONUS_MODE in_eMode, bool bVoiceOff)
{
    const Ref<Object> made  = copy(in_res);
    MG_Bonus&         badge = *made->getBelow<MG_Bonus>();

    const bool isHalf  = in_eMode == eMG_BONUS_MODE::_SCALE_HALF_NO_VOICE;
    // A type outside the table, such as _MAX, becomes praise, so that the later look-ups stay
    // within WORD_TBL. A negative one turns into a huge size_t and is caught as well.
    badge.m_UsePicType = size_t(in_eType) < std::size(WORD_TBL) ? in_eType : eMG_BONUS_PIC_TYPE::_NORMAL;
    // Just the board is halved; the text keeps its own scale.
    badge.m_fScale     = isHalf ? 0.5f : 1;
    badge.m_bSeOn      = in_eMode != eMG_BONUS_MODE::_MODEL_ANIM_ONLY;
    // The voice needs a mode with sound and full size, and a caller that passes false for
    // bVoiceOff, which is true by default.
    badge.m_bVoiceOn   = badge.m_bSeOn && !isHalf && !bVoiceOff;
    return made;
}

void MG_Bonus::frame()
{
    switch (m_sProc) {
    case POP_IN: popIn(); break;
    case WAIT_IN:
        if (haveFaded()) m_sProc = HOLD;
        break;
    case HOLD:
        if (countTo(m_fFrame, FRAME_SCALE_WAIT)) m_sProc = POP_OUT;
        break;
    case POP_OUT: popOut(); break;
    case WAIT_OUT:
        if (haveFaded()) m_sProc = LEAVE;
        break;
    case LEAVE: destroy(object); break;
    }
}

void MG_Bonus::popIn()
{
    m_sProc = WAIT_IN;

    // Leans to either side of upright: a random 0 gives -20 degrees, 50 gives 0 and 75 gives 10.
    const float tilt = randomInt(0, 100) * BONUS_ROT / 100 - BONUS_ROT / 2;
    m_clsObj_Board->setActive(true);
    // The pictures are found below the board by the name in the table, so the names there and in
    // the content must agree.
    m_clsObj_Board->need(WORD_TBL[int(m_UsePicType)].picture)->setActive(true);
    m_clsObj_Board->angles = vec3(0, 0, tilt);
    m_clsCellFade_Board    = scale(m_clsObj_Board, eCELLFADE_MODE::IN, FRAME_SCALE_IN_BOARD, m_fScale);
    // The text is a separate object, not a child of the board, so it is given the same tilt.
    write(tilt);

    if (m_bSeOn) SoundManager::playSEone(SE::SE_BOUNAS_SHUTOKU);
    if (m_bVoiceOn) SoundManager::playVOICEWait(SoundManagerTable::eZEFA_VOICE_YATTANE, BONUS_VOICE_WAIT_CNT);
}

void MG_Bonus::write(float tilt)
{
    m_objTextFont           = copy(m_prefab_TextFont, object, {0, 0, -1});
    m_objTextFont->angles.z = tilt;
    m_objTextFont->scale    = VEC_SCA_FONT;

    const auto label = m_objTextFont->getBelow<ktFontText>();
    label->SetText(zefaTextTable::Get(WORD_TBL[int(m_UsePicType)].text));
    label->SetColor(WORD_TBL[int(m_UsePicType)].colour);
    m_clsCellFade_Text = scale(m_objTextFont, eCELLFADE_MODE::IN, FRAME_SCALE_IN_TEXT);
}

// A fade counts from the size that the part has now, so a half-size board is not halved again.
void MG_Bonus::popOut()
{
    // The handles are about to be overwritten, so the finished fades are released first.
    m_clsCellFade_Board->ReleaseTask();
    m_clsCellFade_Text->ReleaseTask();
    m_clsCellFade_Board = scale(m_clsObj_Board, eCELLFADE_MODE::OUT, FRAME_SCALE_OUT_BOARD);
    m_clsCellFade_Text  = scale(m_objTextFont, eCELLFADE_MODE::OUT, FRAME_SCALE_OUT_TEXT);
    m_sProc             = WAIT_OUT;
}

// The text takes 13 frames and the board 5, so in practice this waits for the text.
bool MG_Bonus::haveFaded() const { return m_clsCellFade_Board->Get_End() && m_clsCellFade_Text->Get_End(); }
