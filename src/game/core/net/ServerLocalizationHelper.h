#pragma once

/// Texts of the present language that the server would have.
namespace game::ServerLocalizationHelper {

/// After a change of language.
void RequestLocalization();

}  // namespace game::ServerLocalizationHelper
