#pragma once

#include <cstdint>

#include "engine/ui/controls/ScrollView.h"
#include "game/core/utils/TimeUtils.h"
#include "game/merge/collection/book/BookArea.h"
#include "game/merge/collection/book/BookTab.h"
#include "game/ui/BaseDialog.h"

namespace game {

/// The collection book, with a page for each item family and a card for each chain. Opened with the index of a tab, or
/// at the first one.
class CollectionUI : public BaseDialog {
  PARTS((engine::Label, Title), (engine::ScrollView, TopSV), (engine::SceneObject, Tabs), (BookTab, TopItem),
        (engine::ScrollView, BottomSV), (engine::SceneObject, Areas), (BookArea, BottomItem))

 public:
  void OnCreated() override;
  void OnOpen(const engine::Value& userData) override;
  void OnClose(bool isShutdown, const engine::Value& userData) override;

  /// Turns to the first waiting gift and returns its cell, or nullptr if there is none.
  engine::SceneObject* GetGuideTarget();

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;

 private:
  void UpdateTopSV();
  /// Opens the tab, or the first one if there is no such tab, and scrolls it to the left end, as far as possible.
  void OpenAt(int tab);
  void TurnTo(int tab);
  void AddListeners(BookCell& cell);
  void Choose(BookCell& cell, int tapped);
  void BeginGuide();

  engine::Ref<BookCell> lastChose_;
  int openTab_ = 0;
  sys_seconds startTime_;
};

}  // namespace game
