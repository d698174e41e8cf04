/*
 * Runs the card that offers the oldest piece queued in EquipPutOnMode. ShowBetterEquip prunes the
 * queue, picks its last entry, fills the card and starts the countdown, or closes the window when
 * nothing is left. Update holds, draws and ends that countdown, while the timer that puts a piece
 * on lives in EquipPutOnMode and reads curGoods from here. DataUpdated refreshes the card when
 * gear, bag or auction change. Closing hands curGoods and the queue to CloseAutoEquipAll, so
 * whatever should not go on must be cleared first.
 */
using Realm.Engine.Motion;
using EquipType = Realm.Game.Common.Goods.GoodsConst.EquipType;

namespace Realm.Game.Modules.Equipment.Prompt;

/// <summary>The card that offers a better piece, with what it would gain.</summary>
public sealed class EquipPutOnView : CornerPopUp<EquipPutOnView>
{
    /// <summary>So long is a piece seen that does not go on by itself. It stays in the bag.</summary>
    const float LongestOffer = 30;
    const float FadeSeconds = 0.5f, RefreshDelay = 0.1f;

    public override string url => "UI/Equip/EquipPutOnView.assetbundle";
    public override ViewLayer layerType => ViewLayer.LowMiddleLayer;
    public override ViewType viewType => ViewType.CityView;
    public override bool IgnoresKeys => true;

    [Child("anchor")]            SceneObject card;
    [Child("anchor/item")]       ItemContainer item;
    [Child("anchor/name")]       UILabel nameLabel;
    [Child("anchor/gain")]       SceneObject gainGroup;
    [Child("anchor/gain/value")] UILabel gain;
    [Child("anchor/desc")]       SceneObject descGroup;
    [Child("anchor/btn_equip")]  Button btn_equip;
    [Child("anchor/time")]       UISlider timeLeft;

    /// <summary>
    /// EquipPutOnMode falls back on this when no particular piece is passed to it, and
    /// CloseAutoEquipAll counts it as still waiting; null means nothing is on offer.
    /// </summary>
    public PGoods? curGoods;

    SysEquipVo? sysEquip;
    ulong FightPoint;
    bool needBind, isShowDesc, isHeld;
    string str = "";
    /// <summary>
    /// closeTime and nextTime are moments on the game clock: the end of the countdown and the next
    /// redraw of its text. seenFor adds up only while the card is active.
    /// </summary>
    double nextTime, closeTime, seenFor;
    int vpTimeId;

    static EquipPutOnMode Mode => EquipPutOnMode.Instance;

    // ---- what others ask of it

    public void OpenTheView()
    {
        if (IsOpened) ShowBetterEquip(false);
        else if (Mode.tipsEquipList.Count > 0) OpenView();
    }

    /// <summary>
    /// Queue and curGoods are emptied before CloseView because closing runs CloseAutoEquipAll,
    /// which would otherwise put the pieces on for a guided player.
    /// </summary>
    public void CloseViewAndClearData()
    {
        Mode.tipsEquipList.Clear();
        curGoods = null;
        CloseView();
    }

    public Vector3 GetPos() => IsOpened && isInited ? item.Owner.Position : Vector3.Zero;

    public void reMoveTipsEquipListItem(PGoods item)
    {
        if (item.id == curGoods?.id) ShowBetterEquip(true);
        else Forget(item);
    }

    static void Forget(PGoods item) => Mode.tipsEquipList.RemoveAll(queued => queued.id == item.id);

    // ---- opening

    public override void Init()
    {
        base.Init();
        // It has a countdown of its own.
        StartTime(runs: false);
        btn_equip.onClick = OnEquipClick;
    }

    public override void RegisterUpdateHandler()
    {
        Listen(AuctionMode.Instance, DataUpdated);
        Listen(Equip1Mode.Instance, DataUpdated);
        Listen(GoodsMode.Instance, DataUpdated);
    }

    public override void HandleAfterOpenView() => ShowBetterEquip(false);

