/*
 * Opens SQLite files, also ones from elsewhere, and runs single statements on them under fixed
 * limits of time and memory. Execute and Query each build a Statement, which locks the connection,
 * prepares the SQL, binds the values and then steps through the rows. Query asks its caller for a
 * record for each row and fills the fields whose names match the columns. Failures become a
 * DatabaseError that names the file, and those of a statement its SQL too. The constructor sets
 * the connection's restrictions before it reads anything from the file.
 */
#include "engine/io/Database.h"
#include "engine/core/Format.h"
#include "engine/core/Strings.h"
#include "engine/core/Subscription.h"
#include <algorithm>
#include <sqlite3.h>

namespace Engine {
namespace {

// A file from outside can make a statement run for ever, or a value fill the memory. Ours need far less of either; so
// many steps take about a second.
constexpr int MostSteps = 50'000'000, StepsPerCheck = 10'000;
// The first bounds a single value, 16 MiB, and is enforced by SQLite; the second bounds all rows
// of one Query together, 128 MiB, and is counted by Weigh.
constexpr int MostValueBytes = 16 << 20, MostResultBytes = 128 << 20;

// The row type of the query in RequirePlainTables; the field's name has to match the selected
// column.
struct TableName {
    std::string name;
    FIELDS(name)
};

// Holds the connection's lock, so that the error text and the count of changes are this statement's.
class Statement {
public:
    Statement(sqlite3* connection, const std::string& path, const std::string& sql, const SqlValues& values)
        : _connection(connection), _path(path), _sql(sql) {
        // Locked before anything else, and released by a member, so that it is also undone when
        // Prepare or Bind throws and the destructor does not run. SQLite's own calls lock this
        // mutex again, which it allows on the same thread.
        sqlite3_mutex_enter(sqlite3_db_mutex(connection));
        _unlock = Subscription([connection] { sqlite3_mutex_leave(sqlite3_db_mutex(connection)); });
        auto hasRunTooLong = [](void* checks) -> int {
            // With 50,000,000 steps and a check every 10,000, the 5001st check returns true.
            // SQLite then interrupts the statement, and NextRow raises the error.
            return ++*static_cast<int*>(checks) > MostSteps / StepsPerCheck;
        };
        sqlite3_progress_handler(connection, StepsPerCheck, hasRunTooLong, &_checks);
        Prepare();
        Bind(values);
    }

    bool NextRow() {
        int result = sqlite3_step(Handle());
        // Interruptions and broken constraints end here as well. The message belongs to the
        // connection, so it must be read while the lock is held.
        if (result != SQLITE_ROW && result != SQLITE_DONE) Fail(sqlite3_errmsg(_connection));
        return result == SQLITE_ROW;
    }

    // Counts the row and all its values, also those that nobody reads: SQLite has fetched them. In a damaged file a
    // single page may hold rows without end.
    void Weigh(size_t recordBytes) {
        // A record of 40 bytes with a text of 100 and a blob of 50 counts 190. Numbers cost
        // nothing extra, as they lie in the record itself.
        _bytes += recordBytes;
        for (int column = 0; column < sqlite3_column_count(Handle()); ++column)
            if (int type = sqlite3_column_type(Handle(), column); type == SQLITE_TEXT || type == SQLITE_BLOB)
                _bytes += sqlite3_column_bytes(Handle(), column);
        if (_bytes > MostResultBytes) Fail("the rows are too large");
    }

    // For each column its field, or null.
    std::vector<const Field*> Match(std::span<const Field> fields) {
        // The pointers lead into the given span, which must outlive them. If two columns share a
        // name, both get the same field, and the later value that is not null stays.
        std::vector<const Field*> matched;
        for (int column = 0; column < sqlite3_column_count(Handle()); ++column) {
            auto field = std::ranges::find_if(fields, [&](const Field& candidate) {
                return EqualsIgnoringCase(candidate.name.key, sqlite3_column_name(Handle(), column));
            });
            matched.push_back(field == fields.end() ? nullptr : &*field);
        }
        return matched;
    }

