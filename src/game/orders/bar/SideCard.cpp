#include "game/orders/bar/SideCard.h"

#include <map>
#include <utility>

#include "engine/anim/Tween.h"
#include "engine/base/run/PerRun.h"
#include "game/ui/widgets/SecondTap.h"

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

void SideCard::PlaceAt(float left) {
  constexpr float kSeconds = 0.3f, kStartScale = 0.6f;
  engine::Place& place = Object().Place();
  place.SetAnchored({left + place.Width() / 2, place.Anchored().y});
  const std::optional<float> before = std::exchange(left_, left);
  if (before == left) return;
  IgnoreSecondTap(Object());  // it was meant for what was here before
  if (before) return;
  place.SetScale(kStartScale);
  engine::Tween(Object()).Scale(1, kSeconds).Ease(engine::Ease::OutBack);
}

}  // namespace game
