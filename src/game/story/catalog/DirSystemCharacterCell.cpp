#include "game/story/catalog/DirSystemCharacterCell.h"

#include "engine/anim/LivePictures.h"
#include "engine/anim/Tweens.h"
#include "engine/ui/Group.h"
#include "game/data/HeroUtil.h"
#include "game/story/catalog/CharacDirSysHelper.h"

namespace game {
namespace {

constexpr engine::Colour kOnRose = engine::kWhite, kOnCream = *engine::Colour::Parse("#6B3F2A");

}  // namespace

void DirSystemCharacterCell::RefreshData(int characterType, bool selected) {
  const DRCharacters* person = CharacDirSysHelper::GetAllCharacterModel(characterType);
  locked_ = !CharacDirSysHelper::CurrentCharacterHasUnlock(characterType);
  engine::ShowPicture(*avatar, person ? person->CharacDirSysIcon : "");
  lockIcon->SetActive(locked_);
  characterNameTxt->Object().SetActive(!locked_);
  characterNameTxt->SetText(person ? HeroUtil::GetLocalNameById(person->Id, HeroUtil::Names::Short) : "");
  ShowSelected(selected, false);
}

void DirSystemCharacterCell::ShowSelected(bool selected, bool animated) {
  constexpr float kSeconds = 0.3f, kWidth = 70, kFrame = 72, kPicture = 58, kGrowth = 6;
  selected_ = selected;
  banner->SetSprite((locked_ ? spriteLocked : selected ? spriteSelected : spriteUnlocked)->Sprite());
  characterNameTxt->SetLook(selected ? "button-s" : "price");
  characterNameTxt->SetColour(selected ? kOnRose : kOnCream);
  topLight->SetActive(selected);
  border->SetActive(true);

  auto& frame = border->GetOrAdd<engine::Group>();
  engine::Tweens::Kill(frame);
  for (engine::SceneObject* part : {&Object(), border.Get(), avatarRT.Get()}) engine::Tweens::Kill(*part);
  const float more = selected ? kGrowth : 0;
  for (engine::TweenHandle change :
       {engine::Tween(Object()).Width(kWidth + more, kSeconds), engine::Tween(*border).Height(kFrame + more, kSeconds),
        engine::Tween(*avatarRT).Height(kPicture + more, kSeconds),
        engine::Tween(frame).Alpha(selected ? 1 : 0, kSeconds)}) {
    change.Ease(engine::Ease::InOutCircular);
    if (!animated) change.Complete();
  }
}

void DirSystemCharacterCell::UpdateSelectedState(bool selected) {
  if (selected != selected_) ShowSelected(selected, true);
}

}  // namespace game
