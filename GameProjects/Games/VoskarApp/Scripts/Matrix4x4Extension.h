#pragma once
#include "VoskarApp/Scripts/VoskarModule.h"
#include "engine/core/Geometry.h"
#include <array>
#include <span>

// Between a matrix and plain numbers.
namespace Voskar::Matrix4x4Extension {

using Numbers = std::array<float, 16>;
using Grid = std::array<std::array<float, 4>, 4>;

// Column after column.
Numbers ToArray(const Matrix& matrix);
Matrix SetArray(std::span<const float, 16> numbers);

// Row after row.
Numbers ToRowArray(const Matrix& matrix);
Matrix SetRowArray(std::span<const float, 16> numbers);

// By row, then column.
Grid ToArray2(const Matrix& matrix);
Matrix SetArray2(const Grid& grid);

} // namespace Voskar::Matrix4x4Extension
