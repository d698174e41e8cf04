using Realm.Engine.Packages;

namespace Realm.Game.Modules.Chat;

public class ChatView : BaseView<ChatView>
{
    static string[]? filteredNames;

    /// <summary>Whether a name holds a word that names may not hold.</summary>
    public bool ContainsFilterName(string name)
    {
        filteredNames ??= Platform.Folders.Packages.Find("Xml/filters_name") == null ? []
            : Platform.Folders.Packages.Open("Xml/filters_name").Load<FileData>().Text.Split('、', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
        return Array.Exists(filteredNames, word => name.Contains(word, StringComparison.OrdinalIgnoreCase));
    }
    /// <summary>Shows a text whose codes stand for faces.</summary>
    public static void ShowEmotion(UILabel label, string text, bool isNpcDialogMode, int size, bool needFeed) => label.text = text;
}
