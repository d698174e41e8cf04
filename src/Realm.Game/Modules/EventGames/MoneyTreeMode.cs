namespace Realm.Game.Modules.EventGames;

[Unbuilt]
public class MoneyTreeMode : BaseMode<MoneyTreeMode>
{
    /// <summary>The windows that show the money bar.</summary>
    readonly List<IView> openMoneyView = [];

    public void AddView(IView view)
    {
        if (!openMoneyView.Contains(view)) openMoneyView.Add(view);
    }

    /// <summary>A window no longer needs the money bar; another one may.</summary>
    public void RemoveView(IView view)
    {
        openMoneyView.Remove(view);
        if (openMoneyView.Count == 0) MoneyView.Instance.CloseView();
        else if (!MoneyView.Instance.IsOpened && openMoneyView.Exists(other => other.IsOpened)) MoneyView.Instance.OpenView();
    }

    /// <summary>The function that opens again when the window for topping up closes; 0 = none.</summary>
    public int OnCloseShowPanel { get; set; }

    public const int UPDATE_BUY = 1;
    public CoinTreeInfoMsg_158_1 info = new();
}
