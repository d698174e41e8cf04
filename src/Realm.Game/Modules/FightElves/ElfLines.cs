namespace Realm.Game.Modules.FightElves;

static class ElfLines
{
    /// <summary>Writes a text into each line of a small grid.</summary>
    /// <param name="none">The key of what it says when there is none.</param>
    public static void Write(this UIGrid grid, IReadOnlyList<string> lines, string? none = null)
    {
        if (lines.Count == 0 && none != null) lines = [Word(none)];
        foreach (var (label, line) in (VoUtils.GetGameObjList(grid, lines.Count, reposition: false) ?? []).Zip(lines)) label.Get<UILabel>()!.text = line;
        grid.Reposition();
    }
}
