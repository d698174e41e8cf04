namespace Realm.Game.Modules.Welfare.Recharge;

/// <summary>What the pages of both recharge events have in common: a list of grades, asked for whenever it is shown.</summary>
public abstract class ChargePage : SimpleView
{
    [Child("scrollView1/grid")] protected UIGrid grid;

    public override bool IsLazyUI => true;

    public abstract void UpdateView();

    public override void OnRegiest() => Listen(CActivityMode.Instance, DataUpdate);

    protected abstract void DataUpdate(object sender, int code);
}

/// <summary>The rewards for what was recharged today.</summary>
public sealed class DailyChargeView : ChargePage
{
    public override void Show()
    {
        CActivityControl.Instance.RequestForDailyPaylist();
        base.Show();
        UpdateView();
    }

    protected override void DataUpdate(object sender, int code)
    {
        if (code is CActivityMode.UPDATE_DALIYPAY or CActivityMode.GET_DALIYPAY) UpdateView();
    }

    public override void UpdateView() => grid.Fill<DailyItem, DailyPayVo>(CActivityMode.Instance.GetDailyPayVOList());
}

/// <summary>The rewards of an event of several days, each of which opens another one.</summary>
public sealed class TotalChargeView : ChargePage
{
    [Child("diban/2/time")] UILabel time;

    int timeId;

    public override void Show()
    {
        base.Show();
        CActivityControl.Instance.RequestForGiftTotalPaylist();
        UpdateView();
        // It may be shown while it is shown.
        Platform.Timers.Cancel(timeId);
        timeId = Opening.Repeat(0, 1, 0, OnTimer);
    }

    void OnTimer() => time.text = CActivityMode.Instance.GetRemainTime();

    protected override void DataUpdate(object sender, int code)
    {
        if (code is not (CActivityMode.UPDATE_TOTALPAY or CActivityMode.GET_TOTALPAY)) return;
        UpdateView();
        OnTimer();
    }

    public override void UpdateView() => grid.Fill<TotalPayItem, TotalPayVo>(CActivityMode.Instance.GetTotalPayVOList());
}
