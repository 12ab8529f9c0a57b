#pragma once

#include <cstdint>

#include "engine/ui/controls/ScrollView.h"
#include "game/merge/collection/book/BookArea.h"
#include "game/merge/collection/book/BookTab.h"
#include "game/ui/BaseDialog.h"
#include "game/ui/counters/BaseCurrentCell.h"

namespace game {

/// The book of all things: a page for each family, on it a card for each chain. Opened with the number of a tab, from
/// 0, or at the first one.
class CollectionUI : public BaseDialog {
  PARTS((engine::Label, Title), (DiamondCurrentCell, DiamondCell), (engine::ScrollView, TopSV),
        (engine::SceneObject, Tabs), (BookTab, TopItem), (engine::ScrollView, BottomSV), (engine::SceneObject, Areas),
        (BookArea, BottomItem))

 public:
  void OnCreated() override;
  void OnOpen(const engine::Value& userData) override;
  void OnClose(bool isShutdown, const engine::Value& userData) override;

  /// Turns to the first gift that waits, and answers its cell; none when there is no gift.
  engine::SceneObject* GetGuideTarget();

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;

 private:
  void ShowTabs();
  /// With that tab in the middle, as far as there are others beside it.
  void OpenAt(int tab);
  void TurnTo(int tab);
  void Listen(BookCell& cell);
  void Choose(BookCell& cell, int tapped);
  void BeginGuide();

  engine::Ref<BookCell> lastChose_;
  int openTab_ = 0;
  int64_t startTime_ = 0;
};

}  // namespace game
