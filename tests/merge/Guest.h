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

/// Plays the board as a sensible person does, who knows only what can be seen, and minds when a tap goes unanswered,
/// when the log complains, when something does not end or when it stays where it should not.
class Guest : public engine::Referable {
 public:
  explicit Guest(engine::App& app);

  /// From wherever he is: past the launch page, through the story, from home.
  void GoToBoard();
  /// So long, and until no dialog is open.
  void Play(double seconds);
  /// Some ways home and back leave as many objects as there were.
  void CheckNothingPilesUp();

  /// What he minded, each with its time.
  const std::vector<std::string>& Complaints() const { return complaints_; }
  /// What he did, as steps of a --play file.
  const std::string& Steps() const { return steps_; }
  /// When he served somebody, in seconds since he came to the board.
  const std::vector<double>& Served() const { return served_; }
  /// How often he did what: "merge", "box", "sell" ...
  int Count(const std::string& what) const;
  std::string Summary() const;

 private:
  using Cell = BoardView::Cell;
  using Idea = bool (Guest::*)();

  void Note(const std::string& step);
  void Complain(const std::string& what);
  void OnLogged(const std::string& text, const std::string& where, engine::LogType type);
  /// Does it, waits a moment and looks whether anything answered.
  void Do(const std::string& what, const std::function<void()>& act, double pause = 0.6);
  void Tap(const std::string& spot, double pause = 0.6);
  void Drag(const std::string& from, const std::string& to);
  void Wait(double seconds);
  void TouchAnywhere();
  static bool Sees(const std::string& object);
  bool CanReach(const std::string& object);

  // Each does something, or finds no reason to
  bool FollowGuide();
  bool AnswerDialog();
  bool Answer(const std::string& button);
  bool Serve();
  bool TakeWaitingThing();
  bool PayTasks();
  bool MergePair();
  bool TapBox();
  bool TapForFree();
  bool TryNewThing();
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

  /// Somebody waits for it, and there is no other one to spare.
  bool IsKept(const Cell& cell) const;
  const Cell* FreeCellBesideLock() const;
  const Cell* BestThing() const;
  void CheckOrder();

  engine::Hands hands_;
  std::vector<std::string> complaints_;
  std::string steps_;
  double waited_ = 0;  ///< since the last of them
  std::map<std::string, int> counts_;
  std::set<std::string> known_;
  BoardView view_;
  std::set<std::string> tried_;  ///< his answers to the present dialog
  std::vector<double> served_;
  double cameAt_ = 0, lastDone_ = 0;
  double lastErrand_ = 0, askedForEnergy_ = -1000;
  size_t errands_ = 0;
};

}  // namespace game
