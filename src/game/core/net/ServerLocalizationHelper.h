#pragma once

/// Texts from the server in the current language. The server no longer provides them.
namespace game::ServerLocalizationHelper {

/// Call this after a change of language.
void RequestLocalization();

}  // namespace game::ServerLocalizationHelper
