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
    /// <param name="standing">Called when the window stands as the case describes it: the time for a picture.</param>
    public List<Finding> Through(CaseFile file, Action? standing = null)
    {
        List<Finding> findings = [];
        var player = new CasePlayer(stage, file);
        void Report(string where, string what) => findings.Add(new(file.ToString(), where, what));
        void Note(string message, string trace, LogKind kind)
        {
            if (kind is LogKind.Info or LogKind.Warning) return;
            string source = kind == LogKind.Exception ? " " + trace.Split('\n')[0].Trim() : "";
            Report("", (player.Line?.Slip(message).Message ?? message) + source);
        }

        stage.Reset();
        Log.Written += Note;
        try
        {
            player.Play();
            standing?.Invoke();
            if (player.Shown == null) Report("", stage.Classes.Find(file.Window) == null ? $"there is no class {file.Window}" : "it stays shut");
        }
        catch (CaseException slip) { Report("", slip.Message); }
        finally { Log.Written -= Note; }
        return [.. findings.Distinct()];
    }
}
