// Shows the player what is new. The lessons at the counter are text, content/guides: each step names a row of a table
// in steps/, which says when it may come and what it does. overlay/ shows it, and after a while "Skip".
// MergeGuideManager shows the one that is due, whenever a room says StepMayGoOn; no room knows a step. One whose target
// no finger can reach waits, or goes: so nobody is ever locked in. home/UIGuideSteps.cpp is the table of what is
// pointed at on the home page and in dialogs: most of it begins and ends by itself, with what the player has and did.
// The lessons at the boards of events and at the race stand there too, because those pages open at home and at the
// counter.

#include "framework/forms/FormClasses.h"
#include "game/Rooms.h"
#include "game/core/Moments.h"
#include "game/guides/MergeGuideManager.h"
#include "game/guides/home/MergeUIGuideManager.h"
#include "game/guides/home/MergeUIGuideUI.h"
#include "game/guides/overlay/MergeGameGuideUI.h"
#include "game/merge/board/BoardNeighbours.h"
#include "game/player/lessons/GuideFlags.h"
#include "game/player/lessons/Teaching.h"
#include "game/player/lessons/UIGuideProxy.h"
#include "game/player/saving/ProxyManager.h"

void game::Rooms::Guides() {
  framework::FormClasses& forms = framework::FormClasses::Instance();
  forms.Add<MergeGameGuideUI>();
  forms.Add<MergeUIGuideUI>();
  ProxyManager::Instance().Register<UIGuideProxy>();
  Teaching::Instance().IsInGuide = MergeGuideManager::IsInGuide;
  Teaching::Instance().CurrGuide = MergeUIGuideManager::CurrGuide;

  Moments& moments = Moments::Instance();
  moments.Fill("MergeUIGuideManager::Init", [] { MergeUIGuideManager::Instance().Init(); });
  moments.Fill("GuideFlags::Repair", GuideFlags::Repair);
  moments.Fill("MergeGuideManager::NextGuide", [] {
    if (MergeGuideManager* guide = MergeGuideManager::Instance()) guide->NextGuide();
  });

  BoardNeighbours& board = BoardNeighbours::Instance();
  board.GuideStep = MergeGuideManager::GetCurGuideName;
  board.BubbleGuideDone = [] { return GuideFlags::IsFinished("BubbleCDGuide"); };
  board.SplitItemGuideDone = [] { return GuideFlags::IsFinished("SplitItemFirstSelectGuide"); };
  board.StorageGuideDone = [] { return GuideFlags::IsFinished("MergeStorageSlideGuide"); };
}
