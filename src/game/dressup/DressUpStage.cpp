#include "game/dressup/DressUpStage.h"

#include "engine/anim/scenery/Scenery.h"
#include "game/data/FindRow.h"
#include "game/dressup/CameraManager.h"
#include "game/dressup/MixAndMatchSkinBaseManager.h"
#include "game/player/profile/UserProxy.h"

namespace game {
namespace {

// Persons may have a position and a scale of their own.
void PlaceByTable(const DRCharacters& row, engine::SceneObject& object) {
  constexpr int kPerson = 0;
  const CameraManager* camera = CameraManager::Find();
  if (row.SceneType != kPerson) return;
  if (camera && row.PrefabPos != engine::Vec3{}) object.Place().SetWorld(camera->ToWorld(row.PrefabPos));
  if (row.PrefabScale != engine::Vec3{}) object.Place().SetScale({row.PrefabScale.x, row.PrefabScale.y});
}

}  // namespace

engine::SceneObject* DressUpStage::Effects() {
  return shown_ && shown_->ActiveAndEnabled() ? shown_->Effects_.Get() : nullptr;
}

MixAndMatchSkinBaseManager* DressUpStage::Person() {
  return person_.Get();
}

const DRCharacters* DressUpStage::PersonRow() {
  return person_ ? FindRow<DRCharacters>(person_->CharacterID()) : User().GetCurrentDRCharacter();
}

void DressUpStage::Enter(MixAndMatchSkinBaseManager& person) {
  person_ = person;
  if (shown_ && shown_->ActiveAndEnabled()) shown_->Take(person);
}

// Also removes effects that were still playing when the player left.
void DressUpStage::OnEnabled() {
  shown_ = *this;
  Effects_->DestroyAllChildren();
  if (person_) Take(*person_);
}

void DressUpStage::Take(MixAndMatchSkinBaseManager& person) {
  const bool isPerson = person.Figure().IsPerson();
  engine::SceneObject& object = person.Object();
  object.SetParent(isPerson ? *PersonPlace : *RoomPlace, engine::SceneObject::Keep::InParent);
  object.Place().SetAnchors({0, 0}, {1, 1});
  object.Place().SetOffsets({}, {});
  object.Place().SetScale(1);
  if (const auto* row = FindRow<DRCharacters>(person.CharacterID())) PlaceByTable(*row, object);
  if (Spot) Spot->SetActive(isPerson);
  UpdateLight();
}

void DressUpStage::UpdateLight() {
  if (!shown_ || !person_ || !person_->Figure().IsPerson()) return;
  const auto* room = shown_->Object().Parent()->GetComponentInChildren<engine::Scenery>();
  if (room) room->Light(*person_->Object().Get<engine::Graphic>());
}

}  // namespace game
