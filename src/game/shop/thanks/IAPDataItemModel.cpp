#include "game/shop/thanks/IAPDataItemModel.h"

#include "game/core/LocalText.h"
#include "game/core/utils/TimeUtils.h"

namespace game {

std::string IAPRewardsItem::DurationTxt() const {
  const int hours = duration / TimeUtils::HourSeconds;
  const int minutes = duration % TimeUtils::HourSeconds / TimeUtils::MinuteSeconds;
  if (hours == 0) return LocalText("260004", minutes);
  return minutes == 0 ? LocalText("260005", hours) : LocalText("260006", hours, minutes);
}

}  // namespace game
