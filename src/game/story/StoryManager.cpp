#include "game/story/StoryManager.h"

#include <utility>

#include "engine/base/run/Worker.h"
#include "game/core/StandIn.h"

namespace game {

void StoryManager::Load(const std::string&, std::function<void(const framework::AssetRef&)> done) {
  StandIn();
  engine::Worker::Instance().Post([done = std::move(done)] { done(nullptr); });
}

void StoryManager::Play(const framework::AssetRef&, std::function<void()> end) {
  StandIn();
  end_ = std::move(end);
  ShowLine(0);
}

void StoryManager::OnPointerClick(const engine::Pointer&) {
  if (end_) ShowLine(line_ + 1);
}

void StoryManager::ShowLine(size_t line) {
  line_ = line;
  for (size_t i = 0; i < lines.size(); ++i) lines[i]->SetActive(i == line);
  if (line >= lines.size()) std::exchange(end_, nullptr)();
}

}  // namespace game
