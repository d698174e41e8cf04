using Realm.Engine.Packages;
using Realm.Engine.Resources;

namespace Realm.Game.Tests.Support;

/// <summary>The stage of <c>realm show</c>: the real windows, tables and Controls, in the state that a case describes.</summary>
public abstract class CaseTest : IDisposable
{
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("realm-cases");
    readonly SentRequests requests = new();

    protected CaseTest()
    {
        Platform.Start(folders: new Folders(PackageFiles.FindInstall(), folder.FullName));
        Features.Forget();
        GameData.LoadTexts();
        Stage = new(typeof(CaseTest).Assembly);
        AppNet.gameNet = requests;
    }

    protected CaseStage Stage { get; }

    readonly List<(string Table, uint Key)> added = [];

    /// <summary>A row that the tables have for this test only.</summary>
    protected void Add<T>(uint key, T row) where T : class
    {
        GameData.Add(key, row);
        added.Add((typeof(T).Name, key));
    }

    /// <summary>Plays a case and hands over its window.</summary>
    protected UIHand Show(string window, string name = "usual") => Show(CaseFile.Of(window, name));
    protected UIHand Show(CaseFile file) => new(Stage.Show(file) ?? throw new InvalidOperationException($"{file} stays shut"));

    protected void Seconds(double count) => Stage.Frames((int)Math.Ceiling(count * Clocks.FramesPerSecond));

    /// <summary>The requests so far, to be compared with <see cref="Hex"/>.</summary>
    protected List<string> Sent => requests.Sent;
    protected static string Hex(ByteStream request) => Convert.ToHexString(request.AsSpan());

    /// <summary>The server says one thing more.</summary>
    protected void Hear(ByteStream reply)
    {
        var data = new NetData(reply.Length);
        reply.AsSpan().CopyTo(data.GetBuffer());
        AppNet.main.CallHandlers(data);
        Stage.Settle();
    }

    /// <summary>All that can be read on the screen, rising messages included.</summary>
    protected static List<string> Texts() => Platform.Scene.Root.AllBelow<UILabel>().ConvertAll(label => label.plainText);

    /// <summary>A case that only this test needs.</summary>
    protected CaseFile Write(string window, string text, string name = "usual")
    {
        var file = new CaseFile(Path.Combine(folder.CreateSubdirectory(window).FullName, name + ".txt"));
        File.WriteAllText(file.Path, text);
        return file;
    }

    public virtual void Dispose()
    {
        foreach (var (table, key) in added) BaseDataMgr.instance.GetTable(table).Remove(key);
        Stage.Reset();
        Platform.Stop();
        WebRequest.Stand = null;
        Features.Forget();
        folder.Delete(recursive: true);
        GC.SuppressFinalize(this);
    }
}
