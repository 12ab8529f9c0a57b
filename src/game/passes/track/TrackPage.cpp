/*
 * Connects a reward track with the pooled list that displays it. OnInit() builds the cells once;
 * each opening subscribes to the track and fills the list, and closing unsubscribes. Callers speak
 * in levels and the list in rows, so each crossing adds or subtracts the track's first level.
 */
#include "game/passes/track/TrackPage.h"

#include <algorithm>

#include "engine/ui/Group.h"
#include "game/data/SoundExtension.h"
#include "game/ui/UiSounds.h"

namespace game {
namespace {

constexpr float kFade = 0.15f;

}  // namespace

void TrackPage::OnInit(const engine::Value& userData) {
  BaseDialog::OnInit(userData);
  constexpr float kPitch = 106;
  LevelList->Build(LevelItem->Object(), *ScrollCenter, {.pitch = kPitch, .below = kPitch});
  VerticalLevelProgress->Place().MovePivot({0.5f, 1});  // the bar grows downwards
  LevelList->CentreChanged.Add(engine::On<&TrackPage::OnCentreChanged>(this));
}

void TrackPage::OnOpen(const engine::Value& userData) {
  RewardTrack& track = Track();
  // Paired with the removal in OnClose(), so that reopening the page doesn't subscribe it twice.
  track.Changed.Add(engine::On<&TrackPage::RefreshDisplayedItem>(this));
  // Both ends count: levels 1 to 30 make 30 rows, and row 0 is level 1.
  LevelList->Fill(track.TopLevel() - track.FirstLevel() + 1, [this](int row, engine::SceneObject& cell) {
    cell.Get<PassLevelItem>()->Fresh(Track(), Track().FirstLevel() + row);
  });
  BaseDialog::OnOpen(userData);
}

void TrackPage::OnClose(bool isShutdown, const engine::Value& userData) {
  Track().Changed.Remove(engine::On<&TrackPage::RefreshDisplayedItem>(this));
  BaseDialog::OnClose(isShutdown, userData);
}

PassLevelItem* TrackPage::GetLevelPassItem(int level) const {
  const engine::SceneObject* cell = LevelList->Find(level - Track().FirstLevel());
  return cell ? cell->Get<PassLevelItem>() : nullptr;
}

void TrackPage::RefreshDisplayedItem() {
  LevelList->Refresh();
}

void TrackPage::CentreOn(int level) {
  LevelList->CentreOn(level - Track().FirstLevel());
}

void TrackPage::ShowLine(float level) {
  const float last = std::min(level, static_cast<float>(Track().TopLevel()));
  // With first level 1, level 0 draws no line, while 0.5 reaches the upper edge of the first row.
  // Without this test, level 0 would still get a height whenever the list has enough room above.
  const bool hasBegun = level > static_cast<float>(Track().FirstLevel() - 1);
  VerticalLevelProgress->Place().SetHeight(hasBegun ? DistanceTo(last) : 0);
}

engine::Routine TrackPage::Appear() {
  SoundExtension::PlaySound(UiSounds::DialogOpen);
  auto& group = Object().GetOrAdd<engine::Group>();
  // The fade must start from nothing, whatever alpha the group was left with.
  group.SetAlpha(0);
  const engine::TweenHandle fading = engine::Tween(group).Alpha(1, kFade);
  co_await engine::Until([&fading] { return !fading.Running(); });
}

engine::Routine TrackPage::Vanish() {
  // Starts from the present alpha, so a page that is only partly visible doesn't flash up first.
  const engine::TweenHandle fading = engine::Tween(Object().GetOrAdd<engine::Group>()).Alpha(0, kFade);
  co_await engine::Until([&fading] { return !fading.Running(); });
}

}  // namespace game
