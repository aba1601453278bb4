/*
 * Turns the engine's matrix into sixteen plain numbers and back. The column order is the matrix's
 * own storage, the row order is the same after a transposition, and the grid reads the row order's
 * bytes as four rows.
 */
#include "VoskarApp/Scripts/Matrix4x4Extension.h"
#include <algorithm>
#include <bit>

namespace Voskar::Matrix4x4Extension {
namespace {

Matrix Transposed(const Matrix& matrix) {
    Matrix transposed;
    // Number 1 comes from 1 % 4 * 4 + 1 / 4 = 4 and number 4 from 1, so the two trade places.
    for (int k = 0; k < 16; k++) transposed.m[k] = matrix.m[k % 4 * 4 + k / 4];
    return transposed;
}

} // namespace

Numbers ToArray(const Matrix& matrix) { return std::to_array(matrix.m); }

Matrix SetArray(std::span<const float, 16> numbers) {
    Matrix matrix;
    std::ranges::copy(numbers, matrix.m);
    return matrix;
}

Numbers ToRowArray(const Matrix& matrix) { return ToArray(Transposed(matrix)); }
Matrix SetRowArray(std::span<const float, 16> numbers) { return Transposed(SetArray(numbers)); }

Grid ToArray2(const Matrix& matrix) { return std::bit_cast<Grid>(ToRowArray(matrix)); }
Matrix SetArray2(const Grid& grid) { return SetRowArray(std::bit_cast<Numbers>(grid)); }

} // namespace Voskar::Matrix4x4Extension
