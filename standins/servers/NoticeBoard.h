#pragma once
#include "standins/servers/GameServer.h"

namespace StandIns {

struct Notice {
    int id = 0;
    std::string summary, title, content;
    int64_t publishTime = 0;
    FIELDS(id, summary, title, content, publishTime)
};

// Answers the games' requests for their notices, such as GET /v3/api/zorvik/notices: newest first.
class NoticeBoard {
public:
    explicit NoticeBoard(GameServer& server);

    // Until it is set there are five samples, in the language of the request.
    std::optional<std::vector<Notice>> notices;
};

} // namespace StandIns
