#pragma once

#include "framework/language/LocalizationComponent.h"

namespace game {

/// Reads lines such as `20132|No more gifts today.` after a first line that does not count. Keys are whole numbers from
/// 1, and \n in a text is a new line. What is no such line is logged and skipped; a key that stands there twice fails.
class CsvLocalizationHelper : public framework::ILocalizationHelper {
 public:
  bool ParseDictionary(const framework::FileContent& content, const engine::Value& userData) override;
};

}  // namespace game
