#pragma once

#include <optional>
#include <string>

#include "engine/base/text/Json.h"
#include "engine/store/SaveHealth.h"
#include "engine/store/Store.h"

namespace engine {

/// Stores texts, numbers and whole records by name. The names are independent of those in Preferences.
class Settings : public Singleton<Settings> {
 public:
  bool Has(const std::string& name) const { return table_.Find(name) != nullptr; }
  void Remove(const std::string& name) { table_.Remove(name); }
  void RemoveAll() { table_.Clear(); }

  /// Returns the default if there is no value of that type. The default is not stored.
  bool GetBool(const std::string& name, bool otherwise = false) const { return Get(name, otherwise); }
  int GetInt(const std::string& name, int otherwise = 0) const { return Get(name, otherwise); }
  /// Unlike the others, returns 0 if there is no value at all.
  int64_t GetLong(const std::string& name, int64_t otherwise = 0) const { return Has(name) ? Get(name, otherwise) : 0; }
  float GetFloat(const std::string& name, float otherwise = 0) const { return Get(name, otherwise); }
  std::string GetString(const std::string& name, const std::string& otherwise = "") const;

  void SetBool(const std::string& name, bool value) { SetString(name, ToText(value)); }
  void SetInt(const std::string& name, int value) { SetString(name, ToText(value)); }
  void SetLong(const std::string& name, int64_t value) { SetString(name, ToText(value)); }
  void SetFloat(const std::string& name, float value) { SetString(name, ToText(value)); }
  void SetString(const std::string& name, std::string value) { table_.Set(name, std::move(value)); }

  /// Returns the record of that name, or nullopt if it is missing or unreadable. If some of it can't be read, the copy
  /// of the saved game is used instead, provided that it is intact. The damaged text is kept under another name, so
  /// that the next SetObject() doesn't destroy it.
  template <class T>
  std::optional<T> GetObject(const std::string& name) {
    const std::string text = GetString(name);
    if (text.empty() || text == "null") return std::nullopt;
    T record;
    const JsonReading reading = ReadJson(text, record, JsonFrom::Outside);
    if (reading.problems.empty()) return record;
    Quarantine(name, text, reading);
    if (std::optional<T> copy = GetFromCopy<T>(name)) return copy;
    return reading.readable ? std::optional<T>(std::move(record)) : std::nullopt;
  }
  template <class T>
  void SetObject(const std::string& name, const T& record) {
    SetString(name, ToJson(record));
  }

  /// For a text that can be read but makes no sense: keeps it under another name and logs why.
  void Quarantine(const std::string& name, const std::string& why) {
    if (const std::string text = GetString(name); !text.empty()) Quarantine(name, text, {false, {why}});
  }

  void Save() { Store::Instance().Save(); }

 private:
  template <class T>
  T Get(const std::string& name, T otherwise) const {
    return ParseOr(GetString(name), otherwise);
  }
  template <class T>
  std::optional<T> GetFromCopy(const std::string& name) {
    const std::string text = TextInCopy(name);
    T record;
    const bool whole = !text.empty() && ReadJson(text, record, JsonFrom::Outside).problems.empty();
    (whole ? SaveHealth::Instance().restored : SaveHealth::Instance().unreadable) = true;
    if (!whole) return std::nullopt;
    SetString(name, text);
    return record;
  }
  std::string TextInCopy(const std::string& name) const;
  void Quarantine(const std::string& name, const std::string& text, const JsonReading& reading);

  Table table_{TableName::Settings};
};

}  // namespace engine
