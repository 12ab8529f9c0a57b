#pragma once

#include "framework/data/ConfigComponent.h"

namespace game {

/// Reads lines such as `||Scene.StoryScene|5`, of which only the last two of four cells count. Skips empty lines and
/// lines that begin with "#". The binary form is a list of names and values, each preceded by its length.
class CsvConfigHelper : public framework::IConfigHelper {
 public:
  bool ParseConfig(const framework::FileContent& content, const engine::Value& userData) override;
};

}  // namespace game
