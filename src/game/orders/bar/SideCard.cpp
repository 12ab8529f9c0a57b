#include "game/orders/bar/SideCard.h"

#include <algorithm>
#include <map>
#include <utility>

#include "engine/anim/Tween.h"
#include "engine/anim/Tweens.h"
#include "engine/base/run/PerRun.h"

namespace game {
namespace {

engine::PerRun<std::map<std::string, SideCard& (*)(engine::SceneObject&)>> classes;

}  // namespace

void SideCard::Add(std::string name, Bind bind) {
  classes->insert_or_assign(std::move(name), bind);
}

std::vector<engine::Ref<SideCard>> SideCard::CreateIn(const engine::SceneObject& row) {
  std::vector<engine::Ref<SideCard>> cards;
  for (int i = 0; i < row.ChildCount(); ++i) {
    const auto found = classes->find(row.Child(i).Name());
    SideCard* card = found == classes->end() ? row.Child(i).Get<SideCard>() : &found->second(row.Child(i));
    if (card) cards.emplace_back(card);
  }
  return cards;
}

void SideCard::ShowProgress(std::string_view number, float part) {
  Number->SetText(number);
  Bar->SetActive(true);
  Progress->SetFill(std::min(part, 1.0f));
}

// ---- position

float SideCard::LineUp(const std::vector<SideCard*>& cards, float left) {
  constexpr size_t kMostFullSized = 2, kRows = 3;
  constexpr float kSmallScale = 0.74f, kMargin = 3;
  if (cards.empty()) return left;
  const size_t count = cards.size(), columns = (count + kRows - 1) / kRows, rows = (count + columns - 1) / columns;
  const float scale = count > kMostFullSized ? kSmallScale : 1;
  const engine::Vec2 size = cards.front()->Object().Place().Size() * scale;
  for (size_t i = 0; i < count; ++i) {
    const size_t column = i / rows, below = std::min((column + 1) * rows, count) - 1 - i;
    cards[i]->MoveTo(
        {left + size.x * (static_cast<float>(column) + 0.5f), kMargin + size.y * (static_cast<float>(below) + 0.5f)},
        scale);
  }
  return left + size.x * static_cast<float>(columns);
}

// A new card pops up in its place, and the others move aside.
void SideCard::MoveTo(engine::Vec2 centre, float scale) {
  constexpr float kSeconds = 0.3f, kStartScale = 0.6f;
  if (place_ == centre) return;
  engine::Place& place = Object().Place();
  engine::Tweens::Kill(Object());
  if (!place_) {
    place.SetAnchored(centre);
    place.SetScale(scale * kStartScale);
  }
  place_ = centre;
  engine::Tween(Object()).Anchored(centre, kSeconds).Ease(engine::Ease::OutCubic);
  engine::Tween(Object()).Scale(scale, kSeconds).Ease(engine::Ease::OutBack);
}

}  // namespace game
