#include "game/analytics/install/CampaignHelper.h"

#include <array>

#include "engine/base/run/Clock.h"
#include "engine/base/text/Text.h"
#include "engine/base/values/Contains.h"
#include "engine/store/Preferences.h"
#include "framework/outside/Outside.h"
#include "game/analytics/events/UserProperties.h"
#include "game/analytics/records/Event.h"
#include "game/core/net/NetManager.h"
#include "game/core/services/EventManager.h"

namespace game {
namespace {

constexpr const char *kMediaSource = "updated_media_source", *kCampaign = "media_source_Campaign",
                     *kCountry = "country_code", *kLookup = "media_source_error";
struct CampaignResponse {
  FIELDS((std::string, media_source), (std::string, campaign))
};
struct CountryResponse {
  FIELDS((std::string, country_code))
};

constexpr TLog::Fact kSinceFirstStart{"activate_second", "activate_second"};

std::string Stored(const char* key) {
  return engine::Preferences::Instance().GetString(key);
}

void Store(const char* key, const std::string& value) {
  engine::Preferences::Instance().SetString(key, value);
}

// Returns the value in the content's remote.json, which stands in for the host.
std::string FromContent(const char* name) {
  return framework::Outside::Instance().RemoteValues().Remote(name, "");
}

template <size_t count>
bool IsOneOf(const std::string& country, const std::array<std::string_view, count>& countries) {
  return engine::Contains(countries, country);
}

}  // namespace

std::string CampaignHelper::Campaign() const {
  const std::string& ofRun = framework::Outside::Instance().Attribution().Campaign();
  return ofRun.empty() ? Stored(kCampaign) : ofRun;
}

std::string CampaignHelper::MediaSource() const {
  return Stored(kMediaSource);
}

void CampaignHelper::CustomMediaSource(const std::string& source) {
  Store(kMediaSource, source);
}

void CampaignHelper::CustomCampaign(const std::string& campaign) {
  Store(kCampaign, campaign);
}

std::string CampaignHelper::Country() const {
  if (!countryOfRun_.empty()) return countryOfRun_;
  const std::string country = Stored(kCountry);
  return country.empty() ? FromContent("country") : country;
}

bool CampaignHelper::IsSpecialCountry() const {
  return IsOneOf(Country(), std::array<std::string_view, 2>{"KR", "JP"});
}

bool CampaignHelper::IsImportantCountry() const {
  return IsOneOf(Country(), std::array<std::string_view, 6>{"", "KR", "JP", "US", "BR", "RU"});
}

CampaignHelper::ECampaign CampaignHelper::GetCampaign(std::string_view campaign) {
  const std::string name = engine::Lower(campaign);
  const auto has = [&](const char* part) { return name.find(part) != name.npos; };
  if (has("iap") || has("cpp")) return ECampaign::CPP;
  return has("iaa") ? ECampaign::IAA : ECampaign::None;
}

void CampaignHelper::OverWriteCampaign(ECampaign campaign, bool force) {
  if (campaign == ECampaign::None || (HasCampaign() && !force)) return;
  Store(kCampaign, campaign == ECampaign::CPP ? "CPP" : "IAA");
}

std::string CampaignHelper::UserGroup() const {
  return IsCppUser() ? "内购组" : "广告组";
}

void CampaignHelper::Init() {
  if (!HasCampaign()) {
    lookedSince_ = engine::Clock::Instance().RealTime();
    Start(UpdateMediaSource());
  }
  if (!HasCountry()) Start(UpdateCountry());
  TLog::ThinkingUserUserGroup(UserGroup());
}

engine::Routine CampaignHelper::UpdateMediaSource() {
  constexpr int kQuickAttempts = 11, kAttempts = 24;
  for (int attempt = 1; !HasCampaign(); ++attempt) {
    UpdateCampaignFromAndroid();
    TryUpdateMediaSource();
    if (attempt == kAttempts) break;
    co_await engine::Seconds(attempt <= kQuickAttempts ? 5 : 20);
  }
  SetDefaultCampaign();
}

engine::Routine CampaignHelper::UpdateCountry() {
  constexpr int kAttempts = 11;
  for (int attempt = 0; attempt < kAttempts && !HasCountry(); ++attempt) {
    TryUpdateCountry();
    co_await engine::Seconds(5);
  }
}

void CampaignHelper::UpdateCampaignFromAndroid() {
  const std::string campaign = FromContent("campaign");
  if (campaign.empty()) return;
  Store(kCampaign, campaign);
  RecordSource("adjust", MediaSource(), campaign, Lookup::Ok);
  CheckBecomeCppUser(campaign);
}

void CampaignHelper::TryUpdateMediaSource() {
  if (requestingCampaign_ || HasCampaign()) return;
  requestingCampaign_ = true;
  const auto end = [this](Lookup lookup) {
    requestingCampaign_ = false;
    engine::Preferences::Instance().SetInt(kLookup, static_cast<int>(lookup));
  };
  NetManager::Instance()
      .PostWD<CampaignResponse>("/a/vx/open/user_info/get", NetRequest())
      .Then(*this,
            [this, end](const NetResponse<CampaignResponse>& reply) {
              if (!reply.IsSucceedAndDataNotNull()) return end(Lookup::Refused);
              if (reply.data->campaign.empty()) return end(Lookup::Nothing);
              CustomMediaSource(reply.data->media_source);
              if (!HasCampaign()) Store(kCampaign, reply.data->campaign);
              end(Lookup::Ok);
            })
      .Fail(*this, [end](const std::string&) { end(Lookup::Failed); });
}

void CampaignHelper::TryUpdateCountry() {
  if (requestingCountry_) return;
  requestingCountry_ = true;
  const auto end = [this](const std::string& country, Lookup lookup) {
    requestingCountry_ = false;
    if (!country.empty()) Store(kCountry, country);
    RecordCountry(country, lookup);
  };
  NetManager::Instance()
      .PostWD<CountryResponse>("/a/vx/open/get_country", NetRequest())
      .Then(*this,
            [end](const NetResponse<CountryResponse>& reply) {
              if (!reply.IsSucceedAndDataNotNull()) return end("", Lookup::Refused);
              const std::string& country = reply.data->country_code;
              end(country, country.empty() ? Lookup::Nothing : Lookup::Ok);
            })
      .Fail(*this, [end](const std::string&) { end("", Lookup::Failed); });
}

void CampaignHelper::RecordMediaSource() {
  const auto lookup = static_cast<Lookup>(engine::Preferences::Instance().GetInt(kLookup));
  RecordSource("server", lookup == Lookup::Ok ? MediaSource() : "", Campaign(), lookup);
  CheckBecomeCppUser(Campaign());
}

void CampaignHelper::CheckBecomeCppUser(const std::string& campaign) {
  constexpr TLog::SdkEvent kLearned{"get_campagin", TLog::Text{"campagin_id"}, TLog::Text{"user_group"},
                                    TLog::Number{"spend_time"}};
  // Also sent for players who don't pay, so listeners must ask IsCppUser().
  EventManager::Instance().NotifyEvent(EventId::BecamePayingCampaignUser);
  TLog::ThinkingUserUserGroup(UserGroup());
  kLearned(campaign, UserGroup(), engine::Clock::Instance().RealTime() - lookedSince_);
}

void CampaignHelper::RecordSource(std::string_view from, const std::string& source, const std::string& campaign,
                                  Lookup lookup) {
  constexpr TLog::Event kRecord{"media_source",         TLog::Text{"from"},    TLog::Text{"media_source"},
                                TLog::Text{"campaign"}, TLog::Number{"error"}, kSinceFirstStart};
  kRecord(from, source, campaign, lookup);
  if (!source.empty()) TLog::ThinkingUserMediaSource(source);
  if (!campaign.empty()) TLog::ThinkingUserUserCampagin(campaign);
}

void CampaignHelper::RecordCountry(const std::string& country, Lookup lookup) {
  constexpr TLog::Event kRecord{"country_code", TLog::Fixed{"from", "server"}, TLog::Text{"country"},
                                TLog::Number{"error"}, kSinceFirstStart};
  kRecord(country, lookup);
  if (!country.empty()) TLog::ThinkingUserCountry(country);
}

}  // namespace game
