using Realm.Content.Recipes.People;
using Realm.Content.Recipes.Scenery;

namespace Realm.Content.Recipes.Features;

/// <summary>The matchmaker, the meadow where she sends people, and the tree that answers them.</summary>
sealed class MarriageArt : ArtList
{
    protected override void List()
    {
        Scene(Places.BellflowerMeadow);
        Monster(15811, static () => MoneyTreeArt.Tree("wishing tree", 0x8A6050, 0xF8A8C8, 0xFFFFFF, 0xFFD84A, flat: false));
        Npc(72, () => Person(Bodies.Mage(0xF08AB0, 0xA8487A), Heroes.Faces[1][2], 4, 0xE8E4DA));
    }
}
