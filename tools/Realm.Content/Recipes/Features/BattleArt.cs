/*
 * Lists four battlegrounds as scenes, cards for two of them, and three creatures built by makers
 * that other recipes use as well.
 */
using Realm.Content.Recipes.Monsters;
using Realm.Content.Recipes.Scenery;

namespace Realm.Content.Recipes.Features;

/// <summary>The grounds on which many fight, and what has fallen onto one of them.</summary>
sealed class BattleArt : ArtList
{
    protected override void List()
    {
        Scene(Places.StarfallFields);
        Scene(Places.HedgeGarden);
        Scene(Places.DrownedMarket);
        Scene(Places.ChampionsHill);
        // Each card shows a place already listed as a scene; only the cut, set by left, bottom and
        // high, differs between the two.
        Add(Postcards.Card("UI/StarCraft/texture/field", Places.StarfallFields, 430, 596, left: 820, bottom: 40, high: 760));
        Add(Postcards.Card("UI/PUBG/texture/garden", Places.HedgeGarden, 430, 596, left: 980, bottom: 40, high: 760));
        Monster(43001, () => Slimes.Make(0xFFD860, Slimes.Top.Crown, true));
        Monster(43002, () => Companions.Phoenix(0x5A7AF0, 0xC8E0FF, 0xFFE08A));
        Monster(43003, () => Deep.Golem(0x3A4A90, 0xFFE08A));
    }
}
