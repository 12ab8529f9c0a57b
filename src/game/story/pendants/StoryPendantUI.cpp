#include "game/story/pendants/StoryPendantUI.h"

#include "engine/base/run/Log.h"
#include "engine/scene/Timers.h"
#include "engine/ui/layout/Layouts.h"
#include "game/story/pendants/StoryLiveStreamUI.h"
#include "game/story/pendants/StoryPhoneCallUI.h"
#include "game/story/player/StoryTalkUI.h"

namespace game {

std::unique_ptr<engine::SceneObject> StoryPendantUI::Make(const StoryPendant& pendant) {
  engine::Layouts& layouts = engine::Layouts::Instance();
  if (pendant.phoneCall) return layouts.Make<StoryPhoneCallUI>(pendant.obj);
  if (pendant.liveStreaming) return layouts.Make<StoryLiveStreamUI>(pendant.obj);
  if (!pendant.obj.empty()) return layouts.Make<StoryPendantUI>(pendant.obj);
  engine::Log::Error("Story Pendant的obj配置不能为空");
  return nullptr;
}

void StoryPendantUI::OnInit(const StoryPendant&, StoryTalkUI& talkUI) {
  talkUI_ = talkUI;
}

StoryTalkUI& StoryPendantUI::TalkUI() const {
  return *talkUI_;
}

void StoryPendantUI::OnLeaveTalk(const StoryTalk& talk) {
  if (talk.hideAfterClosePendant) Close();
}

void StoryPendantUI::Close() {
  TalkUI().RemovePendantUI(*this);
  engine::Timers::Instance().After(Object(), 0, [this] { Object().Destroy(); });
}

}  // namespace game
