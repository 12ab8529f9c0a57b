#pragma once

#include "engine/base/links/Signal.h"
#include "engine/base/run/PerRun.h"
#include "game/launch/Languages.h"
#include "game/scenes/EventSubscriber.h"

namespace game {

/// Gives the running game another language: its texts, then every screen anew. One whose texts can't be read leaves all
/// as it was.
class LanguageSwitch : public engine::Singleton<LanguageSwitch> {
 public:
  /// Behind the curtain.
  void To(const SpokenLanguage& language);
  /// The texts of the last one can't be read.
  engine::Signal<> Refused;

 private:
  friend class Singleton<LanguageSwitch>;
  LanguageSwitch();
  ~LanguageSwitch() = default;
  void OnDictionaryLoaded(const framework::Event& event);
  void OnDictionaryFailed(const framework::Event& event);

  EventSubscriber events_;
};

}  // namespace game
