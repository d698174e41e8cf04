using Realm.Engine.Devices;

namespace Realm.Cases;

/// <summary>Something that is wrong with a window in one of its cases.</summary>
/// <param name="Where">The path of a node, or nothing where the whole window is meant.</param>
public sealed record Finding(string Case, string Where, string What)
{
    public override string ToString() => Where.Length == 0 ? $"{Case}: {What}" : $"{Case}: {Where}: {What}";
}

/// <summary>Plays cases, looks at their windows as a picky player would, closes them and sees what is left.</summary>
public sealed class Walk(CaseStage stage)
{
    /// <summary>The usual one first: what is wrong there is not told again for the others.</summary>
    static readonly (int Wide, int High)[] shapes = [(16, 9), (4, 3), (21, 9)];

    /// <summary>A case may leave pop-ups and other windows over its own; each takes one Escape.</summary>
    const int MostEscapes = 6;

    /// <summary>A window of the greatest width comes to 0.83 at 4:3. One that is far smaller has a part that stands far outside.</summary>
    const float SmallestScale = 0.7f;

    readonly Leftovers leftovers = new(stage);

    /// <summary>The windows that no case shows.</summary>
    public List<Finding> WithoutCase(IEnumerable<CaseFile> files)
    {
        var shown = files.SelectMany(file => file.Windows()).ToHashSet();
        return [.. stage.Classes.Windows.Where(window => !shown.Contains(window.Name))
            // Without a layout and without children there is nothing to see.
            .Where(window => Engine.Ui.Binder.Of(window).Count > 0 || GameClasses.InstanceOf(window) is IView { url.Length: > 0 })
            .Select(window => new Finding(window.Name, "", $"it has no case: write cases/{window.Name}/usual.txt"))];
    }

    /// <param name="standing">Called when the window stands as the case describes it: the time for a picture.</param>
    public List<Finding> Through(CaseFile file, Action? standing = null)
    {
        List<Finding> findings = [];
        var player = new CasePlayer(stage, file);
        SceneObject? window = null;
        void Report(SceneObject? node, string what) =>
            findings.Add(new(file.ToString(), node == null ? "" : Sight.PathOf(node, window), what));
        void Note(string message, string trace, LogKind kind)
        {
            if (kind is LogKind.Info or LogKind.Warning) return;
            string source = kind == LogKind.Exception ? " " + trace.Split('\n')[0].Trim() : "";
            Report(null, (player.Line?.Slip(message).Message ?? message) + source);
        }

        stage.Reset();
        leftovers.Begin();
        Log.Written += Note;
        try
        {
            player.Play();
            standing?.Invoke();
            if (player.Shown is { } shown)
            {
                Look(window = Subject.WindowOf(shown), Report);
                Leave(window, Report);
                leftovers.Check(Report);
                OpenAgain(player, Report);
            }
            else Report(null, stage.Classes.Find(file.Window) == null ? $"there is no class {file.Window}" : "it stays shut");
        }
        catch (CaseException slip) { Report(null, slip.Message); }
        catch (Exception error) { Log.Exception(error, "closing"); }
        finally { Log.Written -= Note; }
        return [.. findings.Distinct()];
    }

    void Look(SceneObject window, Report report)
    {
        if (ViewOf(window) is { url: { } url } && Platform.Folders.Packages.Find(url) == null)
            report(null, $"its layout {url} is not written");
        var whole = Sight.HeightOf(window);
        if (ViewManager.OpenViews.FirstOrDefault(view => view is { IsFullUI: true, gameObject: { ActiveInTree: true } other }
            && other != window && Sight.HeightOf(other).CompareTo(whole) > 0) is { } cover)
                report(null, $"it is hidden behind {cover.GetType().Name}");
        TextChecks.Content(new Sight(window), report);
        var real = Platform.Window;
        HashSet<(SceneObject?, string)> told = [];
        try
        {
            foreach (var (wide, high) in shapes)
            {
                Reshape(new NoWindow { Width = real.Height * wide / high, Height = real.Height });
                if (!window.Alive()) return;
                void Once(SceneObject? node, string what)
                {
                    if (told.Add((node, what))) report(node, (wide, high) == shapes[0] ? what : $"{what} at {wide}:{high}");
                }
                if (window.Get<UIFitScreen>()?.Factor < SmallestScale) Once(null, "it has to shrink beyond reading to fit the screen");
                var sight = new Sight(window);
                TextChecks.Places(sight, Once);
                ButtonChecks.Places(sight, Once);
            }
        }
        finally { Reshape(real); }
    }

    void Reshape(IWindow screen)
    {
        bool same = screen.Width == Platform.Window.Width;
        Platform.Window = screen;
        if (!same) stage.Settle();
    }

    static IView? ViewOf(SceneObject window) => ViewManager.OpenViews.FirstOrDefault(view => view.gameObject == window);

    /// <summary>By Escape where that must work; whatever is open then is closed by force.</summary>
    void Leave(SceneObject window, Report report)
    {
        var dialog = ConfirmMgr.Instance.CurrentConfirmView;
        bool Stands() => window.Alive() && window.ActiveInTree
            && (ViewOf(window) is { MustStay: false } || window.Get<PopUp>() != null);
        for (int presses = 0; Stands(); presses++)
        {
            // A question over it that must be answered holds it by right.
            if (dialog is { MustStay: true, IsAsking: true } || ViewManager.Topmost() is IView { MustStay: true }) break;
            if (presses == MostEscapes)
            {
                report(null, "Escape does not close it, and it does not declare MustStay");
                break;
            }
            new UIHand(window).Press(Key.Escape);
            stage.Settle();
        }
        CloseAll();
    }

    void CloseAll()
    {
        ConfirmMgr.Instance.CloseAll();
        // Those on top first, as a player would. A panel is left to its window, unless that forgets it.
        foreach (var view in ViewManager.OpenViews.Reverse().OrderBy(view => view.layerType == ViewLayer.NoneLayer).ToArray())
            if (view.IsOpened) view.CloseView();
        // What is left of pop-ups stood in no window.
        for (int left = MostEscapes; left > 0 && ViewManager.Topmost() is PopUp; left--) ViewManager.Escape();
        stage.CloseLayout();
        stage.Settle();
    }

    /// <summary>A window that is kept for the next time must not grow with every opening.</summary>
    void OpenAgain(CasePlayer player, Report report)
    {
        if (Round() is not { } second || Round() is not { } third) return;
        if (third.Count > second.Count && third.Except(second).FirstOrDefault() is { } extra)
            report(extra, $"every opening leaves {third.Count - second.Count} more objects");

        List<SceneObject>? Round()
        {
            if (!player.OpenAgain()) return null;
            CloseAll();
            return [.. leftovers.Objects().Where(node => !node.ActiveInTree).SelectMany(CaseStage.Nodes)];
        }
    }
}
