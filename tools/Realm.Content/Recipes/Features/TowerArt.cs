/*
 * Registers four scenes, postcards of three of them, and the monsters 10901 to 10913. Most of the
 * monsters are shared builders given new colours; the cactus, scarab, mummy and sphinx are taken
 * with the builders' own defaults.
 */
using Realm.Content.Recipes.Monsters;
using Realm.Content.Recipes.Scenery;

namespace Realm.Content.Recipes.Features;

/// <summary>The mysterious places, the expedition, the ring of the brave and the Tower of Babel.</summary>
sealed class TowerArt : ArtList
{
    protected override void List()
    {
        // The cast is needed because a list in brackets has no type of its own for foreach to go
        // by.
        foreach (var place in (Places.Place[])[Places.Observatory, Places.Dunes, Places.Ring, Places.Babel]) Scene(place);
        Add(Postcards.Card("UI/MysteriousPlaces/texture/floor", Places.Observatory, 996, 566, left: 560, bottom: 60, high: 740));
        Add(Postcards.Card("UI/HeroExpedition/texture/road", Places.Dunes, 788, 570, left: 620, bottom: 60, high: 740));
        // The hall is framed with a bottom of 2700 where the other two use 60, so this card shows
        // a quite different height of its place. The Ring has a scene but no card.
        Add(Postcards.Card("UI/BabelTower/texture/hall", Places.Babel, 480, 566, left: 609, bottom: 2700, high: 800));
        Monster(10901, () => Beasts.Cub(0x9AD8F0, 0xF8FCFF));
        Monster(10902, () => Deep.Golem(0xD8B060, 0x8FF0E0));
        Monster(10903, () => Beasts.Dragonling(0x3F4AA8, 0x8FF0E0));
        Monster(10904, () => Deep.Bones(0x1F8A8A));
        Monster(10905, () => Beasts.Horse(0x2E2A50, 0x8FF0E0, 0xB87AF0, true));
        Monster(10906, () => Desert.Cactus());
        Monster(10907, () => Woodland.Boar(0xE0B070, 0xA8603C));
        Monster(10908, () => Desert.Scarab());
        Monster(10909, () => Desert.Mummy());
        Monster(10910, () => Desert.Sphinx());
        Monster(10911, () => Slimes.Make(0xC0784C, Slimes.Top.Crown, true));
        Monster(10912, () => Woodland.Bat(0xD07A3C, 0x5AC8B0));
        Monster(10913, () => Deep.Golem(0x2F58B8, 0xFFC83D));
    }
}
