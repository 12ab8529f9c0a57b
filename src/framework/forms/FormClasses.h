#pragma once

#include <functional>
#include <memory>
#include <string>
#include <unordered_map>

#include "engine/base/run/PerRun.h"
#include "engine/base/text/TypeName.h"
#include "engine/ui/layout/Layouts.h"
#include "framework/forms/UIForm.h"

namespace framework {

/// The class of each form asset. A form uses the layout of its own name if there is one (several forms may share a
/// class), otherwise the layout of the class.
class FormClasses : public engine::Singleton<FormClasses> {
 public:
  /// A class that needs data to open has a `static engine::Value Sample()`.
  template <std::derived_from<UIForm> T>
  void Add(std::string asset = engine::TypeName(typeid(T))) {
    if constexpr (requires { T::Sample(); }) samples_[asset] = [] { return engine::Value(T::Sample()); };
    makers_[std::move(asset)] = [](const std::string& form) {
      engine::Layouts& layouts = engine::Layouts::Instance();
      return layouts.Make<T>(layouts.Has(form) ? form : engine::TypeName(typeid(T)));
    };
  }
  bool Has(const std::string& asset) const;
  /// Returns data with which that form can be tried out.
  engine::Value SampleOf(const std::string& asset) const;
  /// Builds the whole form, not yet in the world. An asset without a class gives its bare layout.
  std::unique_ptr<engine::SceneObject> Make(const std::string& asset) const;

 private:
  friend class Singleton<FormClasses>;
  FormClasses() = default;
  std::unordered_map<std::string, std::unique_ptr<engine::SceneObject> (*)(const std::string&)> makers_;
  std::unordered_map<std::string, engine::Value (*)()> samples_;
};

}  // namespace framework
