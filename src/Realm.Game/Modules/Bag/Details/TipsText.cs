namespace Realm.Game.Modules.Bag.Details;

/// <summary>What the details and the tips of an item write alike.</summary>
public static class TipsText
{
    /// <summary>The sections of a tips record, each in its parts: a title and a text, if it is well made.</summary>
    public static IEnumerable<string[]> Sections(SysItemTips? row) =>
        from section in (row?.tips ?? "").Split('#', StringSplitOptions.RemoveEmptyEntries) select section.Replace("\\n", "\n").Split('|');

    /// <summary>One line for each [attribute, value].</summary>
    public static string AttributeLines(uint[][] attributes, string between) => string.Join('\n',
        from pair in attributes
        where pair.Length >= 2
        select PlayerConst.getPropertyNameById((int)pair[0], false) + between + VoUtils.GetAttr(pair[1], pair[0]));

    /// <summary>Sets a label of a section.</summary>
    public static void Write(this SceneObject section, string label, string text) => section.Find(label)?.Get<UILabel>()?.text = text;

    /// <summary>Lays out a table of tables, from the inside out.</summary>
    public static void RepositionAll(this UITable table)
    {
        foreach (var part in table.Owner.Children) part.Get<UITable>()?.RepositionAll();
        table.Reposition();
    }
}
