#pragma once

#include <string>

#include "engine/base/run/PerRun.h"

namespace game {

/// Decides how often a player may see ads in pauses, by the three-match level they have reached.
class AdUserGroupManager : public engine::Singleton<AdUserGroupManager> {
 public:
  enum AdApplovinUserGroupType { AdApplovinUserGroupTypeC, AdApplovinUserGroupTypeB, AdApplovinUserGroupTypeA };

  /// The group of the level that was asked for last.
  AdApplovinUserGroupType ApplovinUserGroupType = AdApplovinUserGroupTypeC;

  int GetApplovinUserGroupType(int level) {
    constexpr int kLastOfC = 26, kLastOfB = 65;
    return ApplovinUserGroupType = level < 1 || level > kLastOfB ? AdApplovinUserGroupTypeA
                                   : level > kLastOfC            ? AdApplovinUserGroupTypeB
                                                                 : AdApplovinUserGroupTypeC;
  }
  /// Returns the letter of the group.
  std::string GetRecordValue(int level) {
    constexpr const char* kLetters[] = {"C", "B", "A"};
    return kLetters[GetApplovinUserGroupType(level)];
  }
  /// Returns the seconds between two ads for the group of the last level.
  int ApplovinInterShowLimit() const { return ApplovinUserGroupType == AdApplovinUserGroupTypeA ? 30 : 60; }
};

}  // namespace game
