/*
 * Shows the dungeon floor for the player's level and decides what a press on the enter button
 * leads to. UpdateInfo picks the floor, stores it in vo, and has ShowFloor store the held entry
 * items in costNum; the entry checks later rely on both fields. Goods updates redraw the whole
 * panel, dungeon updates only the attempts and the cooldown, and Update keeps the cooldown
 * running. A press passes through OnEnterBtnClick, which weighs the attempts, and EnterFor, which
 * weighs the items, before the hero travels.
 */
namespace Realm.Game.Modules.Daily.Training;

/// <summary>
/// The door of the experience dungeon: the floor that the player's level leads to, its price, and the attempts that are left.
/// </summary>
public sealed class ExpCopyView : BaseView<ExpCopyView>
{
    /// <summary>The floor of the free visit, to which only the server or a script sends a hero.</summary>
    const uint UnlistedFloor = 32201;
    /// <summary>The dungeon's entry in the assistant.</summary>
    const int Entry = 1;
    const int FloorsInView = 6, FloorsBefore = 2, FirstScrolled = 4, EndRoom = 60;
    const uint Ticket = GoodsConst.ExpCopyItem;

    /// <summary>From the recruits' floor to that of legends.</summary>
    static readonly string[] Emblems = ["icon_boots", "icon_sword", "icon_shield", "icon_helmet", "icon_flag", "icon_fight", "icon_crown"];

    sealed record Floor(SysExpDungeonVo Row, string Emblem, bool IsMine);

    public override string url => "UI/ExpCopy/ExpCopyView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override int panelID => Function.ExpDungeon;

    [Child("title/name")]          UILabel lab_name;
    [Child("title/level")]         UILabel lab_level;
    [Child("obtain")]              UIGrid gri_reward;
    [Child("scrollview")]          UIScrollView scrollView;
    [Child("scrollview/grid")]     UIGrid gri_layer;
    [Child("tips")]                UILabel lab_tips;
    [Child("enter_num/num")]       UILabel lab_enterNum;
    [Child("btn_add")]             Button btn_add;
    [Child("buyTips")]             SceneObject buyTips;
    [Child("enter_cost/icon")]     UISprite sp_cost;
    [Child("enter_cost/num")]      UILabel lab_enterCost;
    [Child("enter_cost/need")]     UILabel lab_need;
    [Child("btns/wen_btn")]        Button btn_rules;
    [Child("btns/btn_hookHelper")] Button btn_hookHelper;
    [Child("btns/enter_btn")]      Button btn_enter;
    [Child("cd")]                  UILabel lab_cd;

    /// <summary>
    /// Set by UpdateInfo and null when the table yields no usable floor; ShowFloor then clears its
    /// labels and EnterFor does nothing.
    /// </summary>
    SysExpDungeonVo? vo;
    /// <summary>How many of the floor's entry item the player holds.</summary>
    long costNum;
    /// <summary>When the cooldown was last written.</summary>
    double time;

    static HookHelperModel Assistant => HookHelperModel.Instance;
    static bool IsAssisted => Assistant.IsOpen(Function.ExpDungeon, true) && !Assistant.IsScreenFunc(Entry);
    /// <summary>
    /// How many attempts one entry is meant to take: the assistant's count while it is in use for
    /// this dungeon, otherwise 1. It is read afresh on each use, so a changed setting counts at the
    /// next press.
    /// </summary>
    static long RunsAtOnce => IsAssisted ? Assistant.GetCurTimes(Function.ExpDungeon) : 1;
    static uint Remaining => CopyMode.Instance.expCopyInfo.remainTimes;
    /// <summary>
    /// Time left until the next entry. The cast to long comes before the subtraction, so an end
    /// that has passed gives a negative number instead of wrapping round.
    /// </summary>
    static long Cooldown => (long)CopyMode.Instance.expCopyInfo.cdTime - ServerTime.Instance.Timestamp;

    public override void Init()
    {
        (btn_enter.onClick, btn_add.onClick) = (OnEnterBtnClick, OnAddBtnClick);
        (btn_rules.onClick, btn_hookHelper.onClick) = (OnWenBtnClick, OnHookHelperBtnClick);
    }

    public override void RegisterUpdateHandler()
    {
        // Both models report to UpdateData, which ignores the sender and tells them apart by the
        // code alone.
        Listen(CopyMode.Instance, UpdateData);
        Listen(GoodsMode.Instance, UpdateData);
    }

