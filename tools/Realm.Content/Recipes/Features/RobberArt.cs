/*
 * Registers the hollow's scene and, as monster 10951, the shared cub model in two colours of its
 * own.
 */
using Realm.Content.Recipes.Monsters;
using Realm.Content.Recipes.Scenery;

namespace Realm.Content.Recipes.Features;

/// <summary>The robbers' hollow, and their chief.</summary>
sealed class RobberArt : ArtList
{
    protected override void List()
    {
        Scene(Places.RobbersHollow);
        Monster(10951, () => Beasts.Cub(0x6A7284, 0xF0ECE4));
    }
}
