#include "game/story/catalog/DirSystemCharacterCell.h"

#include "engine/anim/LivePictures.h"
#include "engine/anim/Tweens.h"
#include "engine/ui/Group.h"
#include "game/data/HeroUtil.h"
#include "game/story/catalog/CharacDirSysHelper.h"

namespace game {
namespace {

constexpr float kOpenWidth = 76, kWidth = 70;
constexpr engine::Colour kOnRose = engine::kWhite, kOnCream = *engine::Colour::Parse("#6B3F2A");

}  // namespace

void DirSystemCharacterCell::RefreshData(int characterType, bool selected) {
  const DRCharacters* person = CharacDirSysHelper::GetAllCharacterModel(characterType);
  locked_ = !CharacDirSysHelper::CurrentCharacterHasUnlock(characterType);
  engine::ShowPicture(*avatar, person ? person->CharacDirSysIcon : "");
  lockIcon->SetActive(locked_);
  characterNameTxt->Object().SetActive(!locked_);
  characterNameTxt->SetText(person ? HeroUtil::GetLocalNameById(person->Id, HeroUtil::Names::Short) : "");
  ShowSelected(selected);
  engine::Tweens::Kill(Object());
  Object().Place().SetWidth(selected ? kOpenWidth : kWidth);
  auto& frame = border->GetOrAdd<engine::Group>();
  engine::Tweens::Kill(frame);
  frame.SetAlpha(selected ? 1 : 0);
}

void DirSystemCharacterCell::ShowSelected(bool selected) {
  selected_ = selected;
  banner->SetSprite((locked_ ? spriteLocked : selected ? spriteSelected : spriteUnlocked)->Sprite());
  characterNameTxt->SetLook(selected ? "button-s" : "price");
  characterNameTxt->SetColour(selected ? kOnRose : kOnCream);
  topLight->SetActive(selected);
  border->SetActive(true);
}

void DirSystemCharacterCell::UpdateSelectedState(bool selected) {
  constexpr float kSeconds = 0.3f;
  if (selected == selected_) return;
  ShowSelected(selected);
  engine::Tweens::Kill(Object());
  engine::Tween(Object()).Width(selected ? kOpenWidth : kWidth, kSeconds).Ease(engine::Ease::InOutCircular);
  auto& frame = *border->Get<engine::Group>();
  engine::Tweens::Kill(frame);
  engine::Tween(frame).Alpha(selected ? 1 : 0, kSeconds).Ease(engine::Ease::InOutCircular);
}

}  // namespace game
