#pragma once

#include <string_view>

namespace engine {

// ICU can do this too, but it also cuts Japanese phrases such as お/食事 in two. Its rules change with its version, so a
// text would fit on one system and not on another.

/// Whether a line may end at this space, which then hangs over the line's edge.
bool IsBreakingSpace(char32_t letter);
/// Whether it is a full stop or another sign that never begins a line.
bool NeverBeginsLine(char32_t letter);
/// Whether a new line may begin with the letter at `i`.
bool MayBreakBefore(std::u32string_view letters, size_t i);
/// Whether a line that begins there reads well. Japanese has no spaces, but its phrases end in hiragana.
bool BeginsPhrase(std::u32string_view letters, size_t i);

}  // namespace engine
