// The player's answers. StoryTalkUI.h has the overview.
#include "game/story/player/PaidAnswers.h"
#include "game/story/player/StoryTalkUI.h"
#include "game/ui/UIExtension.h"
#include "game/ui/dialogs/SimpleValueAreaUI.h"

namespace game {

void StoryTalkUI::ShowSelections() {
  constexpr float kGap = 2;
  taken_ = std::make_shared<bool>(false);
  costSelection_ = false;
  float y = talk_->selectionsOffsetY;
  for (StorySelection selection : talk_->selections) {
    if (selection.Paid()) {
      const bool paid = PaidAnswers::Has(selection);
      selection.diamondCost = paid ? 0 : StorySelection::kPrice;
      selection.coinCost = 0;
      costSelection_ = costSelection_ || !paid;
    }
    const StorySelectionUI& original = selection.Paid() ? *costSelectionPrefab : *selectionPrefab;
    engine::SceneObject& object = original.Object().CopyTo(*selections);
    engine::Place& place = object.Place();
    const engine::Vec2 size = place.Size();
    place.SetPivot({0.5f, 1});
    place.SetAnchors({0.5f, 0}, {0.5f, 0});
    place.SetSize(size);
    place.SetAnchored({0, y});
    y -= size.y + kGap;
    object.SetActive(true);
    auto& ui = *object.Get<StorySelectionUI>();
    ui.SetTestMode(testMode_);
    ui.SetSelection(selection, taken_,
                    [this](const StorySelection& taken, bool paid) { OnSelectionClicked(taken, paid); });
    ui.Show();
  }
  if (costSelection_ && !testMode_) {
    UIExtension::OpenUIForm<SimpleValueAreaUI>(SimpleValueAreaUI::ShowCellType::Diamond, true);
  }
}

void StoryTalkUI::OnSelectionClicked(const StorySelection& selection, bool paid) {
  constexpr engine::Vec2 kResultAtLeft{-66, -16}, kResultAtRight{66, -16};
  // Below a picture, the speaker's face is where the breast of larger speakers would be.
  constexpr engine::Vec2 kAboveFace{0, 114};
  if (selection.nextTalk) nextTalk_ = selection.nextTalk;
  if (paid) {
    const engine::Vec2 place = talk_->position == StoryTalk::Left ? kResultAtLeft : kResultAtRight;
    selectionResultPos->Place().SetAnchored(talk_->shownPicture.empty() ? place : place + kAboveFace);
    selectionResultUI->ShowText(
        StoryText(selection.selectionResultContentLocalizationId, selection.selectionResultContent));
  }
  HideAllSelections();
}

void StoryTalkUI::HideAllSelections() {
  if (costSelection_ && !testMode_) UIExtension::CloseUIForm<SimpleValueAreaUI>();
  costSelection_ = false;
  if (taken_) *taken_ = true;
  for (StorySelectionUI* selection : selections->GetBelow<StorySelectionUI>()) selection->Hide();
  Start(EndChoice());
}

engine::Routine StoryTalkUI::EndChoice() {
  constexpr double kFade = 0.2;
  co_await engine::Seconds(kFade);
  selections->DestroyAllChildren();
  EndTalk();
}

}  // namespace game
