/*
 * Lists the VIP levels at the left and shows the chosen one's description, gift and button at the
 * right. UpdateView fills the list, picks a level and switches its toggle on; LeftItem then calls
 * OnSelect, which stores the level in curInfo and draws the right side. Notices from VIPModel and
 * MallMode either pick a level anew or only refresh dots and button. The button acts on curInfo,
 * so that field must match what is shown.
 */
namespace Realm.Game.Modules.Shop.VipLevels;

/// <summary>The VIP levels: what each brings, the gift that can be bought with it, and the way to the next.</summary>
public sealed class VIPInfoView : BaseView<VIPInfoView>
{
    public override string url => "UI/VIP/VipInfoView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override bool isDestroy => true;
    public override bool IsShowMoney => true;

    [Child("btn_charge")]                 Button btnPay;
    [Child("panel/left/scrollView")]      UIScrollView leftList;
    [Child("panel/left/scrollView/grid")] UIGrid grid;
    [Child("panel/mid/txt")]              UILabel desc;
    [Child("panel/mid/ticks")]            UIGrid ticks;
    [Child("panel/mid/title/value")]      UILabel descTitle;
    [Child("panel/mid/caption")]          UILabel caption;
    [Child("panel/mid/tip")]              UILabel vipDesc;
    [Child("panel/mid/vip")]              UILabel vipLvl;
    [Child("panel/mid/slider")]           UISlider slider;
    [Child("panel/mid/slider/label")]     UILabel vipProgress;
    [Child("panel/right/title/value")]    UILabel vipgiftTitle;
    [Child("panel/right/btn_get")]        Button btnGet;
    [Child("panel/right/btn_get/hhhd")]   SceneObject getHHHD;
    [Child("panel/right/price1")]         SceneObject price1Go;
    [Child("panel/right/price1/value")]   UILabel price1;
    [Child("panel/right/price2")]         SceneObject price2Go;
    [Child("panel/right/price2/icon")]    UISprite priceIcon;
    [Child("panel/right/price2/value")]   UILabel price2;
    [Child("panel/right/scrollView")]     UIScrollView scrollView;
    [Child("panel/right/scrollView/grid")]  UIGrid itemGrid;
    [Child("panel/right/scrollView2")]    UIScrollView scrollView2;
    [Child("panel/right/scrollView2/grid")] UIGrid itemGrid2;

    /// <summary>
    /// Null until a row is first selected. Methods that use it without a check rely on their
    /// callers for that.
    /// </summary>
    SysVipInfoVo? curInfo;
    /// <summary>The level that an opener asked for.</summary>
    int initOpenVipLvl;

    /// <summary>
    /// The grid is filled in this order, so an index in this list is also the index of the row's
    /// node.
    /// </summary>
    static List<SysVipInfoVo> Rows => BaseDataMgr.instance.GetDataListByType<SysVipInfoVo>();
    static VIPModel Model => VIPModel.Instance;

    public void OpenViewByVipLvl(int lvl)
    {
        // Stored before opening, because HandleAfterOpenView picks the level from it.
        initOpenVipLvl = lvl;
        OpenView();
    }

    public override void Init() => (btnPay.onClick, btnGet.onClick) = (onPayClick, OnGetAward);

    public override void RegisterUpdateHandler()
    {
        Listen(Model, DataUpdated);
        Listen(MallMode.Instance, DataUpdated);
    }

    public override void HandleAfterOpenView() => UpdateView(false);

    /// <summary>
    /// A new level, or a gift that was bought, leads on to the next one. Anything else leaves the chosen level alone: its gift is
    /// what the button buys.
    /// </summary>
    public override void DataUpdated(object sender, int code)
    {
        if ((sender, code) is (VIPModel, VIPModel.UPDATE_VIP_INFO) or (MallMode, MallMode.UPDATE_GOODSINFO)) UpdateView(true);
        else
        {
            UpdateLeftHHHD();
            if (curInfo != null) UpdateCurVipAwardState();
        }
    }

