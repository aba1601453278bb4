#pragma once
#include "engine/core/Enum.h"

namespace Engine {

// Keys that print something have the code of their ASCII character, letters that of the small one; those without a
// name here too. A phone's back key is Escape.
// clang-format off
ENUM(KeyCode, None = 0, Backspace = 8, Tab = 9, Return = 13, Escape = 27, Space = 32,
     A = 97, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z, Delete = 127,
     UpArrow = 273, DownArrow, RightArrow, LeftArrow, Insert, Home, End, PageUp, PageDown,
     Mouse0 = 323, Mouse1, Mouse2, Mouse3, Mouse4, Mouse5, Mouse6)
// clang-format on

} // namespace Engine
