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
    std::string tableName;  ///< the name that events report
    std::string name;       ///< tells several tables of one row class apart; usually ""
    std::string asset;
    int priority = 0;
    engine::Value userData;
  };
  /// Reports the result with the event TableLoaded or TableFailed. A table that fails leaves nothing behind.
  void Load(Request request);

  /// Returns nullptr if the table is not loaded.
  template <TableRow Row>
  const DataTable<Row>* Table(const std::string& name = "") const {
    const auto found = tables_.find({&ColumnsOf<Row>(), name});
    return found == tables_.end() ? nullptr : static_cast<const DataTable<Row>*>(found->second.get());
  }
  /// Removes the table and all its rows, if it is loaded.
  template <TableRow Row>
  void Destroy(const std::string& name = "") {
    tables_.erase({&ColumnsOf<Row>(), name});
  }

 private:
  void Create(const TableClass& rows, const std::string& name, const FileContent& content);

  /// Row classes are identified by their columns.
  using Key = std::pair<const Columns*, std::string>;
  std::map<Key, std::unique_ptr<AnyTable>> tables_;
};

}  // namespace framework
