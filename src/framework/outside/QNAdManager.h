#pragma once

#include "framework/outside/Ads.h"

namespace framework {

/// The ad service of the game's own maker. It has no ads yet, so it never finds one.
class QNAdManager : public Ads {
 protected:
  void Search(const AdUnit& unit, std::function<void(std::optional<Trouble>)> answer) override;
  /// Never called, because nothing is ever loaded.
  void Play(const AdEvent&, const std::string&) override {}
};

}  // namespace framework
