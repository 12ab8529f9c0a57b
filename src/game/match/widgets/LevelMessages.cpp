#include "game/match/widgets/LevelMessages.h"

#include <algorithm>
#include <iterator>

#include "engine/anim/Motions.h"
#include "engine/anim/Tween.h"
#include "engine/anim/Tweens.h"
#include "engine/ui/Group.h"
#include "engine/ui/layout/RequirePart.h"

namespace game {
namespace {

constexpr float kFadeSeconds = 0.5f;

}  // namespace

void EncourgeText::SetEncourgeType(int type) {
  engine::RequirePart<engine::Image>(Object()).SetPicture(GetEncourgeSprite(type));
}

const char* EncourgeText::GetEncourgeSprite(int) {
  return "ribbon-xl-gold";
}

void EncourgeText::StartAnimation() {
  Object().SetActive(true);
  Object().GetOrAdd<engine::Group>().SetAlpha(1);
  StopAll();
  Start(Show());
}

engine::Routine EncourgeText::Show() {
  constexpr float kStaySeconds = 1;
  engine::Motions::Play(Object(), "dialogOpen");
  co_await engine::Seconds(kStaySeconds);
  engine::Tween(*Object().Get<engine::Group>()).Alpha(0, kFadeSeconds).Ease(engine::Ease::InOutSine);
  co_await engine::Seconds(kFadeSeconds);
  Object().SetActive(false);
}

void ScoreText::StartAnimation(int score) {
  constexpr float kHeight = 150, kSeconds = 1;
  engine::SceneObject& object = Object();
  engine::Label& text = engine::RequirePart<engine::Label>(object);
  engine::Tweens::Kill(object);
  object.SetActive(true);
  text.SetText("+" + engine::ToText(score));
  text.SetAlpha(1);
  engine::Tween(object).Anchored({0, kHeight}, kSeconds).Relative().Ease(engine::Ease::InOutSine);
  engine::Tween(text).Alpha(0, kFadeSeconds).Delay(kSeconds - kFadeSeconds).OnDone([&object] {
    object.SetActive(false);
  });
}

void ShowStar(engine::Image& star, bool isLit) {
  constexpr float kDimAlpha = 0.8f;
  star.SetLook(isLit ? engine::Look::Plain : engine::Look::Grey);
  star.SetAlpha(isLit ? 1 : kDimAlpha);
}

void ProgressBar::Fill(int star1, int star2, int star3) {
  const int scores[] = {star1, star2, star3};
  const float width = ProgressBar_->Object().Place().Width();
  const engine::Image* stars[] = {Star1.Get(), Star2.Get(), Star3.Get()};
  for (size_t i = 0; i < std::size(scores_); ++i) {
    scores_[i] = scores[i];
    const float part = static_cast<float>(scores[i]) / static_cast<float>(std::max(star3, 1));
    engine::Place& place = stars[i]->Object().Place();
    const engine::Place& bar = ProgressBar_->Object().Place();
    place.SetWorld({(bar.ToWorld() * engine::Vec2{bar.Box().Left() + part * width, 0}).x, place.World().y});
  }
  lit_ = 0;
  for (const auto& star : {Star1, Star2, Star3}) ShowStar(*star, false);
  ProgressBar_->SetFill(0);
}

int ProgressBar::GetProgressValue(int value) const {
  constexpr int kPercent = 100;
  return value * kPercent / std::max(scores_[2], 1);
}

void ProgressBar::UpdateProgressBar(int score, int target) {
  const engine::Motions::Pace pace = engine::Motions::PaceOf("bar");
  const float part = static_cast<float>(score) / static_cast<float>(std::max(target > 0 ? target : scores_[2], 1));
  engine::Tween(*ProgressBar_).Fill(std::min(part, 1.0f), pace.seconds).Ease(pace.ease);
  engine::Image* stars[] = {Star1.Get(), Star2.Get(), Star3.Get()};
  for (; lit_ < static_cast<int>(std::size(stars)) && scores_[lit_] <= score; ++lit_) {
    ShowStar(*stars[lit_], true);
    engine::Motions::Play(stars[lit_]->Object(), "counterBump");
  }
}

}  // namespace game
