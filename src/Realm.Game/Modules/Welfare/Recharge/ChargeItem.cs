/*
 * Draws one grade in the lists of the daily and the total recharge event. A subclass supplies
 * State and Claim, and its own Show() turns the entry's data into texts for the shared
 * Show(condition, reward, caption), which sets the label, the rewards and the button. A click
 * reads State afresh: Claimable sends the claim, Missing leads to the store, and a claimed grade
 * has its button hidden.
 */
namespace Realm.Game.Modules.Welfare.Recharge;

/// <summary>A grade of either recharge event: what it takes, what it brings, and a button that claims it or leads to the store.</summary>
public abstract class ChargeItem<T> : UIEntry<T>
{
    const string Shine = "100180";
    const int Tenths = 10;

    [Child("bg/diban2/label")] UILabel label;
    [Child("items")]           RewardRow items;
    [Child("btn_get")]         Button btn;
    [Child("btn_get/shine")]   EffectSlot shine;

    protected abstract byte State { get; }

    protected abstract void Claim();

    protected override void Init() => btn.onClick = OnClick;

    protected void Show(string condition, List<PGoodsSimple> reward, string caption)
    {
        label.text = condition;
        items.Show(reward.Select(static goods => (goods.id, goods.count)), taken: State == PayStep.Claimed);
        btn.text = caption;
        btn.Owner.Active = State != PayStep.Claimed;
        shine.Show(Shine, State == PayStep.Claimable);
    }

    void OnClick(SceneObject go)
    {
        if (State == PayStep.Claimable) Claim();
        else if (State == PayStep.Missing) UIGuideConst.openByUIGuideID2(Function.Recharge);
    }

    /// <summary>An amount in tenths as the store names it: a part of one counts as one.</summary>
    protected static int Paid(int tenths) => (tenths + Tenths - 1) / Tenths;
}

public sealed class DailyItem : ChargeItem<DailyPayVo>
{
    protected override byte State => data.data.state;

    protected override void Claim() => CActivityControl.Instance.GetDailyPayReward(data.data.diam);

    protected override void Show()
    {
        // The subtraction is done in long, so paying more than the grade asks gives a negative
        // number, which Max turns into 0. With diam 60 and hasPay 35, 25 tenths are missing, and
        // Paid shows (25 + 9) / 10 = 3.
        int missing = (int)Math.Max(0, data.diam - (long)CActivityMode.Instance.hasPay);
        Show(missing > 0 ? Word("LeiChongView_100", Paid(missing))
            : State == PayStep.Claimable ? Word("LeiChongView_200", 0) : Word("LeiChongView_300", Paid(data.diam)),
            data.data.reward, Word(State == PayStep.Missing ? "LeiChongView_400" : "LeiChongView_500"));
    }
}

public sealed class TotalPayItem : ChargeItem<TotalPayVo>
{
    protected override byte State => data.data.state;

    protected override void Claim() => CActivityControl.Instance.GetTotalPayReward(data.data.id);

    /// <summary>
    /// The days -1 and 0 have fixed texts of their own; other values are put into the text as a
    /// number.
    /// </summary>
    protected override void Show() => Show(
        data.day switch { -1 => Word("LeiChongView_700"), 0 => Word("LeiChongView_800"), var days => Word("LeiChongView_900", days) },
        data.data.reward, Word(State == PayStep.Missing ? "LeiChongView_1000" : "LeiChongView_1100"));
}
