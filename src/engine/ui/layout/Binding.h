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

/// Declares the parts of its layout that a class uses. Each becomes a field, a Ref to the part of that name:
///
///     class EnergyDialog : public Component {
///       PARTS((Label, hint), (Button, closeBtn), (EnergyRow, row), (Optional<Image>, badge), (Several<Label>, prices))
///       CLICKS(OnClose, ChoosePack)
///
/// A part can be a graphic, a control, a SceneObject, or a component with PARTS of its own, which is then added to that
/// object. The case of a name's first letter and a "_" at its end don't matter.
///
/// A missing part is reported once and replaced by an invisible one; an Optional part stays empty instead. Several
/// collects the children of the named part.
///
/// CLICKS lists the methods that the layout's buttons call by name. They take no argument, or the number after the
/// name.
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

/// The parts that classes have looked for in vain, each listed once. Empty if all layouts are complete.
const std::set<std::string>& MissingParts();

/// Collects the parts that a component declares while it is constructed, then finds them in the layout.
class Binder {
 public:
  /// Adds a component and binds its parts. `object` must not be in the world yet, so that `OnCreated` finds everything
  /// bound.
  template <class T, class... A>
  static T& Add(SceneObject& object, A&&... arguments) {
    Binder binder(object, TypeName(typeid(T)));
    T& made = binder.Make<T>(std::forward<A>(arguments)...);
    if constexpr (HasFields<T>)
      binder.ReadValues([&](const Json& values, JsonReader& reader) { reader.Read(values, made); });
    binder.Finish(made);
    return made;
  }

  /// The binder of the component that is being constructed; otherwise nullptr.
  static Binder* Current() { return current_; }

  using FillPart = void (*)(Binder& binder, void* part, const char* name);
  void Wish(void* part, const char* name, FillPart fill) { wishes_.push_back({part, name, fill}); }
  using CallMethod = void (*)(Component& target, int number);
  void Offer(std::string_view method, CallMethod call) { methods_.push_back({method, call}); }

  // Called by Part
  SceneObject* Find(const char* name) const;
  /// Returns the T of this object. A component that is missing is added, but a missing graphic gives nullptr.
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
  /// Reports a missing part and adds an invisible one in its place.
  template <class T>
  T* AddPlaceholder(const char* name) {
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

  /// Silences reports while it exists: the parts of a missing part need no reports of their own.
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
    static_cast<Ref<T>&>(*static_cast<Part*>(part)) = found ? found : binder.AddPlaceholder<T>(name);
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
    if (!object) return list.push_back(binder.AddPlaceholder<T>(name));
    for (int i = 0; i < object->ChildCount(); ++i) {
      if (T* one = Binder::Take<T>(object->Child(i))) list.push_back(one);
    }
  }
};

template <class F>
struct ClickMethod {
  ClickMethod(const char* name, F) : name(name) {}
  const char* name;
};

struct ClickList {
  template <class Owner, class... F>
  explicit ClickList(Owner*, ClickMethod<F>... methods) {
    if (Binder* binder = Binder::Current()) {
      (binder->Offer(methods.name, [](Component& target, int number) { F{}(static_cast<Owner&>(target), number); }),
       ...);
    }
  }
};

/// Calls the method that the layout names for the button on the same object.
class LayoutClick : public Component {
 public:
  /// `call` is the name of a method, or a name and a number: "OnClose", "Choose 3".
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

/// The values that a layout passes to the class of its object.
class LayoutValues : public Component {
 public:
  explicit LayoutValues(Json values) : values_(std::move(values)) {}
  const Json& Values() const { return values_; }

 private:
  Json values_;
};

}  // namespace engine
