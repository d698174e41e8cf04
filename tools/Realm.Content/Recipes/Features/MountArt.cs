/*
 * Registers eight mounts, numbers 30001 to 30008: four are Beasts.Horse in different colours, one
 * of them with an extra flag, and four are shapes of their own from Steeds.
 */
using Realm.Content.Recipes.Monsters;

namespace Realm.Content.Recipes.Features;

/// <summary>Mounts carry the rider's bone "saddle".</summary>
sealed class MountArt : ArtList
{
    protected override void List()
    {
        Monster(30001, () => Beasts.Horse());
        Monster(30002, () => Beasts.Horse(0xF3F1FA, 0xB8A0E8, 0xE8557F, true));
        Monster(30003, () => Beasts.Horse(0xEBD6A8, 0xFFF6E0, 0x5AB060));
        Monster(30004, () => Beasts.Horse(0x3A3A52, 0x9AB0E8, 0xB8303A));
        Monster(30005, Steeds.Boar);
        Monster(30006, Steeds.Wolf);
        Monster(30007, Steeds.Stag);
        Monster(30008, Steeds.Tortoise);
    }
}
