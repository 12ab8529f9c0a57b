#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/run/DateTime.h"
#include "game/core/utils/TimeUtils.h"

namespace game {

struct DRMergePurchaseItem;

/// A period in which a pack is open.
struct PackWindow {
  local_seconds start, end;

  int64_t Left(local_seconds now) const { return (end - now).count(); }
  engine::DateTime Start() const;
  engine::DateTime End() const;
};

/// When a pack is open, as the table says it:
///
///     0                       always
///     1,2024/1/31,1440,60     for 1440 minutes from that day on, in periods of 60 minutes after the player opened it
///     2,30,0                  for 30 minutes after the player opened it, once
///     2,30,-1                 the same, again and again
///     3,2024/1/31,365,7       for 365 days from that day on, in periods of 7 days
class PackTimes {
 public:
  /// If the row can't be read, this is logged as an error and the pack never opens.
  explicit PackTimes(const DRMergePurchaseItem& row);

  bool IsForGood() const { return kind_ == Kind::Permanent; }
  bool IsOnce() const { return kind_ == Kind::Once; }
  /// Whether the player may open the pack.
  bool MayOpen(local_seconds now) const { return kind_ != Kind::Never && now >= start_ && now <= end_; }
  /// Returns the period around `now` of a pack that was opened at `opened`, or nullopt if it is closed or never closes.
  /// A pack that opens only once keeps its period when that is over.
  std::optional<PackWindow> At(local_seconds opened, local_seconds now) const;

 private:
  enum class Kind { Never, Permanent, Once, Again };
  void Read(const std::vector<std::string>& parts);

  Kind kind_ = Kind::Never;
  local_seconds start_, end_ = local_seconds::max();
  std::chrono::seconds cycle_{};
  bool fromOpening_ = true;
};

}  // namespace game
