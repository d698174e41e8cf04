/*
 * Runs the draws for pet equipment, paid for with tickets, a free turn or currency. Nothing about
 * the player's state is copied here: the draw record and the ticket count are read afresh from
 * PetMode and GoodsMode at each redraw. Opening the page fills in icons, counts and prizes, and
 * later messages from the two modes redraw what they touch. Update counts down to the free turn
 * and, when it comes, writes that into the shared record. Both buttons lead to PlayBuyEffect,
 * which sends the draw, offers tickets for sale or shows where to get currency.
 */
namespace Realm.Game.Modules.Pets.Equip;

/// <summary>The treasure page: draws pet equipment, one piece or ten, and shows what there is to win.</summary>
public sealed class petTreasureView : BaseView<petTreasureView>
{
    const uint Pool = 60040133, Currency = GoodsConst.SPECIAL_GOLD_GOODS_ID, PriceOfOne = 1112, PriceOfTen = 1113;
    const int Ticket = GoodsConst.PetEquipt_Lotto;
    const byte EquipmentDraw = 1, One = 1, Ten = 10;

    [Child("Items/scrollview")]                            UIScrollView scrollview;
    [Child("Items/scrollview/grid")]                       UIGrid grid;
    [Child("lab_times")]                                   UILabel lab_times;
    [Child("lab_cd")]                                      UILabel lab_cd;
    [Child("btn_one")]                                     Button btn_one;
    [Child("btn_one/lab_cost")]                            UILabel oneTickets;
    [Child("btn_one/lab_buyitemCost")]                     UILabel onePrice;
    [Child("btn_one/lab_noCost")]                          SceneObject free;
    [Child("btn_tem")]                                     Button btn_tem;
    [Child("btn_tem/lab_cost")]                            UILabel tenTickets;
    [Child("btn_tem/lab_buyitemCost")]                     UILabel tenPrice;

    SysDrop? _drop;
    /// <summary>
    /// Clock reading of the last countdown step, which Update uses to hold the steps at least 1
    /// apart.
    /// </summary>
    double time;

    static LottoInfoMsg_166_1 Info => PetMode.Instance.equipInfo;
    static uint Tickets => GoodsMode.Instance.getGoodsCountInBag(Ticket);
    static uint Now => (uint)ServerTime.Instance.Timestamp;

    public override void Init()
    {
        btn_one.onClick = _ => PlayBuyEffect(One);
        btn_tem.onClick = _ => PlayBuyEffect(Ten);
    }

    public override void RegisterUpdateHandler()
    {
        Listen(PetMode.Instance, DataUpdated);
        Listen(GoodsMode.Instance, GoodsUpdated);
    }

    public override void HandleAfterOpenView()
    {
        UpdateIcon();
        UpdateInfo();
        UpdateRewardInfo();
    }

    public override void DataUpdated(object sender, int code)
    {
        // The icons depend on the money type in the draw record, so they are redrawn only when
        // that record arrives; a finished draw changes just the counts.
        if (code == PetMode.UPDATE_LOTTO_INFO) UpdateIcon();
        if (code is PetMode.UPDATE_LOTTO_INFO or PetMode.UPDATE_LOTTO) UpdateInfo();
    }

    // Tickets arrive with the goods, not with the answer to the purchase.
    void GoodsUpdated(object sender, int code)
    {
        if (code == GoodsMode.UPDATE_GOODS) UpdateInfo();
    }

    void UpdateIcon()
    {
        int ticket = BaseDataMgr.instance.getGoodsVo(Ticket)?.icon ?? 0;
        foreach (var button in (Button[])[btn_one, btn_tem])
        {
            SetIcon(button, "lab_buyitemCost/sp", VoUtils.GetMoneyIcon(Info.moneyType));
            SetIcon(button, "lab_buyitemCost/lab_buyitem/sp", ticket);
            SetIcon(button, "lab_cost/sp", ticket);
        }
    }

    /// <summary>
    /// The path has to exist below the button and carry a sprite; otherwise this throws.
    /// </summary>
    static void SetIcon(Button button, string path, int icon) => button.Owner.Find(path)!.Get<UISprite>()!.SetItemIcon(icon);

