#include "framework/outside/onscreen/OnScreenAds.h"

#include "engine/anim/Motions.h"
#include "engine/anim/Tween.h"
#include "engine/base/run/PerRun.h"
#include "engine/input/Input.h"
#include "framework/Framework.h"
#include "framework/language/LocalizationComponent.h"
#include "framework/outside/Outside.h"
#include "framework/outside/onscreen/ServiceScreen.h"
#include "framework/outside/script/Answers.h"

namespace framework {
namespace {

constexpr double kSearchSeconds = 0.5;
constexpr int kAdSeconds = 4, kNotices = 12;

}  // namespace

OnScreenAds::OnScreenAds() {
  Framework::Instance().Object().Add<AdTestKeys>(*this);
}

void OnScreenAds::Search(const AdUnit&, std::function<void(std::optional<Trouble>)> answer) {
  Answers::Instance().Later(
      [this, answer = std::move(answer)] {
        answer(findsNothing_ ? std::optional(Trouble{204, "no fill"}) : std::nullopt);
      },
      kSearchSeconds);
}

void OnScreenAds::Play(const AdEvent& ad, const std::string&) {
  Answers::Instance().Later([this, ad] {
    if (showsNothing_) return FailToBegin(ad, {-4205, "display fails"});
    auto& screen = ShowOnTop<AdScreen>();
    if (ad.unit.format != AdFormat::Rewarded) screen.AllowLeaving();
    screen.Visited.Add([this, ad] { Clicked(ad); });
    screen.Left.Add([this, ad](bool seen) { End(ad, seen); });
    Begin(ad);
  });
}

void AdTestKeys::OnFrame(float) {
  if (!Outside::Instance().Device().UseTestConfig()) return;
  const engine::Input& input = engine::Input::Instance();
  if (input.Pressed("F7")) ads_.SetFindsNothing(!ads_.FindsNothing());
  if (input.Pressed("F8")) ads_.SetShowsNothing(!ads_.ShowsNothing());
}

void AdScreen::OnCreated() {
  static engine::PerRun<int> shown;
  ShowNotice((*shown)++ % kNotices);
  engine::Motions::Play(*Paper, "dialogOpen");
  Start(CountDown());
}

// Forms react to Escape in OnFrame(). This comes later, so that the form below stays open.
void AdScreen::OnLateFrame() {
  if (ThanksBtn->Active() && engine::Input::Instance().Back()) Leave();
}

void AdScreen::ShowNotice(int number) {
  constexpr int kFirstHeading = 331001, kFirstNotice = 332001;
  const auto& texts = Framework::Instance().Get<LocalizationComponent>();
  for (int i = 0; i < Pictures->ChildCount(); ++i) Pictures->Child(i).SetActive(i == number);
  Heading->SetText(texts.GetString(std::to_string(kFirstHeading + number)));
  Notice->SetText(texts.GetString(std::to_string(kFirstNotice + number)));
}

void AdScreen::FillBar() {
  engine::Place& place = Bar->Place();
  const engine::Vec2 low = place.OffsetMin(), high = place.OffsetMax();
  const auto fill = [&place, low, high](float right) { place.SetOffsets(low, {right, high.y}); };
  engine::Tween(*Bar).Value(low.x + place.Size().y, high.x, kAdSeconds, fill).Ease(engine::Ease::Linear);
}

engine::Routine AdScreen::CountDown() {
  const auto& texts = Framework::Instance().Get<LocalizationComponent>();
  FillBar();
  for (int left = kAdSeconds; left > 0; --left) {
    Clock->SetText(texts.GetString("330002", left));
    co_await engine::Seconds(1);
  }
  seen_ = true;
  AllowLeaving();
}

void AdScreen::AllowLeaving() {
  Waiting->SetActive(false);
  ThanksBtn->SetActive(true);
}

void AdScreen::Leave() {
  const bool seen = seen_;
  RemoveFromTop(Object());
  Left(seen);
}

}  // namespace framework
