#pragma once

/// What comes up by itself, in whichever room: a pack, a present, an event that begins. Whoever has one asks here in
/// the same step in which he opens it, and else tries again at the next Moment::HomeLooksAround:
///
///     if (!Surprises::MayCome()) return;
///     UIExtension::OpenUIForm(UIFormType::EndlessGiftDialog, {}, true);
///
/// Rewards that the player has earned are none.
namespace game::Surprises {

/// One at a time, at home or at the counter, and only while nothing else wants the player: no dialog is there or waits,
/// no page but the one at home, no reward is still to be shown, nothing is in his hand, and nobody leads him or is
/// being dressed. None on his way elsewhere, and none at all in the first ten minutes that he ever plays.
bool MayCome();
/// Nor while this holds: the home page has its eyes on the stage.
void NotWhile(bool (*busy)());

}  // namespace game::Surprises
