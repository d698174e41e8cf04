namespace Realm.Game.Ui;

// Windows that were opened during a change of maps, and bring news that must not be lost.
public static partial class ViewManager
{
    static readonly List<IView> awaitingMap = [];

    internal static void OpenAfterMapChange(IView view)
    {
        if (!awaitingMap.Contains(view)) awaitingMap.Add(view);
    }

    static void OpenAwaiting()
    {
        if (awaitingMap.Count == 0 || MapMode.Instance.IsChangingScene) return;
        var due = awaitingMap.FindAll(view => view.IsOpened);
        awaitingMap.Clear();
        foreach (var view in due) Tell(view, static view => view.OpenView(), "open");
    }

    static void DropAwaiting()
    {
        foreach (var view in awaitingMap) view.Clear();
        awaitingMap.Clear();
    }
}
