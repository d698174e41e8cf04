/*
 * Runs the gift panel: the player picks a friend and a number, sees the total and sends the
 * request. OpenView must come first, as it stores the offer on which the limit, the total and the
 * purchase all rest. The stepper, the keypad and the BuyNum setter lead to ShowCount, which writes
 * number and cost. Choose sets curFriend, without which OnBuy refuses.
 */
namespace Realm.Game.Modules.Shop.Windows;

/// <summary>The panel in the dialog of an offer in which the player buys it for a friend.</summary>
public sealed class MallGiftView
{
    const int MostAtOnce = 999;
    const byte Diamonds = 1, BoundDiamonds = 10, FirstBoundDiamonds = 11;

    [Child("price/name")]      UILabel name;
    [Child("price/item")]      ItemContainer item;
    [Child("price/value")]     UILabel price;
    [Child("price/icon")]      UISprite priceIcon;
    [Child("need/value")]      UILabel need;
    [Child("need/icon")]       UISprite needIcon;
    [Child("num")]             CountStepper stepper;
    [Child("num/diban")]       Button diban;
    [Child("num/input")]       UILabel input;
    [Child("friend")]          Button friend;
    [Child("friend/label")]    UILabel friendName;
    [Child("friendList")]      SceneObject friendList;
    [Child("friendList/list")] UIScrollView friendScroll;
    [Child("friendList/list/grid")] UIGrid friendGrid;
    [Child("friendList/note")] EmptyNote noFriends;
    [Child("friendList/beside")] UIWidgetContainer besideList;
    [Child("beside")]          UIWidgetContainer beside;
    [Child("btn_buy")]         Button btn_buy;
    [Child("btn_close")]       Button btn_close;

    readonly SceneObject gameObject;
    PLimitGoods plGoods = new();
    byte openType = 1;
    /// <summary>
    /// Kept when the panel closes, so the next OpenView offers the same friend again if the roleId
    /// is still found in the list.
    /// </summary>
    PRelationInfo? curFriend;

    public MallGiftView(SceneObject gameObject)
    {
        this.gameObject = gameObject;
        Binder.Bind(this, gameObject, nameof(MallGiftView));
        Init();
    }

    void Init()
    {
        gameObject.Active = friendList.Active = false;
        gameObject.ClosesOnEscape(CloseView, btn_buy.PressByKey);
        friendList.ClosesOnEscape(() => friendList.Active = false);
        stepper.onChange = _ => ShowCount();
        friend.onClick = ShowFriends;
        // The keypad starts from the present number and hands its entry to the stepper, not
        // straight to the label.
        diban.onClick = go => KeyBoardView.Instance.OpenView($"{BuyNum}", go, MallPuyView.AboveField, stepper.Write);
        btn_buy.onClick = OnBuy;
        btn_close.onClick = beside.onClick = _ => CloseView();
        besideList.onClick = _ => friendList.Active = false;
    }

    /// <summary>
    /// Both must hold: an offer with a sum of 0 has no gift limit here, whatever giveMax says.
    /// </summary>
    bool IsLimited => plGoods.sum != 0 && plGoods.giveMax != MallMode.Unlimited;

    int BuyNum
    {
        get => stepper.Value;
        set
        {
            // The upper bound is the smaller of giveMax and 999: a giveMax of 5 allows 5, while
            // 5000 or no limit allows 999.
            stepper.Show(value, IsLimited ? (int)Math.Min(plGoods.giveMax, MostAtOnce) : MostAtOnce);
            ShowCount();
        }
    }

    public void OpenView(PLimitGoods plGoods, byte openType)
    {
        (this.plGoods, this.openType) = (plGoods, openType);
        // This has to follow the storing of the offer, because the bound and the total are worked
        // out from plGoods.
        BuyNum = 1;
        uint money = plGoods.moneyType;
        // For both bound kinds the player is told by a message, and the icons show plain diamonds.
        // Only the local value changes; the price and the offer stay as they are.
        if (money is BoundDiamonds or FirstBoundDiamonds)
        {
            MessageManager.Show(Word("MallGiftView_100"));
            money = Diamonds;
        }
        needIcon.SetItemIcon(VoUtils.GetMoneyIcon(money));
        priceIcon.SetItemIcon(VoUtils.GetMoneyIcon(money));
        price.text = $"{plGoods.price:#,0}";
        uint goodsId = plGoods.items is [var goods, ..] ? goods.id : 0;
        // The friend may have another job: the name is there for all of them.
        name.text = GoodsConst.ConvertColorFormat(BaseDataMgr.instance.getGoodsVo(goodsId)?.color ?? 1, true) + plGoods.name;
        item.Show(goodsId);
        // A friend may have gone meanwhile.
        curFriend = curFriend == null ? null : FriendMode.Instance.findFriend(curFriend.roleId);
        ShowFriend();
        gameObject.Active = true;
    }

    /// <summary>
    /// The friend list is hidden too, or it would stand open when the panel is shown again.
    /// </summary>
    public void CloseView() => gameObject.Active = friendList.Active = false;

    void ShowCount()
    {
        input.text = IsLimited ? $"{BuyNum}/{plGoods.giveMax}" : $"{BuyNum}";
        // Both factors are widened before they are multiplied: 5,000,000 times 999 is
        // 4,995,000,000, more than a uint can hold.
        need.text = $"{(ulong)plGoods.price * (ulong)BuyNum:#,0}";
    }

    // ---- the friend

    void ShowFriend() => friendName.SetLiteral(curFriend?.name ?? Word("MallGiftView.Choose"));

    /// <summary>The list is made anew each time, so that no row gives to somebody else.</summary>
    void ShowFriends(SceneObject go)
    {
        friendList.Active = true;
        friendGrid.Fill<FriendRow, PRelationInfo>(FriendMode.Instance.friendsList, Choose);
        friendScroll.ResetPosition();
        noFriends.Show(FriendMode.Instance.friendsList.Count == 0);
    }

    void Choose(PRelationInfo chosen)
    {
        curFriend = chosen;
        friendList.Active = false;
        ShowFriend();
    }

    void OnBuy(SceneObject go)
    {
        // The panel stays open after the error, so the number is kept while a friend is chosen.
        if (curFriend == null)
        {
            MessageManager.ShowError(Word("MallGiftView_200"));
            return;
        }
        // Only the role, the open type, the offer's id and the number are sent; the total on the
        // panel is for display.
        MallMode.Instance.ApplyGiftGoods(curFriend.roleId, openType, plGoods.id, (uint)BuyNum);
        MallPuyView.Instance.PauseBuying();
        CloseView();
    }

    sealed class FriendRow : UIEntry<PRelationInfo>
    {
        [Child("title")] UILabel title;

        protected override void Show()
        {
            title.SetLiteral(data.name);
            title.color = data.isOnline == 1 ? Color32.White : ColorConst.GRAY_COLOR;
        }
    }
}
