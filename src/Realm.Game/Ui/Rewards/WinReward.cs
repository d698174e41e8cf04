namespace Realm.Game.Ui.Rewards;

/// <summary>
/// The rewards of a won fight in one line. The seconds count from the end of the batch, and the player is led away after them even
/// when the window never came.
/// </summary>
public abstract class WinReward<T> : RewardWindow<T> where T : class, new()
{
    const float FlyHeight = 120, FirstFlies = 0.2f, FlyEvery = 0.1f, FlySeconds = 0.1f;

    /// <summary>How far the cells stand apart, flying in or not; from so many on they begin at a fixed place and scroll.</summary>
    protected readonly record struct Spacing(float Flying, float Standing, int Overflow, float FirstX);

    protected abstract Spacing Line { get; }
    protected virtual bool HasTips => true;

    /// <param name="tbind">Not shown.</param>
    public void addOneGoods(uint tgoodsId, ulong tcount, byte tbind = 0)
    {
        if (!IsInExcludeList(tgoodsId)) Add(tgoodsId, tcount);
    }

    protected override void AddGoods(uint goodsId, ulong count, byte bind) => addOneGoods(goodsId, count, bind);

    /// <summary>Pairs of goods and count; none of them is excluded.</summary>
    public void addAllGoods(uint[][] sv, byte tbind = 0)
    {
        foreach (var one in sv)
            if (one is [var id, var count, ..]) Add(id, count);
    }

    public void addComplete(bool showAnim = false)
    {
        StartCountdown();
        Complete(showAnim);
    }

    public override void OpenView()
    {
        if (MapMode.Instance.IsChangingScene || !needOpenView) resetGoods();
        else base.OpenView();
    }

    public override void HandleAfterOpenView()
    {
        ChangeTime();
        var gains = SortedBatch().ConvertAll(entry => new Gain(entry) { IsShown = true, HasTips = HasTips });
        bool overflows = !showAnim && gains.Count >= Line.Overflow;
        reward_grid.cellWidth = showAnim ? Line.Flying : Line.Standing;
        reward_grid.maxPerLine = 0;
        reward_grid.arrangement = overflows ? GridArrangement.Horizontal : GridArrangement.HorizontalCentered;
        reward_grid.Owner.LocalPosition = new(overflows ? Line.FirstX : 0, scroll.panel.baseClipRegion.Y, 0);
        // Only a line that begins at its first cell can use its cells again.
        reward_grid.Owner.GetOrAdd<UIList>().recycle = overflows;
        for (int i = 0; showAnim && i < gains.Count; i++)
            gains[i].Arrival = (new(-reward_grid.PlaceOf(i, gains.Count).X, FlyHeight, 0), FirstFlies + FlyEvery * i, FlySeconds);
        reward_grid.Fill<GainItem, Gain>(gains);
        SoundMgr.Instance.PlayUIAudio(GainSound, 0, false);
    }
}
