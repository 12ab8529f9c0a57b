#include "framework/data/DataTable.h"

#include "engine/base/text/Format.h"
#include "framework/Error.h"
#include "framework/data/Bytes.h"

namespace framework {
namespace {

constexpr auto kInvalidSegments = "Data row segments is invalid.";

// Returns the bytes of each row. The pool of texts must follow right behind them.
std::vector<std::string_view> SplitRows(ByteReader& file) {
  try {
    const int32_t pool = file.Int32();
    std::vector<std::string_view> rows;
    for (int left = file.PackedInt(); left > 0; --left) {
      rows.push_back(file.Take(static_cast<uint32_t>(file.PackedInt())));
    }
    if (pool >= 0 && file.Position() == static_cast<size_t>(pool)) return rows;
  } catch (const Error&) {
  }
  throw Error(kInvalidSegments);
}

// A pool that can't be read is left empty, because tables without texts don't need one.
TextPool ReadPool(ByteReader& file) {
  TextPool pool;
  try {
    pool.Read(file);
  } catch (const Error&) {
  }
  return pool;
}

}  // namespace

void AnyTable::AddRow(const std::function<void(void* row)>& fill) {
  void* row = MakeRow();
  fill(row);
  const int id = *static_cast<const int*>(columns_.front().CellOf(row));
  if (byId_.emplace(id, row).second) return;
  throw Error(engine::Format("Already exist '{0}' in data table '{1}'.", id, fullName_));
}

const void* AnyTable::Find(int id) const {
  const auto found = byId_.find(id);
  return found == byId_.end() ? nullptr : found->second;
}

template <class Fill>
void AnyTable::ParseRow(Fill&& fill) {
  AddRow([&](void* row) {
    try {
      fill(row);
    } catch (const std::exception& thrown) {
      throw Error(engine::Format("Can not parse data table '{0}' with exception '{1}'.", fullName_, thrown.what()));
    }
  });
}

void AnyTable::ReadBinary(std::string_view bytes) {
  ByteReader file(bytes);
  const std::vector<std::string_view> rows = SplitRows(file);
  const TextPool pool = ReadPool(file);
  for (const std::string_view row : rows) {
    ParseRow([&](void* made) {
      ByteReader cells(row);
      ReadRow(columns_, made, cells, pool);
    });
  }
}

void AnyTable::ReadText(std::string_view text) {
  while (!text.empty()) {
    const size_t end = std::min(text.find_first_of("\r\n"), text.size());
    const std::string_view line = text.substr(0, end);
    if (!line.empty() && line[0] != '#') {
      ParseRow([&](void* made) { framework::ParseRow(columns_, made, line); });
    }
    text.remove_prefix(std::min(end + 1, text.size()));
  }
}

std::string AnyTable::ToBinary() const {
  const std::vector<const void*> all = Rows();
  ByteWriter rows;
  TextPool pool;
  rows.PackedInt(static_cast<int32_t>(all.size()));
  for (const void* row : all) {
    ByteWriter cells;
    WriteRow(columns_, row, cells, pool);
    rows.Text(cells.Bytes());
  }
  ByteWriter file;
  file.Int32(static_cast<int32_t>(rows.Bytes().size() + 4));
  file.Add(rows.Bytes());
  pool.Write(file);
  return file.Bytes();
}

}  // namespace framework
