namespace Realm.Game.Modules.Chat;

public class ChatView : BaseView<ChatView>
{
    public bool PopState => false;
    public void SetLastSendMsg() { }
    public void SendMsgOnClick(object? sender) { }
    /// <summary>Shows a text whose codes stand for faces.</summary>
    public static void ShowEmotion(UILabel label, string text, bool isNpcDialogMode, int size, bool needFeed) => label.text = text;
}
