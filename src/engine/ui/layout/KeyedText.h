#pragma once

#include <functional>
#include <string>

#include "engine/base/links/Signal.h"
#include "engine/base/run/PerRun.h"
#include "engine/scene/Component.h"

namespace engine {

/// Where the texts of layouts come from. Until it is set their sample texts show.
class TextSource : public Singleton<TextSource> {
 public:
  /// The text of a key in the present language; empty if there is none.
  std::function<std::string(int key)> textOf;
  /// Call it when the language has changed.
  Signal<> Changed;

 private:
  friend class Singleton<TextSource>;
};

/// Gives the label beside it the text of a key, in every language. A text that code put there stays.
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
