/*
 * Follows three ways to the list of sources, from the gold on the main screen, from the detail of
 * an item and from a locked warehouse cell, and travels from each to a map to prove that the link
 * works.
 */
namespace Realm.Journeys.Bag;

/// <summary>The gold on the main screen, a detail and a locked cell tell where more is found, and lead there.</summary>
public sealed class FindGoods : Journey
{
    const uint BoarTusk = 2004;
    const string LockedCell = "WaremovehouseView/left/content/grid/22";

    protected override void Play()
    {
        Begin(level: 12);
        Screen.Named("huangjin").Tap();
        var sources = Opened<GoodsGuideToGetView>();
        // A hero of level 12 sees the condition of a place still closed to her.
        See("From level 18", sources.Row("Glimmer Hollow"));
        Picture("where gold is found");
        sources.Row("Sunmeadow").Button("Go").Tap();
        Closed<GoodsGuideToGetView>();
        Arrive(Maps.Sunmeadow);

        Give(BoarTusk, 2);
        Open<GoodsView>("btn_beibao").Goods(BoarTusk).Tap();
        var detail = Opened<GoodsDetailView>();
        Picture("a detail names its sources");
        detail.Button("Emberwood").Tap();
        Arrive(Maps.Emberwood);
        Closed<GoodsDetailView>();

        var bag = Open<GoodsView>("btn_beibao");
        bag.Tap("menu/tog_warehouse");
        Until(() => bag.Shows(LockedCell));
        bag.Tap(LockedCell);
        See("Cell Key", Opened<GoodsGuideToGetView>());
        Picture("a locked cell wants a key");
        Close<GoodsGuideToGetView>();
        // Closing the list led nowhere, so the cell is tapped again to reach it.
        bag.Tap(LockedCell);
        Opened<GoodsGuideToGetView>().Row("Sunmeadow").Button("Go").Tap();
        Arrive(Maps.Sunmeadow);
    }
}
