/*
 * Draws the two money trees from MoneyTreeMode and sends the shakes. OpenView asks how they stand;
 * each accepted answer raises UPDATE_BUY, on which UpdateInfo redraws both trees and UpdateTime
 * the free state, the countdown and the red dot. A shake is not played when the button is pressed,
 * but when UpdateInfo finds that a tree differs from its last snapshot in seenGold or seenPearls.
 * Between answers Update calls UpdateTime about once a second, so that a tree turns free without a
 * message.
 */
using Realm.Engine.Motion;

namespace Realm.Game.Modules.EventGames;

/// <summary>A tree that bears gold and one that bears pearls. Each shake costs more and brings more; now and then one for gold is free.</summary>
public sealed class MoneyTreeView : BaseView<MoneyTreeView>
{
    const string GoldLight = "10545", PearlLight = "10546", GoldRain = "158001", PearlRain = "158002";
    const float ShakeSeconds = 0.6f;
    static readonly Vector3 shakeWidth = new(12, 3, 0);

    public override ViewLayer layerType => ViewLayer.NoneLayer;
    public override bool IsLazyUI => true;
    public override int panelID => Function.RechargeTree;

    [Child("btn_wen")]             Button btn_wen;
    [Child("left/btn_one")]        Button btn_gold;
    [Child("left/btn_one/hhhd")]   RedDot go_hhhd;
    [Child("left/downTime")]       UILabel lab_goldTime;
    [Child("left/times/times")]    UILabel lab_goldTimes;
    [Child("left/canGet/label")]   UILabel lab_goldGet;
    [Child("left/oneCost")]        SceneObject go_goldCost;
    [Child("left/oneCost/label")]  UILabel lab_goldCost;
    [Child("left/oneCost/icon")]   UISprite sp_goldCost;
    [Child("left/none")]           SceneObject go_goldNone;
    [Child("left/effect")]         EffectSlot go_goldEffect;
    [Child("left/tree")]           SceneObject goldTree;
    [Child("left/rain")]           EffectSlot goldRain;
    [Child("right/btn_one")]       Button btn_pearl;
    [Child("right/times/times")]   UILabel lab_pearlTimes;
    [Child("right/canGet/label")]  UILabel lab_pearlGet;
    [Child("right/oneCost")]       SceneObject go_pearlCost;
    [Child("right/oneCost/label")] UILabel lab_pearlCost;
    [Child("right/oneCost/icon")]  UISprite sp_pearlCost;
    [Child("right/none")]          SceneObject go_pearlNone;
    [Child("right/effect")]        EffectSlot go_pearlEffect;
    [Child("right/tree")]          SceneObject pearlTree;
    [Child("right/rain")]          EffectSlot pearlRain;

    /// <summary>What the next shake costs and brings; none when a tree is bare.</summary>
    SysMoneyTree? curGoldVo, curPearlVo;
    /// <summary>The trees as they were drawn last: a shake has changed them.</summary>
    (uint Shaken, uint FreeTime)? seenGold, seenPearls;
    /// <summary>
    /// The free state at the last UpdateTime; a change of it calls for a full redraw.
    /// </summary>
    bool wasFree;
    /// <summary>The free shake has just been had, and its button is one that costs by now: it asks once.</summary>
    bool asksFirst;
    double time;

    static MoneyTreeMode Mode => MoneyTreeMode.Instance;
    /// <summary>
    /// Trees are found by their place in the list, gold first; both are null until an answer has
    /// filled it, and the drawing has to bear that.
    /// </summary>
    static PCoinTree? GoldTree => Mode.info.list.ElementAtOrDefault(0);
    static PCoinTree? PearlTree => Mode.info.list.ElementAtOrDefault(1);

    /// <summary>
    /// The second of freeTime itself does not count yet: with 1000 the shake is free from 1001 on.
    /// A freeTime of 0 is free at once.
    /// </summary>
    static bool IsFree(PCoinTree tree) => tree.freeTime == 0 || ServerTime.Instance.Timestamp > tree.freeTime;

