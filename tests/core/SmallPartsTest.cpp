/*
 * Tests helpers that have little to do with each other, from event dispatchers and object pools to
 * downloads, singletons and command-line parsing. Many callbacks write into heard_, which Heard()
 * takes and empties, so each check covers what happened since the last. Where a helper depends on
 * time or on the network, the test steps frames before it looks at the result.
 */
#include "GameTest.h"
#include "engine/base/files/Files.h"
#include "engine/net/Network.h"
#include "engine/sound/SoundPlayDelay.h"
#include "game/core/input/InputManager.h"
#include "game/core/net/DownloadItem.h"
#include "game/core/services/CDManager.h"
#include "game/core/services/FrameActionHelper.h"
#include "game/core/services/Notifiers.h"
#include "game/core/services/ObjectPool.h"
#include "game/core/services/Singletons.h"
#include "game/core/services/TTime.h"
#include "game/core/testing/ShellInterface.h"
#include "game/scenes/EventSubscriber.h"
#include "game/ui/widgets/SlotList.h"
#include "support/HttpServer.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

// Small parts that rooms are built from.
class SmallPartsTest : public GameTest {
 protected:
  std::vector<std::string> Heard() { return std::exchange(heard_, {}); }
  std::vector<std::string> heard_;
};

TEST_F(SmallPartsTest, DispatchersCallHandlersByName) {
  TEventDispatcher<int> events;
  const auto note = [this](const std::string& name) {
    return TEventDispatcher<int>::Handler(
        [=, this](int sender, engine::Args&) { heard_.push_back(name + std::to_string(sender)); });
  };
  const auto first = note("a"), second = note("b");
  // The same handler may be added twice and is then called twice. Unlike EventManager, this
  // dispatcher calls the oldest handler first.
  for (const auto& handler : {first, second, first}) events.AddEventListener("tap", handler);
  events.DispatchEvent("tap", 1);
  EXPECT_THAT(Heard(), ElementsAre("a1", "b1", "a1"));
  events.RemoveEventListener("tap", first);
  events.DispatchEvent("tap", 2);
  EXPECT_THAT(Heard(), ElementsAre("a2", "b2")) << "the handler that was added last is removed";
  events.Dispose();
  events.DispatchEvent("tap", 3);
  EXPECT_THAT(Heard(), IsEmpty());
}

TEST_F(SmallPartsTest, DownloadsKeepTheNameInTheAddress) {
  const HttpServer server([](const HttpServer::Request& request) {
    return request.path.starts_with("/pack.zip") ? HttpServer::Answer{200, "levels"} : HttpServer::Answer{404};
  });
  const TempFolder folder;
  engine::Network::Instance().SetReachability(engine::Reachability::Local);
  for (const char* file : {"pack.zip", "none.zip"}) {
    // The query "?v=2" is part of the request but not of the file's name. The missing file gets a
    // 404: its callback still receives the path, but nothing is left in the folder and one
    // complaint is made.
    WebRequestDownloadItem item(server.Address(std::string("/") + file + "?v=2"), folder.Path() / "levels");
    item.StartDownload([this](const std::string& path) { heard_.push_back(path); });
    EXPECT_TRUE(item.isStartDownload());
    engine::Network::Instance().WaitUntilIdle();
    Step();
    EXPECT_FALSE(item.isStartDownload());
    EXPECT_THAT(Heard(), ElementsAre((folder.Path() / "levels" / file).string()));
  }
  EXPECT_THAT(engine::Folder(folder).List("levels"), ElementsAre("levels/pack.zip"));
  EXPECT_EQ(complaints_.size(), 1u);
}

TEST_F(SmallPartsTest, NotifiersOnlyTellOfChanges) {
  TSimpleNotifier<int> level(3);
  // A new listener is told the current value at once, with 0 as the one before. Setting 3 again is
  // no change and adds no entry.
  level.AddEventListener(
      [this](int now, int before) { heard_.push_back(std::to_string(before) + ">" + std::to_string(now)); });
  level.SetValue(3);
  level.SetValue(4);
  EXPECT_THAT(Heard(), ElementsAre("0>3", "3>4"));
  EXPECT_EQ(level.LastValue(), 3);
}

