#pragma once

#include <string>

#include "engine/base/values/Value.h"
#include "framework/language/Language.h"

/// What the game reads when it starts. Each answers in a later step, by the framework's event for its kind, which
/// brings `userData` back.
namespace game::DataFiles {

/// Makes all of them readable. Once a run, before the first is loaded.
void Prepare();

/// One of DataTableNames. Which set of tables it comes from depends on the player.
void LoadDataTable(const std::string& name, engine::Value userData);
void LoadConfig(const std::string& name, engine::Value userData);
void LoadDictionary(const std::string& name, engine::Value userData);
/// "uiText_English".
std::string DictionaryOf(framework::Language language);

}  // namespace game::DataFiles
