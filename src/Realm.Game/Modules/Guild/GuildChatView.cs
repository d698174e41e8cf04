namespace Realm.Game.Modules.Guild;

public class GuildChatView : BaseView<GuildChatView>
{
    public override void OpenView() { }
}
