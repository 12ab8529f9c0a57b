#include "game/dressup/wardrobe/sample/DressMainList.h"

#include <algorithm>

#include "engine/base/run/Clock.h"
#include "engine/ui/layout/RequirePart.h"

namespace game {
namespace {

constexpr float kChosen = 0.3137255f;  // the alpha of the chosen list's button

}  // namespace

void DressMainList::OnCreated() {
  for (const auto& list : Lists) list->ListenToMenu([this, list] { Choose(*list); });
}

// Begins with the default list each time. The page may have closed while one was sliding.
void DressMainList::OnEnabled() {
  slides_ = 0;
  for (const auto& list : Lists) {
    list->SetMenuAlpha(list->IsDefaultList ? kChosen : 0);
    if (!list->IsDefaultList) {
      list->HideList();
      continue;
    }
    current_ = *list;
    list->ListTransform().SetAnchored({});
    list->ShowList();
  }
}

void DressMainList::Show() {
  ListParent->SetActive(true);
  MainButton->SetPicture("tab-on");
}

void DressMainList::Hide() {
  ListParent->SetActive(false);
  MainButton->SetPicture("tab-off");
}

DressList* DressMainList::GetDressList(DressType type) const {
  const auto found = std::find_if(Lists.begin(), Lists.end(),
                                  [=](const auto& list) { return list->DressType == static_cast<int>(type); });
  return found == Lists.end() ? nullptr : found->Get();
}

void DressMainList::ListenToMain(engine::Delegate<void()> clicked) {
  engine::RequirePart<engine::Button>(MainButton->Object()).SetClick(std::move(clicked));
}

// ---- from one list to another

void DressMainList::Choose(DressList& list) {
  if (OnAnimation() || &list == current_.Get()) return;
  const bool left = current_->Object().SiblingIndex() < list.Object().SiblingIndex();
  FadeOut(left, *current_);
  FadeIn(left, list);
}

void DressMainList::FadeIn(bool left, DressList& list) {
  const float width = Object().Place().Size().x;
  list.ListTransform().SetAnchored({left ? width : -width, 0});
  list.ShowList();
  list.SetMenuAlpha(kChosen);
  current_ = list;
  Start(Slide(list, 0, false));
}

void DressMainList::FadeOut(bool left, DressList& list) {
  const float width = Object().Place().Size().x;
  Start(Slide(list, left ? -width : width, true));
}

engine::Routine DressMainList::Slide(DressList& list, float goal, bool hides) {
  constexpr float kPartPerFrame = 0.15f, kSeconds = 0.3f;
  ++slides_;
  const double start = engine::Clock::Instance().GameTime();
  while (engine::Clock::Instance().GameTime() - start <= kSeconds) {
    const float x = list.ListTransform().Anchored().x;
    list.ListTransform().SetAnchored({x + (goal - x) * kPartPerFrame, 0});
    co_await engine::NextFrame();
  }
  list.ListTransform().SetAnchored({goal, 0});
  --slides_;
  if (!hides) co_return;
  list.SetMenuAlpha(0);
  list.HideList();
}

}  // namespace game
