#include "game/story/elements/StoryPrefabUI.h"

#include <map>
#include <stdexcept>
#include <utility>

#include "engine/ui/layout/Layouts.h"
#include "game/story/elements/FadeAll.h"
#include "game/story/elements/StoryImageSelectionsUI.h"
#include "game/story/elements/StoryNarattorUI.h"
#include "game/story/elements/StoryPhoneShakeUI.h"
#include "game/story/elements/messages/StoryMessageTalkUI.h"
#include "game/story/elements/messages/StoryMessageUI.h"
#include "game/story/player/StoryTalkUI.h"

namespace game {
namespace {

template <class T>
std::unique_ptr<engine::SceneObject> MakeAs(const std::string& name) {
  return engine::Layouts::Instance().Make<T>(name);
}

}  // namespace

std::unique_ptr<engine::SceneObject> StoryPrefabUI::Make(const std::string& name) {
  static const std::map<std::string, std::unique_ptr<engine::SceneObject> (*)(const std::string&)> kKinds = {
      {"StoryMessageUI", MakeAs<StoryMessageUI>},
      {"StoryInsChatUI", MakeAs<StoryInsChatUI>},
      {"StoryNarattorUI", MakeAs<StoryNarattorUI>},
      {"StoryImageSelectionsUI", MakeAs<StoryImageSelectionsUI>},
      {"StorySpecialImageSelectionsUI", MakeAs<StorySpecialImageSelectionsUI>},
      {"StoryPhoneShakeUI", MakeAs<StoryPhoneShakeUI>},
  };
  if (const auto kind = kKinds.find(name); kind != kKinds.end()) return kind->second(name);
  if (!engine::Layouts::Instance().Has(name)) throw std::invalid_argument("there is no story screen \"" + name + "\"");
  return MakeAs<StoryMessageTalkUI>(name);
}

void StoryPrefabUI::SetTalkUI(StoryTalkUI& talkUI) {
  TalkUI = talkUI;
}

void StoryPrefabUI::FadeOut(std::function<void()> endCompletedAction) {
  StopAll();
  FadeAll(Object(), 0).OnDone(std::move(endCompletedAction));
}

}  // namespace game
