namespace Realm.Journeys.Wardrobe;

/// <summary>Steps that the journeys of the wardrobe share.</summary>
public abstract class WardrobeJourney : Journey
{
    protected const uint WhiteOrder = 1001, WhiteOrderGarb = 7005, CloudTalk = 70001, CloudTalkGoods = 7161, Silk = 100710;

    const string Room = "go_child/RoleDecorate_FashionView/go_child/RoleDecorate_Fashion_DressView/";

    protected static bool Owns(uint look) => ClosetMode.Instance.IsInWardrobe(look);

    protected UIHand OpenWardrobe() => OpenDoor<RoleDecorateView>("btn_roleDecorate");

    /// <summary>Uses goods of the bag, which leads to where they are tried on.</summary>
    protected void UseFromBag(uint goods)
    {
        Open<GoodsView>("btn_beibao").Goods(goods).Tap();
        Opened<GoodsDetailView>().Button("Use").Tap();
    }

    protected void Try(UIHand window, uint look)
    {
        string cell = $"{Room}list/sv_/grid_/{look}";
        Until(() => window.Shows(cell), $"look {look} is listed");
        window.Tap(cell);
    }
}