    // ---- opening

    public override void Init()
    {
        btn_gold.onClick = _ => ShakeGold();
        btn_pearl.onClick = static _ => MoneyTreeControl.Instance.Sen_158_1(MoneyTreeControl.Pearls);
        btn_wen.onClick = static _ => RulesView.instance.ShowWindow(Function.RechargeTree);
    }

    public override void OpenView()
    {
        // Sent before the view opens; until the answer comes, what is already known is drawn.
        MoneyTreeControl.Instance.Sen_158_1(MoneyTreeControl.Look);
        base.OpenView();
    }

    public override void RegisterUpdateHandler()
    {
        base.RegisterUpdateHandler();
        Listen(Mode, UpdateData);
    }

    public override void HandleAfterOpenView()
    {
        base.HandleAfterOpenView();
        (seenGold, seenPearls, asksFirst) = (null, null, false);
        // The snapshots were just emptied, so this first draw only records the trees. Kept ones
        // would play a shake for whatever changed while the view was closed.
        UpdateInfo();
        UpdateTime();
        go_goldEffect.Play(GoldLight);
        go_pearlEffect.Play(PearlLight);
    }

    // ---- drawing

    void UpdateData(object sender, int code)
    {
        if (code != MoneyTreeMode.UPDATE_BUY) return;
        UpdateInfo();
        UpdateTime();
    }

    void UpdateInfo()
    {
        // Both rows must be found before ShowTree, which takes price, gain and the state of the
        // button from them. Only gold can be free.
        curGoldVo = GoldTree is { } gold ? Next(gold, IsFree(gold)) : null;
        curPearlVo = PearlTree is { } pearls ? Next(pearls, free: false) : null;
        ShowTree(GoldTree, curGoldVo, btn_gold, go_goldCost, sp_goldCost, go_goldNone, lab_goldGet, lab_goldTimes);
        ShowTree(PearlTree, curPearlVo, btn_pearl, go_pearlCost, sp_pearlCost, go_pearlNone, lab_pearlGet, lab_pearlTimes);
        lab_pearlCost.text = CostOf(curPearlVo);
        // Taken before IsShaken, which overwrites seenGold with the present state.
        uint? ripe = seenGold?.FreeTime;
        if (IsShaken(GoldTree, ref seenGold))
        {
            // A free shake shows by a later freeTime: from 1000 to 87400, for example, the flag is
            // set, while a paid one that leaves freeTime alone does not set it. The flag then
            // outlasts further redraws until Order clears it.
            asksFirst |= GoldTree!.freeTime > ripe;
            Shake(goldTree, goldRain, GoldRain);
        }
        if (IsShaken(PearlTree, ref seenPearls)) Shake(pearlTree, pearlRain, PearlRain);
    }

    /// <summary>A free shake does not count: after the last one that is paid for it brings as much as that one.</summary>
    static SysMoneyTree? Next(PCoinTree tree, bool free)
    {
        // Rows are numbered from 1. With 3 of 10 shaken the next is row 4; with 10 of 10 a free
        // shake uses row 10 again, and without one the number is 0, which means a bare tree and
        // gives null.
        uint number = tree.shookTimes < tree.maxTimes ? tree.shookTimes + 1 : free ? tree.shookTimes : 0;
        return number == 0 ? null : BaseDataMgr.instance.GetDataById<SysMoneyTree>(tree.opType, number);
    }

