#pragma once

#include "framework/data/ConfigComponent.h"

namespace game {

/// Reads lines such as `||Scene.StoryScene|5`, in which only the last two of the four cells count. Empty lines and
/// those that begin with "#" are skipped. The binary form is each name and its value, with their lengths before them.
class CsvConfigHelper : public framework::IConfigHelper {
 public:
  bool ParseConfig(const framework::FileContent& content, const engine::Value& userData) override;
};

}  // namespace game
