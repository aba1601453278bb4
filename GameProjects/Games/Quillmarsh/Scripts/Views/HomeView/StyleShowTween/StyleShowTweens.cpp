/*
 * Holds the steps and timings of four entrances. Each ShowTween sets all its pieces going in one
 * call through the base's helpers, so the order of the lines is not an order of play; only a delay
 * makes a piece start later. A step gives the target, the seconds and, where it is not the
 * default, the ease. The last size in a Grow list is the one that the piece keeps. Slides and
 * drops have to end on 0, because the next entrance reads the resting place from where this one
 * has left the piece.
 */
#include "Quillmarsh/Scripts/Views/HomeView/StyleShowTween/StyleShowTweens.h"
#include "Quillmarsh/Scripts/Utils/Helper.h"

namespace Quillmarsh {

void Style00ShowTween::ShowTween() {
    // The logo grows from nothing to 508 by 195, shrinks to 484 by 185 and settles at 499 by 191,
    // after 0.533 s. The fade lasts as long as the first step.
    Grow(logo, {{{508, 195}, 0.3}, {{484, 185}, 0.133}, {{499, 191}, 0.1, Out}});
    FadeIn(logo, 0.3);

    Grow(bush_00, {{{143, 86}, 0.167}, {{127, 77}, 0.133}, {{136, 82}, 0.1}});
    Grow(flower2_00, {{{95, 55}, 0.167}, {{81, 47}, 0.133}, {{90, 52}, 0.1}});
    Grow(tree_00, {{{103, 80}, 0.167}, {{92, 71}, 0.133}, {{97, 75}, 0.1}});
    for (auto& flower : {flower1_00, flower1_01}) Grow(flower, {{{69, 53}, 0.167}, {{60, 46}, 0.133}, {{65, 50}, 0.1}});
    Grow(flower3_00, {{{141, 79}, 0.167}, {{121, 67}, 0.133}, {{133, 74}, 0.1}});

    // The delay holds back only the movement: SlideIn puts these pieces beside their places at
    // once. The first step carries each past its place to the other side, here from 169 to -3.
    SlideIn(tuoluo, 169, {{-3, 0.167}, {2, 0.133}, {0, 0.1}}, 0.133);
    SlideIn(phone, -229, {{4, 0.167}, {-2, 0.133}, {0, 0.1}}, 0.133);
    SlideIn(wheel, 169, {{-4, 0.167}, {2, 0.133}, {0, 0.1}}, 0.133);

    PlayMovie(road, "Road00.svga", 0.06f);
}

void Style90ShowTween::ShowTween() {
    Grow(logo, {{{522, 211}, 0.267}, {{493, 200}, 0.1}, {{513, 208}, 0.066, Out}});
    FadeIn(logo, 0.267);

    Grow(bush, {{{150, 106}, 0.167, Out}, {{130, 92}, 0.133, Out}, {{137, 97}, 0.1, Out}});
    Grow(fomula, {{{75, 80}, 0.167, Out}, {{61, 66}, 0.166, Out}, {{66, 71}, 0.1, Out}});
    Grow(bigbush, {{{299, 133}, 0.167}, {{266, 118}, 0.166}, {{284, 126}, 0.1, Out}});
    Grow(tree, {{{113, 87}, 0.167}, {{90, 70}, 0.166}, {{97, 75}, 0.1, Out}});

    // The stone crosses its place three times, going from 179 to -11, 5 and -2, and comes to rest
    // on 0 after 0.467 s.
    SlideIn(stone, 179, {{-11, 0.167}, {5, 0.133}, {-2, 0.1}, {0, 0.067}});
    SlideIn(BBJ, 306, {{-8, 0.167}, {3, 0.166}, {-4, 0.1}, {0, 0.1, Out}});
    SlideIn(psp, -308, {{8, 0.167}, {-3, 0.166}, {0, 0.1}});

    Draw(road, 0.3);
}

void Style7080ShowTween::ShowTween() {
    Grow(logo, {{{479, 380}, 0.267}, {{446, 354}, 0.133}, {{465, 369}, 0.1, Out}});
    FadeIn(logo, 0.267);

    Grow(tree1_7080, {{{159, 113}, 0.167}, {{143, 102}, 0.133}, {{153, 109}, 0.1, Out}});
    Grow(tree2_7080, {{{102, 79}, 0.167, Out}, {{91, 71}, 0.133}, {{97, 75}, 0.1}});
    // These go by scale and not by size, so they keep the size that the layout gives them, and the
    // list has to end on 1.
    for (auto& flower : {flower2_0, flower2_1, flower1}) Swell(flower, {{1.05f, 0.167}, {0.98f, 0.133}, {1, 0.1, Out}});

    SlideIn(tape, -288, {{6, 0.167, Out}, {-3, 0.133}, {0, 0.1, Out}}, 0.133);
    SlideIn(fomula, 271, {{-4, 0.167, Out}, {4, 0.133, Out}, {0, 0.1, Out}}, 0.133);
    SlideIn(pumpkin, 171, {{-6, 0.167}, {3, 0.133}, {0, 0.1, Out}}, 0.133);

    // Falls from 120 above its place, dips 11 below it and comes back. The fade is over when the
    // fall is, after 0.167 s.
    DropIn(potato, 120, {{0, 0.167, Out}, {-11, 0.167, Out}, {0, 0.167, Out}});
    FadeIn(potato, 0.167);
    Draw(road, 0.333);
}

void StyleTiktokShowTween::ShowTween() {
    // The times of this entrance go through ConvertFPSTweenTime, while the other three give plain
    // seconds. A new step here should use one of the converted values too, to keep pace with the
    // rest.
    auto paced = [](float seconds) { return ConvertTools::ConvertFPSTweenTime(seconds, 24); };
    double first = paced(0.208f), next = paced(0.125f);

    Grow(roadboard, {{{88, 84}, first}, {{78, 74}, next}, {{82, 78}, next, Out}});
    Grow(tree, {{{107, 83}, first, Out}, {{89, 69}, next, Out}, {{97, 75}, next, Out}});
    Grow(flower, {{{114, 87}, first}, {{102, 75}, next, Out}, {{112, 85}, next, Out}, {{110, 83}, next, Out}});

    SlideIn(bluething, 171, {{-7, first, Out}, {6, next, Out}, {0, next, Out}});
    SlideIn(starandpotion, -229, {{3, first, Out}, {-3, next, Out}, {0, next, Out}});

    DropIn(douyin, 1178, {{-6, first, Out}, {8, next, Out}, {0, next, Out}});
    FadeIn(douyin, paced(0.417f));
    Draw(road, paced(0.375f), Ease::InOutQuad);
    // No frame interval is given, so PlayMovie leaves the player's own as it is.
    PlayMovie(Logo, "Douyin.svga");
}

} // namespace Quillmarsh
