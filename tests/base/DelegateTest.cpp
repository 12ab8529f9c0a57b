/*
 * Checks when two delegates are equal, how a Signal copes with listeners that are added, removed
 * or destroyed while it calls them, and how a Ref notices that its object is gone. Listeners
 * append their letter to a string owned by the test, so this string shows who was called and in
 * which order.
 */
#include <gtest/gtest.h>

#include <memory>

#include "engine/base/links/Delegate.h"
#include "engine/base/links/Signal.h"

namespace engine {
namespace {

class Listener : public Referable {
 public:
  Listener(std::string& heard, char name) : heard_(heard), name_(name) {}
  void Hear(int) { heard_ += name_; }
  void HearOnce(int) {
    heard_ += name_;
    signal->Remove(On<&Listener::HearOnce>(this));
    signal->Add(On<&Listener::Hear>(this));
  }
  Signal<int>* signal = nullptr;

 private:
  std::string& heard_;
  char name_;
};

TEST(Delegate, IsEqualForTheSameObjectAndMethod) {
  std::string heard;
  Listener a(heard, 'a'), b(heard, 'b');
  EXPECT_EQ(On<&Listener::Hear>(&a), On<&Listener::Hear>(&a));
  EXPECT_NE(On<&Listener::Hear>(&a), On<&Listener::Hear>(&b));
  EXPECT_NE(On<&Listener::Hear>(&a), On<&Listener::HearOnce>(&a));
  EXPECT_EQ(On<&Listener::Hear>(&a).Name(), "Listener::Hear");
  // A delegate made from a lambda equals its copies, but not one made from another lambda with the
  // same body.
  const Delegate<void(int)> free([](int) {}), copy = free, twin([](int) {});
  EXPECT_EQ(free, copy);
  EXPECT_NE(free, twin);
  static_assert(!std::is_constructible_v<Delegate<void(int)>, Delegate<void(long)>>, "it would equal only itself");
}

TEST(Signal, ListenersCanBeAddedAndRemovedDuringACall) {
  std::string heard;
  Signal<int> signal;
  Listener a(heard, 'a'), b(heard, 'b'), c(heard, 'c');
  a.signal = &signal;
  signal.Add(On<&Listener::HearOnce>(&a));
  signal.Add([&](int) { signal.Remove(On<&Listener::Hear>(&b)); });
  signal.Add(On<&Listener::Hear>(&b));
  signal.Add(On<&Listener::Hear>(&c));
  // HearOnce writes "a" and puts Hear at the end of the list, the lambda removes b before its
  // turn, and c writes "c". What is added during a call is first heard in the next one, which
  // therefore adds "ca".
  signal(1);
  EXPECT_EQ(heard, "ac");
  signal(1);
  EXPECT_EQ(heard, "acca");
}

TEST(Signal, SkipsDestroyedListeners) {
  std::string heard;
  Signal<int> signal;
  auto listener = std::make_unique<Listener>(heard, 'a');
  signal.Add(On<&Listener::Hear>(listener.get()));
  // Destroys the listener between its two entries, so only the first of them writes.
  signal.Add([&](int) { listener.reset(); });
  signal.Add(On<&Listener::Hear>(listener.get()));
  signal(1);
  EXPECT_EQ(heard, "a");
  signal.Clear();
  EXPECT_TRUE(signal.Empty());
}

TEST(Ref, BecomesNullWhenItsObjectIsDestroyed) {
  std::string heard;
  auto listener = std::make_unique<Listener>(heard, 'a');
  Ref<Listener> ref(listener.get()), copy = ref;
  const Ref<Listener> moved = std::move(ref);
  EXPECT_EQ(copy.Get(), listener.get());
  // A copy is an object of its own: it isn't gone when the original is destroyed.
  const Listener other = *listener;
  listener.reset();
  EXPECT_FALSE(copy);
  EXPECT_EQ(moved.Get(), nullptr);
  EXPECT_FALSE(other.Gone());
}

}  // namespace
}  // namespace engine
