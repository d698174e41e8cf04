/*
 * Shows how a fight in the ruin ended and lets the player go on or take the reward. The caller
 * hands the result to the OpenView with parameters, which stores it before the window opens, and
 * HandleAfterOpenView draws stars, reward tiers and the unlocked slot from those fields. The
 * buttons lead to OnChallenge, Claim or Leave, and each of these closes the window. With fewer
 * than three stars the claim is put as a question first, and asks remembers this so that closing
 * takes the question down too.
 */
using Realm.Engine.Motion;

namespace Realm.Game.Modules.Bloodline.Ruin;

/// <summary>The end of a fight in the ruin: its stars, what they pay, and the slot for blood gear that the layer has opened.</summary>
public sealed class BloodRuinResultView : BaseView<BloodRuinResultView>
{
    const int Tiers = 3;
    const float FirstMark = 0.1f, BetweenMarks = 0.08f, MarkSeconds = 0.12f, MarkScale = 2.5f;

    /// <summary>The gifts of the three tiers, closed and then open.</summary>
    static readonly string[] iconsName = ["400004", "400003", "400005", "400014", "400013", "400015"];

    public override string url => "UI/BloodRuin/BloodRuinResultView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override ViewType viewType => ViewType.CityView;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;
    public override bool IsShowMoney => true;
    public override bool isDestroy => true;

    [Child("mask")]                       Button mask;
    [Child("panel/title/effect")]         EffectSlot titleEffect;
    [Child("panel/starGrid")]             SceneObject starGrid;
    [Child("panel/reward/grid")]          UIGrid grid;
    [Child("panel/reward/btn_challenge")] Button btn_challenge;
    [Child("panel/reward/btn_reward")]    Button btn_reward;
    [Child("panel/unlock")]               SceneObject unlock;
    [Child("panel/unlock/item/posIcon")]  UISprite posIcon;
    [Child("panel/unlock/item/effect")]   EffectSlot iconEffect;
    [Child("panel/unlock/tip/pos")]       UILabel lab_pos;

    uint layer;
    byte star;
    /// <summary>
    /// The first entry is a count and the rest are tier numbers from 1, so the list cannot be read
    /// as one kind of value.
    /// </summary>
    List<byte> rewardStars = [];
    bool asks;

    /// <param name="rewardStars">How many tiers had paid before, and then those that pay now.</param>
    public void OpenView(uint layer, byte star, List<byte> rewardStars)
    {
        // Comes before OpenView, so that the window about to open is not among those being closed.
        ViewManager.CloseAllView();
        (this.layer, this.star, this.rewardStars) = (layer, star, rewardStars);
        OpenView();
    }

    public override void Init()
    {
        mask.onClick = _ => Leave();
        btn_challenge.onClick = _ => OnChallenge();
        btn_reward.onClick = _ => OnGetReward();
        grid.arrangement = GridArrangement.HorizontalCentered;
    }

    public override void HandleAfterOpenView()
    {
        UpdateView();
        titleEffect.Play("560005");
    }

    void UpdateView()
    {
        // The stars are named from 1: with star = 2, star1 and star2 are lit and star3 stays dark.
        for (int i = 1; i <= Tiers; i++) starGrid.Find("star" + i)!.Get<UISprite>()!.spriteName = i <= star ? "star_02" : "star_01";
        // Below the last layer there is nothing, and going on takes the reward, which may use up the last attempt.
        btn_challenge.Owner.Active = BloodRuinMode.Instance is { Next: not null, RemainTimes: var left }
            && (star < BloodRuinMode.AllStars || left > 1);
        btn_challenge.text = Word(star == BloodRuinMode.AllStars ? "BloodRuinResultView.Next" : "BloodRuinResultView_500");
        var row = BaseDataMgr.instance.GetDataById<SysAdventure>(layer);
        if (row != null) UpdateReward(row);
        // A missing row fails the pattern as well, so past the return below row is known to exist.
        unlock.Active = star == BloodRuinMode.AllStars && row is { unlock: not 0 };
        if (!unlock.Active) return;
        posIcon.spriteName = "blood_pos" + row!.unlock;
        lab_pos.text = Word("BloodRuinResultView.Opened", GoodsConst.GetBloodEquipPosName((int)row.unlock));
        iconEffect.Play("10511");
    }

    void UpdateReward(SysAdventure row)
    {
        uint[][][] tiers = [row.reward_1, row.reward_2, row.reward_3];
        int marked = 0;
        foreach (var (i, cell) in grid.Owner.Children.Index().Take(Tiers))
        {
            // With [1, 2, 3] the first tier was paid before, and the second and third are paid
            // now. An empty list gives a count of 0, and all tiers stay closed.
            bool owned = i < rewardStars.FirstOrDefault(), newly = rewardStars.Skip(1).Contains((byte)(i + 1));
            var item = cell.Find("item")!.Get<ItemContainer>()!;
            // Only the first pair of a tier is shown; a tier without one leaves the item as it
            // was.
            if (tiers[i] is [[var goods, var count, ..], ..]) item.Show(goods, count);
            // Open icons lie three places after the closed ones: the second tier (i = 1) uses
            // entry 1 while closed and entry 4 when open.
            cell.Find("gift")!.Get<UISprite>()!.SetItemIcon(iconsName[owned || newly ? i + Tiers : i]);
            cell.Find("shade")!.Active = !owned && !newly;
            var get = cell.Find("get")!;
            get.Active = owned;
            if (!newly) continue;
            // Marks of newly paid tiers appear one after another. Three of them start at 0.1, 0.18
            // and 0.26 seconds, because marked rises only for new tiers and old ones cause no gap.
            Opening.After(FirstMark + BetweenMarks * marked++, () =>
            {
                get.Active = true;
                get.LocalScale = new(MarkScale);
                TweenScale.Begin(get, MarkSeconds, Vector3.One);
            });
        }
    }

    // ---- what next

    void OnChallenge()
    {
        // A layer that is passed cannot be played again: the way leads on.
        BloodRuinMode.Instance.RetryBloodRuin(0);
        CloseView();
    }

    void OnGetReward()
    {
        if (star == BloodRuinMode.AllStars) Claim();
        else
        {
            // Below three stars the same layer can still be played for more, so both ways are
            // offered: Claim takes the reward, OnChallenge fights again.
            ConfirmMgr.Instance.ShowCommonAlert(Word("BloodRuinResultView_300"), "OK_CANCEL", Claim, Word("BloodRuinResultView_400"), OnChallenge, Word("BloodRuinResultView_500"));
            asks = true;
        }
    }

    void Claim()
    {
        BloodRuinControl.Instance.RequestReward();
        CloseView();
    }

    void Leave()
    {
        // Set before quitting, so that the panel to open is already known when the exit happens.
        CopyMode.Instance.SetAfterExitCopyOpenPanel(Function.BloodRuin, null);
        CopyMode.Instance.ApplyQuitCopy();
        CloseView();
    }

    /// <summary>Whoever thinks too long is led out with the reward: then there is nothing left to ask.</summary>
    public override void HandleBeforeCloseView()
    {
        if (asks) ConfirmMgr.Instance.CloseAll();
        asks = false;
        base.HandleBeforeCloseView();
    }

    public override void OnEscape() => Leave();
    public override void OnReturn() => btn_reward.PressByKey();
}
