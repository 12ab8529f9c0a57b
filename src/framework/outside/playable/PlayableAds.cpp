#include "framework/outside/playable/PlayableAds.h"

#include "engine/base/Log.h"
#include "engine/input/Input.h"
#include "framework/Framework.h"
#include "framework/language/LocalizationComponent.h"
#include "framework/outside/playable/ServiceScreen.h"
#include "framework/outside/script/Answers.h"

namespace framework {
namespace {

constexpr double kSearchSeconds = 0.5;
constexpr int kFilmSeconds = 4;

}  // namespace

PlayableAds::PlayableAds() {
  Framework::Instance().Object().Add<AdKeys>(*this);
}

void PlayableAds::Search(const AdUnit&, std::function<void(std::optional<Trouble>)> answer) {
  Answers::Instance().Later(
      [this, answer = std::move(answer)] {
        answer(findsNothing_ ? std::optional(Trouble{204, "no fill"}) : std::nullopt);
      },
      kSearchSeconds);
}

void PlayableAds::Play(const AdUnit& unit) {
  Answers::Instance().Later([this, unit] {
    if (showsNothing_) return FailToBegin(unit, {-4205, "display fails"});
    auto& screen = ShowOverAll<AdScreen>();
    screen.Visited.Add([this, unit] { Clicked(About(unit)); });
    screen.Left.Add([this, unit](bool seen) { End(unit, seen); });
    Begin(unit);
  });
}

void AdKeys::OnFrame(float) {
  const auto turn = [](const char* key, bool& state, const char* name) {
    if (!engine::Input::Instance().Pressed(key)) return;
    state = !state;
    engine::Log::Info(std::string("Ads: ") + name + (state ? " on" : " off"));
  };
  turn("F7", ads_.findsNothing_, "no fill");
  turn("F8", ads_.showsNothing_, "display fails");
}

engine::Routine AdScreen::CountDown() {
  const auto& texts = Framework::Instance().Get<LocalizationComponent>();
  for (int left = kFilmSeconds; left > 0; --left) {
    Clock->SetText(texts.GetString("330002", left));
    co_await engine::Seconds(1);
  }
  seen_ = true;
  Clock->SetText("");
  Hint->SetActive(false);
  ThanksBtn->SetActive(true);
}

void AdScreen::Leave() {
  const bool seen = seen_;
  Object().Destroy();
  Left(seen);
}

}  // namespace framework
