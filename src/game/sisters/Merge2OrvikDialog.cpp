/*
 * Offers the other game and leads there. The dialog comes up by itself through OpenOnce or from
 * its entry on the home screen, and in both cases BeforeScaleAnimation notes that it was seen.
 * OnOk starts the game if it is installed; otherwise it reports the click to a server, if one is
 * set, and then opens the store page. Paths that succeed close the dialog, while those that fail
 * release the claim so that the player can press again.
 */
#include "game/sisters/Merge2OrvikDialog.h"

#include "engine/app/App.h"
#include "engine/base/text/Json.h"
#include "engine/net/Network.h"
#include "engine/store/Preferences.h"
#include "engine/ui/Screen.h"
#include "game/analytics/install/CampaignHelper.h"
#include "game/core/LocalText.h"
#include "game/core/TesterLog.h"
#include "game/core/net/NetManager.h"
#include "game/core/services/NativeSample.h"
#include "game/core/utils/Properties.h"
#include "game/player/profile/Payer.h"
#include "game/player/profile/UserProxy.h"
#include "game/sisters/SisterGame.h"
#include "game/ui/FormQueue.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"
#include "game/ui/UIManager.h"

namespace game {
namespace {

// Key of the preference that keeps OpenOnce from opening the dialog again.
constexpr auto kShown = "Merge2OrvikDialog";

const std::string& Setting(const char* name) {
  return engine::App::Instance().Options().Setting(name);
}

// Returns everything the server is told about a player who goes there, except for the token.
NetManager::Pairs Click() {
  // The sizes are cut to whole pixels. A screen of 1080 by 2340 gives the resolution "1080*2340".
  const std::string width = engine::ToText(static_cast<int>(engine::screen::kPixels.x)),
                    height = engine::ToText(static_cast<int>(engine::screen::kPixels.y));
  return {{"app_name", Setting("sister")},
          {"media_source", "Brightwick_Source"},
          {"idf", NativeSample::GetDeviceIDFA()},
          {"order_num", Payer::IsIAPPurchasedUser() ? "1" : "0"},
          {"appstore_media_source", ""},
          {"click_id", NativeSample::GetStoredUUID()},
          {"screen_width", width},
          {"screen_height", height},
          {"resolution", width + '*' + height},
          {"redirect", Setting("sister_page")},
          {"private_ip", NetManager::GetLocalIpv4()},
          {"cpp_user", CampaignHelper::Instance().IsCppUser() ? "1" : "0"}};
}

std::string AsJson(const NetManager::Pairs& click) {
  Properties values;
  for (const auto& [name, value] : click) values[name] = value;
  return engine::ToJson(values);
}

}  // namespace

bool Merge2OrvikDialog::IsOffered() {
  constexpr int kFromLevel = 150;
  // The limit itself counts: level 149 gets no offer, level 150 does.
  return User().MergeLevel() >= kFromLevel;
}

void Merge2OrvikDialog::OpenOnce() {
  if (!IsOffered() || engine::Preferences::Instance().HasKey(kShown)) return;
  FormQueue::Instance().Remove(UIFormType::Merge2OrvikDialog);  // it may still wait since the last check
  UIExtension::OpenUIForm<Merge2OrvikDialog>({}, true);
}

void Merge2OrvikDialog::BeforeScaleAnimation(const engine::Value&) {
  _okText->SetText(LocalText(SisterGame::IsInstalled() ? "30002" : "80008"));
  // Noted when the dialog is shown and not in OpenOnce, so a visit from the home screen counts as
  // well.
  engine::Preferences::Instance().SetInt(kShown, 1);
}

void Merge2OrvikDialog::OnOk() {
  if (!TryClaim()) return;
  // Asked again at the press, as the game may have been installed or removed since the button got
  // its text.
  if (SisterGame::IsInstalled()) {
    SisterGame::Start();
    return Close();
  }
  if (engine::Network::Instance().Reachability() == engine::Reachability::None) return ShowFailure();
  const std::string& counter = Setting("clicks");
  // Without a server that counts clicks, the player goes straight to the store page.
  if (counter.empty()) return OpenStore();
  CountClick(counter);
}

void Merge2OrvikDialog::CountClick(const std::string& counter) {
  constexpr Retry kTwiceMore{2, 2};
  NetManager::Pairs click = Click();
  TesterLog("click to our other game: {0}", AsJson(click));
  // Added only after the log line above, so that the token doesn't appear in the log.
  click.insert(click.begin(), {"_token", NetManager::GetPureToken(false)});
  UIManager::ShowLoading();
  // The first two handlers only remove the loading sign and don't need the dialog, so they aren't
  // tied to it. The last two use it and are. If the click can't be counted, the store page stays
  // closed and the failure is shown.
  NetManager::Instance()
      .GetFullUrlRaw(counter + "/i/thirdparty_clicks", click, kTwiceMore)
      .Then([](const engine::Reply&) { UIManager::CloseLoading(); })
      .Fail([](const std::string&) { UIManager::CloseLoading(); })
      .Then(*this, [this](const engine::Reply&) { OpenStore(); })
      .Fail(*this, [this](const std::string&) { ShowFailure(); });
}

void Merge2OrvikDialog::OpenStore() {
  engine::App::Instance().OpenUrl(Setting("sister_page"));
  Close();
}

void Merge2OrvikDialog::ShowFailure() {
  constexpr auto kNoStorePage = "30203";
  UIManager::Toast(LocalText(kNoStorePage));
  // OnOk took the claim and the dialog stays open here. Without the release, the next press would
  // end at TryClaim.
  ReleaseClaim();
}

}  // namespace game
