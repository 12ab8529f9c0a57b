#pragma once

#include <string>

#include "engine/base/text/Numbers.h"
#include "engine/base/values/OrderedMap.h"
#include "game/player/saving/BaseProxy.h"
#include "game/player/saving/ProxyManager.h"

namespace game {

/// The steps of the wardrobe's guide, with the numbers that are saved.
enum WardrobeGuideStep {
  Wardro1 = 0,
  Wardro2 = 10000000,
  Wardro3 = 20000000,
  Wardro4 = 30000000,
  Wardro5 = 40000000,
  Wardro6 = 50000000,
  Wardro7 = 60000000,
  Wardro8 = 70000000
};

struct WardrobeOneData {
  FIELDS(((engine::OrderedMap<std::string, std::string>), CharaUnlockDict),  // who was seen unlocked: "23" to "23"
         (int, GuideStatus), (bool, IsGuideFinish), (bool, IsGuiding), (bool, IsNewPlayer, true),
         (bool, IsFirstShowWardrobeTrail, true),  // true until the wardrobe was announced
         (bool, IsShowWardrobeArrow))             // an arrow points at its button
};

/// What the player has seen of the wardrobe.
class WardrobeOneProxy : public ModelProxy<WardrobeOneData, Saving::AtEndOfStep> {
 public:
  static constexpr const char* kName = "WardrobeOneProxy";
  WardrobeOneProxy() : ModelProxy(Updated(kName)) {}

  void GuideStart() { Keep(Model().IsGuiding, true); }
  void GuideFinish() {
    Model().IsGuideFinish = true;
    Keep(Model().IsGuiding, false);
  }
  bool IsGuideFinish() const { return Model().GuideStatus == Wardro8 && Model().IsGuideFinish; }
  void SetGuideStep(int status) { Keep(Model().GuideStatus, status); }

  void UnlockChara(int id) {
    if (IsCharaUnlock(id)) return;
    Model().CharaUnlockDict[engine::ToText(id)] = engine::ToText(id);
    Save();
  }
  bool IsCharaUnlock(int id) const { return Model().CharaUnlockDict.Has(engine::ToText(id)); }
  /// Restarts the guide, and lets all cards be unlocked once more.
  void TestClearCharaUnlockData() {
    Model().CharaUnlockDict.Clear();
    Model().IsGuideFinish = Model().IsGuiding = false;
    SetGuideStep(Wardro1);
  }

  void SetNewPlayer(bool value) { Keep(Model().IsNewPlayer, value); }
  void SetIsShowWardrobeArrow(bool value) { Keep(Model().IsShowWardrobeArrow, value); }
  void SetIsFirstShowWardrobeTrail(bool value) { Keep(Model().IsFirstShowWardrobeTrail, value); }

 private:
  /// Turns the list of characters that earlier versions saved into a dictionary. Returns the name.
  static const char* Updated(const char* name);
  template <class T>
  void Keep(T& field, T value) {
    field = value;
    Save();
  }
};

inline WardrobeOneProxy& WardrobeHints() {
  return *ProxyManager::Get<WardrobeOneProxy>();
}

}  // namespace game
