#pragma once

#include <functional>

#include "engine/anim/Tween.h"
#include "engine/base/links/Signal.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/layout/Binding.h"
#include "game/merge/board/Board.h"
#include "game/merge/bubbles/BubbleNode.h"

namespace game {

/// A thing on the board, as its record says. Fingers go through it to the cell below. The object itself goes from place
/// to place; how the thing grows, shrinks and gives way is the body's matter, so that neither disturbs the other.
class MergeItem : public engine::Component {
  PARTS((engine::SceneObject, Body), (engine::SceneObject, Selected), (engine::SceneObject, SwirlEffect),
        (engine::SceneObject, OverlapRing), (engine::Image, ItemIconGray), (engine::SceneObject, ChainImage),
        (engine::Image, ItemIcon), (engine::SceneObject, BoxLightning), (engine::SceneObject, BoxLightningX2),
        (engine::SceneObject, RedDot), (engine::SceneObject, MaxLevelIcon), (engine::SceneObject, SpecialItemCollect),
        (engine::SceneObject, CDTime), (engine::Image, CDProgress), (engine::SceneObject, OrderedTick),
        (engine::Optional<engine::SceneObject>, Processing), (engine::Optional<engine::SceneObject>, Check))

 public:
  /// The sounds of what is touched, leaves a box, comes to lie on the board, and does not move.
  static constexpr int kPick = 2073, kCork = 2074, kLanding = 2026, kRefuses = 2075;

  /// From one place to another.
  static constexpr float kMoveSeconds = 0.3f;

  /// At the end of a flight, also when a finger or another order cut it short.
  engine::Signal<MergeItem&> Landed;

  void Init(Board::Cell& cell);
  /// After every change of the record.
  void Refresh();
  /// Somebody waits for it.
  void ShowOrdered(bool ordered) { OrderedTick->SetActive(ordered); }
  /// Some things are shown as they were drawn until they have landed. True when it has changed now.
  bool ShowUpgrade();

  const ItemRecord& Record() const { return record_; }
  // As it was shown last
  bool IsGrey() const { return ChainImage->Active(); }
  bool IsBubble() const { return bubble_ && bubble_->IsShown(); }
  bool IsOrdered() const { return OrderedTick->Active(); }
  /// A box that takes and gives more than usual.
  bool IsDoubled() const { return BoxLightningX2->Active(); }
  /// Around what is chosen. It is the thing's own, to lie above those beside it and below whatever flies over.
  engine::SceneObject& Frame() const { return *Selected; }
  Board::Cell& CurrentSlot() const { return *cell_; }
  void SetCurrentSlot(Board::Cell& cell) { cell_ = &cell; }

  // Ways to move. Places are those in the parent

  void MoveTo(engine::Vec2 place);
  /// From elsewhere on the page.
  void ComeFrom(engine::Vec2 start, engine::Vec2 place);
  /// Out of a box; the way decides how long it takes. Returns the seconds.
  float FlyFrom(engine::Vec2 start, engine::Vec2 place);
  /// Down from above the board, after so many seconds.
  void DriftFrom(engine::Vec2 start, engine::Vec2 place, float delay);
  /// Lies under the finger from now on, and leaves the cell without a jump.
  void PickUp(engine::Vec2 finger);
  void Follow(engine::Vec2 finger);
  /// A finger is on it: gives a little at once, whatever comes of it.
  void Touch();
  /// As if nobody had touched it.
  void LieDown();
  /// Gives way under a tap, however quickly the next one comes.
  void Press();
  /// Gives way to what comes to lie beside it, in that direction.
  void GiveWay(engine::Vec2 direction);
  /// Leans that way again and again, in a ring, until it lies still again.
  void Beckon(engine::Vec2 way);
  /// Shrinks and grows as long.
  void Pulse();
  void LieStill();
  /// It can't.
  void Shake();
  /// Springs up.
  void PopUp();
  /// The same once no dialog lies over the board: the player shall see what he bought arrive.
  void Arrive() { Start(PopUpWhenSeen()); }
  /// Shrinks on its way and is gone.
  void Leave(engine::Vec2 place, float seconds, std::function<void()> arrived = {});

  // While something is held over it that would merge with it
  void OnOverlapStart();
  void OnOverlapEnd();

  /// The box that empties itself is busy, and hears no fingers.
  engine::RoutineHandle AutoPull;

 private:
  void ShowBubble();
  void ShowMarks();
  void ShowSwirl(bool swirls);
  /// Of a processor.
  void ShowWork(bool works, bool done);
  void ShowRest(bool rests);
  /// What can give something breathes and glints; what the player has no energy for is quiet and pale.
  void ShowLife(bool gives, bool canPay);
  void Breathe(bool breathes);
  void Land();
  void Settle();
  /// Stands there in white for a moment.
  void Flash();
  engine::Routine PopUpWhenSeen();

  ItemRecord record_;
  Board::Cell* cell_ = nullptr;
  engine::Vec2 iconSize_;  ///< of a plain thing
  bool flies_ = false;
  engine::TweenHandle breath_;
  engine::Ref<BubbleNode> bubble_;  ///< none for a thing that never was in one
};

}  // namespace game
