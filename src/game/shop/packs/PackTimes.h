#pragma once

#include <cstdint>
#include <limits>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/run/DateTime.h"

namespace game {

struct DRMergePurchaseItem;

/// The stretch of time in which a pack is open, in local stamps.
struct PackWindow {
  int64_t start = 0, end = 0;

  int64_t Left(int64_t now) const { return end - now; }
  engine::DateTime Start() const;
  engine::DateTime End() const;
};

/// When a pack is open, as the table says it:
///
///     0                       for good
///     1,2024/1/31,1440,60     for so many minutes from that day on, in stretches of an hour after the player opened it
///     2,30,0                  for half an hour after the player opened it, once
///     2,30,-1                 the same again and again
///     3,2024/1/31,365,7       for so many days from that day on, in weeks
class PackTimes {
 public:
  /// What can't be read is reported and never opens.
  explicit PackTimes(const DRMergePurchaseItem& row);

  bool IsForGood() const { return kind_ == Kind::ForGood; }
  bool IsOnce() const { return kind_ == Kind::Once; }
  /// Whether the player may open it.
  bool MayOpen(int64_t now) const { return kind_ != Kind::Never && now >= start_ && now <= end_; }
  /// The stretch around `now` of a pack that was opened then; none while it is closed, and for good ones. One that
  /// opens only once keeps it when it is over.
  std::optional<PackWindow> At(int64_t opened, int64_t now) const;

 private:
  enum class Kind { Never, ForGood, Once, Again };
  void Read(const std::vector<std::string>& parts);

  Kind kind_ = Kind::Never;
  int64_t start_ = 0, end_ = std::numeric_limits<int64_t>::max(), cycle_ = 0;
  bool fromOpening_ = true;
};

}  // namespace game
