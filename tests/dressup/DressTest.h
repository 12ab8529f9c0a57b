#pragma once

#include <string>

#include "engine/anim/person/Person.h"
#include "engine/anim/scenery/Scenery.h"
#include "game/dressup/DressUpHelper.h"
#include "game/dressup/MixAndMatchSkinBaseManager.h"
#include "game/home/UIMainForm.h"
#include "game/tasks/DressUpManager.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"
#include "launch/Road.h"
#include "player/Belongings.h"

namespace game {

/// At home with the character who is being dressed.
class DressTest : public RoadTest {
 protected:
  static MixAndMatchSkinBaseManager& Dressed() { return *DressUpHelper::CurCharacter(); }

  /// Returns the pictures that the character consists of, whatever their mood, or the parts of the room.
  static std::string Pictures() {
    Dressed().Figure().SetFace("calm");
    if (const auto* person = Dressed().Object().Get<engine::Person>()) return PictureReader::Look(*person);
    const auto& room = *Dressed().Object().Get<engine::Scenery>();
    std::string all;
    for (const auto& [section, slots] : Dressed().Character().skins) {
      for (const auto& [type, skin] : slots) {
        if (room.Shows(skin)) all += skin + "\n";
      }
    }
    return all;
  }

  static void Show(const DressUpSectionModel& task) { UIExtension::GetUIForm<UIMainForm>()->RouteToSkinView(task); }
  void Choose(int look) {
    hands_->Tap("TaskSkinCell[" + std::to_string(look) + "]");
    hands_->Wait(0.2);
  }
  /// Does what a task with its own screen asks for.
  void DoByHand(int choice) {
    const std::string thing = "ClickGameObj";
    ASSERT_TRUE(StepUntil([&] { return CanReach(thing) || CanReach("CollectionCell"); }));
    hands_->Wait(0.7);
    for (size_t left = engine::FindVisible(thing).size(); left > 0; --left) {
      hands_->Tap(thing + "[" + std::to_string(left - 1) + "]");
    }
    const std::string cell = "CollectionCell[" + std::to_string(choice) + "]";
    if (CanReach(cell)) hands_->Tap(cell);
    if (CanReach("ConfrimBtn")) hands_->Tap("ConfrimBtn");
  }
  bool Answers() {
    return StepUntil([] { return UIExtension::HasUIForm(UIFormType::TaskFeedback); });
  }

 private:
  struct PictureReader : engine::Person {
    static std::string Look(const engine::Person& person) {
      const engine::Outfit outfit = (person.*&PictureReader::Outfit)({});
      std::string all;
      for (int slot = 0; slot < std::ssize(person.Rig()->Slots()); ++slot) {
        if (const std::string* picture = outfit.skin.Picture(slot, outfit.colours)) all += *picture + "\n";
      }
      return all;
    }
  };
};

}  // namespace game
