#pragma once

#include <set>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>
#include <vector>

#include "engine/base/links/Ref.h"
#include "engine/base/text/Json.h"
#include "engine/base/text/TypeName.h"
#include "engine/base/values/Fields.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/graphics/Image.h"

/// Declares what a class uses of its layout, each as a Ref to the part of that name:
///
///     class EnergyDialog : public Component {
///       PARTS((Label, hint), (Button, closeBtn), (EnergyRow, row), (Optional<Image>, badge), (Several<Label>, prices))
///       CLICKS(OnClose, ChoosePack)
///
/// A kind is a graphic, a control, SceneObject, or a component with PARTS of its own, which is then added there. The
/// first letter's case and a "_" at the end of a name don't count. A missing part is reported once and replaced by an
/// invisible one, an Optional one stays none; Several are the parts inside the named one, or one invisible part.
/// CLICKS are the methods that buttons of the layout name; they take nothing, or the number behind the name.
#define PARTS(...) FIELDS_EACH(PARTS_DECLARE, __VA_ARGS__)
#define PARTS_DECLARE(part) PARTS_DECLARE_ONE part
#define PARTS_DECLARE_ONE(type, name) engine::Part<type> name{#name};

#define CLICKS(...) [[no_unique_address]] engine::ClickList clicks_{this FIELDS_EACH(CLICKS_DECLARE, __VA_ARGS__)};
#define CLICKS_DECLARE(method)                                                 \
  , engine::ClickMethod(#method, [](auto& self, [[maybe_unused]] int number) { \
    if constexpr (requires { self.method(number); }) {                         \
      self.method(number);                                                     \
    } else {                                                                   \
      self.method();                                                           \
    }                                                                          \
  })

namespace engine {

template <class T>
struct Optional {};
template <class T>
struct Several {};

/// What was looked for in layouts and is not there, each once. Empty for a game whose screens are complete.
const std::set<std::string>& MissingParts();

/// Collects what a component wishes of its layout while it is made, then fills the wishes.
class Binder {
 public:
  /// `object` is not in the world yet: the component's `OnCreated` finds everything bound.
  template <class T, class... A>
  static T& Add(SceneObject& object, A&&... arguments) {
    Binder binder(object, TypeName(typeid(T)));
    T& made = binder.Make<T>(std::forward<A>(arguments)...);
    if constexpr (HasFields<T>)
      binder.ReadValues([&](const Json& values, JsonReader& reader) { reader.Read(values, made); });
    binder.Finish(made);
    return made;
  }

  /// None while no component is being bound.
  static Binder* Current() { return current_; }

  using FillPart = void (*)(Binder& binder, void* part, const char* name);
  void Wish(void* part, const char* name, FillPart fill) { wishes_.push_back({part, name, fill}); }
  using CallMethod = void (*)(Component& target, int number);
  void Offer(std::string_view method, CallMethod call) { methods_.push_back({method, call}); }

  // For parts.
  SceneObject* Find(const char* name) const;
  /// What is a T at this object; none if it shows something else.
  template <class T>
  static T* Take(SceneObject& object) {
    if constexpr (std::is_same_v<T, SceneObject>) {
      return &object;
    } else if (T* there = object.Get<T>()) {
      return there;
    } else if constexpr (std::is_base_of_v<Graphic, T> || std::is_abstract_v<T>) {
      return nullptr;
    } else {
      return &Add<T>(object);
    }
  }
  /// An invisible part in place of a missing one.
  template <class T>
  T* StandIn(const char* name) {
    ReportMissing(name, TypeName(typeid(T)));
    SceneObject& object = object_.AddChild(name);
    if constexpr (std::is_same_v<T, SceneObject>) {
      return &object;
    } else if constexpr (std::is_abstract_v<T>) {
      return &object.Add<Image>();
    } else {
      const Quiet quiet;
      return &Add<T>(object);
    }
  }
  void ReportMissing(const char* name, const std::string& kind) const;

 private:
  Binder(SceneObject& object, std::string owner);
  ~Binder() { current_ = outer_; }
  Binder(const Binder&) = delete;
  Binder& operator=(const Binder&) = delete;

