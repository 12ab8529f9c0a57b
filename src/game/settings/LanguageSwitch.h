#pragma once

#include "engine/base/links/Signal.h"
#include "engine/base/run/PerRun.h"
#include "game/launch/Languages.h"
#include "game/scenes/EventSubscriber.h"

namespace game {

/// Changes the language of the running game: loads the new texts, then rebuilds every screen. If the texts can't be
/// read, everything stays as it was.
class LanguageSwitch : public engine::Singleton<LanguageSwitch> {
 public:
  /// Changes the language behind the curtain.
  void SwitchLanguage(const GameLanguage& language);
  /// Sent when the texts of the chosen language can't be read.
  engine::Signal<> Failed;

 private:
  friend class Singleton<LanguageSwitch>;
  LanguageSwitch();
  ~LanguageSwitch() = default;
  void OnDictionaryLoaded(const framework::Event& event);
  void OnDictionaryFailed(const framework::Event& event);

  EventSubscriber events_;
};

}  // namespace game
