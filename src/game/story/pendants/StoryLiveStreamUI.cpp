#include "game/story/pendants/StoryLiveStreamUI.h"

#include <algorithm>

#include "engine/anim/LivePictures.h"
#include "engine/anim/Tween.h"
#include "engine/anim/Tweens.h"
#include "engine/ui/arrange/LayoutGroup.h"
#include "game/story/elements/FadeAll.h"

namespace game {
namespace {

constexpr double kPause = 2;

}  // namespace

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
  restPosition_ = bulletParentRT->Place().Anchored();
  for (auto* graphic : Object().GetBelow<engine::Graphic>(engine::SceneObject::Hidden::Include)) {
    graphic->SetCatchesPointer(false);
  }
  FadeIn(*mainRT);
}

void StoryLiveStreamUI::OnEnterTalk(const StoryTalk&) {
  constexpr int kAtFirst = 5;
  constexpr double kNextLine = 0.5;
  const int last = static_cast<int>(live_.totalBullets.size()) - 1;
  const bool begins = listIndex_ < 0;
  if (!begins) AddComments(CommentsLeft());  // so that fast readers miss no comment
  listIndex_ = std::min(listIndex_ + 1, last);
  bulletCounter_ = 0;
  for (int i = 0; begins && i < kAtFirst; ++i) AddBullet();
  if (!begins && listIndex_ == last) AddComments(CommentsLeft());  // the stream ends with this talk
  StopAll();
  Start(Comment(begins ? kPause : kNextLine));
}

engine::Routine StoryLiveStreamUI::Comment(double firstPause) {
  co_await engine::Seconds(firstPause);
  while (true) {
    AddComments(1);
    co_await engine::Seconds(kPause);
  }
}

size_t StoryLiveStreamUI::CommentsLeft() const {
  const StoryBullectScreenList& list = live_.totalBullets[listIndex_];
  return list.once && list.bulletList.size() > bulletCounter_ ? list.bulletList.size() - bulletCounter_ : 0;
}

void StoryLiveStreamUI::AddComments(size_t count) {
  constexpr float kPush = 0.3f;
  float room = 0;
  for (size_t i = 0; i < count; ++i) room += AddBullet();
  if (room == 0) return;
  engine::Tweens::Kill(*bulletParentRT);
  engine::Place& list = bulletParentRT->Place();
  list.SetAnchored(list.Anchored() - engine::Vec2{0, room});
  engine::Tween(*bulletParentRT).Anchored(restPosition_, kPush).Ease(engine::Ease::InOutCircular);
}

float StoryLiveStreamUI::HeightOf(const engine::SceneObject& line) const {
  const auto* column = bulletParentRT->Get<engine::LayoutGroup>();
  return line.Place().Height() + (column ? column->Spacing().y : 0);
}

// Fades out the oldest comments, which no longer fit.
void StoryLiveStreamUI::RemoveOldComments() {
  float room = bulletParentRT->Parent()->Place().Height();
  const auto fits = [&](const auto& line) { return (room -= HeightOf(*line)) >= 0; };
  const auto gone = std::find_if_not(lines_.rbegin(), lines_.rend(), fits).base();
  for (auto line = lines_.begin(); line != gone; ++line) {
    FadeAll(**line, 0).OnDone([old = *line] { old->Destroy(); });
  }
  lines_.erase(lines_.begin(), gone);
}

float StoryLiveStreamUI::AddBullet() {
  const StoryBullectScreenList& list = live_.totalBullets[listIndex_];
  const std::vector<StoryBulletScreen>& bullets = list.bulletList;
  if (bullets.empty() || (list.once && bulletCounter_ >= bullets.size())) return 0;
  engine::SceneObject& line = bulletUIPrefab->Object().CopyTo(*bulletParentRT);
  line.SetActive(true);
  line.Get<StoryBulletUI>()->UpdateUI(bullets[bulletCounter_++ % bullets.size()]);
  lines_.emplace_back(line);
  FadeIn(line);
  RemoveOldComments();
  return HeightOf(line);
}

void StoryLiveStreamUI::OnLeaveTalk(const StoryTalk& talk) {
  if (!talk.hideAfterClosePendant && listIndex_ + 1 < std::ssize(live_.totalBullets)) return;
  StopAll();
  Close();
}

}  // namespace game
