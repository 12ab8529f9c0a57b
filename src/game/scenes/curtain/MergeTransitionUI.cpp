/*
 * Fills the curtain from the key of the scene to come, the procedure that is still running and the
 * player's progress.
 */
#include "game/scenes/curtain/MergeTransitionUI.h"

#include "framework/flow/ProcedureComponent.h"
#include "game/core/GameEntry.h"
#include "game/core/LocalText.h"
#include "game/core/assets/SpriteAtlasManager.h"
#include "game/data/FindRow.h"
#include "game/data/rows/StoryRows.h"
#include "game/player/days/DailyManager.h"
#include "game/player/profile/UserProxy.h"
#include "game/player/saving/ProxyManager.h"
#include "game/scenes/ProcedureBase.h"
#include "game/scenes/SceneProcedures.h"

namespace game {

void MergeTransitionUI::ShowTarget(const engine::Value& userData) {
  const std::string sceneKey = userData.Get<std::string>().value_or("");
  // The tip comes first because it sets the heading to a general text, which ShowChapter() then
  // replaces with the chapter's title if a story begins.
  showTip();
  ShowChapter(sceneKey == SceneKey::Story);
}

void MergeTransitionUI::ShowChapter(bool begins) {
  const UserProxy* player = ProxyManager::Get<UserProxy>();
  // Without a player or a row for the chapter, picture and heading stay as they are.
  const auto* chapter = player ? FindRow<DRCharacterDirSys>(player->Model().ChapterID) : nullptr;
  if (chapter) ChapterImage->SetUp(chapter->ChapterIcon);
  if (begins && chapter) Heading->SetText(CellText(chapter->ChapterTitleLocalID, chapter->ChapterTitle));
}

void MergeTransitionUI::showTip() {
  constexpr int kElsewhere = 6001103, kFirstTip = 320001;
  // The curtain is lowered before the scene changes, so the current procedure still tells where
  // the player comes from.
  const bool fromCounter = GameEntry::Procedure().Current<ProcedureMergeScene>() != nullptr;
  ToHome->SetActive(fromCounter);
  ToGame->SetActive(!fromCounter);
  Heading->SetText(LocalText(kElsewhere));
  const int visits = DailyManager::Instance().enterMergeTimes();
  // Sprite and text must keep the same order: 0 visits give sprite "1" and text 320001, 4 visits
  // give sprite "5" and text 320005.
  TipImage->SetSprite(SpriteAtlasManager::GetSprite(AtlasID::MergeTips, engine::ToText(visits + 1)));
  TipImage->SetNativeSize();
  TipText->SetText(LocalText(kFirstTip + visits));
}

}  // namespace game
