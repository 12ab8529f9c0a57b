#pragma once

#include <string>

#include "engine/app/VisibleObject.h"
#include "forms/FormsTest.h"
#include "game/merge/collection/CollectionManager.h"
#include "game/merge/collection/MergeCollProxy.h"

namespace game {

/// The collection and its pages about items. Nothing is discovered yet.
class CollectionTest : public FormsTest {
 protected:
  using State = MergeCollItemState;
  static CollectionManager& Book() { return CollectionManager::Instance(); }
  static MergeCollProxy& Discoveries() { return *ProxyManager::Get<MergeCollProxy>(); }
  static size_t Count(const char* name) { return engine::FindVisible(name).size(); }
  static int Gifts(const char* path) { return Book().RedPoints()->GetRedPointNodeByName(path)->pointNum; }
  static std::string TextOf(const char* name) {
    return engine::World::Instance().FindByName(name)->Get<engine::Label>()->Text();
  }

  void Open(const std::string& configId) {
    Book().OpenCollectionInfoDialog(configId, ItemInfoSource::BottomUi);
    hands_.Wait(0.5);
  }
  void Close() {
    hands_.Tap("CloseBtn");
    hands_.Wait(0.6);
  }
};

}  // namespace game
