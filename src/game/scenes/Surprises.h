#pragma once

/// Decides whether something may open by itself: a pack, a gift, an event that begins. Ask in the same step in which
/// you open the form. If the answer is no, try again at the next Moment::HomeIdle:
///
///     if (!Surprises::CanOpenNow()) return;
///     UIExtension::OpenUIForm(UIFormType::EndlessGiftDialog, {}, true);
///
/// Rewards that the player has earned are not surprises and need no permission.
namespace game::Surprises {

/// Returns whether a surprise may open now. The player must be at home or at the counter, and not be touching the
/// screen or about to leave. No dialog may be open or waiting, no other page may be open, no reward may still be
/// waiting to be shown, no guide may be running, and the stage must be free. There are no surprises in the first ten
/// minutes of play.
bool CanOpenNow();
/// Blocks surprises while `busy` returns true. The home page does so while its stage is in use.
void BlockWhile(bool (*busy)());

}  // namespace game::Surprises
