#include "game/dressup/MixAndMatchSkinBaseManager.h"

#include "game/core/StandIn.h"

namespace game {

void MixAndMatchSkinBaseManager::OnSpawn() {
  StandIn();
}

void MixAndMatchSkinBaseManager::SingleChangeSkin(const DRSkinList&, const DRTaskList*, Done done) {
  StandIn();
  if (done) done();
}

void MixAndMatchSkinBaseManager::MultiChangeSkin(const DRSkinList&, const DRTaskList*, Done done) {
  StandIn();
  if (done) done();
}

void MixAndMatchSkinBaseManager::ChangeSkin(ChangeSectionType, int, std::vector<std::string>, const DRTaskList*,
                                            Done done) {
  StandIn();
  if (done) done();
}

void MixAndMatchSkinBaseManager::ConfirmSkin() {
  StandIn();
}

void MixAndMatchSkinBaseManager::ResetLastSkins() {
  StandIn();
}

bool MixAndMatchSkinBaseManager::HasSkinPath(ChangeSectionType, int) const {
  StandIn();
  return false;
}

bool MixAndMatchSkinBaseManager::HasSkinPath(const std::string&) const {
  StandIn();
  return false;
}

}  // namespace game
