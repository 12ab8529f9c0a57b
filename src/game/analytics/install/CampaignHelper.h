#pragma once

#include <string>
#include <string_view>
#include <utility>

#include "game/core/services/MonoSingleton.h"

namespace game {

/// Where the install came from: the campaign decides what kind of player this is, and the country what he may see.
class CampaignHelper : public MonoSingleton<CampaignHelper> {
 public:
  enum class ECampaign { None, IAA, CPP };

  /// Looks for what is not known yet, and tries again for some minutes.
  void Init();
  /// Tells the records what the last look-up brought.
  void RecordMediaSource();

  /// The player came by an advertisement for the story, and may pay for it.
  bool IsCppUser() const { return GetCampaign(Campaign()) == ECampaign::CPP; }
  static ECampaign GetCampaign(std::string_view campaign);
  void OverWriteCampaign(ECampaign campaign, bool force);
  void SetDefaultCampaign() { OverWriteCampaign(ECampaign::IAA, false); }
  /// "内购组" (they buy) or "广告组" (they watch films), as the analytics SDK names the two kinds of players.
  std::string UserGroup() const;

  /// One that this run was started with goes before all others, and is not stored.
  std::string Campaign() const;
  bool HasCampaign() const { return !Campaign().empty(); }
  std::string MediaSource() const;
  void CustomMediaSource(const std::string& source);
  /// Whatever was known before.
  void CustomCampaign(const std::string& campaign);

  /// "DE"; empty while unknown.
  std::string Country() const;
  void SetCountryOfRun(std::string country) { countryOfRun_ = std::move(country); }
  bool HasCountry() const { return !Country().empty(); }
  bool IsSpecialCountry() const;
  /// The analytics SDK hears of these only. An unknown country counts.
  bool IsImportantCountry() const;

 private:
  enum class Lookup { Ok, Nothing, Refused, Failed };

  engine::Routine LookForCampaign();
  engine::Routine LookForCountry();
  void AskHost();
  void AskServerForCampaign();
  void AskServerForCountry();
  void CheckBecomeCppUser(const std::string& campaign);
  void RecordSource(std::string_view from, const std::string& source, const std::string& campaign, Lookup lookup);
  void RecordCountry(const std::string& country, Lookup lookup);

  std::string countryOfRun_;
  double lookedSince_ = 0;
  bool askingCampaign_ = false, askingCountry_ = false;
};

}  // namespace game
