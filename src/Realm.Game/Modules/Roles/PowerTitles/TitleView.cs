/*
 * Draws the ladder of titles from RoleTitleMode and sends the wish for a promotion. Refresh
 * redraws everything when the title, the goods or the money change, while the arrows and rank
 * toggles redraw only their part. A promotion runs from OnUpgrade, which takes the lock isUpgrade
 * and sends the request, through TITLE_INFO, which shows RoleTitleUpView, to the closing of that
 * window, which frees the lock. Opening and reconnecting ask for the title again, and that answer
 * frees a lock whose own answer got lost.
 */
namespace Realm.Game.Modules.Roles.PowerTitles;

/// <summary>The ladder of titles, one order at a time, and what the next step brings and costs.</summary>
public sealed class TitleView : BaseView<TitleView>
{
    public const string PowerEffect = "10457";
    const int Jobs = 3;

    public override ViewLayer layerType => ViewLayer.NoneLayer;
    public override ViewType viewType => ViewType.CityView;
    public override int panelID => Function.PowerTitle;
    public override bool IsLazyUI => true;

    [Child("middle/order")]                       UILabel orderName;
    [Child("middle/curTitle")]                    UISprite curTitle;
    [Child("middle/curTitle/curTitlePower")]      UILabel curTitlePower;
    [Child("middle/job")]                         UITextureLoader job;
    [Child("middle/RoleTitleUpView")]             SceneObject display;
    [Child("middle/btn_forward")]                 Button btn_forward;
    [Child("middle/btn_backward")]                Button btn_backward;
    [Child("middle/head")]                        Button btn_head;
    [Child("middle/head/hhhd")]                   SceneObject hhhd_head;
    [Child("bottom/power")]                       UILabel power;
    [Child("bottom/power/bg/light")]              EffectSlot Effect;
    [Child("bottom/attr/heading")]                UILabel compared;
    [Child("bottom/attr/grid")]                   UIGrid attributes;
    [Child("bottom/bottomMain")]                  SceneObject bottomMain;
    [Child("bottom/bottomMain/heading")]          UILabel nextHeading;
    [Child("bottom/bottomMain/next_title/title")] UILabel nextName;
    [Child("bottom/bottomMain/fight_point")]      UILabel floors;
    [Child("bottom/bottomMain/gold")]             Button btn_goods;
    [Child("bottom/bottomMain/gold/go_item")]     ItemContainer goods;
    [Child("bottom/bottomMain/gold/go_add")]      SceneObject go_add;
    [Child("bottom/bottomMain/gold/label")]       UILabel goodsCount;
    [Child("bottom/bottomMain/btn_upgrade")]      Button btn_upgrade;
    [Child("bottom/bottomMain/btn_upgrade/hhhd")] SceneObject hhhd_upgrade;
    [Child("bottom/bottomMain/btn_goto")]         Button btn_goto;
    [Child("bottom/max")]                         SceneObject max;

    /// <summary>
    /// Index is rank minus 1. ShowJob fills it with the toggles of the player's job, which must
    /// happen before the first Refresh.
    /// </summary>
    readonly UIToggle[] btn_middle = new UIToggle[RoleTitleMode.Ranks];
    RoleTitleUpView? roleTitleUpView;
    /// <summary>
    /// The order on the page, how many of its ranks are held, and the rank chosen for comparison.
    /// The last one survives paging to another order.
    /// </summary>
    uint viewOrder = 1, viewRank = 1, curSelectRank = 1;
    bool isUpgrade = true;
    /// <summary>The lock is older than the last question for the title: if that is answered first, the promotion was lost.</summary>
    bool isLockStale;

    public uint ViewOrder => viewOrder;
    public uint ViewRank => viewRank;
    public uint CurSelectRank => curSelectRank;

    /// <summary>False from the click until the answer has come and has been shown.</summary>
    public bool IsUpgrade
    {
        get => isUpgrade;
        // Any change clears the stale mark: a lock taken after the question was sent is younger
        // than that question, so its answer must not free it.
        set => (isUpgrade, isLockStale) = (value, false);
    }

