#include "game/story/elements/StoryImageSelectionsUI.h"

#include <algorithm>
#include <stdexcept>
#include <utility>

#include "engine/anim/LivePictures.h"
#include "engine/anim/Tweens.h"
#include "engine/input/Input.h"
#include "engine/scene/Timers.h"
#include "engine/ui/Pointer.h"
#include "game/story/elements/FadeAll.h"
#include "game/story/player/ChosenPictures.h"
#include "game/story/player/StoryTalkUI.h"
#include "game/ui/UIExtension.h"
#include "game/ui/widgets/SecondTap.h"

namespace game {

void StoryImageSelectionUI::Init(const StoryImageSelection& selection, std::function<void()> clickAction) {
  engine::ShowPicture(*Icon, selection.Icon);
  Desc->SetText(selection.LocalizationDesc());
  clickAction_ = std::move(clickAction);
  SetSelected(false);
}

void StoryImageSelectionsUI::StartPrefab(const StoryTalk& storyTalk, std::function<void()> endAction) {
  const auto& data = storyTalk.foreground->prefabData.imageSelections;
  if (!data) throw std::invalid_argument("Prefab Data格式不对，应该使用Image Selections");
  if (data->Selections.empty()) throw std::invalid_argument("Image Selections内的selections列表不能为空");
  selections_ = data->Selections;
  endAction_ = std::move(endAction);
  ShowPage(data->DefaultSprite);
  ConfirmBtn->Object().SetActive(false);
  ParticleObj->SetActive(false);
  const int count = static_cast<int>(selections_.size());
  UIExtension::ResumeChildren(count, SelectionPrefab->Object(), *SelectionsHGroup,
                              [this](int index, engine::SceneObject& object) {
                                auto& choice = *object.Get<StoryImageSelectionUI>();
                                choice.Init(selections_[index], [this, index] { OnClickSelections(index); });
                                choiceUIs_.emplace_back(choice);
                              });
  IgnoreSecondTap(*SelectionsBanner);  // that tap was meant for the line
  FadeIn(*SelectionsBanner).Ease(engine::Ease::InOutCubic);
}

void StoryImageSelectionsUI::ShowPage(const std::string& name) {
  Img->SetActive(!name.empty());
  if (!name.empty()) engine::ShowPicture(*Img, name);
}

void StoryImageSelectionsUI::OnClickSelections(int index) {
  if (!endAction_) return;
  UIExtension::PlayClickSound();
  chosen_ = index;
  ShowPage(selections_[index].Image);
  OnChosen(index);
  for (int i = 0; i < std::ssize(choiceUIs_); ++i) choiceUIs_[i]->SetSelected(i == index);
  ConfirmBtn->Object().SetActive(true);
}

void StoryImageSelectionsUI::OnConfirmBtnClick() {
  if (chosen_ == kNone || !endAction_) return;
  for (const auto& choice : choiceUIs_) choice->SetSelected(false);
  ChosenPictures::Remember(selections_[chosen_].Image);
  Celebrate();
  FadeAll(*SelectionsBanner, 0).Ease(engine::Ease::InOutCubic).OnDone([this] { SelectionsBanner->SetActive(false); });
  // Set this now, because a player who skips while looking at the picture goes elsewhere
  TalkUI->SetNextTalk(selections_[chosen_].nextTalk);
  engine::Timers::Instance().After(Object(), ViewingSeconds(), std::exchange(endAction_, nullptr));
}

void StoryImageSelectionsUI::Celebrate() {
  constexpr float kTurn = 90, kSeconds = 3;
  ParticleObj->SetActive(true);
  FadeIn(*ParticleObj);
  engine::Tween(*ParticleObj).Turn(kTurn, kSeconds).Ease(engine::Ease::Linear);
}

void StorySpecialImageSelectionsUI::StartPrefab(const StoryTalk& storyTalk, std::function<void()> endAction) {
  StoryImageSelectionsUI::StartPrefab(storyTalk, std::move(endAction));
  DescPanel->SetActive(false);
  UIExtension::ResumeChildren(static_cast<int>(Selections().size()), *SelectImgCell, *ScrollContent,
                              [this](int index, engine::SceneObject& cell) {
                                engine::ShowPicture(*cell.FindInChildren("ContenImage"), Selections()[index].Image);
                              });
  currentIndex_ = Selections().size() > 1 ? 1 : 0;  // so that there is one on either side
  engine::Place& strip = ScrollContent->Place();
  strip.SetPivot({0, strip.Pivot().y});
  strip.SetAnchored({StripAt(currentIndex_), strip.Anchored().y});
}

void StorySpecialImageSelectionsUI::OnChosen(int index) {
  constexpr float kSeconds = 0.5f;
  currentIndex_ = index;
  engine::Tweens::Kill(*ScrollContent);
  engine::Tween(*ScrollContent).AnchoredX(StripAt(index), kSeconds);
  DescText->SetText(Selections()[index].LocalizationDesc());
  DescPanel->SetActive(true);
}

// Whether a touch is meant for this screen, not for a button or a dialog above it.
bool StorySpecialImageSelectionsUI::IsTouchedHere() const {
  const engine::SceneObject* touched = engine::Pointer::Instance().Over();
  return !touched || touched->IsWithin(Object());
}

void StorySpecialImageSelectionsUI::OnFrame(float) {
  constexpr float kSwipe = 30;  // 10 units of the page
  const engine::Input& input = engine::Input::Instance();
  if (input.Down()) swipeStart_ = IsTouchedHere() ? std::optional(input.Position().x) : std::nullopt;
  if (!input.Up() || !swipeStart_) return;
  const float distance = input.Position().x - *std::exchange(swipeStart_, std::nullopt);
  const int step = distance >= kSwipe ? -1 : distance <= -kSwipe ? 1 : 0;
  if (step == 0 && IsChosen()) return;  // a tap on something else
  OnClickSelections(std::clamp(currentIndex_ + step, 0, static_cast<int>(Selections().size()) - 1));
}

}  // namespace game
