#include "game/story/catalog/StoryCharacterDirSystemUI.h"

#include <algorithm>

#include "engine/anim/Tween.h"
#include "engine/anim/Tweens.h"
#include "engine/ui/arrange/Layout.h"
#include "engine/ui/controls/Button.h"
#include "game/chapter/line/StoryLineManager.h"
#include "game/player/profile/UserProxy.h"
#include "game/story/StoryManager.h"
#include "game/story/catalog/PopIn.h"
#include "game/ui/UIExtension.h"
#include "game/ui/widgets/ScrollContent.h"

namespace game {

StoryCharacterDirSystemUI::StoryCharacterDirSystemUI() : ChapterCatalog(false) {}

void StoryCharacterDirSystemUI::OnInit(const engine::Value& userData) {
  ChapterCatalog::OnInit(userData);
  avaterScrollRect->Object().GetOrAdd<ScrollContent>().SetEndDragAction([this](auto, auto) { Report("bar_slide"); });
}

void StoryCharacterDirSystemUI::ShowAll() {
  using namespace CharacDirSysHelper;
  const int chapter = User().Model().ChapterID, type = GetDefaultSelectedCharacter(chapter);
  ShowTabs(type);
  if (OpenData().source != AfterStory) {
    ShowChapters(GetAllCharacDirModel(type), chapter);
    return PopIn(Object());
  }
  const bool goesOn = GetDefaultSelectedCharacter(StoryLineManager::Instance().FindPreId(chapter)) == type;
  const int from = goesOn ? StoryManager::GetPreChapterId(chapter, GetAllCharacterChapterIds(type)) : chapter;
  ShowChapters(GetAllCharacDirModel(type), from, !goesOn);
}

void StoryCharacterDirSystemUI::ShowTabs(int open) {
  types_ = CharacDirSysHelper::characterTypeList();
  const auto show = [&](int i, engine::SceneObject& tab) {
    const int type = types_[i];
    tab.Get<DirSystemCharacterCell>()->RefreshData(type, type == open);
    UIExtension::AddClickListener(engine::RequirePart<engine::Button>(tab), [this, i] { OnCharacterTabClick(i); });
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

void StoryCharacterDirSystemUI::OnCharacterTabClick(int tab) {
  constexpr float kSeconds = 0.3f;
  for (int i = 0; i < static_cast<int>(types_.size()); ++i) {
    avatarParentRT->Child(i).Get<DirSystemCharacterCell>()->UpdateSelectedState(i == tab);
  }
  engine::Tweens::Kill(*avatarParentRT);
  engine::Tween(*avatarParentRT).AnchoredX(BarAt(tab), kSeconds).Ease(engine::Ease::InOutCircular);
  ShowChapters(CharacDirSysHelper::GetAllCharacDirModel(types_[tab]), User().Model().ChapterID);
  Report("bar_click");
}

}  // namespace game
