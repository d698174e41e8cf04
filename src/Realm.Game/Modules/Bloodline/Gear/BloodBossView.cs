/*
 * Shows the blood boss page on top of GearBossPage, supplying its words, its needs and the reason
 * for a refusal. Its own work is the purchase of attempts: the dialog hands over a bought item,
 * which waits hidden until BloodBossModel reports new numbers, then flies to the add button. The
 * new count appears only when it lands. temp_ and listen carry that state, and DropBought clears
 * both.
 */
using Realm.Engine.Motion;

namespace Realm.Game.Modules.Bloodline.Gear;

/// <summary>The page of the blood bosses, who only deal with heroes in strong enough blood gear.</summary>
public sealed class BloodBossView : GearBossPage<BloodBossView, BloodBossItem>
{
    const float FlightSeconds = 0.2f, LandedScale = 0.2f;

    public override int panelID => Function.BloodBoss;

    [Child("go_info/go_condition/lab_lvl")]       UILabel lab_lvl;
    [Child("go_info/go_condition/lab_condition")] UILabel lab_condition;
    [Child("go_tickets")]                         SceneObject go_tickets;

    /// <summary>What was bought, until it has flown to the attempts.</summary>
    SceneObject? temp_;
    /// <summary>The server's next word brings it.</summary>
    bool listen;

    static BloodBossModel Mode => BloodBossModel.Instance;

    protected override IGearBosses Bosses => Mode;
    protected override uint Prices => GameConst.BuyTimes_BloodBoss;
    protected override string AttemptsWord => "BloodBossView_800";
    protected override (string Ticket, string Purchase) MoreWords => ("BloodBossView_100", "BloodBossView_200");
    protected override BossRemindMode.BossType Reminder => BossRemindMode.BossType.BloodBoss;

    public override void Init()
    {
        base.Init();
        (lab_resetDesc.text, go_setting.text) = (Word("BloodBossView_300"), Word("BloodBossView_400"));
    }

    public override void RegisterUpdateHandler()
    {
        base.RegisterUpdateHandler();
        Listen(BloodMode.Instance, BloodUpdated);
    }

    void BloodUpdated(object sender, int code)
    {
        // Changed gear only alters the power shown for the selected boss, while a new bloodline
        // level may change which boss is the default, so the choice is made anew.
        if (code == BloodMode.BLOOD_EQUIPT) ShowInfo(curSelectIndex);
        else if (code == BloodMode.UPLEVEL) ShowDefaultCopy();
    }

    /// <summary>How rich what a floor leaves is; only scripts ask for it, and for the picture of a floor.</summary>
    [TextKeys("BloodBossView_CopyLv_", 0, 4)]
    public static string GetCopyLvStr(int lv) => Word("BloodBossView_CopyLv_" + (lv is >= 1 and <= 4 ? lv : 0));
    public static string GetCopyBgResName(int lv) => "xmmk_tu" + lv;

    protected override void RequestInfo() => BloodBossControl.Instance.RequestBloodBossInfo();

    protected override void ShowNeeds(SysBossFight boss)
    {
        uint power = BloodMode.Instance.GetAllEquipScore();
        // The Short mark stands before the player's number only when it is below the need: 900 of
        // 1000 gets it, 1000 of 1000 does not. The power below follows the same rule.
        lab_lvl.text = $"{(MeVo.instance.Level < boss.enter ? Short : "")}{MeVo.instance.Level}/{boss.enter}";
        lab_condition.text = $"{(power < boss.score ? Short : "")}{power}/{boss.score}";
    }

    /// <summary>
    /// Checks in the order of BloodBossModel.IsFair, so the first obstacle gives the word: not
    /// listed, resting, level too low. The last word covers what then remains, the power of the
    /// gear.
    /// </summary>
    protected override string Refusal(SysBossFight boss) => Word(Mode.GetBossInfo(boss.monster) == null ? "BloodBossView_700"
        : Mode.IsResting(boss.monster) ? "BloodBossView_Challenge_CDing1_Desc" : MeVo.instance.Level < boss.enter ? "BloodBossView_600" : "BloodBossView_500");

    // ---- more attempts

    protected override void Buy() => ConfirmView3.Instance.InitOpenView(Mode.GetBuyTimes(), Prices, 0, cloneCB: Bought);

    void Bought(SceneObject writ)
    {
        // A second purchase may come before the first item has landed; the earlier one is removed
        // so that only one is tracked.
        DropBought();
        // The page may have closed behind the dialog.
        if (!IsOpened)
        {
            writ.Destroy();
            return;
        }
        (temp_, listen) = (writ, true);
        writ.SetParent(go_tickets);
        (writ.LocalScale, writ.Active) = (Vector3.One, false);
    }

    public override void DataUpdated(object sender, int code)
    {
        base.DataUpdated(sender, code);
        // UpdateBloodBossInfo raises isNumAdd only around its own notice, so other codes, such as
        // a new owner, leave the attempts alone.
        if (!Mode.isNumAdd) return;
        // Without a bought item the count changes at once. With one waiting, the flight starts;
        // with one already flying, nothing happens, as the end of its flight shows the count.
        if (!temp_.Alive()) ShowRemainTimes();
        else if (listen) FlyToAttempts(temp_);
    }

    void FlyToAttempts(SceneObject writ)
    {
        (listen, writ.Active) = (false, true);
        TweenPosition.Begin(writ, FlightSeconds, btn_add.Owner.LocalPosition);
        TweenScale.Begin(writ, FlightSeconds, new(LandedScale));
        Opening.After(FlightSeconds, () =>
        {
            DropBought();
            ShowRemainTimes();
        });
    }

    void DropBought()
    {
        // The item may already have been destroyed elsewhere, so it is checked before; the fields
        // are cleared either way.
        if (temp_.Alive()) temp_.Destroy();
        (temp_, listen) = (null, false);
    }

    public override void HandleBeforeCloseView()
    {
        DropBought();
        base.HandleBeforeCloseView();
    }
}

/// <summary>A blood boss in the list.</summary>
public sealed class BloodBossItem : GearBossItem
{
    protected override IGearBosses Bosses => BloodBossModel.Instance;
    protected override (string Level, string Grade) Words => ("BloodBossView_900", "BloodBossView.Grade");
}
