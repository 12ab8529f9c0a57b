#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/text/TypeName.h"
#include "framework/FrameworkComponent.h"

namespace framework {

enum class DataStatus { None, Inited, Preloaded, Loaded, Unloaded };

/// Something that loads files of its own, such as tables and texts. Its steps are called by the manager that owns it.
class Data {
 public:
  virtual ~Data() = default;
  virtual void Init() {}
  virtual void Preload() {}
  virtual void Load() {}
  virtual void Unload() {}
  virtual void Shutdown() {}
};

/// Owns one data object of each class.
class DataManager : public FrameworkComponent {
 public:
  ~DataManager() override;

  void AddData(std::unique_ptr<Data> data, int priority = 0);
  template <class T>
  void AddData(int priority = 0) {
    AddData(std::make_unique<T>(), priority);
  }
  /// Shuts the object down and destroys it.
  void RemoveData(const Data* data);

  /// Returns nullptr if there is none.
  template <class T>
  T* GetData() const {
    return static_cast<T*>(GetData(engine::TypeName(typeid(T))));
  }
  Data* GetData(std::string_view name) const;
  /// Returns all objects, those with the highest priority first.
  std::vector<Data*> GetAllData() const;
  DataStatus StatusOf(const Data& data) const;

  // Each calls that step of all objects, those with the highest priority first

  void InitAll() { WalkAll(&Data::Init, DataStatus::Inited); }
  void PreloadAll() { WalkAll(&Data::Preload, DataStatus::Preloaded); }
  void LoadAll() { WalkAll(&Data::Load, DataStatus::Loaded); }
  void UnloadAll() { WalkAll(&Data::Unload, DataStatus::Unloaded); }

 private:
  struct Entry {
    std::string name;
    std::unique_ptr<Data> data;
    int priority;
    DataStatus status = DataStatus::None;
  };
  void WalkAll(void (Data::*step)(), DataStatus reached);

  std::vector<Entry> entries_;
};

}  // namespace framework