TEST_F(SmallPartsTest, FramesRunAsManyActionsAsTheirBudgetAllows) {
  FrameActionHelper actions(10);
  // With a budget of 10, the first frame takes 4 and 6, which fill it exactly. The second takes 1
  // but not 11. Actions keep their order, so 11 also holds up the last 1, and two remain.
  for (const int weight : {4, 6, 1, 11, 1}) {
    actions.AddAction(weight, [=, this] { heard_.push_back(std::to_string(weight)); });
  }
  actions.OnUpdate();
  EXPECT_THAT(Heard(), ElementsAre("4", "6"));
  actions.OnUpdate();
  EXPECT_THAT(Heard(), ElementsAre("1"));
  actions.OnUpdate();
  EXPECT_EQ(actions.ActionCount(), 2) << "no frame has room for the heaviest action";
}

TEST_F(SmallPartsTest, PoolsTakeElementsBackOnce) {
  std::vector<int>& list = ListPool<int>::Get();
  list.assign(100, 7);
  // Releasing empties the list but keeps its memory. The next Get returns the same object, which
  // is why its capacity is still at least 100.
  ListPool<int>::Release(list);
  std::vector<int>& again = ListPool<int>::Get();
  EXPECT_EQ(&again, &list);
  EXPECT_TRUE(again.empty());
  EXPECT_GE(again.capacity(), 100u);

  ObjectPool<int> pool;
  int& one = pool.Get();
  EXPECT_EQ(pool.countActive(), 1);
  pool.Release(one);
  // The second release of the same element must not put it into the pool again, or two later users
  // would share it.
  pool.Release(one);
  EXPECT_EQ(pool.countInactive(), 1);
  EXPECT_THAT(complaints_, ElementsAre(testing::HasSubstr("already released to pool")));
  complaints_.clear();
}

class Row : public engine::Component {};

TEST_F(SmallPartsTest, SlotListsReuseTheirRows) {
  engine::SceneObject& parent = engine::World::Instance().AddScene("Screen").AddChild("List");
  Row& original = parent.AddChild("Row").Add<Row>();
  // This second row is already there when Init runs. It is reused, so a count of 5 needs just
  // three new rows.
  parent.AddChild("Row").Add<Row>();
  SlotList<Row> rows;
  rows.Init(original, parent, false);
  const auto shown = [&] {
    int count = 0;
    for (int i = 0; i < parent.ChildCount(); ++i) count += parent.Child(i).Active();
    return count;
  };
  for (const int count : {5, 1, 3}) {
    rows.SetCount(count);
    EXPECT_EQ(shown(), count);
  }
  // Lowering the count hides rows and doesn't remove them, so 1 and 3 leave the five objects in
  // place. The slots run from 0 to 4, and slot 5 is null.
  EXPECT_EQ(parent.ChildCount(), 5);
  EXPECT_EQ(rows.GetSlot(5), nullptr);
  // Afterwards the original is the last of the five slots.
  rows.RemovePrefab(original);
  EXPECT_EQ(rows.GetSlotIndex(original), 4);
  EXPECT_EQ(rows.GetSlotIndex(parent.AddChild("Other").Add<Row>()), -1);
}

class Only : public TSingleton<Only> {
  // The constructor is private, so the base needs this to create the instance. The counter is
  // atomic because threads that race for the first access could each run the constructor.
  friend TSingleton<Only>;
  Only() { ++made; }

 public:
  inline static std::atomic<int> made = 0;
};
class Guest : public GameBase::MonoSingleton<Guest> {};
class Host : public Common::MangerBase<Host> {
 public:
  Host() { IsDontDestroy = true; }
};

TEST_F(SmallPartsTest, SingletonsHaveOneInstance) {
  std::vector<std::thread> threads;
  for (int i = 0; i < 4; ++i) threads.emplace_back([] { Only::Instance(); });
  for (std::thread& thread : threads) thread.join();
  EXPECT_EQ(Only::made, 1);

  engine::World& world = engine::World::Instance();
  EXPECT_EQ(&Guest::Instance(), &Guest::Instance());
  Host& host = Host::Instance();
  EXPECT_EQ(host.Object().Name(), "@Host");
  // The second Host is added by hand while one exists. It takes itself off its object within the
  // next frame, and the first stays the instance.
  world.AddScene("Screen").AddChild("Second").Add<Host>();
  Step();
  EXPECT_EQ(&Host::Instance(), &host);
  EXPECT_EQ(world.FindByName("Second")->Get<Host>(), nullptr) << "a second instance removes itself";
}

