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
    ui.SetSelection(selection, taken_,
                    [this](const StorySelection& taken, bool paid) { OnSelectionClicked(taken, paid); });
    ui.Show();
  }
  if (costSelection_) {
    UIExtension::OpenUIForm<SimpleValueAreaUI>(SimpleValueAreaUI::ShowCellType::Diamond, true);
  }
}

// Returns where the result of an answer appears: beside the speaker or, if a picture is shown above the characters, on
// its lower edge.
engine::Vec2 StoryTalkUI::BesideFaces() const {
  constexpr float kMargin = 12, kBelow = -16, kOnPicture = 62;
  const StoryTalk* next = NextTalk();
  if (pictureUI->Shows() || (next && !next->shownPicture.empty())) return {0, kOnPicture};
  const float aside = (Object().Place().Width() - selectionResultUI->Object().Place().Width()) / 2 - kMargin;
  return {talk_->position == StoryTalk::Left ? -aside : aside, kBelow};
}

void StoryTalkUI::OnSelectionClicked(const StorySelection& selection, bool paid) {
  if (selection.nextTalk) nextTalk_ = selection.nextTalk;
  if (paid) {
    selectionResultUI->ShowText(
        StoryText(selection.selectionResultContentLocalizationId, selection.selectionResultContent));
    selectionResultPos->Place().SetAnchored(resultRest_ + BesideFaces());
  }
  HideAllSelections();
}

void StoryTalkUI::HideAllSelections() {
  if (costSelection_) UIExtension::CloseUIForm<SimpleValueAreaUI>();
  costSelection_ = false;
  if (taken_) *taken_ = true;
  for (StorySelectionUI* selection : selections->GetBelow<StorySelectionUI>()) selection->Hide();
  Start(EndChoice());
}

engine::Routine StoryTalkUI::EndChoice() {
  constexpr double kFade = 0.2;
  co_await engine::Seconds(kFade);
  selections->DestroyChildren();
  EndTalk();
}

}  // namespace game
