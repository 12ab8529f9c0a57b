#pragma once

namespace game::DebugDialog {

/// An automatic test taps through the screens.
bool UITesting();

}  // namespace game::DebugDialog
