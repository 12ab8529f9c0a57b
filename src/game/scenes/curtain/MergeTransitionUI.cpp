#include "game/scenes/curtain/MergeTransitionUI.h"

#include "framework/flow/ProcedureComponent.h"
#include "game/core/GameEntry.h"
#include "game/core/LocalText.h"
#include "game/data/FindRow.h"
#include "game/data/rows/StoryRows.h"
#include "game/player/days/DailyManager.h"
#include "game/player/profile/UserProxy.h"
#include "game/player/saving/ProxyManager.h"
#include "game/scenes/ProcedureBase.h"
#include "game/scenes/SceneProcedures.h"

namespace game {
namespace {

struct Tips {
  int firstKey, count;
};
constexpr Tips kOnTheWayToTheCounter{320001, 9}, kElsewhere{320010, 3};

}  // namespace

void MergeTransitionUI::ShowTarget(const engine::Value& userData) {
  const std::string sceneKey = userData.Get<std::string>().value_or("");
  ShowTip(sceneKey);
  ShowChapter(sceneKey == SceneKey::Story);
}

void MergeTransitionUI::ShowChapter(bool begins) {
  constexpr int kSummaryOffset = 100;  // added to the key of the title
  const UserProxy* player = ProxyManager::Get<UserProxy>();
  const auto* chapter = player ? FindRow<DRCharacterDirSys>(player->Model().ChapterID) : nullptr;
  if (chapter) ChapterImage->SetUp(chapter->ChapterIcon);
  begins = begins && chapter;
  ChapterTitle->Object().SetActive(begins);
  if (!begins) return;
  for (engine::SceneObject* heading : {ToGame.Get(), ToHome.Get(), Elsewhere.Get()}) heading->SetActive(false);
  ChapterTitle->SetText(LocalText(chapter->ChapterTitleLocalID));
  TipText->SetText(LocalText(chapter->ChapterTitleLocalID + kSummaryOffset));
}

void MergeTransitionUI::ShowTip(const std::string& sceneKey) {
  const bool toCounter = sceneKey == SceneKey::MergeGame;
  const bool fromCounter = GameEntry::Procedure().Current<ProcedureMergeScene>() != nullptr;
  ToGame->SetActive(toCounter);
  ToHome->SetActive(!toCounter && fromCounter);
  Elsewhere->SetActive(!toCounter && !fromCounter);
  const Tips& tips = toCounter ? kOnTheWayToTheCounter : kElsewhere;
  const int key = tips.firstKey + DailyManager::Instance().enterMergeTimes() % tips.count;
  TipText->SetText(LocalText(key));
}

}  // namespace game
