#pragma once

#include <functional>
#include <list>
#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "framework/data/Columns.h"

namespace framework {

/// What a table is, whatever its rows are.
class AnyTable {
 public:
  /// "VXGame.DRScene", with ".Name" where the table has a name of its own.
  AnyTable(std::string fullName, const Columns& columns) : fullName_(std::move(fullName)), columns_(columns) {}
  virtual ~AnyTable() = default;

  virtual int Count() const = 0;
  /// In the order of the file, for whoever knows the columns.
  virtual std::vector<const void*> Rows() const = 0;

  /// Fill an empty table. On an error that throws, the table is of no use.
  void ReadBinary(std::string_view bytes);
  void ReadText(std::string_view text);
  /// The binary form of all rows, in their order.
  std::string ToBinary() const;

  /// A new row at the end; `fill` gives it its cells, the id among them.
  void AddRow(const std::function<void(void* row)>& fill);

 protected:
  virtual void* MakeRow() = 0;
  /// None for an unknown id.
  const void* Find(int id) const;

 private:
  template <class Fill>
  void ParseRow(Fill&& fill);

  std::string fullName_;
  const Columns& columns_;
  std::unordered_map<int, const void*> byId_;
};

/// The rows of one table, in the order of its file. A row stays in its place while the table lives.
template <TableRow Row>
class DataTable : public AnyTable {
 public:
  using List = std::vector<const Row*>;

  explicit DataTable(std::string fullName) : AnyTable(std::move(fullName), ColumnsOf<Row>()) {}

  /// None for an unknown id.
  const Row* Get(int id) const { return static_cast<const Row*>(Find(id)); }
  bool Has(int id) const { return Find(id) != nullptr; }
  /// The first that passes `test(row)`; none when none does.
  template <class Test>
  const Row* First(Test&& test) const {
    const auto found = std::find_if(all_.begin(), all_.end(), [&](const Row* row) { return test(*row); });
    return found == all_.end() ? nullptr : *found;
  }
  const List& All() const { return all_; }
  template <class Test>
  List Where(Test&& test) const {
    List found;
    std::copy_if(all_.begin(), all_.end(), std::back_inserter(found), [&](const Row* row) { return test(*row); });
    return found;
  }
  /// `before(a, b)` says whether the first stands before the second; equal ones keep their order.
  template <class Before>
  List Sorted(Before&& before) const {
    List rows = all_;
    std::stable_sort(rows.begin(), rows.end(), [&](const Row* a, const Row* b) { return before(*a, *b); });
    return rows;
  }
  int Count() const override { return static_cast<int>(all_.size()); }
  std::vector<const void*> Rows() const override { return {all_.begin(), all_.end()}; }
  /// None in an empty table.
  const Row* WithSmallestId() const {
    return all_.empty() ? nullptr : *std::min_element(all_.begin(), all_.end(), ById);
  }
  const Row* WithLargestId() const {
    return all_.empty() ? nullptr : *std::max_element(all_.begin(), all_.end(), ById);
  }

 private:
  static bool ById(const Row* a, const Row* b) { return a->Id < b->Id; }

  void* MakeRow() override {
    Row& row = rows_.emplace_back();
    all_.push_back(&row);
    return &row;
  }

  std::list<Row> rows_;
  List all_;
};

}  // namespace framework