    public override void HandleAfterOpenView()
    {
        if (RoleDecorateView.Instance.IsOpened) RoleDecorateView.Instance.CloseView();
        // The request goes out first, but the panel is drawn at once from what the models already
        // hold; a later UPDATE_EXP corrects the attempts and the cooldown.
        CopyControl.Instance.Request_8_69();
        UpdateInfo();
        btn_hookHelper.Owner.Active = Assistant.FuncIsOpen() && !Assistant.IsScreenFunc(Entry);
        btn_enter.text =
            !IsAssisted ? Word("ExpCopyView_300") : RunsAtOnce == 2 ? Word("ExpCopyView_100") : RunsAtOnce + Word("ExpCopyView_200");
        ShowCooldown("ExpCopyView_400");
    }

    public override void Update()
    {
        // ShowCooldown resets time, so this redraws about once a second and not every frame. It
        // also brings the enter button back when the cooldown runs out with no message from the
        // server.
        if (Platform.Clocks.Game - time >= 1) ShowCooldown("ExpCopyView_700");
    }

    public void UpdateData(object sender, int code)
    {
        if (code == GoodsMode.UPDATE_GOODS) UpdateInfo();
        else if (code == CopyMode.UPDATE_EXP)
        {
            SetTimes();
            ShowCooldown("ExpCopyView_700");
        }
    }

    // ---- drawing

    public void UpdateInfo()
    {
        // Rows with fewer than two level bounds are dropped, because level[0] and level[1] are
        // read without a check from here on.
        var floors = BaseDataMgr.instance.GetDataListByType<SysExpDungeonVo>().FindAll(row =>
            row.id != UnlistedFloor && row.level.Length >= 2);
        // Both bounds are inclusive, and where ranges overlap the later row wins. No match gives
        // -1.
        int found = floors.FindLastIndex(row => row.level[0] <= MeVo.instance.Level && MeVo.instance.Level <= row.level[1]);
        // A level outside all ranges falls back to the last floor. With an empty list this is -1,
        // for which ElementAtOrDefault returns null.
        int mine = found >= 0 ? found : floors.Count - 1;
        vo = floors.ElementAtOrDefault(mine);
        // Floors beyond the seventh share the last emblem, since the index is capped at the end of
        // Emblems.
        gri_layer.Fill<FloorItem, Floor>([.. floors.Select((row, i) => new Floor(row, Emblems[Math.Min(i, Emblems.Length - 1)], row == vo))]);
        // With a matching floor the tip announces the one after it, or shows the closing text if
        // there is none. Without a match it announces the fallback floor itself.
        var next = found >= 0 ? floors.ElementAtOrDefault(found + 1) : vo;
        lab_tips.text =
            vo == null ? "" : next == null ? Word("ExpCopyView_500") : Word("DungeonTeamBaggleView_100", next.level[0], next.floor);
        ShowFloor();
        // Leaves two floors visible before the player's own, but stops near the end of the row.
        // With 10 floors of width 100, index 5 gives min(300, 460) = 300, and index 9 gives
        // min(700, 460) = 460.
        float width = gri_layer.cellWidth, way = Math.Min((mine - FloorsBefore) * width, (floors.Count - FloorsInView) * width + EndRoom);
        // The move below is relative, so the view must return to its start first; otherwise each
        // redraw would add to the last shift.
        scrollView.ResetPosition();
        if (mine >= FirstScrolled) scrollView.MoveRelative(new(-way, 0));
        // Takes back any shift past the content. With 5 floors of width 100 and index 4, way is
        // min(200, -40) = -40, which would push the row away from its start.
        scrollView.RestrictWithinBounds(instant: true);
        SetTimes();
        SetbuyTips();
    }

    /// <summary>
    /// Fills in the name, level range, prizes and price of vo, and refreshes costNum. It has to run
    /// after vo is set and again whenever the bag changes, or EnterFor would decide on an old
    /// count.
    /// </summary>
    void ShowFloor()
    {
        var item = vo == null ? null : BaseDataMgr.instance.getGoodsVo(vo.item);
        lab_name.text = vo == null ? "" : BaseDataMgr.instance.GetMapVo(vo.id)?.name ?? "";
        lab_level.text = vo == null ? "" : $"{vo.level[0]}-{vo.level[1]}{Word("ExpCopyView_600")}";
        gri_reward.Fill<GoodsKindItem, int>([.. vo?.prize.Select(goods => (int)goods) ?? []]);
        costNum = vo == null ? 0 : GoodsMode.Instance.getGoodsCountInBag(vo.item);
        (sp_cost.Owner.Active, lab_enterCost.text) = (item != null, costNum.ToString());
        lab_need.text = item == null ? "" : Word("ExpCopyView.Price", vo!.num, item.name);
        if (item != null) sp_cost.SetItemIcon(item.icon);
    }

