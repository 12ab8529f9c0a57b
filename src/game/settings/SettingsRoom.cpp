// What the player hears, feels and reads. launch/Languages is the one table of languages, and LanguageSwitch gives the
// running game another one: its texts first, then every screen anew. NotificationManager calls the player back,
// ScoreGuideUI asks once for his stars.

#include "framework/forms/FormClasses.h"
#include "game/Rooms.h"
#include "game/core/Moments.h"
#include "game/settings/EvaluateDialog.h"
#include "game/settings/NotificationManager.h"
#include "game/settings/ScoreGuideUI.h"
#include "game/settings/SettingDialog.h"
#include "game/settings/email/EmailGatherDialog.h"
#include "game/settings/email/EmailManager.h"
#include "game/ui/HomeEntries.h"
#include "game/ui/UIFormType.h"

void game::Rooms::Settings() {
  framework::FormClasses& forms = framework::FormClasses::Instance();
  forms.Add<SettingDialog>();
  forms.Add<ScoreGuideUI>();
  forms.Add<EvaluateDialog>();
  forms.Add<EmailGatherDialog>();
  Moments& moments = Moments::Instance();
  moments.Fill("NotificationManager::OnLoading", [] { NotificationManager::Instance().OnLoading(); });
  moments.Fill("NotificationManager::OnLandPage", [] { NotificationManager::Instance().OnLandPage(); });
  moments.Fill("EmailManager::RequestAsyncClientInfo", EmailManager::RequestAsyncClientInfo);
  HomeEntries::Fill("SettingBtn", {.form = UIFormType::SettingDialog});
}