    // ---- the levels

    /// <param name="auto">Goes to the first level with something to take or to buy.</param>
    public void UpdateView(bool auto)
    {
        // Comes first, since the chosen row's node is looked up among the grid's children below.
        UpdateLeftHHHD();
        // After a change, a waiting reward anywhere in the list goes before a gift for sale, even
        // one of a lower level. On opening, only the level asked for counts, and 0 means none.
        var chosen = auto ? Rows.Find(row => StateOf(row) == VIPRewardState.canGet) ?? Rows.Find(row => StateOf(row) == VIPRewardState.canBuy)
            : initOpenVipLvl != 0 ? Rows.Find(row => row.vip == initOpenVipLvl) : null;
        // The wish is dropped only once its row is found; until then it stays for the next
        // opening.
        if (!auto && chosen != null) initOpenVipLvl = 0;
        // Falls back to the level after the player's: at level 4 row 5 is chosen. Past the end of
        // the table it is the last row, and an empty table chooses nothing.
        chosen ??= Rows.Find(row => row.id == Model.vipLevel + 1) ?? Rows.LastOrDefault();
        if (chosen == null) return;
        var entry = grid.Owner.Children[Rows.IndexOf(chosen)].Entry<LeftItem, SysVipInfoVo>();
        entry?.SelectItem();
        ShowEntry(entry?.node);
    }

    static VIPRewardState StateOf(SysVipInfoVo row) => Model.GetVipRewardState(row.id);

    public void UpdateLeftHHHD()
    {
        // Filling the rows again is also what refreshes their dots.
        grid.Fill<LeftItem, SysVipInfoVo>(Rows);
        UpdateVipExp();
    }

    void ShowEntry(SceneObject? entry)
    {
        if (entry == null) return;
        // The height that doesn't fit into the view, at least 1, so a list that fits entirely
        // causes no division by zero or by a negative number.
        float hidden = MathF.Max(1, Rows.Count * grid.cellHeight - leftList.panel.GetViewSize().Y);
        // Puts the row's top at the middle of the view, as a share of the hidden height. With 12
        // rows of 60 in a view of 400, 320 are hidden: row index 5 gives (300 - 200) / 320, about
        // 0.31, and row index 0 is held at 0.
        leftList.SetDragAmount(0, Math.Clamp((entry.SiblingIndex * grid.cellHeight - leftList.panel.GetViewSize().Y / 2) / hidden, 0, 1));
    }

    public void OnSelect(SysVipInfoVo row)
    {
        // Set before the click is recorded: recording can raise a notice that leads back through
        // DataUpdated and redraws the button for curInfo.
        curInfo = row;
        Model.AddBuyVipHHHDClickRecord(row.id);
        UpdateRightInfo();
    }

    // ---- the chosen level

    void UpdateRightInfo()
    {
        if (curInfo is not { } level) return;
        desc.text = level.describe.Replace('|', '\n');
        // One tick for each line of the text: two separators make three lines and three ticks.
        VoUtils.GetGameObjList(ticks, level.describe.Split('|').Length);
        (descTitle.text, vipgiftTitle.text) = (Word("VIPInfoView_300", level.id), Word("VIPInfoView_400", level.id));
        UpdateCurVipAwardState();
    }

    void UpdateCurVipAwardState()
    {
        // Needs a chosen level; both callers make sure of it.
        var state = StateOf(curInfo!);
        (btnGet.text, btnGet.isEnabled) = state switch
        {
            VIPRewardState.cannotGet => (Word("VIPInfoView_500"), false),
            VIPRewardState.canGet => (Word("VIPInfoView_600"), true),
            VIPRewardState.cannotBuy => (Word("VIPInfoView_800"), false),
            _ => (Word("VIPInfoView_700"), true),
        };
        // The same rule as in LeftItem, so the dot on the button and the one in the list agree.
        // Change them together.
        getHHHD.Active = state == VIPRewardState.canGet || state == VIPRewardState.canBuy && !Model.IsRecordBuyVipClick(curInfo!.id);
        UpdateGiftInfo(state);
    }

