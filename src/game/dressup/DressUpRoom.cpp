// Whoever stands on the stage behind the home page, a person or a room. MixAndMatchSkinBaseManager tries looks on and
// keeps what the player says; slots/SlotRules is the table of all that can be worn, what it takes off, how it comes on
// and what sparkles. choice/ leads a paid task from the camera's move to the person's answer, finish/ is the feast at
// the end of a chapter. wardrobe/ keeps what everybody has to wear: WardrobeManager has its rules, WardrobePanel shows
// it in its order, WardrobeLook is what somebody wears there, put together from what was chosen and what they always
// wear, and Fitting is one of them trying things on. CharaGroupManager says who of the story may be dressed, charm/ has
// the ladders of charm and what their steps give. special/ has the tasks that are done by hand, each in a place of its
// own: a screen says what can be chosen and how it is done, as one routine for each step, with a HeldTool in hand.
// Where the camera stands for a choice is a column of content/rules/slots.csv.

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

  ObjectTemplates::Instance().Add("machines", [](const std::string& path) {
    std::unique_ptr<engine::SceneObject> object = engine::SceneObject::Make(path);
    object->Add<DryMachine>(path);
    return object;
  });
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
  moments.Fill("CharaGroupManager::CheckIsNewPlayer", CharaGroupManager::CheckIsNewPlayer);
  moments.Fill("DressUpHelper::SpawnCharacter", [] { DressUpHelper::SpawnCharacter(); });
  moments.Fill("CameraManager::ChangeViewPortType", [] {
    if (CameraManager* camera = CameraManager::Find()) camera->ResetView(0);
  });
}
