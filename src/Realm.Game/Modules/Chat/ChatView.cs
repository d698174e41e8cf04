using Realm.Engine.Packages;

namespace Realm.Game.Modules.Chat;

[Unbuilt]
public partial class ChatView : BaseView<ChatView>
{
    static string[]? filteredNames;

    /// <summary>Whether a name holds a word that names may not hold.</summary>
    public bool ContainsFilterName(string name)
    {
        filteredNames ??= Platform.Folders.Packages.Find("Xml/filters_name") == null ? []
            : Platform.Folders.Packages.Open("Xml/filters_name").Load<FileData>().Text.Split('、', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
        return Array.Exists(filteredNames, word => name.Contains(word, StringComparison.OrdinalIgnoreCase));
    }

    public bool PopState => false;
    public void SetLastSendMsg() { }
    public void SendMsgOnClick(object? sender) { }

    /// <summary>Shows a text whose codes stand for faces. What players say is shown as they typed it.</summary>
    public static void ShowEmotion(UILabel label, string text, bool isNpcDialogMode, int size, bool needFeed)
    {
        if (isNpcDialogMode) label.text = text;
        else label.SetLiteral(text);
    }

    public void OpenGuildChatView() { }
    public void sendGuildAssistSeek(string text) { }
}
