/*
 * Lists the recipes for monsters 10801 to 10816, each a recolouring of a shared builder such as
 * Slimes, Woodland or Deep. List hands Monster a lambda for each, so it builds no figure itself,
 * and a change to a builder shows in every monster listed with it.
 */
using Realm.Content.Recipes.Monsters;

namespace Realm.Content.Recipes.Features;

/// <summary>Monsters of the training camps, four to a region.</summary>
sealed class CampArt : ArtList
{
    protected override void List()
    {
        // The numbers run in fours, one four to a region: they begin at 10801, 10805, 10809 and
        // 10813.
        Monster(10801, () => Slimes.Make(0x8A9A3C, Slimes.Top.Horns));
        Monster(10802, () => Woodland.Mushroom(0x3F9A8C, 0xE8F8A0));
        Monster(10803, () => Woodland.Snail(0x4F8A5A, 0xD8C88A));
        Monster(10804, () => Woodland.Boar(0x6A7A48, 0x3A4A2A));
        Monster(10805, () => Woodland.Bat(0xB8DCF4, 0x5A9AD8));
        Monster(10806, () => Woodland.Boar(0xEEF2FA, 0x8FA8CC));
        Monster(10807, () => Deep.Bones(0x4AB0E8));
        Monster(10808, () => Deep.Golem(0xB8E0F4, 0x3F6FE0));
        Monster(10809, () => Slimes.Make(0x4A4258, Slimes.Top.Flame, true));
        Monster(10810, () => Woodland.Mushroom(0x5A5460, 0xFF9445, true));
        Monster(10811, () => Woodland.Snail(0xC8402A, 0x6A6070));
        Monster(10812, () => Deep.Golem(0x46404E, 0xFF4A3C));
        Monster(10813, () => Slimes.Make(0xA07AF0, Slimes.Top.Ice));
        Monster(10814, () => Woodland.Bat(0x2E3478, 0xFFD870));
        Monster(10815, () => Woodland.Boar(0xB8A8E8, 0x5A4AA0));
        Monster(10816, () => Deep.Golem(0x5A58B8, 0xFFE08A));
    }
}
