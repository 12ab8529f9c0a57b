#pragma once

#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>

#include "engine/base/run/PerRun.h"
#include "engine/ui/layout/Binding.h"
#include "engine/ui/layout/LayoutBuilder.h"

namespace engine {

/// The layout files of the built content, by name. Each is read only once.
class Layouts : public Singleton<Layouts> {
 public:
  /// Builds the objects of a layout outside the world; they are shown once a parent adopts them. If there is no such
  /// layout, that is reported and an empty page returned.
  std::unique_ptr<SceneObject> Make(std::string_view name, Samples samples = Samples::Leave);
  /// Also adds the class of the layout, whose parts are all bound when `OnCreated` runs.
  template <class T>
  std::unique_ptr<SceneObject> Make(std::string_view name) {
    auto object = Make(name);
    Binder::Add<T>(*object);
    return object;
  }

  bool Has(std::string_view name) { return Find(name) != nullptr; }
  /// Returns nullptr if there is no such layout.
  const Element* Find(std::string_view name);

 private:
  friend class Singleton<Layouts>;

  std::map<std::string, std::optional<Element>, std::less<>> layouts_;
};

}  // namespace engine
