#pragma once

#include <functional>
#include <string>

#include "engine/base/links/Signal.h"
#include "engine/base/run/PerRun.h"
#include "engine/scene/Component.h"

namespace engine {

/// Supplies the texts of layouts. Until `textOf` is set, layouts show their sample texts.
class TextSource : public Singleton<TextSource> {
 public:
  /// Returns the text of a key in the current language, or "" if there is none.
  std::function<std::string(int key)> textOf;
  /// Must be called when the language has changed.
  Signal<> Changed;

 private:
  friend class Singleton<TextSource>;
};

/// Shows the text of a key on the label of the same object, in the current language. A text that code has set there
/// stays.
class KeyedText : public Component {
 public:
  explicit KeyedText(int key) : key_(key) {}

  int Key() const { return key_; }
  void Show();

  void OnCreated() override;

 private:
  void Follow();

  int key_;
  std::string shown_;
};

}  // namespace engine
