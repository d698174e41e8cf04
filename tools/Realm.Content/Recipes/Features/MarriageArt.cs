using Realm.Content.Recipes.People;
using Realm.Content.Recipes.Scenery;

namespace Realm.Content.Recipes.Features;

/// <summary>The matchmaker, and the meadow where she sends people.</summary>
sealed class MarriageArt : ArtList
{
    protected override void List()
    {
        Scene(Places.BellflowerMeadow);
        Npc(72, () => Person(Bodies.Mage(0xF08AB0, 0xA8487A), Heroes.Faces[1][2], 4, 0xE8E4DA));
    }
}
