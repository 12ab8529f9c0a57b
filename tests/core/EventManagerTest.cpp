/*
 * Checks the order in which event listeners are called, how they are told apart and how they share
 * arguments. The Listener methods write to the global log heard, and some of them change the
 * manager's listeners while it is notifying. Heard() takes the log and empties it, and the fixture
 * collects complaints and ends the engine's run after each test.
 */
#include <gmock/gmock.h>

#include "game/core/services/EventManager.h"
#include "game/ui/UGuiForm.h"
#include "support/Complaints.h"

namespace game {
namespace {

using engine::On;
using testing::ElementsAre;
using testing::HasSubstr;

std::vector<std::string> heard;
std::vector<std::string> Heard() {
  return std::exchange(heard, {});
}

struct Listener {
  std::string name;
  void Hear(engine::Args&) { heard.push_back(name); }
  void HearOnce(engine::Args&) {
    heard.push_back(name + " once");
    // A newly made On value serves to remove the one added earlier, since listeners are matched by
    // object and method.
    EventManager::Instance().RemoveEventListener(EventId::CoinsChanged, On<&Listener::HearOnce>(this));
  }
  void Invite(engine::Args&) {
    heard.push_back(name + " invites");
    if (guest) EventManager::Instance().AddEventListener(EventId::CoinsChanged, On<&Listener::Hear>(guest));
    // Clearing guest limits the invitation to the first event, so a second one adds no duplicate.
    guest = nullptr;
  }
  void SendAway(engine::Args&) {
    heard.push_back(name + " sends away");
    if (guest) EventManager::Instance().RemoveEventListener(EventId::CoinsChanged, On<&Listener::Hear>(guest));
    guest = nullptr;
  }
  void Spend(engine::Args& args) { args.Set(0, args.Get(0, 0) - 1); }
  void Count(engine::Args& args) { heard.push_back(std::to_string(args.Get(0, 0))); }
  Listener* guest = nullptr;
};

class EventManagerTest : public testing::Test {
 protected:
  EventManagerTest() { NoteComplaints(complaints_); }
  ~EventManagerTest() override { engine::EndRun(); }

  EventManager& events_ = EventManager::Instance();
  std::vector<std::string> complaints_;
  Listener a_{"a"}, b_{"b"}, c_{"c"};
};

TEST_F(EventManagerTest, CallsNewestFirstEvenWhileListenersChange) {
  events_.NotifyEvent(EventId::CoinsChanged);
  events_.AddEventListener(EventId::CoinsChanged, On<&Listener::Hear>(&a_));
  events_.AddEventListener(EventId::CoinsChanged, On<&Listener::HearOnce>(&b_));
  events_.AddEventListener(EventId::CoinsChanged, On<&Listener::Invite>(&c_));
  // c invites itself with another method. Hear, added during the first event, isn't called until
  // the second, where it comes first as the newest. By then HearOnce is gone, which leaves "c", "c
  // invites" and "a".
  c_.guest = &c_;
  events_.NotifyEvent(EventId::CoinsChanged);
  EXPECT_THAT(Heard(), ElementsAre("c invites", "b once", "a"));
  events_.NotifyEvent(EventId::CoinsChanged);
  EXPECT_THAT(Heard(), ElementsAre("c", "c invites", "a"));
  EXPECT_THAT(complaints_, ElementsAre());
}

TEST_F(EventManagerTest, RemovingAnOlderListenerRepeatsNoCalls) {
  for (Listener* one : {&a_, &b_, &c_}) events_.AddEventListener(EventId::CoinsChanged, On<&Listener::Hear>(one));
  // The order is d, c, b, a. Removing b while d is being called moves the later positions, yet c
  // must be heard just once and a must not be left out.
  Listener closing{"d", &b_};
  events_.AddEventListener(EventId::CoinsChanged, On<&Listener::SendAway>(&closing));
  events_.NotifyEvent(EventId::CoinsChanged);
  EXPECT_THAT(Heard(), ElementsAre("d sends away", "c", "a"));
}

TEST_F(EventManagerTest, ListenersShareTheArguments) {
  events_.AddEventListener(EventId::CoinsAdded, On<&Listener::Count>(&a_));
  events_.AddEventListener(EventId::CoinsAdded, On<&Listener::Spend>(&b_));
  // Spend was added last and runs first, so it lowers 5 to 4 before Count reads it.
  events_.NotifyEvent(EventId::CoinsAdded, {5});
  EXPECT_THAT(Heard(), ElementsAre("4"));
}

TEST_F(EventManagerTest, IdentifiesListenersByObjectMethodAndForm) {
  const auto listener = On<&Listener::Hear>(&a_);
  UGuiForm form, other;
  events_.RemoveEventListener(EventId::CoinsChanged, listener);
  EXPECT_THAT(complaints_, ElementsAre()) << "removing is no error if the event never had a listener";

  events_.AddEventListener(EventId::CoinsChanged, listener);
  // The same object and method again bring a complaint and no second entry. With a form, the pair
  // counts as a separate listener, so the event reaches three: the plain one and one for each
  // form.
  events_.AddEventListener(EventId::CoinsChanged, On<&Listener::Hear>(&a_));
  EXPECT_THAT(complaints_, ElementsAre(HasSubstr("eventId=400,eventFunc = Listener::Hear")));
  events_.AddUIEventListener(form, EventId::CoinsChanged, listener);
  events_.AddUIEventListener(other, EventId::CoinsChanged, listener);
  events_.NotifyEvent(EventId::CoinsChanged);
  EXPECT_EQ(Heard().size(), 3u);

  events_.RemoveUIEventListener(form, EventId::CoinsChanged, listener);
  events_.RemoveEventListener(EventId::CoinsChanged, listener);
  // Of the three removals just the first adds a complaint, so the list holds two: the duplicate's
  // and this one.
  events_.RemoveUIEventListener(other, EventId::CoinsChanged, listener);
  EXPECT_THAT(complaints_, ElementsAre(testing::_, HasSubstr("400")))
      << "the newest listener belongs to the other form";
}

}  // namespace
}  // namespace game
