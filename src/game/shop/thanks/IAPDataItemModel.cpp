#include "game/shop/thanks/IAPDataItemModel.h"

#include "engine/base/text/Format.h"
#include "game/core/utils/TimeUtils.h"

namespace game {

std::string IAPRewardsItem::DurationTxt() const {
  const int hours = duration / TimeUtils::HourSeconds;
  const int minutes = duration % TimeUtils::HourSeconds / TimeUtils::MinuteSeconds;
  if (hours == 0) return engine::Format("{0}min", minutes);
  return minutes == 0 ? engine::Format("{0}h", hours) : engine::Format("{0}h{1}min", hours, minutes);
}

}  // namespace game
