#include "game/MG/MG004/MG004_Command.hpp"
#include "game/MG/MG004/MG004_Main.hpp"

void MG004_Command::Initialize(Ref<MG004_Main> in_cmpMain, const clsCommandOrderInfo& in_Order)
{
    m_cmpMain = in_cmpMain;
    m_Order   = &in_Order;
    prepare();
}

void MG004_Command::succeed()
{
    m_bDone = true;
    m_cmpMain->orderDone();
}
