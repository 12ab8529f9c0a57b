#pragma once

#include <string>
#include <string_view>
#include <utility>

#include "game/core/services/MonoSingleton.h"

namespace game {

/// Where the install came from. The campaign decides whether the player counts as a payer, and the country what they
/// may see.
class CampaignHelper : public MonoSingleton<CampaignHelper> {
 public:
  enum class ECampaign { None, IAA, CPP };

  /// Looks up the campaign and the country if they are unknown, and retries for some minutes.
  void Init();
  /// Reports the result of the last look-up.
  void RecordMediaSource();

  /// Whether the player came through an ad for the story, and so may pay for it.
  bool IsCppUser() const { return GetCampaign(Campaign()) == ECampaign::CPP; }
  static ECampaign GetCampaign(std::string_view campaign);
  void OverWriteCampaign(ECampaign campaign, bool force);
  void SetDefaultCampaign() { OverWriteCampaign(ECampaign::IAA, false); }
  /// Returns the analytics SDK's name for the two kinds of players: "内购组" (buyers) or "广告组" (ad viewers).
  std::string UserGroup() const;

  /// Returns the campaign. One that was set for this run overrides the stored one.
  std::string Campaign() const;
  bool HasCampaign() const { return !Campaign().empty(); }
  std::string MediaSource() const;
  void CustomMediaSource(const std::string& source);
  /// Sets the campaign, whatever it was before.
  void CustomCampaign(const std::string& campaign);

  /// Returns the country code, such as "DE", or an empty text if it is unknown.
  std::string Country() const;
  void SetCountryOfRun(std::string country) { countryOfRun_ = std::move(country); }
  bool HasCountry() const { return !Country().empty(); }
  bool IsSpecialCountry() const;
  /// Whether the analytics SDK gets events from this country. It does if the country is unknown.
  bool IsImportantCountry() const;

 private:
  enum class Lookup { Ok, Nothing, Refused, Failed };

  engine::Routine UpdateMediaSource();
  engine::Routine UpdateCountry();
  void UpdateCampaignFromAndroid();
  void TryUpdateMediaSource();
  void TryUpdateCountry();
  void CheckBecomeCppUser(const std::string& campaign);
  void RecordSource(std::string_view from, const std::string& source, const std::string& campaign, Lookup lookup);
  void RecordCountry(const std::string& country, Lookup lookup);

  std::string countryOfRun_;
  double lookedSince_ = 0;
  bool requestingCampaign_ = false, requestingCountry_ = false;
};

}  // namespace game
