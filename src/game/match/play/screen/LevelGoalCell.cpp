#include "game/match/play/screen/LevelGoalCell.h"

#include "engine/anim/Motions.h"
#include "engine/ui/layout/RequirePart.h"
#include "game/data/SoundExtension.h"
#include "game/match/LevelSounds.h"
#include "game/match/play/rules/LevelStart.h"
#include "game/ui/flights/FlyPictures.h"

namespace game {

void LevelGoalCell::Show(const LevelGoal& goal) {
  goal_ = goal;
  Refresh();
}

void LevelGoalCell::Expect(engine::Vec2 from, float delay) {
  ++inFlight_;
  Start(Fetch(from, delay));
}

engine::Routine LevelGoalCell::Fetch(engine::Vec2 from, float delay) {
  constexpr float kSize = 40;
  co_await engine::Seconds(delay);
  const PictureFlight flight{
      .picture = Icon->Sprite(), .from = from, .to = Icon->Object().Place().World(), .size = kSize, .sounds = kSilent};
  const std::function<void(int)> reached = [cell = engine::Ref(this)](int) {
    if (cell) cell->OnArrived();
  };
  FlyPictures(flight, reached);
}

void LevelGoalCell::OnArrived() {
  --inFlight_;
  Refresh();
  engine::Motions::Play(Icon->Object(), "counterBump");
  SoundExtension::PlaySound(goal_.left + inFlight_ > 0 ? LevelSounds::Count : LevelSounds::GoalReached);
}

void LevelGoalCell::Refresh() {
  const int left = goal_.left + inFlight_;
  engine::RequirePart<engine::Image>(Object()).SetPicture(left > 0 ? "need" : "need-done");
  Icon->SetPicture(PictureOf(goal_.what));
  Left->SetText(engine::ToText(left));
  Left->Object().SetActive(left > 0);
  Tick->SetActive(left == 0);
}

}  // namespace game
