#pragma once

#include <span>
#include <string>
#include <string_view>

#include "engine/base/text/Format.h"
#include "game/core/utils/Properties.h"

namespace game {

/// What the analytics SDK reads instead of a number. Its people read Chinese; the code's name says what it means.
struct Label {
  Code code;
  std::string_view text;  ///< {0} is the place of a detail
};

/// Of a code that the table lacks, the label is `otherwise`: "other".
inline std::string LabelOf(std::span<const Label> labels, Code code, std::string_view detail = "",
                           std::string_view otherwise = "其他") {
  for (const Label& label : labels) {
    if (label.code.value == code.value) return engine::Format(label.text, detail);
  }
  return std::string(otherwise);
}

/// A code with its detail, as the usage records have it.
inline std::string CodeAndDetail(Code code, std::string_view detail) {
  return AsText(code.value) + '+' + std::string(detail);
}

}  // namespace game
