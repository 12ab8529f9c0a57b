#pragma once

namespace game::PackEntryHelper {

/// Checks whether something should open by itself on the home page. Does nothing while a guide is running.
void CheckPack();

}  // namespace game::PackEntryHelper
