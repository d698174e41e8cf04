/*
 * Registers the scene of one place and a tall postcard, 310 by 576, of the same place.
 */
using Realm.Content.Recipes.Scenery;

namespace Realm.Content.Recipes.Features;

/// <summary>The battlefields of the guild war.</summary>
sealed class GuildWarArt : ArtList
{
    protected override void List()
    {
        Scene(Places.TheHighWall);
        Add(Postcards.Card("UI/Guild/texture/highwall", Places.TheHighWall, 310, 576, left: 1180, bottom: 700, high: 620));
    }
}
