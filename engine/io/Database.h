#pragma once
#include "engine/core/ValueType.h"
#include <variant>

struct sqlite3;

namespace Engine {

// The message has the file, what SQLite said and the statement, never the bound values.
class DatabaseError : public Error {
public:
    using Error::Error;
};

using SqlValue = std::variant<std::nullptr_t, int64_t, double, std::string>;
// The values for the "?" of a statement, in order.
using SqlValues = std::vector<SqlValue>;

// A connection to an SQLite file. Any thread may use it. What fails raises DatabaseError, and so does what runs for
// long or gives more than 128 MB: the file may come from anybody. Its views and triggers are dead.
class Database {
public:
    enum class Mode { ReadOnly, ReadWriteCreate };

    // Also fails for a file that is not a database, or in which a table is not plainly stored.
    Database(std::string path, Mode mode);
    Database(const Database&) = delete;
    ~Database();

    // One statement; answers how many rows it changed.
    int Execute(const std::string& sql, const SqlValues& values = {});

    // One statement's rows. A column fills the field of its name, whatever the letter case; other columns and NULL
    // leave the record's defaults. Fields may be numbers, bools, enums, texts and optionals of these.
    template <HasFields Row> std::vector<Row> Query(const std::string& sql, const SqlValues& values = {}) {
        std::vector<Row> rows;
        Query(sql, values, ValueTypeOf<Row>(), sizeof(Row), [&] { return &rows.emplace_back(); });
        return rows;
    }

    // A table's or column's name, safe to stand in a statement.
    static std::string Quote(std::string_view name);

private:
    void RequirePlainTables();
    void Query(const std::string& sql, const SqlValues& values, const ValueType& row, size_t rowBytes,
               const std::function<void*()>& addRow);

    std::string _path;
    sqlite3* _connection = nullptr;
};

} // namespace Engine
