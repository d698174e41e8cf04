namespace Realm.Game.Modules.EventGames;

/// <summary>The money trees. It also knows which windows show the money bar, and what opens after the recharge panel.</summary>
public sealed class MoneyTreeMode : BaseMode<MoneyTreeMode>
{
    public const int UPDATE_BUY = 1;

    /// <summary>The tree of gold, then that of pearls.</summary>
    public readonly CoinTreeInfoMsg_158_1 info = new();

    /// <summary>The function that opens again when the recharge panel closes; 0 is none.</summary>
    public int OnCloseShowPanel { get; set; }

    /// <summary>The windows that show the money bar.</summary>
    readonly List<IView> openMoneyView = [];

    // ---- questions

    /// <summary>The next shake of the tree of gold is free.</summary>
    public override bool ShowTips => info.list is [var gold, ..] && ServerTime.Instance.Timestamp >= gold.freeTime;

    // ---- changes

    /// <summary>A tree that is known keeps its place.</summary>
    public void UpdateBuyInfo(CoinTreeInfoMsg_158_1 msg)
    {
        foreach (var tree in msg.list)
        {
            if (info.list.Find(known => known.opType == tree.opType) is { } known)
                (known.freeTime, known.maxTimes, known.shookTimes, known.result) = (tree.freeTime, tree.maxTimes, tree.shookTimes, tree.result);
            else info.list.Add(tree);
        }
        DataUpdate(UPDATE_BUY);
    }

    // ---- the money bar

    public void AddView(IView view)
    {
        if (!openMoneyView.Contains(view)) openMoneyView.Add(view);
    }

    /// <summary>A window no longer needs the money bar; another one may.</summary>
    public void RemoveView(IView view)
    {
        openMoneyView.Remove(view);
        if (openMoneyView.Count == 0) MoneyView.Instance.CloseView();
        else if (!MoneyView.Instance.IsOpened && openMoneyView.Exists(static other => other.IsOpened)) MoneyView.Instance.OpenView();
    }
}
