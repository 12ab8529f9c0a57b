#pragma once

/// Decides whether something may open by itself: a pack, a gift, an event that begins. Ask in the same step in which
/// you open the form. If the answer is no, try again at the next Moment::HomeLooksAround:
///
///     if (!Surprises::MayCome()) return;
///     UIExtension::OpenUIForm(UIFormType::EndlessGiftDialog, {}, true);
///
/// Rewards that the player has earned are not surprises and need no permission.
namespace game::Surprises {

/// Returns whether a surprise may open now. That takes a player at home or at the counter who isn't touching the
/// screen, and nothing else going on: no dialog open or waiting, no page over the home page, no reward still to be
/// shown, no guide, nobody being dressed, no change of scene. There are no surprises in the first ten minutes of play.
bool MayCome();
/// Blocks surprises while `busy` returns true. The home page does so while its stage is in use.
void NotWhile(bool (*busy)());

}  // namespace game::Surprises
