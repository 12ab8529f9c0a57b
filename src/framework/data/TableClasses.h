#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <typeindex>
#include <vector>

#include "engine/base/run/PerRun.h"
#include "engine/base/text/TypeName.h"
#include "framework/data/DataTable.h"

namespace framework {

/// What the loader and the content builder know about a row class.
struct TableClass {
  std::string name;  ///< "VXGame.DRScene"
  std::type_index type;
  const Columns& columns;
  std::unique_ptr<AnyTable> (*make)(std::string fullName);
  bool needsRows;
};

/// A row class with the constant `kNeedsRows`. Its table can't be loaded without any rows.
template <class Row>
concept NeedsRows = requires {
  Row::kNeedsRows;
};

/// All row classes, by name.
class TableClasses : public engine::Singleton<TableClasses> {
 public:
  template <TableRow... Rows>
  void Add(const std::string& space) {
    (classes_.push_back({space + "." + engine::TypeName(typeid(Rows)), typeid(Rows), ColumnsOf<Rows>(),
                         [](std::string fullName) -> std::unique_ptr<AnyTable> {
                           return std::make_unique<DataTable<Rows>>(std::move(fullName));
                         },
                         NeedsRows<Rows>}),
     ...);
  }
  /// Returns nullptr for an unknown name.
  const TableClass* Find(std::string_view name) const;
  const std::vector<TableClass>& All() const { return classes_; }

 private:
  friend class Singleton<TableClasses>;
  TableClasses() = default;
  std::vector<TableClass> classes_;
};

}  // namespace framework
