/*
 * Stores a record before its class's handlers run, so that Latest already gives it to them.
 */
#include "Quillmarsh/Scripts/Utils/DataEventListener.h"

namespace Quillmarsh {

void DataEventListener::Dispose() {
    std::exchange(_events, {});
    std::exchange(_data, {});
}

void DataEventListener::Send(const std::any& record) {
    _data[record.type()] = record;
    if (auto found = _events.find(record.type()); found != _events.end()) found->second(record);
}

} // namespace Quillmarsh
