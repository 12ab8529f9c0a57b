#include "game/story/pendants/StoryLiveStreamUI.h"

#include <algorithm>

#include "engine/anim/LivePictures.h"
#include "engine/anim/Tween.h"
#include "engine/ui/arrange/LayoutGroup.h"
#include "game/story/elements/FadeAll.h"

namespace game {

void StoryBulletUI::UpdateUI(const StoryBulletScreen& bullet) {
  constexpr float kAroundText = 10;
  text->SetText("<color=#77FFFF>" + bullet.LocalizationSender() + ": </color>" + bullet.LocalizationContent());
  const float width = text->Object().Place().Width();
  Object().Place().SetHeight(engine::TextLayout::PreferredSize(text->Text(), text->Style(), width).y + kAroundText);
}

void StoryLiveStreamUI::OnInit(const StoryPendant& pendant, StoryTalkUI& talkUI) {
  StoryPendantUI::OnInit(pendant, talkUI);
  live_ = *pendant.liveStreaming;
  engine::ShowPicture(*anchorImg, live_.anchorImg);
  anchorName->SetText(live_.LocalizationAnchorName());
  watchNum->SetText(live_.liveWatchNum);
  rest_ = bulletParentRT->Place().Anchored();
  for (auto* graphic : Object().GetBelow<engine::Graphic>(engine::SceneObject::Hidden::Include)) {
    graphic->SetCatches(false);
  }
  FadeIn(*mainRT);
}

void StoryLiveStreamUI::OnEnterTalk(const StoryTalk&) {
  const int last = static_cast<int>(live_.totalBullets.size()) - 1;
  bulletCounter_ = 0;
  if (++listIndex_ == 0) Start(Comment());
  listIndex_ = std::min(listIndex_, last);
}

engine::Routine StoryLiveStreamUI::Comment() {
  constexpr int kAtFirst = 5;
  constexpr double kPause = 2;
  for (int i = 0; i < kAtFirst; ++i) AddBullet(false);
  while (true) {
    co_await engine::Seconds(kPause);
    AddBullet(true);
  }
}

void StoryLiveStreamUI::AddBullet(bool animated) {
  constexpr size_t kMost = 10;
  constexpr float kPush = 0.3f;
  const StoryBullectScreenList& list = live_.totalBullets[listIndex_];
  const std::vector<StoryBulletScreen>& bullets = list.bulletList;
  if (bullets.empty() || (list.once && bulletCounter_ >= bullets.size())) return;
  engine::SceneObject& line = bulletUIPrefab->Object().CopyTo(*bulletParentRT);
  line.SetActive(true);
  line.Get<StoryBulletUI>()->UpdateUI(bullets[bulletCounter_++ % bullets.size()]);
  lines_.emplace_back(line);
  if (lines_.size() > kMost) {
    if (lines_.front()) lines_.front()->Destroy();
    lines_.pop_front();
  }
  if (!animated) return;
  const auto* column = bulletParentRT->Get<engine::LayoutGroup>();
  const float room = line.Place().Height() + (column ? column->Spacing().y : 0);
  bulletParentRT->Place().SetAnchored(rest_ - engine::Vec2{0, room});
  engine::Tween(*bulletParentRT).Anchored(rest_, kPush).Ease(engine::Ease::InOutCircular);
  FadeIn(line);
}

void StoryLiveStreamUI::OnLeaveTalk(const StoryTalk& talk) {
  if (!talk.hideAfterClosePendant && listIndex_ + 1 < std::ssize(live_.totalBullets)) return;
  StopAll();
  Close();
}

}  // namespace game
