#pragma once

#include "engine/ui/controls/Button.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/layout/Binding.h"

namespace game {

struct DRMergeCollection;

/// A thing in the book: a question mark until the player has met it, then a gift, and the thing itself once he took
/// that.
class BookCell : public engine::Component {
  PARTS((engine::Button, Unknown), (engine::SceneObject, Quest), (engine::Button, Known), (engine::Image, Good),
        (engine::Button, Gift), (engine::SceneObject, Box), (engine::SceneObject, Chose), (engine::SceneObject, Arrow))

 public:
  void Show(const DRMergeCollection& thing, bool hasArrow);
  void SetChosen(bool chosen) { Chose->SetActive(chosen); }

  const DRMergeCollection& Thing() const { return *thing_; }
  engine::Button& UnknownButton() const { return *Unknown; }
  engine::Button& ThingButton() const { return *Known; }
  engine::Button& GiftButton() const { return *Gift; }

  /// Pays what is in the gift and shows the thing. Nothing when it was taken already.
  void TakeGift();
  /// Nobody knows yet what that is.
  void StayUnknown();

 private:
  void CloseGift();
  void OpenGift();

  const DRMergeCollection* thing_ = nullptr;
};

}  // namespace game
