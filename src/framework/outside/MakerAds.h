#pragma once

#include "framework/outside/Ads.h"

namespace framework {

/// The maker's own house for ads. It has none yet: whoever asks goes on without.
class MakerAds : public Ads {
 protected:
  void Search(const AdUnit& unit, std::function<void(std::optional<Trouble>)> answer) override;
  /// Never: nothing is loaded.
  void Play(const AdEvent&, const std::string&) override {}
};

}  // namespace framework