    static RoleTitleMode Mode => RoleTitleMode.Instance;

    public static int FloorsCleared => FloorsUpTo(MysteriousPlacesMode.Instance.layer);
    public static int FloorsFor(SysFightPointTitleVo? step) => FloorsUpTo(step?.floor ?? 0);

    /// <summary>
    /// Turns a floor id into a count: index 4 gives 5 floors, and an id without an entry gives 0.
    /// </summary>
    static int FloorsUpTo(uint floor) =>
        BaseDataMgr.instance.GetDataById<SysMysteriousPlace>(floor) == null ? 0 : MysteriousPlacesMode.Instance.GetFloorIndex(floor) + 1;

    /// <summary>A promotion is being shown.</summary>
    public bool RoleTitleViewOpenState() => IsOpened && roleTitleUpView is { IsVisible: true };

    public void HideOrShowEffect(bool state)
    {
        if (IsOpened) Effect.Show(PowerEffect, state);
    }

    // ---- opening and closing

    public override void Init()
    {
        roleTitleUpView = new();
        roleTitleUpView.buildView(display);
        btn_forward.onClick = OnForward;
        btn_backward.onClick = OnBackward;
        btn_head.onClick = OnHead;
        btn_goods.onClick = OnGoods;
        btn_upgrade.onClick = OnUpgrade;
        btn_goto.onClick = OnGoto;
    }

    public override void RegisterUpdateHandler()
    {
        Listen(Mode, DataUpdated);
        Listen(GoodsMode.Instance, DataUpdated);
        Listen(CMessageModel.Instance, DataUpdated);
    }

    public override void HandleAfterOpenView()
    {
        HideOrShowEffect(true);
        AskForTitle();
        roleTitleUpView!.Hide();
        hhhd_head.Active = false;
        // Must come before Refresh, which draws on the toggles picked here.
        ShowJob();
        Refresh();
    }

    public override void OnReConnect() => AskForTitle();

    void AskForTitle()
    {
        // A lock held at this moment may wait for an answer that was lost with the line. If
        // INITTITLE_INFO arrives first, the lock is freed; if TITLE_INFO does, the promotion is
        // shown and its closing frees it.
        isLockStale = !isUpgrade;
        RoleTitleControl.Instance.SendInitRequest();
    }

    public override void DataUpdated(object sender, int code)
    {
        switch (sender, code)
        {
            case (RoleTitleMode, RoleTitleMode.INITTITLE_INFO):
                // While a promotion is on show the lock stays, as OnClose of that window will free
                // it.
                if (isLockStale && !RoleTitleViewOpenState()) IsUpgrade = true;
                Refresh();
                break;
            case (RoleTitleMode, RoleTitleMode.TITLE_INFO):
                Refresh();
                roleTitleUpView!.Show();
                // Off while the promotion covers the page; its OnClose turns the effect on again.
                HideOrShowEffect(false);
                break;
            case (GoodsMode, GoodsMode.UPDATE_GOODS) or (CMessageModel, CMessageModel.UPDATE_HERO_MONEY_CHANGED):
                Refresh();
                HideOrShowEffect(false);
                break;
        }
    }

    public override void HandleBeforeCloseView()
    {
        // Closing the page skips OnClose of the promotion, so the lock is freed here. The test
        // needs the window still visible and so stands before Hide.
        if (RoleTitleViewOpenState()) IsUpgrade = true;
        roleTitleUpView!.Hide();
        base.HandleBeforeCloseView();
    }

    public override void Clear()
    {
        roleTitleUpView?.Clear();
        base.Clear();
    }

    // ---- drawing