    void Read(int column, const ValueType& type, void* value) {
        // A null leaves the field as the new record had it, so an optional is not touched.
        if (sqlite3_column_type(Handle(), column) == SQLITE_NULL) return;
        using enum ValueType::Kind;
        switch (type.kind) {
        case Bool: *static_cast<bool*>(value) = sqlite3_column_int64(Handle(), column) != 0; return;
        case Integer:
        case Enum:
            // False means that the number does not fit the field's type, which leads to the error
            // at the end.
            if (WriteInteger(type, value, sqlite3_column_int64(Handle(), column))) return;
            break;
        case Real:
            if (type.size == sizeof(float))
                *static_cast<float*>(value) = sqlite3_column_double(Handle(), column);
            else
                *static_cast<double*>(value) = sqlite3_column_double(Handle(), column);
            return;
        case Text: {
            // The text is fetched before its length, because fetching may convert the value and
            // change its size. Taking the length from SQLite keeps zero bytes inside the text.
            auto* text = reinterpret_cast<const char*>(sqlite3_column_text(Handle(), column));
            static_cast<std::string*>(value)->assign(text ? text : "", sqlite3_column_bytes(Handle(), column));
            return;
        }
        // Nulls have returned above, so there is a value to store, and it is read as the element's
        // type.
        case Optional: return Read(column, type.element(), type.at(value, 0));
        default: break;
        }
        Fail(Format("the column {} does not fit its field", sqlite3_column_name(Handle(), column)));
    }

private:
    sqlite3_stmt* Handle() const { return _statement.get(); }

    [[noreturn]] void Fail(std::string_view why) const {
        throw DatabaseError(Format("{}: {}, in \"{}\"", _path, why, _sql));
    }

    void Prepare() {
        sqlite3_stmt* prepared = nullptr;
        const char* rest = nullptr;
        int result = sqlite3_prepare_v2(_connection, _sql.c_str(), -1, &prepared, &rest);
        // Owned before the checks, so that a failure still finalizes it.
        _statement.reset(prepared);
        if (result != SQLITE_OK) Fail(sqlite3_errmsg(_connection));
        // SQLite prepares the first statement and points to what follows: "SELECT 1; SELECT 2"
        // leaves the second one and is refused. A blank text or a mere comment succeeds but yields
        // null.
        if (!prepared || !Trim(rest).empty()) Fail("exactly one statement is expected");
    }

    void Bind(const SqlValues& values) {
        int places = sqlite3_bind_parameter_count(Handle());
        if (places != int(values.size())) Fail(Format("{} values for {} places", values.size(), places));
        // SQLite counts places from 1, the values from 0: place 1 takes values[0].
        for (int place = 1; place <= places; ++place)
            if (Bind(place, values[place - 1]) != SQLITE_OK) Fail(sqlite3_errmsg(_connection));
    }

    int Bind(int place, const SqlValue& value) {
        if (auto* number = std::get_if<int64_t>(&value)) return sqlite3_bind_int64(Handle(), place, *number);
        if (auto* real = std::get_if<double>(&value)) return sqlite3_bind_double(Handle(), place, *real);
        if (auto* text = std::get_if<std::string>(&value))
            return sqlite3_bind_text64(Handle(), place, text->data(), text->size(), SQLITE_TRANSIENT, SQLITE_UTF8);
        return sqlite3_bind_null(Handle(), place);
    }

