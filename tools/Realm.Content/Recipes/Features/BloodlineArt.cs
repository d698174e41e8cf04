/*
 * Lists eight souls and four artifacts as monsters, each as an id with a function that makes its
 * model.
 */
using Realm.Content.Recipes.Monsters;

namespace Realm.Content.Recipes.Features;

/// <summary>The souls of the bloodline, and its artifacts.</summary>
sealed class BloodlineArt : ArtList
{
    protected override void List()
    {
        // The souls share one maker; two colours and a memory set them apart.
        Monster(38101, () => Souls.Make(0xB8384E, 0xFFB08A, Souls.Memory.Bat));
        Monster(38102, () => Souls.Make(0x5AA8E0, 0xD8F4FF, Souls.Memory.Frost));
        Monster(38103, () => Souls.Make(0x7A86A8, 0xE8ECFF, Souls.Memory.Wolf));
        Monster(38104, () => Souls.Make(0x4AA87A, 0xF0E08A, Souls.Memory.Stag));
        Monster(38105, () => Souls.Make(0x6A5AB8, 0xD8B8FF, Souls.Memory.Owl));
        Monster(38106, () => Souls.Make(0xE8A03C, 0xFFE6A0, Souls.Memory.Lion));
        Monster(38107, () => Souls.Make(0x5A2A48, 0xFF5A6A, Souls.Memory.Dragon));
        Monster(38108, () => Souls.Make(0xF0623C, 0xFFD86A, Souls.Memory.Phoenix));
        // The artifact makers take an id as text, and its last digit matches that of the monster:
        // 38111 goes with 434101.
        Monster(38111, () => Artifacts.Chalice("434101"));
        Monster(38112, () => Artifacts.Shield("434102"));
        Monster(38113, () => Artifacts.Spear("434103"));
        Monster(38114, () => Artifacts.Blade("434104"));
    }
}
