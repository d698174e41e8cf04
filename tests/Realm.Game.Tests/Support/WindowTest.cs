using Realm.Engine.Devices;
using Realm.Engine.Packages;
using Realm.Engine.Resources;
using Realm.Engine.Ui.Layout;

namespace Realm.Game.Tests.Support;

/// <summary>The real windows with their layouts, and nothing behind them. Each test begins with none open.</summary>
public abstract class WindowTest : IDisposable
{
    protected List<string> Errors { get; } = [];

    /// <summary>Tests that listen put their speaker here.</summary>
    protected virtual ISpeaker? Loud => null;

    protected WindowTest()
    {
        Platform.Start(speaker: Loud, folders: new Folders(PackageFiles.FindInstall(), Path.Combine(Path.GetTempPath(), $"realm-windows-{Environment.ProcessId}")));
        Platform.Workers.Inline = true;
        Platform.Clocks.Spent = static () => 0;
        GameData.Clear();
        Layouts.Word = LanguageManager.GetWord;
        MapMode.Instance.IsChangingScene = false;
        var stage = WindowStage.Build(UIRoot.Template().Clone());
        for (int i = 0; i < 600 && !stage.IsReady; i++) Platform.Frame();
        Assert.True(stage.IsReady);
        // What is loaded ahead comes last.
        Frames(20);
        Log.Written += Note;
    }

    void Note(string message, string trace, LogKind kind)
    {
        if (kind is LogKind.Error or LogKind.Exception) Errors.Add(kind == LogKind.Exception ? $"{message}\n{trace}" : message);
    }

    public virtual void Dispose()
    {
        Log.Written -= Note;
        Platform.Stop();
        GC.SuppressFinalize(this);
    }

    protected static void Frames(int count)
    {
        for (int i = 0; i < count; i++) Platform.Frame();
    }

    protected static void Seconds(float seconds) => Frames((int)MathF.Ceiling(seconds * Clocks.FramesPerSecond));

    /// <summary>Opens a window and waits until it stands.</summary>
    protected static UIHand Open(IView view)
    {
        view.OpenView();
        for (int i = 0; i < 60 && view.gameObject == null; i++) Platform.Frame();
        Assert.NotNull(view.gameObject);
        return new(view.gameObject);
    }
}
