/*
 * Gives presents in two directions: the hero buys the gift of a VIP level for himself, then chests
 * for Bert, a second player who joins by his own connection. The friendship is made by messages
 * and control calls before any window opens, because the present needs a friend to choose.
 * BuyLevelGift leaves the shop on its pay side, so the journey switches back to the goods
 * afterwards.
 */
namespace Realm.Journeys.Shop;

/// <summary>A mighty hero reads the VIP levels and buys the gift of one, then buys something for a friend.</summary>
public sealed class GivePresent : Journey
{
    const uint Diamonds = 900001, BoundDiamonds = 900002, TravellersChest = 1021;
    const string Dialog = "buyMall/window/", Gift = Dialog + "gift/";

    protected override void Play()
    {
        Begin(level: 100);
        Order("vip 8");
        Give(Diamonds, 200);
        Give(BoundDiamonds, 200);
        var bert = Join("Bert");
        // Bert asks and the hero accepts; the request has to be in askList before it can be
        // answered.
        bert.Send(Module_7.write_7_2(Me.Id));
        Until(() => FriendMode.Instance.askList.Count > 0);
        FriendControl.Instance.ReplyFriendAskInfo(bert.Id, true);
        Until(() => FriendMode.Instance.friendsList.Count > 0);

        BuyLevelGift();
        var shop = Open<MallShopView>("btn_shangcheng");
        shop["toggles/tog_mall"].Tap();
        shop.Button("Gifts").Tap();
        // Read before the refused attempt, so the final sum also shows that the refusal cost
        // nothing.
        uint diamonds = Me.diamond;
        shop[Dialog + "btnGift"].Tap();
        shop[Gift + "btn_buy"].Tap();
        Toast("Choose a friend first");
        shop[Gift + "friend"].Tap();
        // Escape folds the list, and leaves the present and the shop open.
        Press(Key.Escape);
        Expect(() => (shop.Shows(Gift + "friendList"), shop.Shows(Gift + "btn_buy")), (false, true));
        shop[Gift + "friend"].Tap();
        shop.Row("Bert").Tap();
        shop[Gift + "num/btn_a"].Tap();
        Expect(() => shop.Text(Gift + "num/input"), "2");
        Picture("two chests for Bert");
        shop[Gift + "btn_buy"].Tap();
        Toast("Your present is on its way");
        // Two chests at 15 diamonds make 30.
        Expect(() => Me.diamond, diamonds - 2 * 15);
        // Bert's connection must get the notice too, not just the giver's screen.
        Hears<MallNoticeGiveMsg_15_4>(bert);
    }

    void BuyLevelGift()
    {
        var store = Open<MallShopView>("btn_shangcheng");
        store["toggles/tog_Pay"].Tap();
        store["MallView/pay/vip/btn_vip"].Tap();
        var levels = Opened<VIPInfoView>();
        // At VIP 8 the window opens on the next level, 9.
        See("VIP 9 gift", levels);
        levels.Button("VIP 11").Tap();
        See("Max HP +1,650", levels);
        levels.Button("VIP 1").Tap();
        Picture("the gift of the first level");
        long chests = GoodsMode.Instance.GetGoodsNum(TravellersChest);
        levels["panel/right/btn_get"].Tap();
        Opened<CommonNewItemsAlertView>();
        Close<CommonNewItemsAlertView>();
        Expect(() => GoodsMode.Instance.GetGoodsNum(TravellersChest), chests + 1);
        // After the purchase the window moves on from level 1 to level 2 by itself.
        See("VIP 2 gift", levels);
        Picture("the next one waits");
        Close<VIPInfoView>();
    }
}
