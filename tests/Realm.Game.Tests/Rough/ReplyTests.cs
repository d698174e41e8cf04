using System.Text.RegularExpressions;

namespace Realm.Game.Tests.Rough;

/// <summary>Whatever a server says while the windows of its feature are open: nothing throws, nothing stays locked, and the next good word works.</summary>
public sealed partial class ReplyTests : CaseTest
{
    /// <summary>Of so many windows, one is treated in each plain run.</summary>
    const int WindowsForOne = 12;
    /// <summary>How often each reply comes with random fields.</summary>
    const int Rounds = 3;
    const int LongestWait = 11 * Clocks.FramesPerSecond;

    readonly List<string> faults = [];
    string at = "";
    int broken;

    public ReplyTests() => Log.Written += Hear;

    void Hear(string message, string trace, LogKind kind)
    {
        if (kind != LogKind.Exception) return;
        if (message.Contains(nameof(WireException)))
        {
            // Told and dropped.
            broken++;
            return;
        }
        string place = OwnLine.Match(trace) is { Success: true } own ? own.Value : trace.Split('\n')[0].Trim();
        faults.Add($"{at}: {message.Split('\n')[0]} {place}");
    }

    [GeneratedRegex(@"(?<=/)\w+\.cs:line \d+")]
    private static partial Regex OwnLine { get; }

    [Fact]
    public void Odd_replies_harm_no_window()
    {
        var chance = new Random(Rough.Seed);
        CaseFile[] files = [.. CaseFile.All().Where(file => file.Window is not (nameof(WaitingView) or nameof(TopMaskView)))
            .GroupBy(file => file.Window).Select(window => window.First(file => file.Name == "usual" || file == window.Last()))];
        chance.Shuffle(files);
        foreach (var file in files.Take(Math.Max(1, files.Length * Rough.Share / WindowsForOne))) Treat(file, chance);
        var told = faults.GroupBy(fault => fault[(fault.IndexOf(": ", StringComparison.Ordinal) + 2)..]).Select(group => group.First()).ToArray();
        Assert.True(broken > 0, "no broken message was noticed");
        Assert.True(told is [], $"seed {Rough.Seed}, {told.Length} faults:\n{string.Join('\n', told)}");
    }

    void Treat(CaseFile file, Random chance)
    {
        at = $"{file}";
        if (Stage.Show(file) == null) return;
        string[] good = [.. OddReplies.In(file)];
        var odd = new OddReplies(good, chance);
        foreach (var shape in RepliesFor(file, good))
        {
            at = $"{file}, reply {shape.Module}/{shape.Command}";
            byte[] whole = odd.Make(shape).ToArray();
            Say(whole);
            Say(whole);
            Say(whole[..chance.Next(2, whole.Length + 1)]);
            Say(Empty(shape));
            for (int round = 0; round < Rounds; round++) Say(odd.Make(shape).ToArray());
        }
        at = $"{file}, the good replies once more";
        // What is worn is only added to, and cases name pieces by their place.
        RoleMode.Instance.dicEquipt.Clear();
        RoleMode.Instance.elfEquip.Clear();
        foreach (string reply in good) Say(MessageText.Parse(reply)[0].Body.ToArray());
        Stage.Settle();
        // What comes next at a sign-in would be a map, which there is none of here; the busy sign gives up then.
        if (WaitingView.Instance.IsOpened) Stage.Frames(LongestWait);
        if (WaitingView.Instance.IsOpened) faults.Add($"{file}: the game still waits for an answer");
        if (TopMaskView.Instance.IsOpened) faults.Add($"{file}: the screen takes no touches");
        at = $"{file}, played once more";
        if (!OpensAgain(file)) faults.Add($"{file}: it does not open any more");
    }

    bool OpensAgain(CaseFile file)
    {
        ConfirmMgr.Instance.CloseAll();
        ViewManager.CloseAllView();
        // A map that the odd replies have made the game ask for does not come here.
        MapMode.Instance.IsChangingScene = false;
        // A level that the odd replies have brought may still be celebrated, over everything else.
        FunOpenMgr.Instance.StopFlyTask();
        Stage.Settle();
        // What a message opens may have been told only once.
        bool opensByItself = file.Read().Exists(line => line.Verb == "open");
        try { return Stage.Show(file, afresh: false) != null || !opensByItself; }
        // What came unasked may lie over what the case taps.
        catch (CaseException) { return true; }
    }

    void Say(byte[] body)
    {
        OddReplies.Say(body);
        Stage.Frames(2);
    }

    static byte[] Empty(MessageShape shape)
    {
        byte[] body = new byte[2 + shape.SmallestSize];
        (body[0], body[1]) = ((byte)shape.Module, (byte)shape.Command);
        return body;
    }

    /// <summary>What the case itself has heard, and all else that its feature hears.</summary>
    IEnumerable<MessageShape> RepliesFor(CaseFile file, string[] good)
    {
        string? home = Stage.Classes.Find(file.Window)?.Namespace;
        var heard = good.Select(reply => MessageText.Parse(reply)[0].Body.ToArray()).Select(body => (uint)(body[0] << 8 | body[1])).ToHashSet();
        return Messages.Schema.All.Where(shape => shape is { Kind: ShapeKind.Reply, IsSpare: false }
            && AppNet.main.HandlersOf(shape.Code) is [_, ..] handlers
            && (heard.Contains(shape.Code) || home != null && handlers.Any(handler => home.StartsWith(handler.Method.DeclaringType!.Namespace!))));
    }

    public override void Dispose()
    {
        Log.Written -= Hear;
        base.Dispose();
    }
}
