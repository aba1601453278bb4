#pragma once

namespace Zorvik {

// Holds nothing: a fight's cards are IM_CardInfo, and their looks ZorvikCardInfo.
class CardData {};

} // namespace Zorvik
