#include "engine/ui/layout/KeyedText.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/graphics/Label.h"

namespace engine {

void KeyedText::Show() {
  Label* label = Object().Get<Label>();
  const auto& textOf = TextSource::Instance().textOf;
  if (!label || !textOf) return;
  const std::string text = textOf(key_);
  if (!text.empty()) label->SetText(text);
  shown_ = label->Text();
}

void KeyedText::OnCreated() {
  TextSource::Instance().Changed.Add(On<&KeyedText::Follow>(this));
  // The language may have changed before the object was first shown.
  Follow();
}

void KeyedText::Follow() {
  const Label* label = Object().Get<Label>();
  if (label && label->Text() == shown_) Show();
}

}  // namespace engine
