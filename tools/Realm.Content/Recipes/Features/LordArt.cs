/*
 * Registers the art of the lords' feature: two scenes, three cards that show those scenes, an
 * emblem and three monsters. List passes each monster as a function, so listing builds no model.
 * The monsters recolour models from Companions and Deep, so a change of shape there shows here
 * too.
 */
using Realm.Content.Recipes.Monsters;
using Realm.Content.Recipes.Scenery;

namespace Realm.Content.Recipes.Features;

/// <summary>The lords who take on everybody, their court, and the road away from it.</summary>
sealed class LordArt : ArtList
{
    protected override void List()
    {
        Scene(Places.LordsCourt);
        Scene(Places.RobbersMile);
        Add(Postcards.Card("UI/ChallengeTheLords/texture/lz_ditu", Places.LordsCourt, 2200, 1080, left: 240, bottom: 20, high: 800));
        Add(Postcards.Card("UI/ChallengeTheLords/texture/court", Places.LordsCourt, 470, 586, left: 880, bottom: 100, high: 660));
        Add(Postcards.Card("UI/ChallengeTheLords/texture/mile", Places.RobbersMile, 900, 150, left: 420, bottom: 230, high: 260));
        Emblem("UI/ChallengeTheLords/texture/lz_jianying", "Crown", 0xFFC83D);
        Monster(16301, () => Companions.Griffin(0x4A78C8, 0xFFF4D8));
        Monster(16302, () => Companions.NineTails(0xC8486A, 0xFFE08A));
        Monster(16303, () => Deep.Golem(0x6A8A5A, 0xFFC83D));
    }
}
