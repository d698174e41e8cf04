namespace Realm.Game.Modules.Chat;

public class ChatView : BaseView<ChatView>
{
    public bool PopState => false;
    public void SetLastSendMsg() { }
    public void SendMsgOnClick(object? sender) { }
}
