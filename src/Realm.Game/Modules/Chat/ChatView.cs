namespace Realm.Game.Modules.Chat;

public class ChatView : BaseView<ChatView>
{
    public bool PopState => false;
    public void SetLastSendMsg() { }
    public void SendMsgOnClick(object? sender) { }

    /// <summary>Shows a text whose codes stand for faces. What players say is shown as they typed it.</summary>
    public static void ShowEmotion(UILabel label, string text, bool isNpcDialogMode, int size, bool needFeed)
    {
        if (isNpcDialogMode) label.text = text;
        else label.SetLiteral(text);
    }
}
