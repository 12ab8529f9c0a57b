#include "game/dressup/charm/CharacterCharmDialog.h"

#include <algorithm>

#include "engine/base/text/Format.h"
#include "game/analytics/events/HomeEvents.h"
#include "game/data/FindRow.h"
#include "game/dressup/charm/CharmTipsDialog.h"
#include "game/dressup/wardrobe/WardrobeManager.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"
#include "game/ui/widgets/ScrollContent.h"

namespace game {
namespace {

using State = CharmRewardCell::State;

constexpr int kEverybody = 0;

State StateOf(const DRCharmReward& row, int charm) {
  if (WardrobeManager::CheckCharmRewardIsHaveGot(row.Type, row.Level)) return State::Taken;
  return row.Charm <= charm ? State::Reached : State::Ahead;
}

// Returns the progress towards that level, from 0 to 1.
float ProgressTo(const DRCharmReward& row, const WardrobeManager::CharacterCharmData& charm) {
  if (row.Level <= charm.level) return 1;
  return row.Level == charm.level + 1 ? charm.Progress() : 0;
}

}  // namespace

engine::Value CharacterCharmDialog::Sample() {
  constexpr int kMila = 23;
  return std::make_shared<Data>(Data{.characterId = kMila});
}

engine::Value TotalCharmDialog::Sample() {
  return std::make_shared<Data>();
}

void CharacterCharmDialog::OnOpen(const engine::Value& userData) {
  UGuiForm::OnOpen(userData);
  const auto data = userData.Object<Data>();
  characterId_ = data->characterId;
  characterId_ == kEverybody ? TLog::TotalCharmShow(data->SourceType) : TLog::CharacterCharmShow(data->SourceType);
  AddEventListener(EventId::WardrobeRedDotsChanged, engine::On<&CharacterCharmDialog::OnWardrobeChanged>(this));
  const engine::Ref reached = Refresh();
  if (!isFirstShow_) return;
  constexpr float kLookSeconds = 0.3f;
  DelayAction(kLookSeconds, [this, reached] {
    isFirstShow_ = false;
    if (reached) ScrollTo(*ScrollRect, *reached, true);
  });
}

const engine::SceneObject* CharacterCharmDialog::Refresh() {
  const WardrobeManager::CharacterCharmData charm = WardrobeManager::CharmLevel(characterId_);
  Level->SetText(engine::ToText(charm.level));
  Level->Object().SetActive(charm.level > 0);
  NoLevel->SetActive(charm.level == 0);
  ProgressTxt->SetText(engine::Format("{0}/{1}", charm.nowValue, charm.value));
  CharmSlider->Show(charm.Progress());

  auto rows = All<DRCharmReward>([this](const DRCharmReward& row) { return row.Type == characterId_; });
  std::reverse(rows.begin(), rows.end());
  const engine::SceneObject* reached = nullptr;
  UIExtension::ResumeChildren(static_cast<int>(rows.size()), ItemPrefab->Object(), *ItemParent,
                              [&](int i, engine::SceneObject& object) {
                                auto& cell = *object.Get<CharmRewardCell>();
                                cell.SetData(*rows[i], StateOf(*rows[i], charm.nowValue), ProgressTo(*rows[i], charm));
                                cell.ClickClaim = [this](const DRCharmReward& row) { GetReward(row); };
                                if (rows[i]->Level == charm.level) reached = &object;
                              });
  return reached;
}

void CharacterCharmDialog::GetReward(const DRCharmReward& row) {
  characterId_ == kEverybody ? TLog::TotalCharmClick(row.Level) : TLog::CharacterCharmClick(row.Level);
  UIExtension::OpenUIForm(UIFormType::CharmRewardDialog, row.Id, true);
}

void CharacterCharmDialog::openTipsDialog() {
  UIExtension::OpenUIForm(UIFormType::CharmTipsDialog, std::make_shared<CharmTipsDialog::Data>(), true);
}

}  // namespace game
