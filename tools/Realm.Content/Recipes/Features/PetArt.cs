/*
 * Registers the models of pets, sprites, nest and eggs, all through Monster, though not all of
 * them are creatures. List passes functions and builds nothing itself; the shapes live in Beasts,
 * Companions, Keepers, Spirits and Props.
 */
using Realm.Content.Recipes.Monsters;

namespace Realm.Content.Recipes.Features;

/// <summary>Pets, their eggs, the sprites of deeds, and the nest of the lottery.</summary>
sealed class PetArt : ArtList
{
    protected override void List()
    {
        Monster(20001, () => Beasts.Cub());
        Monster(20002, () => Beasts.Cub(0x8C93A8, 0xFFFFFF, false));
        Monster(20003, () => Beasts.Dragonling());
        // The same shape as 20003 in other colours, as is 20017, so an edit to Beasts.Dragonling
        // changes all three.
        Monster(20004, () => Beasts.Dragonling(0xD85A6A, 0xFFE0C0));
        Monster(20005, () => Companions.Hedgehog());
        Monster(20006, () => Companions.Frog());
        Monster(20007, () => Companions.Rabbit());
        Monster(20008, () => Keepers.Penguin(grim: false));
        Monster(20009, () => Companions.Owl());
        Monster(20010, () => Companions.Piglet());
        Monster(20011, () => Companions.Frostling());
        Monster(20012, () => Companions.Nimbus());
        Monster(20013, () => Companions.Stoneling());
        Monster(20014, () => Companions.Phoenix());
        Monster(20015, () => Companions.NineTails());
        Monster(20016, () => Companions.Griffin());
        Monster(20017, () => Beasts.Dragonling(0x5A78E8, 0xFFF0B0));
        // The four sprites share one shape; three colours and a mark tell them apart.
        Monster(20051, () => Spirits.Sprite(0x6AD8C8, 0xE4FFF8, 0xF2E6A8, Spirits.Mark.Leaf));
        Monster(20052, () => Spirits.Sprite(0xF0623C, 0xFFD89A, 0x8A3420, Spirits.Mark.Flame));
        Monster(20053, () => Spirits.Sprite(0x5A4AA8, 0xC8B8FF, 0xE8E4F8, Spirits.Mark.Moon));
        Monster(20054, () => Spirits.Sprite(0xFFF3D8, 0xFFE89A, 0xFFB84A, Spirits.Mark.Sun));
        Monster(20059, Spirits.Nest);
        // The eggs differ only in their two colours, and their numbers lie far outside the range
        // of the pets.
        Monster(1000010, () => Props.Egg(0xFFE6C0, 0xF07A3C));
        Monster(1000026, () => Props.Egg(0xD8F4EC, 0x2F9A8C));
    }
}
