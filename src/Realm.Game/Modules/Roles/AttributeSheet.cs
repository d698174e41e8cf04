using System.Globalization;

namespace Realm.Game.Modules.Roles;

/// <summary>Blocks of "propertyline": each line, and the label of its value, is named after the number of its attribute.</summary>
static class AttributeSheet
{
    public const int Defence = 34, AttackRange = 35;

    /// <summary>The values of a block. What its attributes are called comes from their table.</summary>
    public static void Collect(SceneObject block, List<UILabel> values)
    {
        values.Clear();
        values.AddRange(block.AllBelow<UILabel>(includeInactive: true).Where(label => label.Owner.Name == label.Owner.Parent!.Name));
        foreach (var value in values)
            if (value.Owner.Parent!.Find("name")!.Get<UILabel>() is { text: "" } name) name.text = VoUtils.GetRoleAttr(IdOf(value));
    }

    public static void Write(List<UILabel> values, Func<int, string> textOf)
    {
        foreach (var value in values)
            if (IdOf(value) is not 0 and var id) value.text = textOf(id);
    }

    public static string Range(ulong least, ulong most) => $"{least:N0}-{most:N0}";

    static int IdOf(UILabel value) => int.TryParse(value.Owner.Name, CultureInfo.InvariantCulture, out int id) ? id : 0;
}
