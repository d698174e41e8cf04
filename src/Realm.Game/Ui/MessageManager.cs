namespace Realm.Game.Ui;

/// <summary>Short messages that rise and vanish, and one line for errors.</summary>
public static class MessageManager
{
    public enum ShowType { NORMAL, FAST }

    public const string URL = "UI/Public/MessageView.assetbundle";

    const int MostKept = 20;

    /// <summary>What was said before it could be shown.</summary>
    static readonly List<(string Text, ShowType Type, bool Error)> kept = [];
    static MessageView? _errorInstance;

    /// <summary>Lines that may stand below each other before a new one takes a free place among them.</summary>
    const int MostLines = 5;

    /// <summary>Messages that float now; each new one begins below them.</summary>
    public static int ItemCount { get; set; }

    public static void Init()
    {
        AssetManager.Instance.AddUnDestoryList(URL, true);
        AssetManager.Instance.LoadAsset<SceneObject>(URL, LoadMessageViewBack, Priority.defalt);
    }

    public static void LoadMessageViewBack(SceneObject? layout)
    {
        if (layout == null) return;
        MessageItemPool.Instance.Init(layout);
        ItemCount = 0;
        _errorInstance = null;
        ShowKept();
    }

    /// <summary>Nobody reads them over a scene.</summary>
    static bool MayShow => MessageItemPool.Instance.IsReady && !StoryMode.IsWatched;

    /// <summary>As many as there is room for: all at once, they would reach below the screen, and of several errors only the last would be read.</summary>
    internal static void ShowKept()
    {
        while (kept is [var (text, type, error), ..] && MayShow && (error ? !(_errorInstance.Alive() && _errorInstance.isErroring) : FreeLine() < MostLines))
        {
            kept.RemoveAt(0);
            if (error) ShowError(text);
            else Show(text, type);
        }
    }

    public static void Show(string message, ShowType type = ShowType.NORMAL)
    {
        if (!MayShow)
        {
            Keep(message, type, false);
            return;
        }
        int line = FreeLine();
        var item = Spawn(new(0, -MessageView.HEIGHT * (line + 1), 0));
        item.Line = line;
        ItemCount++;
        item.Show(message, type);
        item.Line += item.Rows - 1;
    }

    /// <summary>Below the lowest, for it would rise through those that still rest there.</summary>
    static int FreeLine()
    {
        var taken = Viewport.go.Children.Select(node => node.Get<MessageView>()).OfType<MessageView>().Where(item => item != _errorInstance)
            .SelectMany(item => Enumerable.Range(item.Line - item.Rows + 1, item.Rows)).ToHashSet();
        int next = taken.Count == 0 ? 0 : taken.Max() + 1;
        return next < MostLines ? next : Enumerable.Range(0, next + 1).First(line => !taken.Contains(line));
    }

    /// <summary>Takes the place of the error that is shown.</summary>
    public static void ShowError(string message)
    {
        if (!MayShow)
        {
            Keep(message, ShowType.NORMAL, true);
            return;
        }
        if (!_errorInstance.Alive()) _errorInstance = Spawn(new(0, 30, 0));
        _errorInstance.ShowError(message);
    }

    static void Keep(string message, ShowType type, bool error)
    {
        if (kept.Count < MostKept && !kept.Contains((message, type, error))) kept.Add((message, type, error));
    }

    static MessageView Spawn(Vector3 place)
    {
        var node = MessageItemPool.Instance.SpawnMessageItem(Viewport.go);
        node.PlaceLocally(place, Quaternion.Identity, Vector3.One);
        if (node.Get<MessageView>() is not { } item)
        {
            item = node.Add<MessageView>();
            item.Init();
        }
        return item;
    }

    public static void DeleteFromMessageSet(string message) => ItemCount = Math.Max(0, ItemCount - 1);

    /// <summary>For scripts.</summary>
    public static void SetWarmFalse() { }
}
