#include "game/tasks/rewards/ChapterFinishRewardDialog.h"

#include "game/core/StandIn.h"
#include "game/tasks/chapter/ChapterChange.h"

namespace game {

void ChapterFinishRewardDialog::Open(int) {
  StandIn();
  ChapterChange::BeginNext();
  ChapterChange::ShowStory();
}

}  // namespace game
