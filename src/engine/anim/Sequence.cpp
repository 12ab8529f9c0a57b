#include "engine/anim/Sequence.h"

#include <algorithm>

#include "engine/base/run/Log.h"

namespace engine {

// The parts of a sequence, sorted by the time at which they begin.
class Sequence::Track final : public TweenRun {
 public:
  explicit Track(const TweenOwner& owner) : TweenRun(owner) { ease = Ease::Linear; }

  double LastStart() const { return lastStart_; }
  void Add(double start, std::shared_ptr<TweenRun> run);
  void Wait(double seconds) {
    lastStart_ = length;
    length += seconds;
  }
  void Forget() override;

 private:
  struct Part {
    double start;
    std::shared_ptr<TweenRun> run;
  };

  void Show(int leg, float part) override;
  void ShowStart() override;
  void NotifyKilled() override;
  void Seek(double time);
  void RewindParts();

  std::vector<Part> parts_;
  double lastStart_ = 0, at_ = 0;
  int leg_ = 0;
};

void Sequence::Track::Add(double start, std::shared_ptr<TweenRun> run) {
  if (Ended()) return run->End();
  if (run->loops < 0) {
    Log::Error("A tween inside a sequence can't repeat forever; it runs once.");
    run->loops = 1;
  }
  run->SetInside();
  lastStart_ = start + run->delay;
  length = std::max(length, start + run->Total());
  const auto later = std::find_if(parts_.begin(), parts_.end(), [&](const Part& part) { return part.start > start; });
  parts_.insert(later, {start, std::move(run)});
}

void Sequence::Track::Show(int leg, float part) {
  for (; leg_ < leg && !Ended(); ++leg_) {
    const bool back = loop == Loop::ThereAndBack && leg_ % 2 == 1;
    Seek(back ? 0 : length);
    if (loop == Loop::Restart) RewindParts();
  }
  leg_ = leg;
  Seek(std::clamp<double>(part, 0, 1) * length);
}

void Sequence::Track::Seek(double time) {
  if (time >= at_) {
    for (size_t i = 0; i < parts_.size() && parts_[i].start <= time + kTolerance && !Ended(); ++i) {
      parts_[i].run->MoveTo(std::max(time - parts_[i].start, 0.0));
    }
  } else {
    for (size_t i = parts_.size(); i-- > 0 && !Ended();) {
      if (parts_[i].start >= time) {
        parts_[i].run->Rewind();
      } else {
        parts_[i].run->MoveTo(time - parts_[i].start);
      }
    }
  }
  at_ = time;
}

void Sequence::Track::ShowStart() {
  RewindParts();
  leg_ = 0;
}

void Sequence::Track::RewindParts() {
  for (size_t i = parts_.size(); i-- > 0;) parts_[i].run->Rewind();
  at_ = 0;
}

void Sequence::Track::NotifyKilled() {
  for (const Part& part : parts_) part.run->End();
  TweenRun::NotifyKilled();
}

void Sequence::Track::Forget() {
  for (const Part& part : parts_) part.run->Forget();
  TweenRun::Forget();
}

// ---- building it

Sequence::Sequence(const TweenOwner& owner) : TweenHandle(std::make_shared<Track>(owner)) {}

Sequence::Track& Sequence::Parts() const {
  return static_cast<Track&>(*run_);
}

Sequence& Sequence::Append(const TweenHandle& part) {
  if (part) Parts().Add(run_->length, part.run_);
  return *this;
}

Sequence& Sequence::Join(const TweenHandle& part) {
  if (part) Parts().Add(Parts().LastStart(), part.run_);
  return *this;
}

Sequence& Sequence::At(float seconds, const TweenHandle& part) {
  if (part) Parts().Add(seconds, part.run_);
  return *this;
}

Sequence& Sequence::Wait(float seconds) {
  Parts().Wait(seconds);
  return *this;
}

Sequence& Sequence::Call(std::function<void()> action) {
  if (!Running()) return *this;
  auto call = std::make_shared<TweenRun>(*run_->Owner());
  call->onDone = std::move(action);
  Parts().Add(run_->length, std::move(call));
  return *this;
}

}  // namespace engine