    /// <param name="next">The piece that is shown is passed over.</param>
    public void ShowBetterEquip(bool next)
    {
        if (gameObject is not { } window || !isInited) return;
        if (next && curGoods != null) Forget(curGoods);
        Mode.tipsEquipList.RemoveAll(queued => GoodsMode.Instance.GetGoodsInPos(queued.id) == null || Mode.IsOutdone(queued));
        // New pieces are inserted at index 0, so the last entry has waited longest. An empty
        // queue, or a last entry without an EquipRow, closes the window.
        if (Mode.tipsEquipList is not [.., { EquipRow: { } row } goods])
        {
            CloseViewAndClearData();
            return;
        }

        // A refresh of the same piece keeps its seconds, so repeated updates cannot stretch the
        // offer past LongestOffer.
        if (curGoods?.id != goods.id) seenFor = 0;
        (curGoods, sysEquip, Mode.canAuction, needBind) = (goods, row, goods.canAuction != 0, GoodsConst.BindTipsShow(goods));
        window.Get<UIPanel>()!.alpha = 0;
        TweenAlpha.Begin(window, FadeSeconds, 1);
        item.Show(goods);
        (nameLabel.text, nameLabel.color) = (row.name, GoodsConst.ConvertColor(GoodsConst.GetEquipColorInt(goods), false));
        descGroup.Active = isShowDesc = Mode.canAuction && row.job == MeVo.instance.job;
        str = Word(isShowDesc ? "EquipPutOnView_200" : Mode.canAuction ? "EquipPutOnView_300" : "EquipPutOnView_400");
        UpdateFightPoint();
        StartCountdown();
    }

    /// <summary>
    /// Restarts timer and display together: DelayAutoEquip replaces the old timer for guided
    /// players, and closeTime is set from the same AutoEquipTime.
    /// </summary>
    void StartCountdown()
    {
        Mode.DelayAutoEquip();
        (closeTime, nextTime) = (Platform.Clocks.Game + Mode.AutoEquipTime, Platform.Clocks.Game + 1);
        timeLeft.Owner.Active = EquipPutOnMode.IsGuided;
        btn_equip.text = EquipPutOnMode.IsGuided ? str + Word("EquipPutOnView_500", Mode.AutoEquipTime) : str;
    }

    void UpdateFightPoint()
    {
        if (sysEquip == null || curGoods == null) return;
        // Wing and blood gear count for every job, common gear only for the player's own and while
        // not yet worn; other kinds get 0, which hides the gain. With 1200 against a present 1000
        // the card shows a gain of 200.
        bool gains = sysEquip.EquipKind is EquipType.WingEquip or EquipType.BloodEquip
            || sysEquip.EquipKind == EquipType.Common && sysEquip.job == MeVo.instance.job
            && RoleMode.Instance.getEquipById(curGoods.id) == null;
        FightPoint = gains ? GoodsMode.Instance.GetUpdateEquipFight(curGoods.id) : 0;
        gainGroup.Active = !isShowDesc && FightPoint > MeVo.instance.fightPoint;
        gain.text = gainGroup.Active ? "+" + CommonPart.Amount(FightPoint.Less(MeVo.instance.fightPoint)) : "";
    }

    public override void Update()
    {
        // The tutorial may be about to show how this very piece is put on: the card waits for its end, too, also where it only points.
        bool held = (Unasked.Now & (Busy.Scene | Busy.Talk | Busy.Result | Busy.Lesson)) != 0 || GuideScriptManager.IsInGuide
            || MainRightView.Instance.AscensionTips.ListsWays;
        // The timer stays cancelled for as long as the hold lasts; its end starts a full countdown
        // instead of resuming the rest.
        if (held) Mode.RemoveAutoEquip();
        else if (isHeld) StartCountdown();
        isHeld = held;
        // In a fight it would lie over the foes. What goes on by itself does so all the same.
        card.SetActive_EX(!held && IsMyTurn && HasRoom);
        if (card.Active) seenFor += Platform.Clocks.Delta * Main.frameGap;

        double left = closeTime - Platform.Clocks.Game;
        timeLeft.value = (float)(left / Mode.AutoEquipTime);
        if (Platform.Clocks.Game <= nextTime) return;
        nextTime = Platform.Clocks.Game + 1;
        timeLeft.Owner.Active = EquipPutOnMode.IsGuided && left > 0;
        // Adding 1 before the cut rounds up: 3.98 seconds left read as 4, and 0.4 as 1.
        btn_equip.text = timeLeft.Owner.Active ? str + Word("EquipPutOnView_600", (int)(left + 1)) : str;
        // A shown piece that needs a click yields at zero to those that go on by themselves, and
        // the refresh starts their countdown. If none passes, it is dropped after LongestOffer.
        if (left <= 0 && Mode.LetOthersPass()) ShowBetterEquip(false);
        else if (seenFor > LongestOffer) ShowBetterEquip(true);
    }

