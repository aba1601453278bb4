#pragma once
#include "Quillmarsh/Scripts/GameContext/Game.h"

namespace Quillmarsh {

// Takes won postcards to the server, and writes the postcards' dates.
class PostcardHelper : public GameService<PostcardHelper> {
public:
    // Writes the win to the device inside the call. Every five seconds the oldest is sent, until the server has all,
    // in this run or a later one. One that it refuses goes last, and while nothing gets through the pauses grow. The
    // first that arrives makes the postcard tutorial pending.
    static void SendAttainPostcard(int64_t postcardId);
    // For the wins of an earlier run. Harmless while it runs.
    static void StartSendPostcardTimer();

    // Of a time in milliseconds: "09:05" when it is today, else "2024-03-09".
    static std::string TransformShowDate(int64_t timestamp);
    // Always "2024-03-09".
    static std::string TransformShowOnlyDate(int64_t timestamp);
    // False when either is no date.
    static bool IsSameDay(std::string_view dateStr1, std::string_view dateStr2);
    // "2024/03/09"; what is no date stays as it is.
    static std::string CardDetailDate(const std::string& date);

private:
    static constexpr double SendPeriod = 5;

    void SendIn(double seconds);
    Task<> SendNext();
    // Whether the server has the oldest win now.
    Task<bool> RealSendAttainPostcard(int64_t postcardId);

    bool _isSending = false;
    double _pause = SendPeriod;
};

} // namespace Quillmarsh
