#pragma once

#include <filesystem>

/// The project's folder, and the one that it is built in.
std::filesystem::path SourceFolder();
std::filesystem::path BuildFolder();
/// What the content builder made of the game's content.
std::filesystem::path GameContent();
