// The merge board. board/ holds its rules: they work on records, table rows, a clock and a source of random numbers,
// and need no screen. Each rule is named after its header or folder: Merging::CanMerge, Boxes::PickMergeItemFromBox.
// screens/ displays the board and follows the saved records whenever Board::Changed() is called. bubbles/ has the
// bubbles on the screen; board/rules/bubbles decides when one appears, and BubbleItem how it ends. tools/ has the
// screens of the piece selector, the processor and the double energy switch; what props do is in board/handlers.
// collection/ keeps track of the items that the player has discovered, and has the collection book and the page about
// each item.

#include "engine/base/run/Log.h"
#include "engine/base/text/Format.h"
#include "engine/store/Settings.h"
#include "framework/forms/FormClasses.h"
#include "game/Rooms.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/core/Moments.h"
#include "game/merge/board/records/MergeProxy.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/bubbles/BubbleRemindDialog.h"
#include "game/merge/collection/CollectionInfoDialog.h"
#include "game/merge/collection/CollectionManager.h"
#include "game/merge/collection/ItemPropDetailDialog.h"
#include "game/merge/collection/MergeCollProxy.h"
#include "game/merge/collection/ToolBoxTipDialog.h"
#include "game/merge/collection/book/CollectionUI.h"
#include "game/merge/screens/bar/MergeStorageDialog.h"
#include "game/merge/tools/DoubleEnergyDialog.h"
#include "game/merge/tools/DoubleEnergyManager.h"
#include "game/merge/tools/PieceSelectorDialog.h"
#include "game/merge/tools/ProcessorInfoDialog.h"
#include "game/player/PlayerHooks.h"
#include "game/player/saving/ProxyManager.h"

namespace game {
namespace {

// Assigns new players to a board version. Players who already have a board keep it.
void ChooseBoardVersion() {
  if (engine::Settings::Instance().Has(MergeProxy::kName)) return;
  const int group = ABTestHelper::Instance().IsInMergeVersion2Exp(true);
  engine::Log::Info(engine::Format("TriggerLaunchAppExp() IsInMergeVersion2Exp: {0}", group));
}

}  // namespace

void Rooms::Merge() {
  framework::FormClasses& forms = framework::FormClasses::Instance();
  forms.Add<MergeStorageDialog>();
  forms.Add<BubbleRemindDialog>();
  forms.Add<CollectionUI>();
  forms.Add<CollectionInfoDialog>();
  forms.Add<ItemPropDetailDialog>();
  forms.Add<DoubleEnergyDialog>();
  forms.Add<PieceSelectorDialog>();
  forms.Add<ProcessorInfoDialog>();
  forms.Add<PackedItemInfoDialog>();
  forms.Add<ToolBoxTipDialog>();

  ProxyManager::Instance().Register<MergeProxy>();
  ProxyManager::Instance().Register<MergeCollProxy>();
  ProxyManager::Instance().Register<DoubleEnergyManager>();

  PlayerHooks::Instance().ShowItemInfo = [](const std::string& configId, ItemInfoSource source) {
    CollectionManager::Instance().OpenCollectionInfoDialog(configId, source);
  };

  Moments& moments = Moments::Instance();
  moments.Register("ChooseBoardVersion", ChooseBoardVersion);
  moments.Register("GameConfig::Init", GameConfig::Init);
  moments.Register("CollectionManager::Init", [] { CollectionManager::Instance().Init(); });
}

}  // namespace game