    /// <summary>At each opening: the page outlives a change of character.</summary>
    void ShowJob()
    {
        // A job outside 1 to 3 is drawn as the nearest one: 5 becomes 3.
        int mine = Math.Clamp((int)MeVo.instance.job, 1, Jobs);
        for (int n = 1; n <= Jobs; n++) job.Owner.Find($"{n}")!.Active = n == mine;
        for (int i = 0; i < btn_middle.Length; i++)
        {
            btn_middle[i] = job.Owner.Find($"{mine}/{i + 1}")!.Get<UIToggle>()!;
            // Without notice, so that OnRank does not run while the page is still being set up.
            btn_middle[i].Set(i + 1 == curSelectRank, notify: false);
            btn_middle[i].onChange = OnRank;
        }
        job.Load($"UI/Role/texture/jy_{mine}");
    }

    void Refresh()
    {
        // Drops any paging and returns to the order being climbed. Order 3 with its last rank held
        // shows order 4, unless that was the top; no title at all shows order 1.
        UpdateViewOrder();
        UpdateBottom();
        power.text = CommonPart.Amount(RoleTitleMode.PowerOf(Mode.currentTitleVo?.attribute ?? []));
        hhhd_upgrade.SetActive_EX(Mode.isUpgradeAvailable);
    }

    /// <summary>The order that is climbed next.</summary>
    void UpdateViewOrder() =>
        ShowOrder(Math.Max(1, Mode.currentOrder + (Mode.currentRank == RoleTitleMode.Ranks && !Mode.isMaxTitle ? 1u : 0)));

    void ShowOrder(uint order)
    {
        // Set first, as the three steps below read it; UpdateMiddle also needs the viewRank that
        // UpdateViewRank works out.
        viewOrder = order;
        UpdateViewRank();
        UpdateMiddle();
        UpdateArrt();
    }

    /// <summary>
    /// For a player at order 3, rank 2: order 2 counts as fully held, order 3 gives 2, and order 4
    /// gives 0.
    /// </summary>
    void UpdateViewRank() => viewRank =
        viewOrder < Mode.currentOrder ? RoleTitleMode.Ranks : viewOrder > Mode.currentOrder ? 0 : Mode.currentRank;

    void UpdateMiddle()
    {
        Allow(btn_backward, viewOrder > 1);
        // The way forward ends where the table has no first rank for the next order.
        Allow(btn_forward, RoleTitleMode.Step(viewOrder + 1, 1) != null);
        for (uint rank = 1; rank <= RoleTitleMode.Ranks; rank++)
        {
            var card = btn_middle[rank.Less(1)].Owner;
            foreach (string part in (ReadOnlySpan<string>)["highlight", "background", "name", "xian"])
                card.Find(part)?.Get<UISprite>()!.grey = rank > viewRank;
            // Two orders share one background: 1 and 2 use number 1, 3 and 4 use number 2.
            card.Find("background")!.Get<UISprite>()!.SetCommon($"txicon_{(viewOrder + 1) / 2}");
            if (RoleTitleMode.Step(viewOrder, rank) is { } step) card.Find("name")!.Get<UISprite>()!.SetTitleIcon(step.title);
        }
        // The highest rank gives the order its name, medal and power. If it is missing, the
        // earlier texts stay.
        if (RoleTitleMode.Step(viewOrder, RoleTitleMode.Ranks) is not { } highest) return;
        orderName.text = highest.name_level;
        curTitle.SetTitleIcon(highest.title);
        curTitlePower.text = Word("TitleView_800") + CommonPart.Amount(RoleTitleMode.PowerOf(highest.attribute));

        static void Allow(Button arrow, bool allowed)
        {
            arrow.isEnabled = allowed;
            arrow.background?.grey = !allowed;
        }
    }

    /// <summary>All steps list the same attributes in the same order.</summary>
    void UpdateArrt()
    {
        if (RoleTitleMode.Step(viewOrder, curSelectRank) is not { } selected) return;
        var held = Mode.currentTitleVo?.attribute ?? [];
        compared.text = Word("TitleView.Compared", selected.name_grade);
        // Paired by position with the title held, not with the rank below; where nothing is held,
        // the value is 0.
        attributes.Fill<ComparedItem, Comparison>(
            [.. selected.attribute.Select((row, k) => new Comparison(row[0], k < held.Length ? held[k][1] : 0, row[1]))]);
    }

