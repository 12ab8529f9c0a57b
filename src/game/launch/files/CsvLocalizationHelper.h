#pragma once

#include "framework/language/LocalizationComponent.h"

namespace game {

/// Reads lines such as `20132|No more gifts today.`, after a header line. Keys are whole numbers from 1, and \n in a
/// text starts a new line. Malformed lines are logged and skipped, but a duplicate key is an error.
class CsvLocalizationHelper : public framework::ILocalizationHelper {
 public:
  bool ParseDictionary(const framework::FileContent& content, const engine::Value& userData) override;
};

}  // namespace game
