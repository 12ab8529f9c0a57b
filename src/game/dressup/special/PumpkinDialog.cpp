/*
 * Washes, scoops out, carves or lights a pumpkin, depending on the Type of the task. Prepare sets
 * up the pumpkin for that step, hides the tools and fills skins_, into which the bar's selection
 * points from then on. After confirming, SaveResult stores the skin and Act picks the routine that
 * moves the matching tool while layers of the place are swapped. The steps are linked through the
 * profile: carving stores the shape's index and face, and lighting reads both back.
 */
#include "game/dressup/special/PumpkinDialog.h"

#include <algorithm>
#include <iterator>

#include "game/data/FindRow.h"
#include "game/data/SoundExtension.h"
#include "game/player/profile/UserProxy.h"

namespace game {
namespace {

using engine::Seconds;
using engine::Vec2;

// The steps, as numbered by the Type of their tasks.
enum PumkinProcessType { StepClean = 1, StepScoop, StepCarve, StepLight };
constexpr const char* kMoods[] = {"wash", "scoop", "carve", "light"};
constexpr int kSpots = 5;

// Returns whether the pumpkin has been washed. If not, it is muddy when the player scoops it out.
bool IsClean() {
  const std::vector<int>& finished = User().Model().FinishTaskIDs;
  return std::any_of(finished.begin(), finished.end(), [](int id) {
    const auto* task = FindRow<DRTaskList>(id);
    return task && task->TaskType == TaskTypePumpkin && task->Type == StepClean;
  });
}

// Spots count from 0 in the code but from 1 in the layers: ("mud", 0, "none") becomes
// "mud-1/none".
std::string Spot(const char* what, int number, const char* state) {
  return what + ("-" + std::to_string(number + 1)) + "/" + state;
}

void ShowMud(engine::Scenery& place) {
  for (int i = 0; i < kSpots; ++i) place.Show(Spot("mud", i, "mud"));
  place.Show("snail/snail");
}

}  // namespace

std::vector<TaskChoice> PumpkinDialog::Prepare() {
  const CharacterModel& look = User().Model().CurrentCharacter;
  // Keeps the index into kMoods in range. A Type of 7 gets the set of step 4, but the mismatch
  // empties skins_ below, so there is nothing to choose and the task saves and leaves by itself.
  const int step = std::clamp(Row().Type, static_cast<int>(StepClean), static_cast<int>(StepLight));
  std::string set = kMoods[step - 1];
  // The carved face joins the set, as in "gourd?set=light,face/stars".
  if (step == StepLight && !look.pumkinShapeSkin.empty()) set += "," + look.pumkinShapeSkin;
  Place().SetUp("gourd?set=" + set);
  if (step == StepScoop && !IsClean()) ShowMud(Place());
  for (HeldTool* tool : {Sponge.Get(), Scoop.Get(), Carver.Get(), Match.Get()}) tool->Object().SetActive(false);

  skins_ = Task().skins;
  if (step != Row().Type) skins_.clear();
  if (step == StepLight && !skins_.empty()) {
    const int last = static_cast<int>(skins_.size()) - 1;
    // Only the shape that was carved can be lit. Its index was saved by Choose in the carving
    // step, so both tasks must list their skins in the same order. The clamp covers a shorter
    // list: a saved 5 among three skins takes the last, 2.
    skins_ = {skins_[std::clamp(look.pumkinShapeType, 0, last)]};
  }
  std::vector<TaskChoice> choices;
  for (const DRSkinList* skin : skins_) choices.push_back({skin->SpriteName, ""});
  return choices;
}

std::string PumpkinDialog::Of(const char* layer) const {
  const std::string& skin = skins_[Bar().Selected()]->SkinPath;
  // Swaps the part before the slash: a SkinPath of "face/stars" and the layer "lit" give
  // "lit/stars". Needs a selection and a path with a slash.
  return std::string(layer) + skin.substr(skin.find('/'));
}

void PumpkinDialog::Choose(int choice, bool isTap) {
  // Only carving has something to preview. The shape's index is saved with each preview, the face
  // itself only in SaveResult.
  if (Row().Type != StepCarve) return;
  Place().Show(Of("line"));
  User().SetPumkinShapeType(choice);
  if (isTap) Sparkle("dress-part", {187, 420});
}

void PumpkinDialog::SaveResult() {
  ChoiceTaskDialog::SaveResult();
  // Begin also saves when there are no choices; then nothing is selected, and Of would have no
  // skin to look up.
  if (Bar().Selected() < 0) return;
  CharacterModel& look = User().Model().CurrentCharacter;
  if (Row().Type == StepCarve) look.pumkinShapeSkin = Of("face");
  if (Row().Type == StepLight) look.pumkinLightSkin = Of("lit");
  User().Save();
}

engine::Routine PumpkinDialog::Act() {
  switch (Row().Type) {
    case StepClean:
      return Wash();
    case StepScoop:
      return ScoopOut();
    case StepCarve:
      return Carve();
    default:
      return Light();
  }
}

// The sponge leaves foam and takes away the mud, and at the second spot also the snail.
engine::Routine PumpkinDialog::Wash() {
  constexpr Vec2 kPlaces[kSpots] = {{104, 374}, {266, 360}, {154, 460}, {284, 446}, {196, 384}};
  constexpr float kWay = 0.2f, kRub = 0.5f, kReach = 22;
  constexpr int kStrokes = 3, kWashSound = 2047;
  co_await Seconds(Sponge->Take(kPlaces[0]));
  for (int i = 0; i < kSpots; ++i) {
    co_await Seconds(Sponge->GoTo(kPlaces[i], kWay));
    // The foam of the last spot stays until the sponge has reached the next one. The fifth spot
    // has no successor, so its foam is removed after the loop.
    if (i > 0) Place().Show(Spot("foam", i - 1, "none"));
    Place().Show(Spot("foam", i, "foam"));
    Sparkle("pop", kPlaces[i]);
    SoundExtension::PlaySound(kWashSound);
    co_await Seconds(Sponge->Rub(kReach, kStrokes, kRub));
    Place().Show(Spot("mud", i, "none"));
    if (i == 1) Place().Show("snail/none");
    Sparkle("pop", kPlaces[i]);
  }
  Place().Show(Spot("foam", kSpots - 1, "none"));
  Sparkle("dress-part-done", {187, 410});
  co_await Seconds(Sponge->LayDown());
}

// Fills four buckets, then puts the lid on.
engine::Routine PumpkinDialog::ScoopOut() {
  constexpr Vec2 kTop{188, 316}, kDeep{188, 340};
  constexpr struct {
    const char* pulp;
    Vec2 at;
  } kBuckets[] = {
      {"pulp/one", {70, 596}}, {"pulp/two", {305, 596}}, {"pulp/three", {132, 640}}, {"pulp/four", {244, 640}}};
  constexpr float kDip = 0.15f, kTurn = 20, kCarry = 0.35f, kEmpty = 0.15f, kLid = 0.4f;
  constexpr int kLandSound = 2026;
  constexpr const char *kEmptyScoop = "tool-scoop-empty", *kFullScoop = "tool-scoop";
  HeldTool& scoop = *Scoop;
  scoop.Look(kEmptyScoop);
  co_await Seconds(scoop.Take(kTop));
  for (const auto& bucket : kBuckets) {
    co_await Seconds(scoop.GoTo(kDeep, kDip));
    co_await Seconds(scoop.Tip(kTurn, kDip));
    scoop.Look(kFullScoop);
    Sparkle("crumbs", kTop);
    co_await Seconds(scoop.GoTo(bucket.at - Vec2{0, 40}, kCarry));
    co_await Seconds(scoop.Tip(-kTurn, kEmpty));
    scoop.Look(kEmptyScoop);
    Place().Show(bucket.pulp);
    Sparkle("crumbs", bucket.at);
    SoundExtension::PlaySound(kLandSound);
    // Compares addresses, so the loop must go by reference. After the fourth bucket the scoop
    // isn't carried back but laid down right there.
    if (&bucket != std::end(kBuckets) - 1) co_await Seconds(scoop.GoTo(kTop, kCarry));
  }
  Place().Show("top/hollow");
  // Not waited for: laying down takes 0.2 seconds and fits into the 0.4 before the lid closes.
  scoop.LayDown();
  co_await Seconds(kLid);
  Place().Show("top/closed");
  SoundExtension::PlaySound(kLandSound);
  Sparkle("puff", kTop);
  co_await Seconds(kLid);
}

// The knife follows the line that the choice has drawn: two eyes and a mouth.
engine::Routine PumpkinDialog::Carve() {
  constexpr Vec2 kEyes[] = {{135, 386}, {240, 386}}, kMouth{187, 492}, kEye{28, 28};
  constexpr float kRound = 0.7f, kSmile = 1, kWay = 0.15f;
  constexpr int kCutSound = 2029;
  // Circle starts at the right edge of the eye, so the knife is brought there first, to (163, 386)
  // for the left one. Otherwise it would jump.
  co_await Seconds(Carver->Take(kEyes[0] + Vec2{kEye.x, 0}));
  for (const Vec2 eye : kEyes) {
    co_await Seconds(Carver->GoTo(eye + Vec2{kEye.x, 0}, kWay));
    co_await Seconds(Carver->Circle(eye, kEye, kRound));
    Sparkle("crumbs", eye);
    SoundExtension::PlaySound(kCutSound);
  }
  co_await Seconds(Carver->GoTo({121, 432}, kWay));
  // The knife already waits at the left corner of the mouth, so the path only names the lowest
  // point and the right corner.
  std::vector<Vec2> smile{{187, 492}, {253, 432}};
  co_await Seconds(Carver->Follow(std::move(smile), kSmile));
  SoundExtension::PlaySound(kCutSound);
  Place().Show("line/none");
  // The face replaces the drawn line as soon as the last cut is done.
  Place().Show(Of("face"));
  for (const Vec2 at : {kEyes[0], kEyes[1], kMouth}) Sparkle("puff", at);
  co_await Seconds(Carver->LayDown());
  co_await Seconds(kRound);
}

// Lights the pumpkin, which then throws its pattern onto the walls.
engine::Routine PumpkinDialog::Light() {
  constexpr Vec2 kFrom{330, 640}, kWick{187, 470};
  constexpr float kWay = 0.6f, kCatch = 0.3f, kThrown = 0.25f, kShine = 1.6f;
  constexpr int kLampsSound = 2050;
  co_await Seconds(Match->Take(kFrom));
  co_await Seconds(Match->GoTo(kWick, kWay));
  co_await Seconds(kCatch);
  Place().Show(Of("lit"));
  Sparkle("glow", kWick);
  // The match fades for 0.2 seconds while the routine waits 0.25, so it is gone before the pattern
  // appears on the walls.
  Match->LayDown();
  co_await Seconds(kThrown);
  Place().Show(Of("thrown"));
  SoundExtension::PlaySound(kLampsSound);
  co_await Seconds(kShine);
}

}  // namespace game
