#include "game/match/play/screen/LevelLesson.h"

#include <algorithm>
#include <iterator>
#include <utility>

#include "engine/anim/Motions.h"
#include "engine/base/text/Format.h"
#include "engine/store/Preferences.h"
#include "engine/ui/Group.h"
#include "game/core/LocalText.h"
#include "game/data/SoundExtension.h"
#include "game/match/boosters/BoosterRules.h"
#include "game/match/play/rules/LevelStart.h"
#include "game/ui/UiSounds.h"
#include "game/ui/widgets/CommonRewardTip.h"

namespace game {
namespace {

struct Rule {
  const char* name;
  int text;
  bool (*isOnBoard)(const LevelCell& cell);
  bool (*isAppliedBy)(const LevelEvent& event);

  std::string Key() const { return engine::Format("level_rule_{0}", name); }
  bool IsKnown() const { return engine::Preferences::Instance().GetInt(Key()) > 0; }
  void Learn() const { engine::Preferences::Instance().SetInt(Key(), 1); }
};

template <Tile what>
bool IsFound(const LevelEvent& event) {
  return event.what == LevelEvent::Found && event.tile == what;
}

template <Trick... tricks>
bool Holds(const LevelCell& cell) {
  return ((cell.trick == tricks) || ...);
}

template <Trick... tricks>
bool GoesOff(const LevelEvent& event) {
  return event.what == LevelEvent::Burst && ((event.trick == tricks) || ...);
}

constexpr const char* kGift = "gift";

// The most important ones first.
constexpr Rule kRules[] = {
    {"swap", 990262, [](const LevelCell& cell) { return cell.isThere; },
     [](const LevelEvent& event) { return event.what == LevelEvent::Matched; }},
    {"felt", 990263, [](const LevelCell& cell) { return cell.felt; }, IsFound<Tile::Felt>},
    {"parcel", 990264, [](const LevelCell& cell) { return cell.parcel; }, IsFound<Tile::Parcel>},
    {"stitches", 990265, [](const LevelCell& cell) { return cell.sewn; }, IsFound<Tile::Stitches>},
    {"palette", 990268, Holds<Trick::Colour>, GoesOff<Trick::Colour>},
    {"wool", 990267, Holds<Trick::Round>, GoesOff<Trick::Round>},
    {"needle", 990266, Holds<Trick::Row, Trick::Column>, GoesOff<Trick::Row, Trick::Column>},
};

}  // namespace

std::string LevelLesson::RuleOf(Tile what) {
  constexpr int kMatch = 990269;
  const std::string name = NameOf(what);
  const auto rule =
      std::find_if(std::begin(kRules), std::end(kRules), [&](const Rule& one) { return one.name == name; });
  return LocalText(rule == std::end(kRules) ? kMatch : rule->text);
}

void LevelLesson::Begin(const LevelRecord& level) {
  const auto rule = std::find_if(std::begin(kRules), std::end(kRules), [&](const Rule& one) {
    return !one.IsKnown() && std::any_of(level.cells.begin(), level.cells.end(), one.isOnBoard);
  });
  if (!shownRule_ && rule != std::end(kRules)) Explain(rule->name, LocalText(rule->text));
}

void LevelLesson::Aim(CandyBoosterType booster) {
  Explain("aim", BoosterRules::Explain(booster));
}

void LevelLesson::ExplainGift(CandyBoosterType booster) {
  constexpr int kChooseIt = 990274;
  const std::string rule = BoosterRules::Explain(booster);
  Explain(kGift, booster == CandyBoosterType::Step5 ? rule : LocalText(kChooseIt) + "\n" + rule);
}

void LevelLesson::Explain(const char* rule, const std::string& text) {
  shownRule_ = rule;
  LessonText->SetText(text);
  Object().SetActive(true);
  engine::Motions::Play(Object(), "dialogOpen");
  SoundExtension::PlaySound(UiSounds::Panel);
}

void LevelLesson::Follow(const LevelEvent& event, const LevelRecord& level) {
  if (event.what == LevelEvent::Matched && shownRule_ == kGift) End();
  for (const Rule& rule : kRules) {
    if (!rule.isAppliedBy(event) || rule.IsKnown()) continue;
    rule.Learn();
    if (shownRule_ == rule.name) End();
  }
  if (event.what == LevelEvent::Made || event.what == LevelEvent::Landed) Begin(level);
}

// Hides the text while a tip is shown, because the tip would overlap it.
void LevelLesson::OnFrame(float) {
  const bool isVisible = !CommonRewardTip::IsShown();
  if (std::exchange(isVisible_, isVisible) != isVisible) Object().GetOrAdd<engine::Group>().SetAlpha(isVisible ? 1 : 0);
}

void LevelLesson::End() {
  shownRule_ = nullptr;
  Object().SetActive(false);
}

}  // namespace game
