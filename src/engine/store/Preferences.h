#pragma once

#include <string>

#include "engine/store/Store.h"

namespace engine {

/// Stores single numbers and texts by name. Reading a value as another type returns the default.
class Preferences : public Singleton<Preferences> {
 public:
  bool HasKey(const std::string& name) const { return table_.Find(name) != nullptr; }
  void Remove(const std::string& name) { table_.Remove(name); }
  void RemoveAll() { table_.Clear(); }

  int GetInt(const std::string& name, int otherwise = 0) const {
    return static_cast<int>(Get<int64_t>(name, otherwise));
  }
  float GetFloat(const std::string& name, float otherwise = 0) const {
    return static_cast<float>(Get<double>(name, otherwise));
  }
  std::string GetString(const std::string& name, const std::string& otherwise = "") const {
    return Get<std::string>(name, otherwise);
  }

  void SetInt(const std::string& name, int value) { table_.Set(name, int64_t{value}); }
  void SetFloat(const std::string& name, float value) { table_.Set(name, double{value}); }
  void SetString(const std::string& name, std::string value) { table_.Set(name, std::move(value)); }

  void Save() { Store::Instance().Save(); }

 private:
  template <class T>
  T Get(const std::string& name, const T& otherwise) const {
    const Stored* stored = table_.Find(name);
    const T* value = stored ? std::get_if<T>(stored) : nullptr;
    return value ? *value : otherwise;
  }

  Table table_{TableName::Preferences};
};

}  // namespace engine