    void UpdateBottom()
    {
        (bottomMain.Active, max.Active) = (!Mode.isMaxTitle && Mode.nextTitleVo != null, Mode.isMaxTitle);
        // With no next step both panels may be hidden: max shows only for the highest title.
        if (Mode.isMaxTitle || Mode.nextTitleVo is not { } next) return;
        nextName.text = next.name_grade;
        nextHeading.text = Word("TitleView.Next", next.name_grade);
        int cleared = FloorsCleared, needed = FloorsFor(next);
        floors.text = needed == 0 ? Word("TitleView.NoFloor")
            : Word("TitleView_900", cleared, needed, cleared < needed ? "[DB0606]" : "[00cc2d]");

        uint owned = RoleTitleMode.InBag(next.goods1);
        bool enough = owned >= next.goodsnum1;
        goods.Show(next.goods1);
        goods.onClick = OnGoods;
        goodsCount.text = $"{(enough ? "[25a750]" : "[ff0000]")}{VoUtils.GetStringValue(owned)}/{VoUtils.GetStringValue(next.goodsnum1)}";
        go_add.Active = enough;
        // The button to the floors is highlighted when they are the only thing lacking: goods 5 of
        // 5, but floors 3 of 4.
        GameUtils.SetBtnEffectVisible3(btn_goto.Owner.GetOrAdd<UIButton>(), cleared < needed && enough);
    }

    // ---- clicks

    void OnForward(SceneObject go) => ShowOrder(viewOrder + 1);
    void OnBackward(SceneObject go) => ShowOrder(viewOrder.Less(1));
    void OnHead(SceneObject go) => RoleHeadSelectView.Instance.OpenView();

    void OnRank(bool state)
    {
        // The toggle that goes off reports too; only the one that goes on counts.
        if (!state) return;
        // The name of the toggle's object is its rank, the same number by which ShowJob finds it.
        // UIToggle.current holds only during the callback.
        curSelectRank = uint.Parse(UIToggle.current!.Owner.Name);
        UpdateArrt();
    }

    void OnGoods(SceneObject go)
    {
        // At the top there is no next step, so the goods of the current title are offered.
        if ((Mode.nextTitleVo ?? Mode.currentTitleVo) is { } step) GoodsGuideToGetView.Instance.OpenTheView(step.goods1);
    }

    /// <summary>Whether the floor is cleared, the server says.</summary>
    void OnUpgrade(SceneObject go)
    {
        if (!isUpgrade || Mode.nextTitleVo is not { } next) return;
        // Stays free when goods are short: with 3 of 5 the guide to the goods opens and nothing is
        // sent. With 5 of 5 the lock is taken before the request goes out, so a second click
        // returns above.
        IsUpgrade = RoleTitleMode.InBag(next.goods1) < next.goodsnum1;
        if (isUpgrade) OnGoods(go);
        else RoleTitleControl.Instance.SendTitleUpMsg();
    }

    void OnGoto(SceneObject go)
    {
        if (!Mode.isMaxTitle) UIGuideConst.openByUIGuideID(Function.MysteriousPlaces);
    }

    readonly record struct Comparison(uint Attribute, uint Held, uint Offered);

    sealed class ComparedItem : UIEntry<Comparison>
    {
        [Child("")]    UILabel name;
        [Child("val")] UILabel val;
        [Child("bg")]  SceneObject bg;

        protected override void Show()
        {
            var (id, held, offered) = data;
            name.text = "[925f3c]" + PlayerConst.getPropertyNameById((int)id, false);
            // Only an improvement is added: held 100 and offered 130 reads 100 +30, while an equal
            // or lower offer shows just the held value.
            val.text = $"[402d27]{VoUtils.GetAttr(held, id)}[129f31]{(offered > held ? " +" + VoUtils.GetAttr(offered.Less(held), id) : "")}";
            bg.Active = index % 2 == 1;
        }
    }
}