    static void ShowTree(PCoinTree? tree, SysMoneyTree? next, Button shake, SceneObject cost, UISprite costIcon, SceneObject none, UILabel brings, UILabel times)
    {
        // A tree without a next row loses its button, its cost and its gain together.
        shake.isEnabled = cost.Active = brings.Owner.Parent!.Active = next != null;
        // Before the first answer nobody knows whether it is bare.
        none.Active = tree != null && next == null;
        // With no cost known the icon falls back to the diamond, so the sprite does not keep the
        // icon of an earlier row.
        costIcon.SetItemIcon(next?.cost1 is [var icon, ..] ? icon : GoodsConst.DIAM_GOODS_ID);
        brings.text = next?.award is [_, var gain, ..] ? $"{gain:N0}" : "";
        // The text turns red once shookTimes reaches maxTimes and is green before that; without a
        // tree it is empty.
        times.text = tree == null ? "" : $"{(tree.shookTimes == tree.maxTimes ? "[ff0000]" : "[25a750]")}{tree.maxTimes.Less(tree.shookTimes)}/{tree.maxTimes}";
    }

    /// <summary>
    /// In cost1 the item comes first and the amount second; a missing row or a shorter list gives
    /// an empty text.
    /// </summary>
    static string CostOf(SysMoneyTree? next) => next?.cost1 is [_, var price, ..] ? $"{price:N0}" : "";

    void UpdateTime()
    {
        // An answer from the server also passes through here and so restarts the one-second wait
        // of Update.
        time = Platform.Clocks.Game;
        bool free = GoldTree is { } gold && IsFree(gold);
        // The button of a bare tree wakes up.
        if (free != wasFree)
        {
            wasFree = free;
            // curGoldVo depends on the free state: at 10 of 10 it changes from null to row 10 when
            // the shake turns free. The redraw plays no shake by itself, because the snapshots
            // only react to changed trees.
            UpdateInfo();
        }
        // A free shake hides the icon alone; the label beside it stays and carries the word for
        // free.
        sp_goldCost.Owner.Active = !free;
        lab_goldCost.text = free ? Word("MoneyTreeView_100") : CostOf(curGoldVo);
        // The countdown is drawn only while the shake is not free, so freeTime is not yet past and
        // the difference does not fall below zero.
        lab_goldTime.text = free || GoldTree == null ? ""
            : TimeUtil.GetTimeHhmmss((int)(GoldTree.freeTime - (long)ServerTime.Instance.Timestamp)) + Word("MoneyTreeView_200");
        go_hhhd.Show(free);
    }

    public override void Update()
    {
        base.Update();
        if (Platform.Clocks.Game - time >= 1) UpdateTime();
    }

    // ---- shaking

    void ShakeGold()
    {
        // The question comes only for a shake that costs, right after a free one. If it is not
        // confirmed, asksFirst stays set and the next press asks again.
        if (!asksFirst || GoldTree is not { } gold || IsFree(gold)) Order();
        else ConfirmMgr.Instance.ShowOkCancelAlert(Word("MoneyTreeView.AskFirst", curGoldVo?.cost1.ElementAtOrDefault(1) ?? 0), ConfirmCommands.OK_CANCEL, Order);

        void Order()
        {
            asksFirst = false;
            MoneyTreeControl.Instance.Sen_158_1(MoneyTreeControl.Gold);
        }
    }

    /// <summary>
    /// Compares a tree with its snapshot and renews the snapshot. A paid shake shows in the count,
    /// say from 3 to 4, a free one in a later freeTime. The first sight of a tree is no shake, nor
    /// is a count that falls, say from 10 to 0.
    /// </summary>
    static bool IsShaken(PCoinTree? tree, ref (uint Shaken, uint FreeTime)? seen)
    {
        if (tree == null) return false;
        var before = seen;
        seen = (tree.shookTimes, tree.freeTime);
        return before is { } known && (tree.shookTimes > known.Shaken || tree.freeTime > known.FreeTime);
    }

    static void Shake(SceneObject tree, EffectSlot rain, string what)
    {
        TweenShake.Begin(tree, ShakeSeconds, shakeWidth);
        rain.Play(what);
    }

    /// <summary>
    /// Goes through the gold button, so the question after a free shake applies to the key as well.
    /// </summary>
    public override void OnReturn() => btn_gold.PressByKey();
}
