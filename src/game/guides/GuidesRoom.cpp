#include "framework/forms/FormClasses.h"
#include "game/Rooms.h"
#include "game/core/Moments.h"
#include "game/guides/GuideFlags.h"
#include "game/guides/MergeGuideManager.h"
#include "game/guides/UIGuideProxy.h"
#include "game/guides/home/MergeUIGuideManager.h"
#include "game/guides/home/MergeUIGuideUI.h"
#include "game/guides/levels/MagicWandGuideDialog.h"
#include "game/guides/overlay/MergeGameGuideUI.h"
#include "game/merge/board/BoardNeighbours.h"
#include "game/player/saving/ProxyManager.h"

void game::Rooms::Guides() {
  framework::FormClasses& forms = framework::FormClasses::Instance();
  forms.Add<MergeGameGuideUI>();
  forms.Add<MergeUIGuideUI>();
  forms.Add<MagicWandGuideDialog>();
  ProxyManager::Instance().Register<UIGuideProxy>();

  Moments& moments = Moments::Instance();
  moments.Fill("MergeUIGuideManager::Init", [] { MergeUIGuideManager::Instance().Init(); });
  moments.Fill("MergeGuideManager::Init", GuideFlags::Repair);
  moments.Fill("MergeGuideManager::NextGuide", [] {
    if (MergeGuideManager* guide = MergeGuideManager::Instance()) guide->NextGuide();
  });

  BoardNeighbours& board = BoardNeighbours::Instance();
  board.GuideStep = MergeGuideManager::GetCurGuideName;
  board.BubbleGuideDone = [] { return GuideFlags::IsFinished("BubbleCDGuide"); };
  board.SplitItemGuideDone = [] { return GuideFlags::IsFinished("SplitItemFirstSelectGuide"); };
  board.StorageGuideDone = [] { return GuideFlags::IsFinished("MergeStorageSlideGuide"); };
}