    sqlite3* _connection;
    std::string _path, _sql;
    int _checks = 0;
    size_t _bytes = 0;
    // Declared before _statement, hence destroyed after it: the statement is finalized while the
    // lock is still held.
    Subscription _unlock;
    std::unique_ptr<sqlite3_stmt, int (*)(sqlite3_stmt*)> _statement{nullptr, sqlite3_finalize};
};

} // namespace

Database::Database(std::string path, Mode mode) : _path(std::move(path)) {
    int access = mode == Mode::ReadOnly ? SQLITE_OPEN_READONLY : SQLITE_OPEN_READWRITE | SQLITE_OPEN_CREATE;
    // Without FULLMUTEX the connection might have no mutex, and Statement's lock would do nothing.
    int result = sqlite3_open_v2(_path.c_str(), &_connection, access | SQLITE_OPEN_FULLMUTEX, nullptr);
    // A failed open can still leave a connection to close, and the destructor does not run when
    // the constructor throws. This covers every throw up to the Detach at the end.
    Subscription closeOnFailure([this] { sqlite3_close(_connection); });
    // The text comes from the result code, as the connection may be null.
    if (result != SQLITE_OK) throw DatabaseError(Format("Cannot open {}: {}", _path, sqlite3_errstr(result)));

    auto configure = [this](int option, int value) { sqlite3_db_config(_connection, option, value, nullptr); };
    // A misspelt quoted column must not be read as a text.
    configure(SQLITE_DBCONFIG_DQS_DML, 0);
    // What the file's schema says is only data: no views, and no functions that reach beyond the file.
    configure(SQLITE_DBCONFIG_DEFENSIVE, 1);
    configure(SQLITE_DBCONFIG_TRUSTED_SCHEMA, 0);
    configure(SQLITE_DBCONFIG_ENABLE_VIEW, 0);
    configure(SQLITE_DBCONFIG_ENABLE_TRIGGER, 0);
    sqlite3_limit(_connection, SQLITE_LIMIT_LENGTH, MostValueBytes);
    RequirePlainTables();
    closeOnFailure.Detach();
}

// A column or a table that is computed can take any time and memory for a single row, which no limit interrupts. This
// is also the first look into the file.
void Database::RequirePlainTables() {
    // A virtual table has root page 0. In table_xinfo, hidden is 2 or 3 for generated columns, so
    // a table with "b AS (a * 2)" is refused. One name is enough for the message.
    auto computed =
        Query<TableName>("SELECT name FROM sqlite_schema AS stored WHERE type = 'table' AND (rootpage = 0 OR EXISTS "
                         "(SELECT 1 FROM pragma_table_xinfo(stored.name) WHERE hidden > 1)) LIMIT 1");
    if (!computed.empty()) throw DatabaseError(Format("{}: {} is computed, not stored", _path, computed[0].name));
}

Database::~Database() { sqlite3_close(_connection); }

int Database::Execute(const std::string& sql, const SqlValues& values) {
    Statement statement(_connection, _path, sql, values);
    // The difference of totals gives 0 for a statement that changes no rows, where sqlite3_changes
    // would repeat the count of an earlier one. The lock keeps other threads' changes out of it.
    int before = sqlite3_total_changes(_connection);
    while (statement.NextRow()) {
    }
    return sqlite3_total_changes(_connection) - before;
}

void Database::Query(const std::string& sql, const SqlValues& values, const ValueType& row, size_t rowBytes,
                     const std::function<void*()>& addRow) {
    Statement statement(_connection, _path, sql, values);
    std::vector<const Field*> fields;
    while (statement.NextRow()) {
        // Weighed before the record is made, so a row beyond the limit adds nothing to the
        // caller's result.
        statement.Weigh(rowBytes);
        void* record = addRow();
        // Matching needs a record, so it waits for the first row; the matches then serve every
        // later one.
        if (fields.empty()) fields = statement.Match(row.fields(record));
        for (size_t column = 0; column < fields.size(); ++column)
            if (auto* field = fields[column]) statement.Read(column, *field->type, field->In(record));
    }
}

// For names of tables and columns, which cannot be bound as values. Inner quotes are doubled: a"b
// becomes "a""b".
std::string Database::Quote(std::string_view name) { return '"' + ReplaceAll(name, "\"", "\"\"") + '"'; }

} // namespace Engine
