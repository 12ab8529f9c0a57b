#pragma once

#include <filesystem>

/// The project's source and build folders.
std::filesystem::path SourceFolder();
std::filesystem::path BuildFolder();
/// The game's content as built by the content builder.
std::filesystem::path GameContent();
