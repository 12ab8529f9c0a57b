#pragma once

#include <map>
#include <memory>
#include <string>
#include <utility>

#include "engine/base/values/Value.h"
#include "framework/FrameworkComponent.h"
#include "framework/data/DataTable.h"
#include "framework/data/TableClasses.h"

namespace framework {

struct FileContent;

/// All tables that are loaded.
class DataTableComponent : public FrameworkComponent {
 public:
  struct Request {
    std::string rowClass;   ///< "VXGame.DRScene"; must be one of TableClasses
    std::string tableName;  ///< as the events tell it
    std::string name;       ///< one row class may have several tables; mostly ""
    std::string asset;
    int priority = 0;
    engine::Value userData;
  };
  /// Answers by an event. A table that fails leaves nothing behind.
  void Load(Request request);

  /// None while it is not loaded.
  template <TableRow Row>
  const DataTable<Row>* Table(const std::string& name = "") const {
    const auto found = tables_.find({&ColumnsOf<Row>(), name});
    return found == tables_.end() ? nullptr : static_cast<const DataTable<Row>*>(found->second.get());
  }
  /// The table and all its rows; nothing where there is none.
  template <TableRow Row>
  void Destroy(const std::string& name = "") {
    tables_.erase({&ColumnsOf<Row>(), name});
  }

 private:
  void Create(const TableClass& rows, const std::string& name, const FileContent& content);

  /// A row class is known by its columns.
  using Key = std::pair<const Columns*, std::string>;
  std::map<Key, std::unique_ptr<AnyTable>> tables_;
};

}  // namespace framework
