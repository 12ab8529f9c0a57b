// Lessons for new players and new features. Those at the counter are written in content/guides: each step names a row
// of a table in steps/, which says when the step may appear and what it does. overlay/ shows the step.
// MergeGuideManager shows the next step whenever a room signals GuideMayContinue; the rooms know nothing about the
// steps. If the player can't reach a step's target, the step waits or closes, so nobody is ever locked in.
// home/UIGuideSteps.cpp lists everything that is pointed out on the home page and in dialogs. Most of it begins and
// ends on its own, depending on the player's progress.

#include "framework/forms/FormClasses.h"
#include "game/Rooms.h"
#include "game/core/Moments.h"
#include "game/guides/MergeGuideManager.h"
#include "game/guides/home/MergeUIGuideManager.h"
#include "game/guides/home/MergeUIGuideUI.h"
#include "game/guides/overlay/MergeGameGuideUI.h"
#include "game/merge/board/BoardHooks.h"
#include "game/player/lessons/GuideFlags.h"
#include "game/player/lessons/Teaching.h"
#include "game/player/lessons/UIGuideProxy.h"
#include "game/player/saving/ProxyManager.h"
#include "game/ui/dialogs/NewUserGuideUI.h"

void game::Rooms::Guides() {
  framework::FormClasses& forms = framework::FormClasses::Instance();
  forms.Add<MergeGameGuideUI>();
  forms.Add<MergeUIGuideUI>();
  forms.Add<NewUserGuideUI>();
  ProxyManager::Instance().Register<UIGuideProxy>();
  Teaching::Instance().IsInGuide = MergeGuideManager::IsInGuide;
  Teaching::Instance().CurrGuide = MergeUIGuideManager::CurrGuide;

  Moments& moments = Moments::Instance();
  moments.Register("MergeUIGuideManager::Init", [] { MergeUIGuideManager::Instance().Init(); });
  moments.Register("GuideFlags::Repair", GuideFlags::Repair);
  moments.Register("MergeGuideManager::NextGuide", [] {
    if (MergeGuideManager* guide = MergeGuideManager::Instance()) guide->NextGuide();
  });

  BoardHooks& board = BoardHooks::Instance();
  board.GuideStep = MergeGuideManager::GetCurGuideName;
  board.BubbleGuideDone = MergeGuideManager::CheckBubbleGuideComplete;
  board.SplitItemGuideDone = MergeGuideManager::CheckSplitItemGuideComplete;
  board.StorageGuideDone = MergeGuideManager::CheckStorageGuideComplete;
}
