#pragma once

#include <string_view>

namespace engine {

/// Spaces at which a line may end; they then hang over its edge.
bool IsBreakingSpace(char32_t letter);
/// A stop or another sign that never begins a line.
bool ClingsToLast(char32_t letter);
/// Whether a new line may begin with the letter at `i`.
bool MayBreakBefore(std::u32string_view letters, size_t i);
/// Of the places where a line may begin, those that read well. Japanese has no spaces, but its phrases end in hiragana.
bool BeginsPhrase(std::u32string_view letters, size_t i);

}  // namespace engine
