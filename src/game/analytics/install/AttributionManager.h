#pragma once

#include <string>

#include "engine/base/links/Signal.h"
#include "engine/base/values/Fields.h"
#include "game/core/services/MonoSingleton.h"

namespace game {

/// What the attribution service knows about the install.
struct SelfAttributionModel {
  FIELDS((int, err_no), (std::string, err_msg), (std::string, media_source), (std::string, campaign),
         (std::string, idf), (int, order_num), (std::string, appstore_media_source), (std::string, book_id),
         (int, cpp_user))
  std::string ToText() const;
};

/// Asks which advertising network brought the player. The stored media source and campaign are only set by testers and
/// by an older version of the game.
class AttributionManager : public MonoSingleton<AttributionManager> {
 public:
  /// Fired once per install with the answer. The cross-promotion stores it and may overwrite the campaign.
  engine::Signal<const SelfAttributionModel&> SelfAttributed;

  std::string MediaSource() const;
  void SetMediaSource(const std::string& source);
  std::string Campaign() const;
  void SetCampaign(const std::string& campaign);

  bool FromApplovin() const { return MediaSource() == "applovin_int"; }
  bool FromSnapchat() const { return MediaSource() == "snapchat_int"; }
  bool FromTT() const { return MediaSource() == "bytedanceglobal_int"; }
  bool FromFB() const { return MediaSource() == "Facebook Ads"; }
  bool FromMintegral() const { return MediaSource() == "mintegral_int"; }
  bool FromGoogle() const { return MediaSource() == "googleadwords_int"; }
  bool FromIronsource() const { return MediaSource() == "ironsource_int"; }
  bool FromVungle() const { return MediaSource() == "vungle_int"; }
  bool FromWudiads() const { return MediaSource() == "wudiads_int"; }
  bool FromEngineAdNetwork() const { return MediaSource() == "engineads_int"; }
  bool FromCppCampaign() const { return Campaign().find("CPP") != std::string::npos; }

  /// Asks the attribution service once the player has a token, unless it has already answered for this install.
  void RequestSelfAttribution();

 private:
  engine::Routine CoRequestSelfAttribution();
  void SendRequest();
  void ReadAttribution(const std::string& body);
};

}  // namespace game
