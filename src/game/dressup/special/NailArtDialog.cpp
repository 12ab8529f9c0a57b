/*
 * Paints ten nails in a close-up with the design that the player taps. Prepare shows bare nails
 * and lists the task's skins, and Choose uses the same index to show one of them and starts Paint,
 * which sparkles from nail to nail. The handle painting_ makes sure that just one such run is
 * going on. After confirming, Act sparkles on all nails together.
 */
#include "game/dressup/special/NailArtDialog.h"

#include <utility>

#include "game/dressup/DressUpHelper.h"
#include "game/dressup/MixAndMatchSkinBaseManager.h"
#include "game/dressup/choice/TaskOnStage.h"

namespace game {
namespace {

// The nails, from the left little finger to the right one.
constexpr engine::Vec2 kNails[] = {{20, 313},  {56, 267},  {98, 251},  {140, 274}, {165, 388},
                                   {209, 388}, {234, 274}, {276, 251}, {318, 267}, {354, 313}};

// Shows the sleeves of the dress that the character wears.
void ShowSleeves(engine::Scenery& place) {
  const MixAndMatchSkinBaseManager* person = DressUpHelper::CurCharacter();
  const std::string dress = person ? person->Character().Skin(ChangeSectionType::DressUp, DressUpTypeDress) : "";
  // Only dresses that this place has a layer for are shown.
  if (place.Has(dress)) place.Show(dress);
}

}  // namespace

std::vector<TaskChoice> NailArtDialog::Prepare() {
  Place().SetUp("nails?set=bare");
  ShowSleeves(Place());
  std::vector<TaskChoice> choices;
  for (const DRSkinList* skin : Task().skins) choices.push_back({skin->SpriteName, ""});
  return choices;
}

void NailArtDialog::Choose(int choice, bool) {
  Place().Show(Task().skins[choice]->SkinPath);
  Place().Show("glint/painted");
  // A quick second tap would otherwise leave two runs sparkling together, as one takes 0.4
  // seconds.
  painting_.Stop();
  painting_ = Start(Paint());
}

engine::Routine NailArtDialog::Paint() {
  constexpr float kEach = 0.04f;
  for (const engine::Vec2 nail : kNails) {
    Sparkle("merge", nail);
    co_await engine::Seconds(kEach);
  }
}

engine::Routine NailArtDialog::Act() {
  constexpr float kViewingSeconds = 1;
  painting_.Stop();
  for (const engine::Vec2 nail : kNails) Sparkle("grand", nail);
  Sparkle("hearts", {187, 330});
  co_await engine::Seconds(kViewingSeconds);
}

void NailArtDialog::AfterClosing(std::function<void()> comeBack) {
  TaskOnStage::ShowFeedBack(Row(), std::move(comeBack));
}

}  // namespace game