TEST_F(SmallPartsTest, SubscribersKnowTheirHandlers) {
  const auto subscriber = EventSubscriber::Create(this);
  // An empty handler is refused, and so is removing a handler that was never subscribed. Both
  // throw rather than pass in silence.
  EXPECT_THROW(subscriber->Subscribe(framework::EventKind::ConfigLoaded, {}), framework::Error);
  // Takes arguments of any number and type, as the test never raises the event.
  const EventSubscriber::Handler handler([](auto&&...) {});
  EXPECT_THROW(subscriber->UnSubscribe(framework::EventKind::ConfigLoaded, handler), framework::Error);
  subscriber->Subscribe(framework::EventKind::ConfigLoaded, handler);
  subscriber->UnSubscribe(framework::EventKind::ConfigLoaded, handler);
}

TEST_F(SmallPartsTest, CountdownsAlsoCallTheirOwnersObjects) {
  const auto id = CDManager::Instance().AddCDer(2, {}, 100);
  // The countdown is completed through this pointer before a frame runs, so that its first call
  // already has the object. Once a countdown has ended, GetCDer returns null, so the pointer
  // should not be kept.
  CDManager::CDer& countdown = *CDManager::Instance().GetCDer(id);
  countdown.obj = std::string("bell");
  countdown.CallBackWithObj = [this](int64_t left, const engine::Value& object) {
    heard_.push_back(std::to_string(left) + *object.Get<std::string>());
  };
  EXPECT_THAT(CDManager::Instance().GetAllCDer(), testing::Contains(id));
  Wait(0.5);
  EXPECT_THAT(Heard(), ElementsAre("2bell", "1bell"));
}

TEST_F(SmallPartsTest, DisabledInputReportsNothing) {
  InputManager& input = InputManager::Instance();
  engine::Input::Instance().KeyPressed("A");
  Step();
  EXPECT_TRUE(input.GetKeyDown("A") && input.GetKey("A"));
  input.SetEnable(false);
  // The key is still held here; disabling hides its state. The release is seen after input is
  // enabled again and a frame has passed.
  EXPECT_FALSE(input.GetKey("A"));
  input.SetEnable(true);
  engine::Input::Instance().KeyReleased("A");
  Step();
  EXPECT_TRUE(input.GetKeyUp("A") && !input.GetKey("A"));
}

TEST_F(SmallPartsTest, DelayedSoundsPlayOutsideTheGroups) {
  PutContent({{"sounds/bell.ogg", "-"}});
  auto& sound = engine::World::Instance().AddScene("Screen").AddChild("Bell").Add<engine::SoundPlayDelay>();
  sound.Clip = "bell";
  sound.DelayTime = 0.5f;
  // The delay of 0.5 s lies between the two checks, at 0.3 and 0.7 s.
  Wait(0.3);
  EXPECT_THAT(engine::Sounds::Instance().Latest(), IsEmpty());
  Wait(0.4);
  EXPECT_EQ(engine::Sounds::Instance().Latest().size(), 1u);
}

TEST_F(SmallPartsTest, BuildScriptsPassValuesAfterTheMethod) {
  const auto parse = [](const std::vector<std::string>& words) {
    return ShellInterface::ParseCommandLineArguments("ShellInterface.Build", words);
  };
  // Words up to the method's name are skipped, which drops "a". A value starts after the first
  // "=", so x is "1=2" and z is empty. An option without "=" becomes "true", and the bare word y
  // is ignored.
  EXPECT_THAT(parse({"--a=0", "ShellInterface.Build", "--x=1=2", "--flag", "y", "--z="}),
              ElementsAre(testing::Pair("flag", "true"), testing::Pair("x", "1=2"), testing::Pair("z", "")));
  EXPECT_THAT(parse({"--a=0"}), IsEmpty());
  // Giving an option twice is an error, even if one of them has no value.
  EXPECT_THROW(parse({"ShellInterface.Build", "--x=1", "--x"}), std::invalid_argument);
  EXPECT_FALSE(ShellInterface::CommandLine().empty());
}

TEST_F(SmallPartsTest, TimeScaleCanBeResumed) {
  TTime::SetTimeScale(0);
  TTime::ResumeTimeScale();
  EXPECT_EQ(TTime::timeScale(), 1);
  EXPECT_EQ(TTime::unscaledTime(), TTime::realtimeSinceStartup());
}

}  // namespace
}  // namespace game
