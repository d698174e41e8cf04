namespace Realm.Game.Modules.MonsterAtlas.Books;

/// <summary>A place for attributes, or for the words that say why there are none.</summary>
sealed class BookAttributes(SceneObject node)
{
    readonly AttributeList rows = node.Find("rows")!.Get<AttributeList>()!;
    readonly UILabel note = node.Find("Label")!.Get<UILabel>()!;

    /// <param name="next">Of the next step: each line shows its gain.</param>
    public void Show(uint[][]? attributes, uint[][]? next = null)
    {
        note.text = "";
        rows.Show(Named(attributes), next == null ? null : Named(next));
    }

    public void Say(string words)
    {
        rows.Show(Named(null));
        note.text = words;
    }

    static IEnumerable<uint[]> Named(uint[][]? attributes) => (attributes ?? []).Where(row => row is [not 0, _, ..]);
}
