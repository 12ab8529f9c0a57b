// What the player hears, feels and reads. The only table of languages is launch/Languages. LanguageSwitch changes the
// language of the running game: its texts first, then every screen. NotificationManager invites the player back, and
// ScoreGuideUI asks once for a rating.

#include "framework/forms/FormClasses.h"
#include "game/Rooms.h"
#include "game/core/Moments.h"
#include "game/player/PlayerHooks.h"
#include "game/settings/EvaluateDialog.h"
#include "game/settings/NotificationManager.h"
#include "game/settings/ScoreGuideUI.h"
#include "game/settings/SettingDialog.h"
#include "game/settings/SettingsUI.h"
#include "game/settings/email/EmailGatherDialog.h"
#include "game/settings/email/EmailManager.h"
#include "game/ui/HomeEntries.h"
#include "game/ui/UIFormType.h"

void game::Rooms::Settings() {
  framework::FormClasses& forms = framework::FormClasses::Instance();
  forms.Add<SettingDialog>();
  forms.Add<SettingsUI>();
  forms.Add<ScoreGuideUI>();
  forms.Add<EvaluateDialog>();
  forms.Add<EmailGatherDialog>();
  PlayerHooks::Instance().AskForEmail = EmailGatherDialog::Ask;
  Moments& moments = Moments::Instance();
  moments.Register("NotificationManager::OnLoading", [] { NotificationManager::Instance().OnLoading(); });
  moments.Register("NotificationManager::OnLandPage", [] { NotificationManager::Instance().OnLandPage(); });
  moments.Register("EmailManager::RequestAsyncClientInfo", EmailManager::RequestAsyncClientInfo);
  HomeEntries::Register("SettingBtn", {.form = UIFormType::SettingDialog});
}
