#include "game/story/elements/StoryPictureUI.h"

#include "engine/anim/LivePictures.h"
#include "engine/anim/Sequence.h"
#include "game/story/elements/FadeAll.h"

namespace game {

void StoryPictureUI::Show(const std::string& name) {
  constexpr float kSeconds = 0.3f, kGoes = 0.2f, kFrom = 0.8f;
  if (name == name_) return;
  name_ = name;
  moving_.Kill();
  if (name.empty()) {
    moving_ = FadeAll(*frame, 0, kGoes).OnDone([this] { Object().SetActive(false); });
    return;
  }
  Object().SetActive(true);
  if (engine::Graphic* shown = engine::ShowPicture(*picture, name)) shown->SetCatchesPointer(false);
  frame->Place().SetScale(kFrom);
  engine::Sequence coming(*this);
  coming.Append(FadeIn(*frame, kSeconds)).Join(engine::Tween(*frame).Scale(1, kSeconds).Ease(engine::Ease::OutBack));
  moving_ = coming;
}

}  // namespace game
