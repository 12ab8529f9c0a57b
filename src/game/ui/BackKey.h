#pragma once

namespace game::BackKey {

/// Handles the player's back key. Taps the close button of the topmost form or, if it has none, the button that
/// collects its reward. If no form is open, taps the "ExitBtn" of the page, or the "settingBtn" that shows it. A form
/// without such buttons stays open, with everything that it covers.
void OnPressed();

}  // namespace game::BackKey