    public override void DataUpdated(object sender, int code)
    {
        // What the waiting pieces would gain was worked out for what was worn before.
        if (sender is Equip1Mode && code == Equip1Mode.UPDATE_EQUIP_SUCC && Mode.tipsEquipList.Count > 1)
            GoodsMode.Instance.UpdateAllEquipFight(false);
        switch (sender, code)
        {
            // The when clause belongs to the bag case alone; a successful change of worn gear
            // refreshes without it.
            case (Equip1Mode, Equip1Mode.UPDATE_EQUIP_SUCC):
            // Wings, elves and blood gear have replies of their own: here their piece is simply gone from the bag.
            case (GoodsMode, GoodsMode.UPDATE_GOODS) when curGoods != null && GoodsMode.Instance.GetGoodsInPos(curGoods.id) == null:
                // Each new message replaces the pending refresh, so a burst leads to one refresh
                // 0.1 seconds after the last.
                Platform.Timers.Cancel(vpTimeId);
                vpTimeId = Opening.After(RefreshDelay, () => ShowBetterEquip(false));
                break;
            case (AuctionMode { curAuctionItem: { } sold } auction, AuctionMode.UPDATE_SELL_BAG):
                auction.curAuctionItem = null;
                reMoveTipsEquipListItem(sold);
                break;
            case (GoodsMode, GoodsMode.UPDATE_EQUIP_FIGHT): UpdateFightPoint(); break;
        }
    }

    // ---- clicks

    void OnEquipClick(SceneObject button)
    {
        if (curGoods is not { } goods || sysEquip is not { } row) return;
        if (goods.canAuction != 0)
        {
            if (row.job == MeVo.instance.job) Inspect(goods, row);
            else AuctionView.Instance.OpenAuctionView(Function.AuctionPage5, goods.id);
            ShowBetterEquip(true);
        }
        else if (needBind) EquiptTipsView.AskForAppraisal(() => Mode.EquipPutOn(Vector3.Zero, goods));
        else if (row.EquipKind == EquipType.Common && EquipPutOnMode.IsGuided)
        {
            // The timer goes first, or it could send the same request again. Passing null lets
            // EquipPutOn check once more that the shown piece is not outdone.
            Mode.RemoveAutoEquip();
            Mode.EquipPutOn(GetPos(), null);
        }
        else LeadOn(goods, row);
    }

    /// <summary>Puts the piece on, and leads to where it is worn.</summary>
    void LeadOn(PGoods goods, SysEquipVo row)
    {
        // Read before CloseView, since GetPos gives zero once the window is closed.
        var from = GetPos();
        // What else waits in the queue is not lost with it.
        Forget(goods);
        // Left set, it would be put on a second time by CloseAutoEquipAll during the close.
        curGoods = null;
        CloseView();
        switch (row.EquipKind)
        {
            case EquipType.BloodEquip: BloodControl.Instance.BloodEquipPuton(goods.id, from); break;
            case EquipType.StarEquip:
                if (!OpenLevelLimitManager.CheckOpenState(Function.StarMarks, isShowTips: true)) break;
                AlchemyView.Instance.InitOpenView(AlchemyType.XingHen, 0);
                GoodsControl.Instance.Sen_5_47(goods.id);
                break;
            case EquipType.WingEquip:
                WingView.Instance.OpenView(WingViewType.Wing, 1);
                Mode.EquipPutOn(from, goods);
                break;
            case EquipType.ElfEquip:
                FightElfView.Instance.OpenView();
                Mode.EquipPutOn(from, goods);
                break;
            // Common gear beyond the guided levels and badges end here: their tips open, and no
            // request is sent.
            default: Inspect(goods, row); break;
        }
    }

    static void Inspect(PGoods goods, SysEquipVo row)
    {
        GoodsView.Instance.OpenViewByBagCategory(GoodsMode.BagCategory.Equip, (byte)row.transfer);
        var worn = row.EquipKind switch
        {
            EquipType.Common => RoleMode.Instance.getEquipByPos((uint)row.pos, row.transfer),
            EquipType.Badge => RoleMode.Instance.getBadgeEquipByPos((uint)row.pos, row.transfer),
            _ => null,
        };
        if (worn != null) EquiptTipsCompareView.Instance.OpenView(goods, worn, (byte)row.transfer);
        else if (row.EquipKind == EquipType.ElfEquip) ElfEquipTipsView.Instance.OpenView(goods, ElfEquipTipsView.ButtonType.Use, null);
        else if (row.EquipKind == EquipType.ElfStone) ElfStoneTipsView.Instance.OpenView(goods, ElfStoneTipsView.ButtonType.Use, null, 1);
        else EquiptTipsView.Instance.OpenViewByVo(goods, EquiptTipsState.BagShow, PopupRule.B_ManualRule, 0, 0, 0, false, null, 0, null);
    }

    /// <summary>
    /// The close button skips to the next piece; the window closes when none is left.
    /// </summary>
    public override void OnClickClose(object? go)
    {
        Mode.RemoveAutoEquip();
        ShowBetterEquip(true);
    }

    public override void HandleBeforeCloseView()
    {
        Mode.CloseAutoEquipAll();
        base.HandleBeforeCloseView();
    }
}
