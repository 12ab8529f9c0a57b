#pragma once

#include <functional>

#include "engine/anim/Tween.h"
#include "engine/base/links/Signal.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/layout/Binding.h"
#include "game/merge/board/Board.h"
#include "game/merge/bubbles/BubbleNode.h"
#include "game/merge/screens/pools/MergeObjectPool.h"

namespace game {

/// An item on the board, displayed as its record says. Touches pass through it to the cell below. The object itself
/// moves from place to place, while its Body grows, shrinks and gives way, so the two kinds of animation don't
/// interfere. References to it become empty when it returns to the board's pool.
class MergeItem : public engine::Component, public IRecyclable {
  PARTS((engine::SceneObject, Body), (engine::SceneObject, Selected), (engine::SceneObject, SwirlEffect),
        (engine::SceneObject, BoxLight), (engine::SceneObject, OverlapRing), (engine::Image, ItemIconGray),
        (engine::SceneObject, ChainImage), (engine::Image, ItemIcon), (engine::SceneObject, BoxLightning),
        (engine::SceneObject, BoxLightningX2), (engine::SceneObject, RedDot), (engine::SceneObject, MaxLevelIcon),
        (engine::SceneObject, SpecialItemCollect), (engine::SceneObject, CDTime), (engine::Image, CDProgress),
        (engine::SceneObject, OrderedTick), (engine::Optional<engine::SceneObject>, Processing),
        (engine::Optional<engine::SceneObject>, Check))

 public:
  /// Duration of a move from one cell to another.
  static constexpr float kMoveSeconds = 0.3f;

  /// Sent at the end of a flight, even if a touch or another move cuts it short.
  engine::Signal<MergeItem&> Landed;

  void OnCreated() override;
  void ResetBeforeRecycle() override;

  void Init(Board::Cell& cell);
  /// Call this after every change of the record.
  void Refresh();
  /// Ticks the item off if a guest has ordered it.
  void SetOrdered(bool ordered) { OrderedTick->SetActive(ordered); }
  /// Lets the cooldown's ring run empty, whatever time was left. The item looks as before until then.
  void RunDown(std::function<void()> done);
  /// An item raised by double energy shows its original level until it lands. Shows the real level from now on, and
  /// returns whether that changed anything.
  bool ShowUpgrade();

  const ItemRecord& Record() const { return record_; }
  // What the item shows at the moment
  bool IsGrey() const { return ChainImage->Active(); }
  bool IsBubble() const { return bubble_ && bubble_->IsShown(); }
  bool IsOrdered() const { return OrderedTick->Active(); }
  /// Returns whether this is a box to which double energy applies.
  bool IsDoubled() const { return BoxLightningX2->Active(); }
  /// The frame around the item while it is selected. Each item has its own, so that it is drawn above the neighbours
  /// but below items that fly over.
  engine::SceneObject& Frame() const { return *Selected; }
  Board::Cell& CurrentSlot() const { return *cell_; }
  void SetCurrentSlot(Board::Cell& cell) { cell_ = &cell; }

  // Movement. Positions are relative to the parent

  void MoveTo(engine::Vec2 place);
  /// Moves in from elsewhere on the page.
  void ComeFrom(engine::Vec2 start, engine::Vec2 place);
  /// Flies out of another item, and ignores touches until it has landed. The duration depends on the distance; returns
  /// it in seconds.
  float FlyFrom(engine::Vec2 start, engine::Vec2 place);
  static constexpr float kDriftSeconds = 0.4f;
  /// Drifts down from above the board.
  void DriftFrom(engine::Vec2 start, engine::Vec2 place);
  /// Lifts the item out of its cell. Follow() moves it.
  void PickUp();
  /// Moves the item to the finger, fast or at once.
  void Follow(engine::Vec2 finger, bool atOnce);
  /// Shrinks the item a little as soon as a finger touches it, whatever follows.
  void Touch();
  /// Returns the item to normal, as if nobody had touched it.
  void ResetPose();
  /// Lets the item spring under a tap, no matter how quickly taps follow each other. A grey one shakes as well.
  void Click();
  /// Squashes a processor that begins something.
  void Press();
  /// Moves aside in this direction for an item that lands next to it.
  void GiveWay(engine::Vec2 direction);
  /// Leans in this direction repeatedly, with a ring around the item, until StopHint() is called.
  void ShowMergeHint(engine::Vec2 direction);
  /// Shrinks and grows repeatedly until StopHint() is called.
  void Pulse();
  void StopHint();
  /// Shakes the item to show that it can't be moved or used.
  void Shake();
  /// Makes the item spring up.
  void PopUp();
  /// Lets the result of a merge grow out of nothing, once the two merged items are gone. It reaches this scale first.
  void Emerge(float largest);
  /// Lets a new item spring into its size. Waits until no dialog covers the board, so that the player sees it.
  void Arrive() { Start(PopUpWhenSeen()); }
  /// Fades while the item takes effect. Returns false if it does so already.
  bool FadeOut();
  /// Shrinks on the way to the place, then returns to the pool.
  void Leave(engine::Vec2 place);
  static constexpr float kAwaySeconds = 0.8f;
  /// Flies to the place, then returns to the pool. `arrived` is called even if the flight is cut short.
  void FlyAway(engine::Vec2 place, std::function<void()> arrived);

  // Called while an item is held over this one and would merge with it. A ring then grows around this item, unless the
  // other one only passes by
  void OnOverlapStart();
  void OnOverlapEnd();

  /// Runs while a box is emptying itself.
  engine::RoutineHandle AutoPull;
  /// Returns whether the item reacts to touches. Even if not, others can be dropped on it.
  bool IsTouchable() const { return !AutoPull.Running() && !comesOut_; }

 private:
  void ShowBubble();
  void ShowMarks();
  void ShowSwirl(bool swirls);
  /// Shows the state of a processor.
  void RefreshProcessorState(bool isProcessing, bool isFinished);
  void ShowCooldown(bool coolsDown);
  /// Animates a box that can give something. If the player lacks the energy, the box is still and pale.
  void ShowLife(bool gives, bool canPay);
  void Breathe(bool breathes);
  /// Hides the ring at once. It grows from nothing the next time.
  void HideRing();
  void Recycle() { Object().Get<MergePooledObject>()->Return(); }
  void Land();
  void Settle();
  /// Lets the item swing from this size to its own.
  void Spring(float scale, float seconds);
  /// Shows the item as a white silhouette for a moment.
  void Flash();
  engine::Routine PopUpWhenSeen();

  ItemRecord record_;
  Board::Cell* cell_ = nullptr;
  engine::Vec2 iconSize_;  ///< size of an ordinary item's icon
  bool isFlying_ = false;
  bool comesOut_ = false;  ///< it is on its way out of another item
  engine::TweenHandle breath_, runningDown_, fading_;
  engine::Ref<BubbleNode> bubble_;  ///< null if the item was never in a bubble
};

}  // namespace game
