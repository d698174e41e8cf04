namespace Realm.Game.Modules.Guild;

[Unbuilt]
public class GuildChatView : BaseView<GuildChatView>
{
    public override void OpenView() { }
}
