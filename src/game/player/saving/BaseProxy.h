#pragma once

#include <functional>
#include <optional>
#include <set>
#include <string>
#include <string_view>
#include <utility>

#include "engine/base/links/Ref.h"
#include "engine/store/Settings.h"
#include "game/player/saving/DataSavingHelper.h"

namespace game {

/// A part of the saved game and the name under which it is saved. ProxyManager owns all parts.
class BaseProxy : public engine::Referable {
 public:
  explicit BaseProxy(std::string name) : name_(std::move(name)) {}
  BaseProxy(const BaseProxy&) = delete;

  const std::string& ProxyName() const { return name_; }
  /// Called once, when ProxyManager has created the part.
  virtual void OnRegister() {}
  virtual void OnRemove() {}
  /// Call this after every change.
  virtual void Save() = 0;
  /// Returns what Save() would write now.
  virtual std::string Text() const = 0;

 private:
  std::string name_;
};

/// Returns the members of a saved record that `Record` doesn't know, ready to be appended to its JSON.
template <class Record>
std::string UnknownMembers(const std::string& text) {
  std::string problem, unknown;
  const std::optional<engine::Json> saved = engine::ParseJson(text, problem);
  if (!saved || !saved->is_object()) return "";
  std::set<std::string, std::less<>> known;
  Record::template EachField<Record>([&](std::string_view name, auto) { known.emplace(name); });
  for (const auto& [name, member] : saved->items()) {
    if (known.contains(name)) continue;
    engine::AppendQuoted(unknown += ',', name);
    unknown += ':' + member.dump();
  }
  return unknown;
}

/// When a change is written to disk, together with all other unsaved changes.
enum class Saving { Soon, AtEndOfStep };

/// A part of the saved game that consists of one record. `Record` is a class with FIELDS whose defaults are those of a
/// new player. Fields missing from an older save keep their defaults, fields that only a newer version knows are
/// preserved, and text that can't be read is kept aside.
///
///     class MergeProxy : public ModelProxy<MergeModel> {
///      public:
///       static constexpr const char* kName = "MergeProxy";
///       MergeProxy() : ModelProxy(kName) {}
///     };
template <class Record, Saving saving = Saving::Soon>
class ModelProxy : public BaseProxy {
 public:
  explicit ModelProxy(const std::string& name) : BaseProxy(name) {
    if (auto saved = engine::Settings::Instance().GetObject<Record>(name)) {
      model_ = std::move(*saved);
      if (engine::SaveHealth::Instance().fromNewerVersion) {
        unknown_ = UnknownMembers<Record>(engine::Settings::Instance().GetString(name));
      }
    } else {
      ModelProxy::Save();
    }
  }

  /// Call Save() after changing the record.
  Record& Model() { return model_; }
  const Record& Model() const { return model_; }

  void Save() override {
    DataSavingHelper::Save(ProxyName(), [this] { engine::Settings::Instance().SetString(ProxyName(), Text()); });
    if constexpr (saving == Saving::AtEndOfStep) engine::Settings::Instance().Save();
  }
  std::string Text() const override {
    std::string text = engine::ToJson(model_);
    return text.insert(text.size() - 1, unknown_);
  }

 private:
  Record model_;
  std::string unknown_;
};

}  // namespace game