  template <class T, class... A>
  T& Make(A&&... arguments) {
    current_ = this;
    T& made = object_.Add<T>(std::forward<A>(arguments)...);
    current_ = nullptr;
    return made;
  }
  template <class F>
  void ReadValues(F&& read) {
    if (const Json* values = Values()) {
      JsonReader reader;
      read(*values, reader);
      for (const std::string& problem : reader.problems) ReportValue(problem);
    }
  }
  const Json* Values() const;
  void ReportValue(const std::string& problem) const;
  void Finish(Component& made);

  /// The parts of a part that is missing are not missed as well.
  struct Quiet {
    ~Quiet() { quiet_ = before; }
    bool before = std::exchange(quiet_, true);
  };
  struct Wished {
    void* part;
    const char* name;
    FillPart fill;
  };
  struct Method {
    std::string_view name;
    CallMethod call;
  };

  inline static Binder* current_ = nullptr;
  inline static bool quiet_ = false;

  SceneObject& object_;
  std::string owner_;
  Binder* outer_;
  std::vector<Wished> wishes_;
  std::vector<Method> methods_;
};

/// A Ref that is filled from the layout.
template <class T>
class Part : public Ref<T> {
 public:
  explicit Part(const char* name) {
    if (Binder* binder = Binder::Current()) binder->Wish(this, name, Fill);
  }
  using Ref<T>::operator=;

 private:
  static void Fill(Binder& binder, void* part, const char* name) {
    SceneObject* object = binder.Find(name);
    T* found = object ? Binder::Take<T>(*object) : nullptr;
    static_cast<Ref<T>&>(*static_cast<Part*>(part)) = found ? found : binder.StandIn<T>(name);
  }
};

template <class T>
class Part<Optional<T>> : public Ref<T> {
 public:
  explicit Part(const char* name) {
    if (Binder* binder = Binder::Current()) binder->Wish(this, name, Fill);
  }
  using Ref<T>::operator=;

 private:
  static void Fill(Binder& binder, void* part, const char* name) {
    if (SceneObject* object = binder.Find(name)) {
      static_cast<Ref<T>&>(*static_cast<Part*>(part)) = Binder::Take<T>(*object);
    }
  }
};

template <class T>
class Part<Several<T>> : public std::vector<Ref<T>> {
 public:
  explicit Part(const char* name) {
    if (Binder* binder = Binder::Current()) binder->Wish(this, name, Fill);
  }

 private:
  static void Fill(Binder& binder, void* part, const char* name) {
    SceneObject* object = binder.Find(name);
    auto& list = *static_cast<Part*>(part);
    if (!object) return list.push_back(binder.StandIn<T>(name));
    for (int i = 0; i < object->ChildCount(); ++i) {
      if (T* one = Binder::Take<T>(object->Child(i))) list.push_back(one);
    }
  }
};

template <class F>
struct ClickMethod {
  const char* name;
  F call;
};
template <class F>
ClickMethod(const char*, F) -> ClickMethod<F>;

struct ClickList {
  template <class Owner, class... F>
  explicit ClickList(Owner*, ClickMethod<F>... methods) {
    if (Binder* binder = Binder::Current()) {
      (binder->Offer(methods.name, [](Component& target, int number) { F{}(static_cast<Owner&>(target), number); }),
       ...);
    }
  }
};

/// Calls the method that a layout names for the button beside it.
class LayoutClick : public Component {
 public:
  /// "OnClose", or "Choose 3".
  explicit LayoutClick(std::string_view call);

  const std::string& Method() const { return method_; }
  bool Bound() const { return call_ != nullptr; }
  void Bind(Component& target, Binder::CallMethod call);

  void OnCreated() override;

 private:
  void Run();

  std::string method_;
  int number_ = 0;
  Ref<Component> target_;
  Binder::CallMethod call_ = nullptr;
};

/// The values that a layout gives to the class of the object.
class LayoutValues : public Component {
 public:
  explicit LayoutValues(Json values) : values_(std::move(values)) {}
  const Json& Values() const { return values_; }

 private:
  Json values_;
};

}  // namespace engine
