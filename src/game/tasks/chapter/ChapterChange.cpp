#include "game/tasks/chapter/ChapterChange.h"

#include "game/chapter/DressUpLevelConfigModel.h"
#include "game/chapter/line/StoryLineManager.h"
#include "game/data/FindRow.h"
#include "game/player/profile/UserProxy.h"
#include "game/scenes/ProcedureBase.h"
#include "game/scenes/curtain/SceneTransition.h"
#include "game/story/StoryManager.h"
#include "game/tasks/rewards/ChapterFinishRewardDialog.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"

namespace game {
namespace {

void Enter(const std::string& scene) {
  ProcedureBase::SwitchScene(scene);
}

void PreloadNextStory() {
  const DRStoryTaskDB* next = StoryLineManager::Instance().NextStoryLineDB();
  if (next && !IsNone(next->StoryAssetsPath)) StoryManager::Load(next->StoryAssetsPath, [](const auto&) {});
}

// Whether the character can appear in the celebration.
bool CanDance(int personId) {
  const DRCharacters* person = FindRow<DRCharacters>(personId);
  return person && person->HasOwnFinishAnimation == 0;
}

}  // namespace

void ChapterChange::Leave(const DressUpLevelConfigModel& chapter, bool withCelebration) {
  SceneTransition& transition = SceneTransition::Instance();
  if (transition.IsLoading()) return;
  const UserModel& user = User().Model();
  User().AddCharacterInChapter(user.ChapterID, CharacterModel(user.CurrentCharacter));
  UIExtension::CloseUIForm(UIFormType::TaskDialog);
  if (!chapter.showChapterFinishScene) {
    BeginNext();
    ShowStory();
  } else if (withCelebration) {
    PreloadNextStory();
    if (CanDance(user.CurrentCharacter.characID)) {
      transition.PerformBlackTransition(SceneKey::ChapterFinish, 0, Enter);
    } else if (UIExtension::HasUIForm(UIFormType::UIMainForm)) {
      ChapterFinishRewardDialog::Open(user.ChapterID);
    }
  }
}

void ChapterChange::BeginNext() {
  StoryLineManager::Instance().SwitchNextPart();
  User().SetSceneStatus(SceneStatus::Story);
}

void ChapterChange::ShowStory() {
  PreloadNextStory();
  SceneTransition::Instance().PerformTransition(SceneKey::Story, 0, Enter, User().Model().ChapterID);
}

void ChapterChange::ResumeAfterLogin(bool readsStory) {
  if (readsStory) return SceneTransition::Instance().PerformBlackTransition(SceneKey::Story, 0, Enter);
  ProcedureBase::SwitchScene(SceneKey::DressUp);
}

}  // namespace game
