#include "framework/forms/FormClasses.h"
#include "framework/resources/scenes/SceneClasses.h"
#include "game/Rooms.h"
#include "game/core/Moments.h"
#include "game/core/assets/ObjectTemplates.h"
#include "game/dressup/CameraManager.h"
#include "game/dressup/CharaGroupManager.h"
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
#include "game/player/Neighbours.h"
#include "game/tasks/chapter/DressUpHelper.h"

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

  Neighbours::Instance().HasWardrobe = CharaGroupManager::IsWardrobeUnlocked;

  Moments& moments = Moments::Instance();
  moments.Fill("CharaGroupManager::CheckIsNewPlayer", CharaGroupManager::CheckIsNewPlayer);
  moments.Fill("DressUpHelper::SpawnCharacter", [] { DressUpHelper::SpawnCharacter(); });
  moments.Fill("CameraManager::ChangeViewPortType", [] {
    if (CameraManager* camera = CameraManager::Find()) camera->ResetView(0);
  });
}
