#include "game/settings/email/EmailGatherDialog.h"

#include <memory>
#include <regex>
#include <utility>

#include "engine/base/text/Text.h"
#include "game/analytics/events/StoryEvents.h"
#include "game/core/LocalText.h"
#include "game/match/lives/LiveCDManager.h"
#include "game/settings/email/EmailManager.h"
#include "game/shop/thanks/PurchaseSuccessDialogExp.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIManager.h"

namespace game {
namespace {

constexpr int kFreeSeconds = 1800;

struct Data {
  std::function<void()> OnCloseAction;
};

bool IsAddress(const std::string& text) {
  static const std::regex kAddress(R"([\w-]+(\.\w+)*@(\w+\.)+\w{2,5})");
  return std::regex_match(text, kAddress);
}

}  // namespace

bool EmailGatherDialog::Ask(std::function<void()> onClose) {
  if (EmailManager::IsSubmit()) return false;
  UIExtension::OpenUIForm<EmailGatherDialog>(std::make_shared<Data>(Data{std::move(onClose)}));
  return true;
}

void EmailGatherDialog::BeforeScaleAnimation(const engine::Value&) {
  m_eamilInput->SetText("");
}

void EmailGatherDialog::OnSubmitClick() {
  constexpr auto kNoAddress = "30161";
  const std::string address(engine::Trim(m_eamilInput->Text()));
  if (!IsAddress(address)) {
    m_eamilInput->BeginEdit();
    return UIManager::Toast(LocalText(kNoAddress));
  }
  if (!TryClaim()) return;
  TLog::StoryEmailGather(address);
  EmailManager::Submited();
  LiveCDManager::Instance().StartLifeNotConsumeCountDown(kFreeSeconds);
  const auto data = UserData().Object<Data>();
  Close();
  PurchaseSuccessDialogExp::Open({.model = {.rewards = {{.type = "energy", .way = "time", .duration = kFreeSeconds}}},
                                  .CloseAction = data ? data->OnCloseAction : nullptr,
                                  .PurchaseType = PurchaseSuccessDialogExp::EmailReward});
}

}  // namespace game
