#include "game/story/pendants/StoryLiveStreamUI.h"

#include "engine/anim/LivePictures.h"
#include "engine/anim/Tween.h"
#include "engine/anim/Tweens.h"
#include "engine/base/run/Log.h"
#include "engine/base/text/Numbers.h"
#include "engine/ui/arrange/LayoutGroup.h"
#include "game/chapter/StoryRecorder.h"
#include "game/story/elements/FadeAll.h"

namespace game {

void StoryBulletUI::UpdateUI(const StoryBulletScreen& bullet) {
  constexpr float kAroundText = 10;
  const bool asWritten = StoryConfig::Instance().TestModel && !bullet.content.empty();
  text->SetText("<color=#77FFFF>" + bullet.LocalizationSender() + ": </color>" +
                (asWritten ? bullet.content : bullet.LocalizationContent()));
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
  bulletCounter_ = 0;
  if (++listIndex_ < std::ssize(live_.totalBullets)) {
    currentBullets_ = live_.totalBullets[listIndex_].bulletList;
    if (currentBullets_.empty()) engine::Log::Error("bullet screen列表不能为空");
  } else {
    engine::Log::Warning("index超过bullet范围:" + engine::ToText(listIndex_));
  }
  if (listIndex_ == 0) Start(Comment());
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

void StoryLiveStreamUI::AddBullet(bool animation) {
  constexpr size_t kMost = 10;
  constexpr float kPush = 0.3f;
  if (currentBullets_.empty()) return;
  engine::SceneObject& line = bulletUIPrefab->Object().CopyTo(*bulletParentRT);
  line.SetActive(true);
  line.Get<StoryBulletUI>()->UpdateUI(currentBullets_[bulletCounter_++ % currentBullets_.size()]);
  lines_.emplace_back(line);
  if (lines_.size() > kMost) {
    lines_.front()->Destroy();
    lines_.pop_front();
  }
  FadeOutAbove(animation ? kPush : 0);
  if (!animation) return;
  FadeIn(line);
  const float room = line.Place().Height() + Gap();
  engine::Tweens::Kill(*bulletParentRT);
  bulletParentRT->Place().SetAnchored(restPosition_ - engine::Vec2{0, room});
  engine::Tween(*bulletParentRT).Anchored(restPosition_, kPush).Ease(engine::Ease::InOutCircular);
}

float StoryLiveStreamUI::Gap() const {
  const auto* column = bulletParentRT->Get<engine::LayoutGroup>();
  return column ? column->Spacing().y : 0;
}

void StoryLiveStreamUI::FadeOutAbove(float seconds) {
  float room = bulletParentRT->Place().Height();
  for (auto line = lines_.rbegin(); line != lines_.rend(); ++line) {
    room -= (*line)->Place().Height();
    if (room < 0) FadeAll(**line, 0, seconds);
    room -= Gap();
  }
}

void StoryLiveStreamUI::OnLeaveTalk(const StoryTalk& talk) {
  if (!talk.hideAfterClosePendant && listIndex_ + 1 < std::ssize(live_.totalBullets)) return;
  StopAll();
  Close();
}

}  // namespace game
