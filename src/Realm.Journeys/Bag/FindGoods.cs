namespace Realm.Journeys.Bag;

/// <summary>The gold on the main screen tells where more is found, and a detail where its item is; both lead there.</summary>
public sealed class FindGoods : Journey
{
    const uint BoarTusk = 2004;

    protected override void Play()
    {
        Begin(level: 12);
        Screen.Named("huangjin").Tap();
        var sources = Opened<GoodsGuideToGetView>();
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
    }
}
