#pragma once
#include "kit/bridge/im/TIMCommand.h"

namespace Kesto::Kit::TIM {

// RoundError: the message is not of the current play. NextImTimeout: the stream has been silent past its deadline.
// BeforeTimeout: a gap was not filled in time. ExecuteError: a command has raised an error.
ENUM(ETIMProcessErrorType, RoundError, NextImTimeout, BeforeTimeout, ExecuteError)

// A game's answer to one kind of trouble in the ordered stream:
//     Declare<ResyncCommand>(TIMProcessErrorCommandAttribute{ETIMProcessErrorType::BeforeTimeout})
// It gets the message in trouble and that message's command. After a NextImTimeout there is no command, and the
// message is the last one that ran, or null.
class TIMProcessErrorCommand : public BaseCommand<ETIMProcessErrorType, Held<TIMCommand<>>, const TIMServerMessage*> {};

struct TIMProcessErrorCommandAttribute {
    ETIMProcessErrorType ErrorType;
};

} // namespace Kesto::Kit::TIM
