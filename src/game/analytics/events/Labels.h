#pragma once

#include <span>
#include <string>
#include <string_view>

#include "engine/base/text/Format.h"
#include "game/core/utils/Properties.h"

namespace game {

/// A text that the analytics SDK gets instead of a code. It is Chinese for the people who read the reports; the name of
/// the code says what it means.
struct Label {
  Code code;
  std::string_view text;  ///< {0} is replaced by a detail
};

/// Returns the label of a code, or `otherwise` ("other") if the table lacks it.
inline std::string LabelOf(std::span<const Label> labels, Code code, std::string_view detail = "",
                           std::string_view otherwise = "其他") {
  for (const Label& label : labels) {
    if (label.code.value == code.value) return engine::Format(label.text, detail);
  }
  return std::string(otherwise);
}

/// Returns the code and its detail as usage records write them, such as "2+A1_05".
inline std::string CodeAndDetail(Code code, std::string_view detail) {
  return AsText(code.value) + '+' + std::string(detail);
}

}  // namespace game
