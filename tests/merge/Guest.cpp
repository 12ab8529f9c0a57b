/*
 * Plays the game by what the screen shows and gathers complaints, counts and the steps for a
 * replay. Play takes a fresh snapshot into view_ each round and asks a ranked list of ideas until
 * one reports that it acted. Ideas act through Tap and Drag, which go through Do, where the screen
 * and the sounds are compared with the moment before. Wait lets time pass and also saves it up for
 * the next Note. Between two snapshots view_ grows stale, and pointers into its cells hold only
 * until the next one.
 */
#include "merge/Guest.h"

#include <algorithm>
#include <cctype>
#include <span>
#include <utility>

#include "engine/app/VisibleObject.h"
#include "engine/base/run/Clock.h"
#include "engine/base/run/Log.h"
#include "engine/base/text/Format.h"
#include "engine/scene/World.h"
#include "engine/sound/Sounds.h"
#include "engine/ui/Pointer.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "guides/Shown.h"

namespace game {
namespace {

using Cell = BoardView::Cell;

double Now() {
  return engine::Clock::Instance().RealTime();
}

// Recognises texts such as "01:12" or "03M 20S", which change on their own.
bool IsClock(const std::string& text) {
  return std::any_of(text.begin(), text.end(), [](unsigned char letter) { return std::isdigit(letter); }) &&
         (text.find(':') != text.npos || text.find("M ") != text.npos);
}

// Describes everything on the screen, so that two moments can be compared.
std::string Screen() {
  std::string seen;
  for (const engine::VisibleObject& visible : engine::VisibleObjects()) {
    const auto* label = visible.object->Get<engine::Label>();
    const auto* image = visible.object->Get<engine::Image>();
    seen += visible.object->Name();
    // A running clock would make two screens differ and so hide a tap without effect.
    if (label && !IsClock(label->Text())) seen += label->Text();
    if (image && image->Sprite()) seen += image->Sprite()->Name();
    seen += engine::Format("{0:0},{1:0};", visible.box.x, visible.box.y);
  }
  return seen;
}

// Returns a position instead of an object's name. Such a step does no harm if a replay has reached another screen.
std::string Point(engine::Vec2 pixel) {
  const engine::Vec2 point = engine::picture::FromPixel(pixel);
  return engine::Format("{0:0.0},{1:0.0}", point.x, point.y);
}

// Returns "05" for "item/A2_05".
std::string LevelOf(const Cell& cell) {
  // Without an underscore, npos + 1 wraps to 0 and the whole text comes back. Callers compare
  // levels as text, so they need equal lengths: "05" comes before "12", but "5" would not.
  return cell.picture.substr(cell.picture.rfind('_') + 1);
}

int CountObjects(const engine::SceneObject& object) {
  int count = 1;
  for (int i = 0; i < object.ChildCount(); ++i) count += CountObjects(object.Child(i));
  return count;
}

}  // namespace

Guest::Guest(engine::App& app) : hands_(app) {}

void Guest::OnLogged(const std::string& text, const std::string&, engine::LogType type) {
  if (type != engine::LogType::Log) Complain("the log says: " + text);
}

int Guest::Count(const std::string& what) const {
  const auto found = counts_.find(what);
  return found == counts_.end() ? 0 : found->second;
}

std::string Guest::Summary() const {
  std::string text;
  for (const auto& [what, count] : counts_) text += engine::Format("{0} x {1}\n", count, what);
  return text;
}

void Guest::Note(const std::string& step) {
  // All waiting since the last step becomes one line before the new step, and exchange sets the
  // sum back to 0. A pause of 0.6 after a tap and 1.5 for reading give "wait 2.1". A sum of 0
  // writes nothing.
  if (const double waited = std::exchange(waited_, 0)) steps_ += engine::Format("wait {0:0.0}\n", waited);
  steps_ += step + "\n";
}

void Guest::Complain(const std::string& what) {
  complaints_.push_back(engine::Format("{0:0.0} s: {1}", Now(), what));
}

// ---- actions

void Guest::Do(const std::string& what, const std::function<void()>& act, double pause) {
  const std::string before = Screen();
  const double start = lastDone_ = Now();
  // A failed action doesn't end the game. It becomes a complaint and the checks below still run,
  // so one missed tap may cause three.
  try {
    act();
  } catch (const engine::PlayError& reason) {
    Complain(what + ": " + reason.what());
  }
  // Looks right after the action and again after the pause, since an effect may be over by the
  // second look or begin only after the first.
  const bool answersAtOnce = Screen() != before;
  Wait(pause);
  const auto& sounds = engine::Sounds::Instance().Latest();
  if (sounds.empty() || sounds.back().at < start) Complain(what + ": no sound");
  if (!answersAtOnce && Screen() == before) Complain(what + ": nothing to be seen");
}

void Guest::Tap(const std::string& spot, double pause) {
  const auto tap = [&] {
    // The place is known only once hands_ has found the object, so the note follows the tap. A tap
    // that throws leaves no step, and the pause after it goes into the next one.
    hands_.Tap(spot);
    Note("tap " + Point(engine::Pointer::Instance().PressedAt()));
  };
  Do("tap " + spot, tap, pause);
}

void Guest::Drag(const std::string& from, const std::string& to) {
  const auto drag = [&] {
    hands_.Drag(from, to);
    const engine::Pointer& pointer = engine::Pointer::Instance();
    Note("drag " + Point(pointer.PressedAt()) + " to " + Point(pointer.At()));
  };
  Do("drag " + from + " to " + to, drag);
}

// The guest's waits have to go through here: with a direct hands_.Wait the time would be absent
// from the steps of the replay.
void Guest::Wait(double seconds) {
  waited_ += seconds;
  hands_.Wait(seconds);
}

// ---- observations

bool Guest::Sees(const std::string& object) {
  return !engine::FindVisible(object).empty();
}

bool Guest::CanReach(const std::string& object) {
  try {
    hands_.Await(object, 0);
    return true;
  } catch (const engine::PlayError&) {
    return false;
  }
}

// Checks that every item lies in its place between two actions.
void Guest::CheckOrder() {
  for (const Cell& cell : view_.cells) {
    if (!cell.straight) Complain("the item on " + cell.name + " lies askew");
  }
}

// ---- ways to the board

void Guest::GoToBoard() {
  constexpr double kLongest = 60;
  constexpr const char* kWays[] = {
      "PlayButton",      "YesBtn",        "skipButton",   "IapNormalConfirmBtn", "IapAdDiamondConfirmBtn",
      "TaskSkinCell[0]", "ThreeMatchBtn", "BackToMainBtn"};
  constexpr const char* kWaysOutOfLevel[] = {"NoBtn",    "DismissBtn", "NormalBtn", "ClaimBtn",
                                             "CloseBtn", "ExitBtn",    "settingBtn"};
  // A guide may cover Cell0_0, so a running step counts as arrival as well.
  const auto isThere = [this] { return CanReach("Cell0_0") || !shown::Step().empty(); };
  for (const double end = Now() + kLongest; !isThere(); Wait(1)) {
    // GuestTest searches the complaints for "no way". With other words here, its test would no
    // longer notice a lost player.
    if (Now() > end) return Complain("there is no way to the board");
    if (FollowGuide()) continue;
    const std::span<const char* const> ways =
        Sees("LollipopBtn") ? std::span<const char* const>(kWaysOutOfLevel) : kWays;
    const auto way = std::find_if(ways.begin(), ways.end(), [this](const char* one) { return CanReach(one); });
    if (way == ways.end()) {
      if (!AnswerDialog()) TouchAnywhere();
      continue;
    }
    // Written by name, not as a position, so that a replay waits until the button appears. Using
    // hands_ directly leaves out the checks for sound and change in Do.
    Note("await " + std::string(*way) + "\ntap " + *way);
    hands_.Tap(*way);
  }
  if (shown::Step().empty()) Note("await Cell0_0");
  Wait(1);
}

// Closes texts that disappear at any touch.
void Guest::TouchAnywhere() {
  constexpr auto kMiddle = "187,300";
  hands_.Tap(kMiddle);
  Note("tap " + std::string(kMiddle));
}

void Guest::Play(double seconds) {
  // The order is the rank: the first idea that returns true ends the round. Idle has to stay last
  // because it accepts every time, and its wait keeps time moving when nothing else does.
  constexpr Idea kIdeas[] = {&Guest::FollowGuide, &Guest::AnswerDialog, &Guest::Serve,     &Guest::TakeWaitingItem,
                             &Guest::PayTasks,    &Guest::TryNewItem,   &Guest::RunErrand, &Guest::MergePair,
                             &Guest::MakeRoom,    &Guest::TapForFree,   &Guest::TapBox,    &Guest::WakeBox,
                             &Guest::Idle};
  engine::Log::Instance().SetFilter(engine::Log::Filter::All);  // a player's log has only errors
  engine::Log::Instance().Listeners.Add(engine::On<&Guest::OnLogged>(this));
  constexpr double kPatience = 60;
  // Set only by the first Play, as 0 means not yet set. Serving times count from here.
  if (cameAt_ == 0) cameAt_ = Now();
  // Play(600) runs on after 600 s while a Scrim is visible, but gives up about a minute later.
  // Play(0) acts only if one is open already.
  for (const double end = Now() + seconds; Now() < end || Sees("Scrim");) {
    if (Now() > end + kPatience) {
      Complain("a dialog does not close");
      break;
    }
    view_ = BoardView::Look();
    CheckOrder();
    std::any_of(std::begin(kIdeas), std::end(kIdeas), [this](Idea idea) { return (this->*idea)(); });
  }
  engine::Log::Instance().Listeners.Remove(engine::On<&Guest::OnLogged>(this));
}

void Guest::CheckNothingPilesUp() {
  while (FollowGuide()) {  // a lesson may still cover the way home
  }
  int before = 0;
  for (int i = 0; i < 3; ++i) {
    const int objects = CountObjects(engine::World::Instance().Root());
    // Only the third count is compared, with the second, because the first trip home may create
    // objects that stay. Counts of 500, 540, 540 pass, while 500, 540, 545 bring a complaint.
    if (i > 1 && objects > before) Complain(engine::Format("{0} objects, {1} the last time", objects, before));
    before = objects;
    VisitHome();
  }
}

// ---- ideas

// Does what the guide's hand shows, after a moment to read.
bool Guest::FollowGuide() {
  constexpr double kReading = 1.5, kUntilPaid = 1.6, kLookAtMerged = 0.6;
  if (const std::string spot = shown::HomeSpot(); !spot.empty()) {
    Wait(kReading);
    // The hand may have moved on during the reading. Then nothing is tapped and the next call
    // starts afresh.
    if (shown::HomeSpot() != spot) return true;
    ++counts_["guide at home"];
    Tap(spot, 1);
    return true;
  }
  const std::string step = shown::Step();
  if (step.empty()) return false;
  Wait(kReading);
  if (shown::Step() != step) return true;
  ++counts_["guide: " + step];
  if (step == "ExitMergeGuide") return PayTasks();
  const std::vector<std::string> spots = shown::Spots();
  if (spots.size() == 1) {
    Tap(spots.front(), kUntilPaid);
  } else {
    Drag(spots[0], spots[1]);
    Wait(kLookAtMerged);
  }
  return true;
}

// Collects rewards, buys what is affordable but only once, and closes everything else.
bool Guest::AnswerDialog() {
  constexpr double kReading = 1.2;
  constexpr const char* kOffers[] = {"FreeButton", "DiamondImage/DiamondButton", "AdImage/AdButton", "DiamondBtn"};
  constexpr const char* kWaysOut[] = {"ThanksBtn", "RewardBtn",   "ClaimBtn", "SubmitBtn", "NormalBtn",
                                      "GotItBtn",  "TapAnywhere", "closeBtn", "CloseBtn"};
  const auto sees = [](const char* part) { return Sees(part); };
  // Without a Scrim or a way out there is no dialog, and the offers are forgotten. Dialogs that
  // follow each other without such a gap share tried_.
  if (!Sees("Scrim") && std::none_of(std::begin(kWaysOut), std::end(kWaysOut), sees)) {
    tried_.clear();
    return false;
  }
  Wait(kReading);
  for (const char* offer : kOffers) {
    // The offer is new to tried_, so insert records it and second is true. Without the record the
    // guest would buy again every round.
    if (!tried_.contains(offer) && Answer(offer)) return tried_.insert(offer).second;
  }
  // Stops at the first button that takes the tap. The result is true even if none did, because the
  // dialog still needs another round.
  std::any_of(std::begin(kWaysOut), std::end(kWaysOut), [this](const char* way) { return Answer(way); });
  return true;
}

// Taps the last of the buttons with this name, which is on top, unless its dialog is closing.
bool Guest::Answer(const std::string& button) {
  const std::vector<engine::VisibleObject> ways = engine::FindVisible(button);
  const std::string top = engine::Format("{0}[{1}]", button, ways.size() - 1);
  if (ways.empty() || !engine::TakesTaps(*ways.back().object) || !CanReach(top)) return false;
  ++counts_["dialog: " + button];
  Tap(top, 1);
  return true;
}

bool Guest::Serve() {
  if (!CanReach("BtnDoneRectT")) return false;
  ++counts_["order served"];
  served_.push_back(Now() - cameAt_);
  Tap("BtnDoneRectT", 1);
  return true;
}

bool Guest::TakeWaitingItem() {
  constexpr int kRoom = 3;
  if (view_.CountFree() < kRoom || !CanReach("OrderRewardCon")) return false;
  ++counts_["item taken from beside the orders"];
  Tap("OrderRewardCon");
  return true;
}

// Goes home through the card beside the orders and pays tasks there. The rewards of a new level may come first.
bool Guest::PayTasks() {
  const std::string pay = "TaskCell/ConfirmBtn";
  if (!CanReach("OrderTaskCon")) return false;
  Tap("OrderTaskCon", 3);
  if (!CanReach(pay + "[0]")) AnswerDialog();
  const std::vector<engine::VisibleObject> prices = engine::FindVisible(pay);
  const auto green = std::find_if(prices.begin(), prices.end(), [](const engine::VisibleObject& price) {
    return price.object->Get<engine::Image>()->Sprite()->Name() == "button-green";
  });
  // If the third price is the first green one, this ends in "[2]". Without a green one the index
  // lies past the end, and the next line rejects it.
  const std::string ready = pay + "[" + std::to_string(green - prices.begin()) + "]";
  if (green != prices.end() && CanReach(ready)) {
    ++counts_["task paid"];
    Tap(ready, 4);
  }
  GoToBoard();
  return true;
}

bool Guest::IsKept(const Cell& cell) const {
  // The count includes the cell itself. Two alike are both kept, as a merge would use them up;
  // with three, two can merge and one remains for the order.
  constexpr int kToSpare = 3;
  const auto isLike = [&](const Cell& other) { return other.IsItem() && other.picture == cell.picture; };
  return cell.ordered && std::count_if(view_.cells.begin(), view_.cells.end(), isLike) < kToSpare;
}

// Prefers merging onto a grey item, then next to a lock, even if one of the two items has to be moved there first.
bool Guest::MergePair() {
  const Cell *from = nullptr, *to = nullptr;
  const auto worth = [this](const Cell& cell) { return cell.grey ? 2 : view_.IsBesideLock(cell) ? 1 : 0; };
  for (const Cell& one : view_.cells) {
    if (!one.IsItem() || one.crown || IsKept(one)) continue;
    for (const Cell& other : view_.cells) {
      // Only a strictly better target replaces the pair found so far, so the first one wins among
      // equals.
      if (&one == &other || one.picture != other.picture || IsKept(other) || (to && worth(other) <= worth(*to)))
        continue;
      from = &one;
      to = &other;
    }
  }
  if (!from) return false;
  // Only a target without any merit of its own is moved. view_ still shows the new cell as empty
  // after that drag, but its name and its place beside the lock are right for the lines below.
  const Cell* better = worth(*to) > 0 ? nullptr : FreeCellBesideLock();
  if (better) {
    Drag(to->name, better->name);
    to = better;
  }
  // GuestTest asks for "merge onto a grey item" by exactly this text.
  ++counts_[to->grey ? "merge onto a grey item" : view_.IsBesideLock(*to) ? "merge beside a lock" : "merge"];
  Drag(from->name, to->name);
  return true;
}

// The pointer leads into view_.cells and must not be kept beyond the next Look. Null means there
// is no such cell.
const Cell* Guest::FreeCellBesideLock() const {
  const auto found = std::find_if(view_.cells.begin(), view_.cells.end(),
                                  [this](const Cell& cell) { return cell.IsFree() && view_.IsBesideLock(cell); });
  return found == view_.cells.end() ? nullptr : &*found;
}

// Tries boxes only now and then while there is no energy.
bool Guest::TapBox() {
  constexpr double kPatience = 60;
  // Without energy a box is tried once a minute. askedForEnergy_ starts at -1000, so the first try
  // isn't held back.
  if (view_.CountFree() == 0 || (view_.energy == 0 && Now() < askedForEnergy_ + kPatience)) return false;
  constexpr int kTapsEach = 10;  // then another box may have what the guests need
  std::vector<std::string> boxes;
  for (const Cell& cell : view_.cells) {
    if (cell.IsItem() && cell.spark && !cell.coolsDown) boxes.push_back(cell.name);
  }
  if (boxes.empty()) return false;
  // Counts 0 to 9 use the first box and 10 to 19 the second. With two boxes, 23 gives 2 % 2 = 0,
  // the first again. Taps without energy have their own count and don't advance the turn.
  const std::string& box = boxes[static_cast<size_t>(counts_["box"] / kTapsEach) % boxes.size()];
  if (view_.energy == 0) askedForEnergy_ = Now();
  ++counts_[view_.energy == 0 ? "box without energy" : "box"];
  Use(box);
  return true;
}

// The first tap chooses the item, the second uses it, unless a guide has come up meanwhile.
void Guest::Use(const std::string& cell) {
  if (view_.chosen != cell) Tap(cell, 0.3);
  if (CanReach(cell)) Tap(cell, 0.7);
}

// Taps boxes that cost no energy, which have no mark, and collects coins, energy and gems. Keeps finished tools for
// tasks.
bool Guest::TapForFree() {
  constexpr const char* kKinds[] = {"L1_", "H1_", "I1_", "J1_", "H2_", "I2_", "J2_", "L2_04", "L3_04", "L4_04"};
  if (view_.CountFree() == 0) return false;
  for (const Cell& cell : view_.cells) {
    const bool free = std::any_of(std::begin(kKinds), std::end(kKinds), [&](const char* kind) {
      return cell.picture.starts_with("item/" + std::string(kind));
    });
    if (!free || !cell.IsItem() || cell.coolsDown) continue;
    ++counts_["tap for free"];
    Use(cell.name);
    return true;
  }
  return false;
}

// Taps a new kind of item twice to find out what it does.
bool Guest::TryNewItem() {
  for (const Cell& cell : view_.cells) {
    // insert asks and remembers at once: second is false for a picture seen before. IsItem comes
    // first, so other cells don't enter known_.
    if (!cell.IsItem() || !known_.insert(cell.picture).second) continue;
    ++counts_["new item"];
    if (view_.chosen != cell.name) Tap(cell.name, 1);
    if (CanReach("InfoButton")) Tap("InfoButton", 1.5);
    if (!Sees("Scrim")) Tap(cell.name, 1);
    return true;
  }
  return false;
}

// Sells the least valuable item, or stores it if it can't be sold.
bool Guest::MakeRoom() {
  if (view_.CountFree() > 0) return false;
  const Cell* worst = nullptr;
  for (const Cell& cell : view_.cells) {
    // Items with a spark and ordered ones are never given up. Among equal levels the first is
    // taken.
    if (cell.IsItem() && !cell.spark && !cell.ordered && (!worst || LevelOf(cell) < LevelOf(*worst))) worst = &cell;
  }
  if (!worst) return false;
  Tap(worst->name);
  for (const char* button : {"SellButton", "DeleteButton"}) {
    if (!Sees(button)) continue;
    ++counts_["sale"];
    Tap(button, 1);
    return true;
  }
  ++counts_["into the drawer"];
  Drag(worst->name, "StorageButton");
  return true;
}

bool Guest::WakeBox() {
  constexpr int kGenerous = 10;
  for (const Cell& cell : view_.cells) {
    if (!cell.coolsDown || view_.diamonds < kGenerous || view_.energy == 0) continue;
    if (view_.chosen != cell.name) Tap(cell.name);
    if (!Sees("MessagePanel/DiamondButton")) return false;
    ++counts_["box woken"];
    Tap("MessagePanel/DiamondButton", 1);
    return true;
  }
  return false;
}

// Does something different now and then, each of these in turn.
bool Guest::RunErrand() {
  constexpr double kEvery = 40;
  constexpr Idea kErrands[] = {&Guest::SellAndRegret, &Guest::PutAside,  &Guest::FetchBack,
                               &Guest::VisitHome,     &Guest::VisitShop, &Guest::TidyUp};
  if (Now() < lastErrand_ + kEvery) return false;
  lastErrand_ = Now();
  // errands_ moves on even if the errand returns false, so one that isn't possible now can't hold
  // up the rest. The seventh call gives 6 % 6 = 0, the first errand again.
  return (this->*kErrands[errands_++ % std::size(kErrands)])();
}

// Chooses like MakeRoom, but the highest level, and returns null if nothing qualifies.
const Cell* Guest::BestItem() const {
  const Cell* best = nullptr;
  for (const Cell& cell : view_.cells) {
    if (cell.IsItem() && !cell.spark && !cell.ordered && (!best || LevelOf(cell) > LevelOf(*best))) best = &cell;
  }
  return best;
}

bool Guest::SellAndRegret() {
  const Cell* best = BestItem();
  if (!best) return false;
  if (view_.chosen != best->name) Tap(best->name);
  if (!Sees("SellButton")) return false;
  ++counts_["sale taken back"];
  Tap("SellButton", 1);
  Tap("RevertButton", 1);
  return true;
}

bool Guest::PutAside() {
  const Cell* best = BestItem();
  if (!best) return false;
  ++counts_["into the drawer"];
  Drag(best->name, "StorageButton");
  return true;
}

bool Guest::FetchBack() {
  ++counts_["out of the drawer"];
  Tap("StorageButton", 1);
  if (Sees("NormalItemTemplate/NormalBg")) Tap("NormalItemTemplate[0]", 1);
  return true;
}

bool Guest::VisitHome() {
  ++counts_["visit home"];
  Tap("ExitBtn", 2);
  GoToBoard();
  return true;
}

// Leaves the shop open, so that AnswerDialog has to find the way out in a later round.
bool Guest::VisitShop() {
  ++counts_["visit to the shop"];
  Tap("ShopBtn", 2);
  return true;
}

// Moves an item to another cell.
bool Guest::TidyUp() {
  const Cell* best = BestItem();
  const auto free =
      std::find_if(view_.cells.begin(), view_.cells.end(), [](const Cell& cell) { return cell.IsFree(); });
  if (!best || free == view_.cells.end()) return false;
  ++counts_["item moved"];
  Drag(best->name, free->name);
  return true;
}

bool Guest::Idle() {
  constexpr double kBoring = 30;
  // A lack of energy excuses idleness. Wait doesn't touch lastDone_, so the complaint comes back
  // with each further idle second.
  if (Now() > lastDone_ + kBoring && view_.energy > 0) Complain("there was nothing to do for half a minute");
  ++counts_["second without anything to do"];
  Wait(1);
  return true;
}

}  // namespace game
