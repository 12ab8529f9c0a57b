#pragma once

#include <string>

#include "engine/anim/person/Skeleton.h"
#include "engine/ui/layout/Binding.h"

namespace game {

/// The cat beside the event's board. Four cats come one after another, each hungry at first and well fed in the end.
class EventCat : public engine::Component {
  PARTS((engine::SceneObject, Figure))
  CLICKS(OnCatSpineGraphicButtonClick)

 public:
  /// Lets a skeleton show one of the cats, 1 to 4.
  static void Load(engine::Skeleton& figure, int cat);
  /// Lets that cat greet the player once, and then rest. `stage`: 1 hungry or 2 well fed.
  static void Greet(engine::Skeleton& figure, int stage);

  /// Lets the cat of the current level come in.
  void OnCatFeedEnterSwitchCat();
  /// Called when the cat has got its food. It eats, and grows rounder or makes room for the next cat if the player's
  /// level says so.
  void OnFeedEndCheckState();
  void OnCatSpineGraphicButtonClick();

 private:
  engine::Skeleton& Skeleton() const { return Figure->GetOrAdd<engine::Skeleton>(); }
  void Play(int stage, const char* what) const;
  void PlayNext(int stage, const char* what) const;
  /// Lets the cat rest after what it does now.
  void Rest(int stage);
  void OnCompleted(const std::string& animation);

  int curShowCatIndex_ = 0;
  int lastCatSubindex_ = 1;                 ///< the stage that was shown last, 1 hungry or 2 well fed
  bool spinePlayEndNeedSwitchCat_ = false;  ///< the next cat comes as soon as this one has left
};

}  // namespace game
