namespace Realm.Game.Modules.EventGames;

[Unbuilt]
public class MoneyTreeMode : BaseMode<MoneyTreeMode>
{
    /// <summary>A window no longer needs the money bar.</summary>
    public void RemoveView(IView view) { }
}