    void UpdateInfo()
    {
        uint tickets = Tickets;
        // While this is true the free turn is still to come. The single draw then shows tickets if
        // there are any and its price if there are none; once it is false, only the free mark
        // shows. The ten draw ignores the free turn: with 3 tickets it shows its price, with 10 it
        // shows the tickets.
        bool cooling = Now < Info.freeTime;
        (onePrice.text, tenPrice.text) = ($"{Info.price})", $"{Info.price10})");
        lab_times.text = Word(cooling ? "petTreasureView_100" : "petTreasureView_200");
        lab_cd.Owner.Active = cooling;
        if (cooling) ShowTimeLeft();
        free.Active = !cooling;
        oneTickets.text = tenTickets.text = tickets.ToString();
        oneTickets.Owner.Active = cooling && tickets > 0;
        onePrice.Owner.Active = cooling && tickets == 0;
        tenTickets.Owner.Active = tickets >= Ten;
        tenPrice.Owner.Active = tickets < Ten;
    }

    void UpdateRewardInfo()
    {
        // The drop row is kept once found, and looked up again at the next opening if it was
        // missing. Only the first number of each entry is used, as an equipment id; empty entries
        // and ids without an equipment row are left out.
        _drop ??= BaseDataMgr.instance.GetDataById<SysDrop>(Pool);
        grid.Fill<PrizeCell, SysEquipVo>(
        [
            .. (_drop?.drop_list ?? []).Where(row => row.Length > 0)
                .Select(row => BaseDataMgr.instance.GetDataById<SysEquipVo>((uint)row[0])).OfType<SysEquipVo>(),
        ]);
        scrollview.ResetPosition();
    }

    public void PlayBuyEffect(byte kind)
    {
        uint tickets = Tickets, owned = GoodsMode.Instance.getGoodsCountInBag(Currency);
        bool cooling = Info.freeTime >= Now;
        // Ten draws need all ten tickets, so 9 tickets still lead to a purchase. One draw leads
        // there only without a ticket and before the free turn.
        bool pays = kind == Ten ? tickets < Ten : tickets == 0 && cooling;
        // The same request serves a free draw and one paid with tickets; it carries only the kind.
        if (!pays) PetControl.Instance.requset166_2(EquipmentDraw, kind);
        else if (owned < (kind == Ten ? Info.price10 : Info.price)) GoodsGuideToGetView.Instance.OpenTheView(Currency);
        else if (BaseDataMgr.instance.GetDataById<SysMiscClient>(kind == Ten ? PriceOfTen : PriceOfOne) is { } offer)
            // The tickets come first; the player draws with the next press.
            ConfirmView4.Instance.OpenView(offer.num, ConfirmCommands.BUY_LOTTOITEM, () => PetControl.Instance.requset166_4(kind), null);
    }

    public override void Update()
    {
        // A free time of 0 means that no countdown is running, so there is nothing to do until a
        // record with another time arrives.
        if (Info.freeTime == 0 || Platform.Clocks.Real - time < 1) return;
        time = Platform.Clocks.Real;
        if (Now < Info.freeTime) ShowTimeLeft();
        else
        {
            // Setting 0 keeps this branch from running again at the next step. The text below has
            // to follow UpdateInfo, which writes its own word into the same label.
            Info.freeTime = 0;
            UpdateInfo();
            lab_times.text = Word("petTreasureView_300");
            PetEquiptMode.Instance.UpdateTreasureEquip(true);
        }
    }

    /// <summary>
    /// Both callers first check that the free time is still ahead.
    /// </summary>
    void ShowTimeLeft() => lab_cd.text = TimeUtil.GetTimeHhmmss((int)Info.freeTime.Less(Now));

    sealed class PrizeCell : UIEntry<SysEquipVo>
    {
        [Child("item")] ItemContainer item;
        [Child("name")] UILabel name;

        protected override void Show()
        {
            // The container's own tips are switched off, and a click opens the equipment tips at
            // this cell instead.
            item.Show((uint)data.id);
            (item.isCanShowTips, item.onClick) = (false, OnClick);
            name.text = GoodsConst.GetColor1(data.color) + data.name;
        }

        void OnClick(SceneObject go) =>
            PetEquiptTipsView.Instance.OpenView(data, node.Position, 0, null, petEquiptType.wind, petEquiptLocation.none);
    }
}
