// The wardrobe. DressUpRoom.cpp explains how it works.

#include "framework/forms/FormClasses.h"
#include "game/Rooms.h"
#include "game/analytics/events/HomeEvents.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/data/SoundExtension.h"
#include "game/dressup/wardrobe/WardrobeDialog.h"
#include "game/dressup/wardrobe/WardrobeGuide.h"
#include "game/dressup/wardrobe/WardrobeManager.h"
#include "game/dressup/wardrobe/WardrobeOneForm.h"
#include "game/dressup/wardrobe/WardrobeOneProxy.h"
#include "game/dressup/wardrobe/WardrobeTrailer.h"
#include "game/dressup/wardrobe/sample/DressListManager.h"
#include "game/player/PlayerHooks.h"
#include "game/player/saving/ProxyManager.h"
#include "game/ui/HomeEntries.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"
#include "game/ui/UiSounds.h"

namespace game {
namespace {

void OpenFromHome() {
  SoundExtension::PlaySound(UiSounds::Page);
  UIExtension::OpenUIForm<WardrobeOneForm>({}, true);
  WardrobeGuide::Begin();
  if (WardrobeHints().Model().IsShowWardrobeArrow) {
    WardrobeHints().SetIsShowWardrobeArrow(false);
    TLog::WardrobeGuideClick("1");
  }
  TLog::WardrobeButtonClick();
}

}  // namespace
}  // namespace game

void game::Rooms::Wardrobe() {
  framework::FormClasses& forms = framework::FormClasses::Instance();
  forms.Add<WardrobeOneForm>();
  forms.Add<WardrobeDialog>();
  forms.Add<WardrobeTrailer>();
  forms.Add<DressListManager>();

  ProxyManager::Instance().Register<WardrobeProxy>();
  ProxyManager::Instance().Register<WardrobeOneProxy>();
  PlayerHooks::Instance().RecordCharacterSkin = WardrobeManager::RecordCharacterSkin;

  HomeEntries::Register(
      "WardrobeBtn",
      {.form = UIFormType::WardrobeOneForm,
       .open = OpenFromHome,
       .shows = [] { return ABTestHelper::Instance().WardrobeEnable() && WardrobeManager::HasCharacters(); },
       .isPointedAt = [] { return WardrobeHints().Model().IsShowWardrobeArrow; }});
}
