namespace Realm.Game.Modules.Chat;

/// <summary>The console of commands for testers; not offered yet.</summary>
[Unbuilt]
public class GMView : BaseView<GMView>
{
    public void SetLastSendMsg() { }
    public void SendOnClick(object? sender) { }
}