    /// <summary>Below its level a gift is only shown; from then on the shop sells it.</summary>
    void UpdateGiftInfo(VIPRewardState state)
    {
        bool ownReward = state is VIPRewardState.cannotGet or VIPRewardState.canGet;
        (scrollView.Owner.Active, scrollView2.Owner.Active) = (ownReward, !ownReward);
        if (ownReward)
        {
            // The table keeps ids and counts in one flat array: four numbers make two goods. A
            // last number without a partner is dropped, and a missing row gives an empty grid.
            uint[] reward = BaseDataMgr.instance.GetDataById<SysVipGiftVo>((uint)curInfo!.id)?.reward ?? [];
            itemGrid.Fill<GiftCell, PGoodsSimple>([.. reward.Chunk(2).Where(pair => pair.Length == 2).Select(pair => new PGoodsSimple
            {
                id = GoodsConst.IsEquip(pair[0]) ? GoodsConst.ConvertEquipBySelf(pair[0]) : pair[0], count = pair[1],
            })]);
            scrollView.ResetPosition();
            price1Go.Active = price2Go.Active = false;
            return;
        }
        // The first offer for the level supplies prices and goods. Without one the prices are
        // hidden and the grid is emptied, so nothing of the level shown before remains.
        var gift = VIPModel.GiftsOf(curInfo!.id).FirstOrDefault();
        price1Go.Active = price2Go.Active = gift != null;
        if (gift != null)
        {
            (price1.text, price2.text) = (gift.value.ToString("#,0"), gift.price.ToString("#,0"));
            priceIcon.SetItemIcon(VoUtils.GetMoneyIcon(gift.moneyType));
        }
        itemGrid2.Fill<GiftCell, PGoodsSimple>(gift?.items ?? []);
        scrollView2.ResetPosition();
    }

    // ---- experience

    public void UpdateVipExp()
    {
        caption.text = Word(Model.NextLevel == null ? "VIPInfoView.Reached" : "VIPInfoView.Next");
        // No next level: the bar is full, and the last row's experience stands on both sides of
        // the slash.
        if (Model.NextLevel is not { } next)
        {
            int full = Rows.LastOrDefault()?.exp ?? 0;
            (vipDesc.text, vipLvl.text, slider.value) = (Word("VIPInfoView_100"), Word("VIPInfoView.Level", VIPModel.VIP_LVEVLCAP), 1);
            vipProgress.text = $"{full}/{full}";
            return;
        }
        // With 300 of 1200 experience the bar stands at 0.25, and the tip below names the 90
        // diamonds that bring the missing 900.
        slider.value = next.exp > 0 ? Math.Min(1, (float)Model.exp / next.exp) : 1;
        vipDesc.text = Word("VIPInfoView_200", $"{Model.DiamondsTo(next):#,0}");
        vipProgress.text = $"{Model.exp}/{next.exp}";
        vipLvl.text = Word("VIPInfoView.Level", Model.vipLevel + 1);
    }

    // ---- clicks

    void OnGetAward(SceneObject go)
    {
        if (curInfo is not { } level) return;
        // Worked out again at the click rather than taken from the button, so the action follows
        // the model's present state. A level out of reach or a gift already bought does nothing.
        var state = StateOf(level);
        if (state == VIPRewardState.canGet) VIPControl.Instance.getReward((uint)level.id);
        else if (state == VIPRewardState.canBuy)
            foreach (var gift in VIPModel.GiftsOf(level.id)) MallMode.Instance.ApplyBuyGoods(VIPModel.GiftPage, gift.id, 1);
    }

    void onPayClick(SceneObject go)
    {
        // Has to come first: after the opening it would close the pay page as well.
        ViewManager.CloseAllView();
        MallMainView.Instance.OpenView(MallMainView.OpenType.Pay);
    }

    public override void OnReturn() => btnGet.PressByKey();
}
