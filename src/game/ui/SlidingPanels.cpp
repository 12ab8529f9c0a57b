#include "game/ui/SlidingPanels.h"

#include <utility>

#include "engine/anim/Motions.h"
#include "engine/anim/Sequence.h"
#include "engine/ui/Group.h"
#include "engine/ui/Pointer.h"

namespace game {

void SlidingPanels::Add(engine::SceneObject& panel, engine::Vec2 away) {
  panel.GetOrAdd<engine::Group>();
  panels_.push_back({panel, panel.Place().Anchored(), away});
}

void SlidingPanels::SetRest(const engine::SceneObject& panel, engine::Vec2 rest) {
  for (Panel& one : panels_) {
    if (one.object.Get() == &panel) one.rest = rest;
  }
}

void SlidingPanels::Show(bool animated, Done done) {
  for (const Panel& panel : panels_) {
    if (panel.object->Active()) continue;
    panel.object->SetActive(true);
    engine::Pointer::Instance().Welcome(*panel.object);
    if (!animated) continue;
    panel.object->Place().SetAnchored(panel.rest + panel.away);
    panel.object->Get<engine::Group>()->SetAlpha(0);
  }
  Move(true, animated, std::move(done));
}

void SlidingPanels::Hide(bool animated, Done done) {
  Move(false, animated, std::move(done));
}

void SlidingPanels::Move(bool in, bool animated, Done done) {
  moving_.Kill();
  hidden_ = !in;
  for (const Panel& panel : panels_) panel.object->Get<engine::Group>()->SetInteractable(in);
  if (!animated || panels_.empty()) {
    Arrive(in);
    if (done) done();
    return;
  }
  const engine::Motions::Pace pace = engine::Motions::PaceOf(motion_);
  engine::Sequence sequence(*panels_.front().object->Parent());
  for (const Panel& panel : panels_) {
    const engine::Vec2 goal = in ? panel.rest : panel.rest + panel.away;
    sequence.Join(engine::Tween(*panel.object).Anchored(goal, pace.seconds).Ease(pace.ease));
    sequence.Join(engine::Tween(*panel.object->Get<engine::Group>()).Alpha(in ? 1 : 0, pace.seconds));
  }
  sequence.OnDone([this, in, done = std::move(done)] {
    Arrive(in);
    if (done) done();
  });
  moving_ = sequence;
}

void SlidingPanels::Arrive(bool in) const {
  for (const Panel& panel : panels_) {
    panel.object->SetActive(in);
    panel.object->Place().SetAnchored(panel.rest);
    panel.object->Get<engine::Group>()->SetAlpha(1);
  }
}

}  // namespace game
