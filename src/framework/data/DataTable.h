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

/// The part of a table that doesn't depend on its row class.
class AnyTable {
 public:
  /// `fullName` is "VXGame.DRScene", with ".Name" behind it if the table has a name of its own.
  AnyTable(std::string fullName, const Columns& columns) : fullName_(std::move(fullName)), columns_(columns) {}
  virtual ~AnyTable() = default;

  virtual int Count() const = 0;
  /// In the order of the file, for callers that know the columns.
  virtual std::vector<const void*> Rows() const = 0;

  /// These fill an empty table. If they throw, the table can't be used.
  void ReadBinary(std::string_view bytes);
  void ReadText(std::string_view text);
  /// Returns the binary form of all rows, in their order.
  std::string ToBinary() const;

  /// Adds a row at the end. `fill` sets its cells, including the id.
  void AddRow(const std::function<void(void* row)>& fill);

 protected:
  virtual void* MakeRow() = 0;
  /// Returns nullptr for an unknown id.
  const void* Find(int id) const;

 private:
  template <class Fill>
  void ParseRow(Fill&& fill);

  std::string fullName_;
  const Columns& columns_;
  std::unordered_map<int, const void*> byId_;
};

/// The rows of a table, in the order of its file. Pointers to rows stay valid as long as the table exists.
template <TableRow Row>
class DataTable : public AnyTable {
 public:
  using List = std::vector<const Row*>;

  explicit DataTable(std::string fullName) : AnyTable(std::move(fullName), ColumnsOf<Row>()) {}

  /// Returns nullptr for an unknown id.
  const Row* Get(int id) const { return static_cast<const Row*>(Find(id)); }
  bool Has(int id) const { return Find(id) != nullptr; }
  /// Returns the first row that passes `test(row)`, or nullptr.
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
  /// `before(a, b)` says whether `a` comes before `b`. Equal rows keep their order.
  template <class Before>
  List Sorted(Before&& before) const {
    List rows = all_;
    std::stable_sort(rows.begin(), rows.end(), [&](const Row* a, const Row* b) { return before(*a, *b); });
    return rows;
  }
  /// The rows that pass the test, in the order of `before`.
  template <class Test, class Before>
  List Where(Test&& test, Before&& before) const {
    List found = Where(test);
    std::stable_sort(found.begin(), found.end(), [&](const Row* a, const Row* b) { return before(*a, *b); });
    return found;
  }
  int Count() const override { return static_cast<int>(all_.size()); }
  std::vector<const void*> Rows() const override { return {all_.begin(), all_.end()}; }
  /// These return nullptr if the table is empty.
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
