#include "game/tasks/progress/TaskBlockProgress.h"

#include <algorithm>

#include "game/ui/UIExtension.h"
#include "game/ui/flights/EffectManager.h"

namespace game {

void TaskBlockProgress::Show(int done, int total) {
  constexpr float kGap = 0.8f;
  const float count = static_cast<float>(std::max(total, 1));
  const float width = (Blocks->Place().Width() + kGap) / count - kGap;
  UIExtension::ResumeChildren(total, Block->Object(), *Blocks, [=](int i, engine::SceneObject& block) {
    block.Place().SetWidth(width);
    block.Get<TaskBlock>()->Show(i < done);
  });
}

engine::TweenHandle TaskBlockProgress::Grow(int done, int total) {
  constexpr float kSeconds = 0.5f;
  Show(done - 1, total);
  if (done < 1) return engine::Tween(*this).Value(0, 0, 0, [](float) {});
  engine::Image& last = Blocks->Child(done - 1).Get<TaskBlock>()->Green();
  EffectManager::ParticlesOn(last.Object(), "stars").Play();
  return engine::Tween(last).Fill(1, kSeconds);
}

}  // namespace game
