namespace Realm.Game.Modules.EventGames;

[Unbuilt]
public class MoneyTreeMode : BaseMode<MoneyTreeMode>
{
    /// <summary>A window no longer needs the money bar.</summary>
    public void RemoveView(IView view) { }

    /// <summary>The function that opens again when the window for topping up closes; 0 = none.</summary>
    public int OnCloseShowPanel { get; set; }
}
