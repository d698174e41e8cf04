namespace Realm.Game.Modules.Dungeons.Expedition;

/// <summary>A window with a sweep button. Each counts the sweeps for itself: the server tells them only with a layer's state.</summary>
public abstract class SweepingView<T> : BaseView<T> where T : class, new()
{
    const int FirstPrice = 3;

    /// <summary>Free sweeps that were used and that are allowed, and sweeps that were paid for.</summary>
    protected byte mopUpTimes, MaxMopUpTimes, mopUpPayTimes;

    protected abstract (Button Button, UILabel Price, UISprite Money) SweepParts { get; }

    /// <summary>What the button says with so many free sweeps left.</summary>
    protected abstract string SweepCaption(int free);

    /// <param name="UpdatemopUpTimes">A sweep has been accepted.</param>
    public void SetSweepingInfo(bool UpdatemopUpTimes)
    {
        if (UpdatemopUpTimes && mopUpTimes < MaxMopUpTimes) mopUpTimes++;
        else if (UpdatemopUpTimes) mopUpPayTimes++;
        var (button, price, money) = SweepParts;
        int free = Math.Max(0, MaxMopUpTimes - mopUpTimes);
        button.text = SweepCaption(free);
        uint[] prices = heroExpeditionMode.Instance.PayMiscClient?.num.FirstOrDefault() ?? [];
        if (!(price.Owner.Active = free == 0 && prices.Length > 0)) return;
        price.text = $"{prices[Math.Min(FirstPrice + mopUpPayTimes, prices.Length - 1)]}";
        money.SetItemIcon(VoUtils.GetMoneyIcon(prices[0]));
    }

    public void UpdateRewardItem(SysDrop? dCfg, UIGrid grid, bool isPass) => GoodsCells.Fill(grid, null, DropGoods.Of((uint)(dCfg?.ID ?? 0)), isPass);

    protected static SysDrop? Drop(int id) => BaseDataMgr.instance.GetDataById<SysDrop>((uint)id);
}
