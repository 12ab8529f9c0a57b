#include "game/story/catalog/StoryCharacterDirSystemUI.h"

#include <algorithm>

#include "engine/anim/Motions.h"
#include "engine/anim/Tween.h"
#include "engine/anim/Tweens.h"
#include "engine/ui/arrange/Layout.h"
#include "engine/ui/controls/Button.h"
#include "game/data/SoundExtension.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UiSounds.h"
#include "game/ui/widgets/ScrollContent.h"

namespace game {

StoryCharacterDirSystemUI::StoryCharacterDirSystemUI() : ChapterCatalog(UiSounds::Click) {}

void StoryCharacterDirSystemUI::OnInit(const engine::Value& userData) {
  ChapterCatalog::OnInit(userData);
  avaterScrollRect->Object().GetOrAdd<ScrollContent>().SetEndDragAction([this](auto, auto) { Report("bar_slide"); });
}

void StoryCharacterDirSystemUI::ShowAll(bool afterStory) {
  if (!afterStory) {
    engine::Motions::Play(Object(), "dialogOpen");
    SoundExtension::PlaySound(UiSounds::DialogOpen);
  }
  ShowTabs(CharacDirSysHelper::GetDefaultSelectedCharacter(LooksAt()));
  ShowChapters(afterStory);
}

void StoryCharacterDirSystemUI::ShowTabs(int open) {
  types_ = CharacDirSysHelper::characterTypeList();
  const auto show = [&](int i, engine::SceneObject& tab) {
    const int type = types_[i];
    tab.Get<DirSystemCharacterCell>()->RefreshData(type, type == open);
    UIExtension::AddClickListener(engine::RequirePart<engine::Button>(tab), [this, type] { OnTab(type); });
  };
  UIExtension::ResumeChildren(static_cast<int>(types_.size()), characterCell->Object(), *avatarParentRT, show);
  engine::Layout::Instance().RebuildNow(*avatarParentRT);
  const auto tab = std::find(types_.begin(), types_.end(), open) - types_.begin();
  avaterScrollRect->SetPosition({BarAt(static_cast<int>(tab)), avaterScrollRect->Position().y});
}

float StoryCharacterDirSystemUI::BarAt(int tab) const {
  constexpr float kMargin = 24;
  if (tab >= avatarParentRT->ChildCount()) return 0;
  const engine::Place& place = avatarParentRT->Child(tab).Place();
  const float left = place.Local().x + place.Box().Left();
  const float room = avaterScrollRect->Viewport().Place().Width() - avatarParentRT->Place().Width();
  return std::min(std::max(kMargin - left, room), 0.0f);
}

void StoryCharacterDirSystemUI::OnTab(int characterType) {
  const auto* recent =
      CharacDirSysHelper::FindRecent(CharacDirSysHelper::GetAllCharacDirModel(characterType), LooksAt());
  if (recent) TurnTo(*recent);
  Report("bar_click");
}

void StoryCharacterDirSystemUI::OnTurned(const DRCharacterDirSys& chapter) {
  constexpr float kSeconds = 0.3f;
  for (int i = 0; i < static_cast<int>(types_.size()); ++i) {
    avatarParentRT->Child(i).Get<DirSystemCharacterCell>()->UpdateSelectedState(types_[i] == chapter.CharacterType);
    if (types_[i] != chapter.CharacterType) continue;
    engine::Tweens::Kill(*avatarParentRT);
    engine::Tween(*avatarParentRT).AnchoredX(BarAt(i), kSeconds).Ease(engine::Ease::InOutCircular);
  }
}

}  // namespace game
