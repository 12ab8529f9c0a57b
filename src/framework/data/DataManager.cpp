#include "framework/data/DataManager.h"

#include <algorithm>
#include <utility>

#include "engine/base/text/Format.h"
#include "framework/Error.h"

namespace framework {

DataManager::~DataManager() {
  for (const Entry& entry : entries_) entry.data->Shutdown();
}

void DataManager::AddData(std::unique_ptr<Data> data, int priority) {
  if (!data) throw Error("Can not add null data");
  const std::string name = engine::TypeName(typeid(*data));
  if (GetData(name)) throw Error(engine::Format("Data Type '{0}' is already exist.", name));
  const auto behind =
      std::find_if(entries_.begin(), entries_.end(), [=](const Entry& entry) { return entry.priority < priority; });
  entries_.insert(behind, {name, std::move(data), priority});
}

void DataManager::RemoveData(const Data* data) {
  if (!data) throw Error("Data is invalid.");
  const std::string name = engine::TypeName(typeid(*data));
  const auto found =
      std::find_if(entries_.begin(), entries_.end(), [&](const Entry& entry) { return entry.name == name; });
  if (found == entries_.end()) throw Error(engine::Format("Data Type '{0}' is not exist.", name));
  if (found->data.get() != data) throw Error(engine::Format("Data '{0}' is not the same instance.", name));
  found->data->Shutdown();
  entries_.erase(found);
}

Data* DataManager::GetData(std::string_view name) const {
  if (name.empty()) throw Error("Param data name invaild.");
  const auto found =
      std::find_if(entries_.begin(), entries_.end(), [=](const Entry& entry) { return entry.name == name; });
  return found == entries_.end() ? nullptr : found->data.get();
}

std::vector<Data*> DataManager::GetAllData() const {
  std::vector<Data*> all;
  for (const Entry& entry : entries_) all.push_back(entry.data.get());
  return all;
}

DataStatus DataManager::StatusOf(const Data& data) const {
  const auto found =
      std::find_if(entries_.begin(), entries_.end(), [&](const Entry& entry) { return entry.data.get() == &data; });
  return found == entries_.end() ? DataStatus::None : found->status;
}

void DataManager::WalkAll(void (Data::*step)(), DataStatus reached) {
  for (Entry& entry : entries_) {
    (entry.data.get()->*step)();
    entry.status = reached;
  }
}

}  // namespace framework
