#include "framework/outside/onscreen/OnScreenServices.h"

#include "engine/app/App.h"
#include "engine/input/Input.h"
#include "engine/net/Address.h"
#include "engine/ui/Group.h"
#include "framework/Framework.h"
#include "framework/language/LocalizationComponent.h"
#include "framework/outside/Outside.h"
#include "framework/outside/onscreen/ServiceScreen.h"
#include "framework/outside/script/Answers.h"

namespace framework {

void OnScreenPurchases::Ask(const std::string&, Done done) {
  auto& screen = ShowOnTop<PurchaseScreen>();
  screen.Answered.Add([done = std::move(done)](bool yes) { done(yes ? std::nullopt : std::optional(kNotBought)); });
}

void OnScreenPurchases::AskAgain(const std::string&, Done done) {
  Answers::Instance().Later([done = std::move(done)] { done(kNotBought); });
}

// Forms react to Escape in OnFrame(). This comes later, so that the form below stays open.
void PurchaseScreen::OnLateFrame() {
  if (engine::Input::Instance().Back()) Answer(0);
}

void PurchaseScreen::Answer(int choice) {
  RemoveFromTop(Object());
  Answered(choice == 1);
}

void OnScreenDevice::ShowLoading() {
  Device::ShowLoading();
  if (!spinner_) spinner_ = &ShowOnTop<DeviceSpinner>().Object();
}

void OnScreenDevice::HideLoading() {
  Device::HideLoading();
  if (spinner_) RemoveFromTop(*spinner_);
}

void OnScreenDevice::ShowToast(const std::string& text) {
  Device::ShowToast(text);
  ShowOnTop<DeviceToast>().Text->SetText(text);
}

void DeviceSpinner::OnFrame(float seconds) {
  constexpr float kDegreesPerSecond = 300;
  Ring->Place().SetTurn(Ring->Place().Turn() - kDegreesPerSecond * seconds);
}

engine::Routine DeviceToast::Pass() {
  constexpr int kFadeSteps = 12;
  co_await engine::Seconds(2);
  auto& group = Object().GetOrAdd<engine::Group>();
  for (int left = kFadeSteps; left > 0; --left) {
    group.SetAlpha(static_cast<float>(left) / kFadeSteps);
    co_await engine::NextFrame();
  }
  Object().Destroy();
}

void OnScreenWebPage::Open(const std::string& address) {
  WebPage::Open(address);
  if (!address.starts_with("https://")) {
    Answers::Instance().Later(
        [=, this] { LoadFailed(-1, "Only https pages can be opened: " + engine::WithoutQuery(address)); });
    return;
  }
  engine::App::Instance().OpenUrl(address);
  if (note_) note_->Destroy();
  auto& note = ShowOnTop<WebPageScreen>();
  note.Closed.Add([this] {
    Hide();
    CloseRequested();
  });
  note_ = &note.Object();
}

void OnScreenWebPage::Hide() {
  WebPage::Hide();
  if (note_) RemoveFromTop(*note_);
}

void OnScreenReview::Ask() {
  Review::Ask();
  Outside::Instance().Device().ShowToast(Framework::Instance().Get<LocalizationComponent>().GetString("330024"));
}

}  // namespace framework
