#include "game/launch/files/DataBase.h"

#include <algorithm>

#include "engine/base/run/Log.h"
#include "engine/base/text/Format.h"
#include "game/launch/files/DataFiles.h"

namespace game {
namespace {

using framework::EventKind;

constexpr auto kConfig = "Config.", kDataTable = "DataTable.", kDictionary = "Dictionary.";

}  // namespace

void DataBase::LoadConfig(const std::string& name) {
  Begin(kConfig + name);
  DataFiles::LoadConfig(name, self_);
}

void DataBase::LoadDataTable(const std::string& name) {
  Begin(kDataTable + name);
  DataFiles::LoadDataTable(name, self_);
}

void DataBase::LoadDictionary(const std::string& name) {
  Begin(kDictionary + name);
  DataFiles::LoadDictionary(name, self_);
}

void DataBase::Preload() {
  Listen(EventKind::ConfigLoaded, EventKind::ConfigFailed, kConfig, "config");
  Listen(EventKind::TableLoaded, EventKind::TableFailed, kDataTable, "data table");
  Listen(EventKind::DictionaryLoaded, EventKind::DictionaryFailed, kDictionary, "dictionary");
}

void DataBase::Listen(EventKind loaded, EventKind failed, const std::string& kind, const std::string& what) {
  events_.Subscribe(loaded, [=, this](const framework::Event& event) {
    if (event.userData == self_) Finish(kind + event.name);
  });
  events_.Subscribe(failed, [=, this](const framework::Event& event) {
    if (event.userData != self_) return;
    OnFailed(engine::Format("Can not load {0} '{1}' from '{2}' with error message '{3}'.", what, event.name,
                            event.asset, event.error));
  });
}

void DataBase::Finish(const std::string& flag) {
  flags_[flag] = true;
  OnFinished();
}

size_t DataBase::CountLoaded() const {
  return std::count_if(flags_.begin(), flags_.end(), [](const auto& flag) { return flag.second; });
}

void DataBase::OnFailed(const std::string& message) {
  engine::Log::Error(message);
}

}  // namespace game
