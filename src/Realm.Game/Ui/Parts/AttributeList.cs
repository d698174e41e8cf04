namespace Realm.Game.Ui.Parts;

/// <summary>Attribute lines, one below the other.</summary>
public sealed class AttributeList : CommonPart
{
    [Child("grid")] UIGrid grid;

    /// <summary>Rows of [attribute, value], as tables have them. With the rows of the next step, each line shows its gain.</summary>
    public void Show(IEnumerable<uint[]>? now, IEnumerable<uint[]>? next = null)
    {
        var lines = new OrderedDictionary<uint, (long Now, long Next)>();
        foreach (var row in now ?? [])
            if (row is [var id, var value, ..]) lines[id] = (lines.GetValueOrDefault(id).Now + value, 0);
        foreach (var row in next ?? [])
            if (row is [var id, var value, ..]) lines[id] = (lines.GetValueOrDefault(id).Now, lines.GetValueOrDefault(id).Next + value);
        Show([.. lines.Select(line => ((int)line.Key, (ulong)line.Value.Now, next == null ? 0 : line.Value.Next - line.Value.Now))]);
    }

    public void Show(IReadOnlyList<(int Attribute, ulong Value, long Gain)> lines) => grid.Fill<LineItem, (int, ulong, long)>(lines);

    sealed class LineItem : UIEntry<(int Attribute, ulong Value, long Gain)>
    {
        [Child("")] AttributeLine line;

        protected override void Show() => line.Show(data.Attribute, data.Value, data.Gain);
    }
}
