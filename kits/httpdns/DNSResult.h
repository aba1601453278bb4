#pragma once
#include "engine/core/Fields.h"
#include "kits/KitsModule.h"
#include <string>
#include <vector>

namespace Orbel::Kit::HttpDns {

struct DNSResultQuestion {
    std::string name;
    int type = 0;
    FIELDS(name, type)
};

struct DNSResultAnswer {
    static constexpr int Ipv4 = 1;

    std::string name;
    int type = -1;
    // Seconds.
    int TTL = 0;
    std::string data;
    FIELDS(name, type, TTL, data)
};

// What we use of a resolver's JSON reply.
struct DNSResult {
    // 0 for no error.
    int Status = 0;
    std::vector<DNSResultQuestion> Question;
    std::vector<DNSResultAnswer> Answer;
    FIELDS(Status, Question, Answer)

    // The first of the IPv4 answers that last longest; of type -1 when none lasts at all.
    DNSResultAnswer GetAddress() const {
        DNSResultAnswer best;
        for (auto& answer : Answer)
            if (Status == 0 && answer.type == DNSResultAnswer::Ipv4 && answer.TTL > best.TTL) best = answer;
        return best;
    }
};

} // namespace Orbel::Kit::HttpDns
