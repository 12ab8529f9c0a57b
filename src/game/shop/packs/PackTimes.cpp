#include "game/shop/packs/PackTimes.h"

#include <algorithm>
#include <exception>
#include <stdexcept>

#include "engine/base/run/Log.h"
#include "engine/base/text/Format.h"
#include "engine/base/text/Numbers.h"
#include "engine/base/text/Text.h"
#include "game/data/rows/ShopRows.h"

namespace game {

engine::DateTime PackWindow::Start() const {
  return TimeUtils::GetDateTime(start);
}

engine::DateTime PackWindow::End() const {
  return TimeUtils::GetDateTime(end);
}

PackTimes::PackTimes(const DRMergePurchaseItem& row) {
  try {
    Read(engine::Split(row.PackOngoingType, ','));
  } catch (const std::exception&) {
    kind_ = Kind::Never;
    engine::Log::Error(engine::Format("商城配错了 id={0},字段=PackOngoingType", row.Id));
  }
}

void PackTimes::Read(const std::vector<std::string>& parts) {
  enum Form { Permanent, Minutes, FromOpening, Days };
  const auto number = [&](size_t index) { return engine::Parse<int64_t>(parts.at(index)); };
  const auto form = number(0);
  switch (form) {
    case Permanent:
      kind_ = Kind::Permanent;
      return;
    case FromOpening: {
      constexpr int kOnce = 0, kAgain = -1;
      const auto times = number(2);
      if (times != kOnce && times != kAgain) throw std::invalid_argument("neither once nor again");
      cycle_ = std::chrono::minutes(number(1));
      kind_ = times == kOnce ? Kind::Once : Kind::Again;
      return;
    }
    case Minutes:
    case Days: {
      const std::chrono::seconds unit(form == Minutes ? TimeUtils::MinuteSeconds : TimeUtils::DaySeconds);
      start_ = TimeUtils::GetTimestamp(parts.at(1));
      end_ = start_ + number(2) * unit;
      cycle_ = number(3) * unit;
      fromOpening_ = form == Minutes;
      kind_ = Kind::Again;
      return;
    }
    default:
      throw std::invalid_argument("unknown form");
  }
}

std::optional<PackWindow> PackTimes::At(local_seconds opened, local_seconds now) const {
  if (cycle_.count() <= 0 || !MayOpen(now)) return std::nullopt;
  const std::chrono::seconds sinceOpening(fromOpening_ ? TimeUtils::TimePassedSince(opened, now) : 0);
  const local_seconds first = fromOpening_ ? std::max(now - sinceOpening, start_) : start_;
  if (IsOnce()) return PackWindow{first, first + cycle_};
  const int64_t passed = std::max<int64_t>(0, (now - first) / cycle_);
  return PackWindow{first + passed * cycle_, std::min(first + (passed + 1) * cycle_, end_)};
}

}  // namespace game
