#pragma once

#include <functional>
#include <string>

#include "engine/ui/graphics/Image.h"
#include "engine/ui/layout/Binding.h"
#include "game/analytics/events/FieldEvents.h"

namespace game {

/// Shows the sign for an item of a riddle that the player doesn't have yet.
void ShowQuestionMark(engine::Image& image);

/// An item that an order asks for. A tap opens the page about it.
class OrderNeedItem : public engine::Component {
  PARTS((engine::SceneObject, CollectDoneBg), (engine::Image, Icon), (engine::SceneObject, CanBuyFromDailyOfferMark),
        (engine::SceneObject, CollectDoneObj))
  CLICKS(OnClickItem)

 public:
  void Fresh(const std::string& configId, int orderId, TLog::ItemInfoSource source, bool isDone);
  /// Shows a question mark instead, for riddles. A tap then calls `help`.
  void Hide(std::function<void()> help);
  bool IsDone() const { return CollectDoneObj->Active(); }
  const engine::Sprite* Picture() const { return Icon->Sprite(); }
  /// Shows that the item has reached the guest.
  void ShowArrival();

  void OnClickItem();

 private:
  std::string configId_;
  int orderId_ = 0;
  TLog::ItemInfoSource source_ = TLog::ItemInfoSource::None;
  std::function<void()> help_;
};

}  // namespace game