    /// <summary>
    /// Shows "3/5" when the experience list has an entry for this dungeon, and just "3" when it has
    /// none.
    /// </summary>
    public void SetTimes() => lab_enterNum.text =
        ExperienceMode.Instance.Infos.GetValueOrDefault((uint)Function.ExpDungeon) is { } info
            ? $"{Remaining}/{info.totalTimes}" : $"{Remaining}";

    public void SetbuyTips() => buyTips.Active = GoodsMode.Instance.getGoodsCountInBag(Ticket) != 0;

    void ShowCooldown(string key)
    {
        time = Platform.Clocks.Game;
        // The button stays hidden at exactly zero too; it returns once the difference is negative,
        // at the same moment as the label is cleared.
        btn_enter.Owner.Active = Cooldown < 0;
        lab_cd.text = Cooldown < 0 ? "" : TimeUtil.GetTimeMmss((int)Cooldown) + Word(key);
    }

    sealed class FloorItem : UIEntry<Floor>
    {
        [Child("door")]  UISprite door;
        [Child("mine")]  SceneObject mine;
        [Child("label")] UILabel label;

        protected override void Show()
        {
            (door.spriteName, door.grey, mine.Active) = (data.Emblem, !data.IsMine, data.IsMine);
            label.text = (data.IsMine ? "[FFE25D]" : "[FFFFFF]") + data.Row.floor;
        }
    }

    // ---- clicks

    void OnWenBtnClick(SceneObject go) => RulesView.instance.ShowWindow(panelID);

    void OnHookHelperBtnClick(SceneObject go)
    {
        SystemSettingNewView.Instance.OpenView(SubView.HookHelper, Function.ExpDungeon);
        CloseView();
    }

    void OnAddBtnClick(SceneObject? go) => OfferVisit();

    /// <summary>One more visit for a ticket, or else where tickets come from.</summary>
    public static void OfferVisit()
    {
        // The bag is checked before the question, and UseOne checks it again after the answer, so
        // a ticket spent in between leads to the guide.
        if (GoodsMode.Instance.getGoodsCountInBag(Ticket) == 0) GoodsGuideToGetView.Instance.OpenTheView(Ticket);
        else ConfirmMgr.Instance.ShowCommonAlert2(Word("ExpCopyView_800"), "USE_EXPITEM", () => ExpCopyUseGoodsView.UseOne(Ticket));
    }

    void OnEnterBtnClick(SceneObject go)
    {
        // Zero attempts must be caught first, since the last branch would otherwise offer to enter
        // with the attempts that are left. With 3 runs at once, 5 left goes straight to
        // EnterFor(3), while 2 left asks whether to get more visits or enter for 2.
        if (Remaining == 0) MessageManager.ShowError(Word("ExpCopyView_1800"));
        else if (RunsAtOnce <= Remaining) EnterFor(RunsAtOnce, "ExpCopyView_1500", "ExpCopyView_1600", "ExpCopyView_1700");
        else Question(Word("ExpCopyView_900", RunsAtOnce), "ExpCopyView_1000", () => OnAddBtnClick(null),
            "ExpCopyView_1400", () => EnterFor(Remaining, "ExpCopyView_1100", "ExpCopyView_1200", "ExpCopyView_1300"));
    }

    /// <summary>Enters if the entry items last for so many runs; if they last for fewer, the player chooses.</summary>
    void EnterFor(long runs, string questionKey, string getMoreKey, string enterKey)
    {
        if (vo is not { } floor) return;
        // For 3 runs at 2 items each, 6 or more items enter at once, 0 or 1 open the guide, and 2
        // to 5 let the player choose between the two.
        if (costNum >= runs * floor.num) Enter();
        else if (costNum < floor.num) GetMore();
        else Question(Word(questionKey), getMoreKey, GetMore, enterKey, Enter);

        // Travel receives the floor alone; runs serves here to work out the price, not to tell the
        // server how many to take.
        void Enter() => ExperienceMode.Travel(floor.id);
        void GetMore() => GoodsGuideToGetView.Instance.OpenTheView(floor.item);
    }

    static void Question(string question, string okKey, ClickCallback ok, string otherKey, ClickCallback other) =>
        ConfirmMgr.Instance.ShowCommonAlert(question, "SELECT_ONE", ok, Word(okKey), other, Word(otherKey));

    public override void OnReturn() => btn_enter.PressByKey();
}
