/*
 * Turns the shared clock's frame number into the part of the sheet to show.
 */
#include "Zorvik/Scripts/Views/ZorvHomeView/Cats/CatUVAnim.h"
#include <algorithm>

namespace Zorvik {

void CatUVAnim::SetData(Ref<CatAnimFrameTimer> timer, int widthBit, int heightBit) {
    _timer = timer;
    _widthBit = std::max(widthBit, 1);
    _heightBit = std::max(heightBit, 1);
    UpdateUV(0);
}

void CatUVAnim::OnUVAnimUpdateView() {
    if (_timer) UpdateUV(_timer->CurFrame);
}

void CatUVAnim::UpdateUV(int index) {
    if (!CatRawImage) return;
    float u = 1.f / _widthBit, v = 1.f / _heightBit;
    int column = index % _widthBit, row = index / _widthBit;
    // V runs upwards: frame 5 of a 4 by 4 sheet, in column 1 and row 1, starts at 0.25, 0.5.
    CatRawImage->SetUvRect({u * column, 1 - v - v * row, u, v});
}

} // namespace Zorvik
