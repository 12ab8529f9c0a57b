#include "game/ui/dialogs/AskForRating.h"

#include "game/player/profile/UserProxy.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"

namespace game {

void AskForRatingOnce() {
  constexpr int kMinLevel = 4;
  if (User().MergeLevel() < kMinLevel || User().Model().IsScore) return;
  UIExtension::OpenUIForm(UIFormType::ScoreGuideUI, {}, true);
  User().SetScore();
}

}  // namespace game
