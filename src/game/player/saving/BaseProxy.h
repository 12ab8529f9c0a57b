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

/// A part of the saved game, with the name under which it is saved. ProxyManager has all of them.
class BaseProxy : public engine::Referable {
 public:
  explicit BaseProxy(std::string name) : name_(std::move(name)) {}
  BaseProxy(const BaseProxy&) = delete;

  const std::string& ProxyName() const { return name_; }
  /// Once, when it has its place among the others.
  virtual void OnRegister() {}
  virtual void OnRemove() {}
  /// After every change.
  virtual void Save() = 0;
  /// Nothing has changed since.
  virtual bool IsSaved() const = 0;

 private:
  std::string name_;
};

/// What a saved record has beyond the fields of ours, ready to follow them.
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

/// When a change reaches the disk, together with everything else that is unsaved by then.
enum class Saving { Soon, WithThisStep };

/// A part of the saved game that is one record. `Record` is a class with FIELDS whose defaults are those of a new
/// player; fields that an older save lacks keep them, those that only a newer program knows stay for it, and a text
/// that can't be read is kept aside.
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
      if (engine::SaveHealth::Instance().fromNewer) unknown_ = UnknownMembers<Record>(Saved());
    } else {
      ModelProxy::Save();
    }
  }

  /// Whoever changes it saves it.
  Record& Model() { return model_; }
  const Record& Model() const { return model_; }

  void Save() override {
    DataSavingHelper::Save(ProxyName(), [this] { engine::Settings::Instance().SetString(ProxyName(), Text()); });
    if constexpr (saving == Saving::WithThisStep) engine::Settings::Instance().Save();
  }
  bool IsSaved() const override { return Saved() == Text(); }

 private:
  std::string Saved() const { return engine::Settings::Instance().GetString(ProxyName()); }
  std::string Text() const {
    std::string text = engine::ToJson(model_);
    return text.insert(text.size() - 1, unknown_);
  }

  Record model_;
  std::string unknown_;
};

}  // namespace game
