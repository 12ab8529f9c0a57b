// The stage behind the home page, where a person or a room is dressed. MixAndMatchSkinBaseManager tries looks on and
// saves the chosen one. slots/SlotRules is the table of everything that can be worn: what it replaces, how it is put on
// and where it sparkles. choice/ takes a paid task from the camera's move to the character's reaction, and finish/ is
// the celebration at the end of a chapter.
//
// wardrobe/ keeps everyone's clothes. WardrobeManager has its rules, WardrobePanel lists the items in order,
// WardrobeLook is what a character wears there, combining chosen clothes with those they always wear, and Fitting is a
// character trying things on. CharaGroupManager decides who can be dressed, and charm/ has the charm levels and their
// rewards.
//
// special/ has the tasks that are done by hand, each on a screen of its own. The screen defines the choices, and how
// each step is done with a HeldTool, as one routine per step. The camera position for each choice is a column of
// content/rules/slots.csv.

#include "framework/forms/FormClasses.h"
#include "framework/resources/scenes/SceneClasses.h"
#include "game/Rooms.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/core/Moments.h"
#include "game/core/assets/ObjectTemplates.h"
#include "game/dressup/CameraManager.h"
#include "game/dressup/CharaGroupManager.h"
#include "game/dressup/DressUpHelper.h"
#include "game/dressup/MixAndMatchSkinBaseManager.h"
#include "game/dressup/charm/CharacterCharmDialog.h"
#include "game/dressup/charm/CharmRewardDialog.h"
#include "game/dressup/charm/CharmTipsDialog.h"
#include "game/dressup/figure/DryMachine.h"
#include "game/dressup/finish/ChapterFinishSkinManager.h"
#include "game/dressup/special/BookDinnerDialog.h"
#include "game/dressup/special/NailArtDialog.h"
#include "game/dressup/special/PumpkinDialog.h"
#include "game/dressup/special/SpecialClickTaskDialog.h"
#include "game/dressup/special/SpecialTaskCommonDialog.h"

void game::Rooms::DressUp() {
  const auto make = [](const std::string& path) {
    std::unique_ptr<engine::SceneObject> object = engine::SceneObject::Make(path);
    object->Add<MixAndMatchSkinBaseManager>(path);
    return object;
  };
  for (const char* folder : {"persons", "rooms"}) ObjectTemplates::Instance().Add(folder, make);

  for (const char* folder : {"DressUp/Emma/Common", "DressUp/Freddie/Common"}) {
    ObjectTemplates::Instance().Add(folder, [](const std::string& path) {
      std::unique_ptr<engine::SceneObject> object = engine::SceneObject::Make(path);
      object->Add<DryMachine>("skeletons/dryer");
      return object;
    });
  }
  framework::SceneClasses::Instance().Add<ChapterFinishSkinManager>("ChapterFinishScene");

  framework::FormClasses& forms = framework::FormClasses::Instance();
  forms.Add<BookDinnerDialog>();
  forms.Add<NailArtDialog>();
  forms.Add<PumpkinDialog>();
  forms.Add<SpecialTaskCommonDialog>();
  forms.Add<SpecialClickTaskDialog>();
  forms.Add<CharacterCharmDialog>();
  forms.Add<TotalCharmDialog>();
  forms.Add<CharmTipsDialog>();
  forms.Add<CharmRewardDialog>();

  ABTestHelper::Instance().HasWardrobe = CharaGroupManager::IsWardrobeUnlocked;

  Moments& moments = Moments::Instance();
  moments.Register("CharaGroupManager::CheckIsNewPlayer", CharaGroupManager::CheckIsNewPlayer);
  moments.Register("DressUpHelper::SpawnCharacter", [] { DressUpHelper::SpawnCharacter(); });
  moments.Register("DressUpHelper::DespawnCharacter", DressUpHelper::DespawnCharacter);
  moments.Register("CameraManager::ChangeViewPortType", [] {
    if (CameraManager* camera = CameraManager::Find()) camera->ShowChapter(false, 0);
  });
}
