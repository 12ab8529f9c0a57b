#include "game/player/saving/DataSavingHelper.h"

#include <utility>

#include "engine/base/run/Log.h"
#include "engine/store/Store.h"
#include "game/core/TesterLog.h"

namespace game {

DataSavingHelper::DataSavingHelper() {
  engine::Store::Instance().Collecting.Add(engine::On<&DataSavingHelper::WritePending>(this));
}

void DataSavingHelper::Save(const std::string& key, std::function<void()> write) {
  auto& pending = Instance().pending_;
  if (!pending.contains(key)) TesterLog("to be saved: {0}", key);
  pending[key] = std::move(write);
  engine::Store::Instance().AnnounceChange();
}

void DataSavingHelper::FlushAll() {
  engine::Store::Instance().Flush();
}

void DataSavingHelper::WritePending() {
  for (const auto& [key, write] : std::exchange(pending_, {})) engine::TryOrLog("saving " + key, write);
}

}  // namespace game
