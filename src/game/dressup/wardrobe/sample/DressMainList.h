#pragma once

#include "engine/scene/Routine.h"
#include "game/dressup/wardrobe/sample/DressList.h"

namespace game {

/// The lists of one main type, of which one is shown at a time.
class DressMainList : public engine::Component {
  PARTS((engine::Image, MainButton), (engine::SceneObject, ListParent), (engine::Several<DressList>, Lists))

 public:
  FIELDS((int, DressMainType), (bool, IsDefaultMainList))

  void OnCreated() override;
  void OnEnabled() override;
  void Show();
  void Hide();
  /// Returns nullptr if this main type has no such list.
  DressList* GetDressList(DressType type) const;
  DressList& CurDressList() const { return *current_; }
  /// Returns whether one list is making room for another.
  bool OnAnimation() const { return slides_ > 0; }
  void ListenToMain(engine::Delegate<void()> clicked);

 private:
  void Choose(DressList& list);
  void FadeIn(bool left, DressList& list);
  void FadeOut(bool left, DressList& list);
  engine::Routine Slide(DressList& list, float goal, bool hides);

  engine::Ref<DressList> current_;
  int slides_ = 0;
};

}  // namespace game
