#pragma once

#include <string>

#include "engine/base/values/Value.h"
#include "framework/language/Language.h"

/// Loads the files that the game reads at its start. Each call is answered in a later step by the framework's event for
/// that kind of file, which returns `userData`.
namespace game::DataFiles {

/// Registers the readers for these files. Call this once per run, before loading any.
void Prepare();

// `fromBytes` asks for the binary form of the file. Nothing happens for an empty or unknown name

/// The player's group decides which set of tables it comes from. "MergeItem_Winter" is another table with the rows of
/// "MergeItem", and is found by its second name.
void LoadDataTable(const std::string& name, engine::Value userData, bool fromBytes = true);
void LoadConfig(const std::string& name, engine::Value userData, bool fromBytes = false);
void LoadDictionary(const std::string& name, engine::Value userData, bool fromBytes = false);
/// Returns a name such as "uiText_English".
std::string DictionaryOf(framework::Language language);

}  // namespace game::DataFiles
