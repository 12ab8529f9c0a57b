#pragma once

#include <functional>
#include <map>
#include <set>
#include <string>
#include <vector>

#include "engine/app/App.h"
#include "engine/app/Hands.h"
#include "engine/base/links/Ref.h"
#include "engine/base/run/Log.h"
#include "merge/BoardView.h"

namespace game {

/// Plays like a sensible person who only knows what is visible. Complains if a tap has no effect, the log has an error,
/// something doesn't end, or something stays that should have gone.
class Guest : public engine::Referable {
 public:
  explicit Guest(engine::App& app);

  /// Gets to the board from anywhere: through the launch page, the story or the home page.
  void GoToBoard();
  /// Plays for this long, and then until no dialog is open.
  void Play(double seconds);
  /// Checks that going home and back several times doesn't increase the number of objects.
  void CheckNothingPilesUp();

  /// Returns all complaints, each with its time.
  const std::vector<std::string>& Complaints() const { return complaints_; }
  /// Returns all actions as the steps of a --play file.
  const std::string& Steps() const { return steps_; }
  /// Returns when guests were served, in seconds since the player came to the board.
  const std::vector<double>& ServeResult() const { return served_; }
  /// Returns how often this was done: "merge", "box", "sell" ...
  int Count(const std::string& what) const;
  std::string Summary() const;

 private:
  using Cell = BoardView::Cell;
  using Idea = bool (Guest::*)();

  void Note(const std::string& step);
  void Complain(const std::string& what);
  void OnLogged(const std::string& text, const std::string& where, engine::LogType type);
  /// Performs an action, waits a moment and checks that something has changed.
  void Do(const std::string& what, const std::function<void()>& act, double pause = 0.6);
  void Tap(const std::string& spot, double pause = 0.6);
  void Drag(const std::string& from, const std::string& to);
  void Wait(double seconds);
  void TouchAnywhere();
  static bool Sees(const std::string& object);
  bool CanReach(const std::string& object);

  // Each does something and returns true, or returns false if there is no reason to
  bool FollowGuide();
  bool AnswerDialog();
  bool Answer(const std::string& button);
  bool Serve();
  bool TakeWaitingItem();
  bool PayTasks();
  bool MergePair();
  bool TapBox();
  bool TapForFree();
  void Use(const std::string& cell);
  bool TryNewItem();
  bool MakeRoom();
  bool WakeBox();
  bool Idle();
  bool RunErrand();

  bool SellAndRegret();
  bool PutAside();
  bool FetchBack();
  bool VisitHome();
  bool VisitShop();
  bool TidyUp();

  /// Whether a guest needs this item and there is no other one to spare.
  bool IsKept(const Cell& cell) const;
  const Cell* FreeCellBesideLock() const;
  const Cell* BestItem() const;
  void CheckOrder();

  engine::Hands hands_;
  std::vector<std::string> complaints_;
  std::string steps_;
  double waited_ = 0;  ///< since the last guest was served
  std::map<std::string, int> counts_;
  std::set<std::string> known_;
  BoardView view_;
  std::set<std::string> tried_;  ///< answers already given to the current dialog
  std::vector<double> served_;
  double cameAt_ = 0, lastDone_ = 0;
  double lastErrand_ = 0, askedForEnergy_ = -1000;
  size_t errands_ = 0;
};

}  // namespace game
