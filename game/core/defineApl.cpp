#include "game/core/defineApl.hpp"
#include "game/Sound/SoundIds.hpp"

const SE defineApl::SE_KETTEI = SE::MGCOM_SUCCESS;
const SE defineApl::SE_CANCEL = SE::SE_JYOUCHU_CANCEL;
const SE defineApl::SE_ERROR  = SE::SE_JYOUCHU_ERROR;
const SE defineApl::SE_TOUCH  = SE::MENU_TOUCH;
