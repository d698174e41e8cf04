using Realm.Engine.Ui.Layout;

namespace Realm.Game.Modules.Equipment.StarGear;

/// <summary>One bonus of the star suit, the block "starsuit": a heading, the seven places, and what it gives.</summary>
public static class StarSuitCell
{
    public const int Places = 7;
    public const string Pale = "[bea98e]", Dark = "[434343]";

    public static void ShowTitle(SceneObject cell, string title) => cell.Find("suit")!.Get<UILabel>()!.text = title;

    /// <summary>The places whose pieces have this grade stand out from the others.</summary>
    public static void ShowPlaces(SceneObject cell, List<PGoods> worn, long grade, bool dim)
    {
        for (int place = 1; place <= Places; place++)
            ShowPlace(cell, place - 1, VoUtils.GetStarEquipPosName(place),
                worn.Exists(piece => piece.EquipPlace == place && piece.StarGrade >= grade) ? "good" : dim ? "steel" : "quiet");
    }

    public static void ShowPlace(SceneObject cell, int index, string name, string color)
    {
        var label = cell.Find("pos/" + index)!.Get<UILabel>()!;
        (label.text, label.color) = (name, Layouts.Color(color));
    }

    public static void ShowLines(UIGrid grid, List<string> lines)
    {
        foreach (var (label, line) in VoUtils.GetGameObjList(grid, lines.Count, reposition: false)!.Zip(lines))
            label.Get<UILabel>()!.text = line;
        grid.Reposition();
    }

    /// <param name="lit">The value stands out from its name.</param>
    public static string Line(uint attribute, uint value, string color, bool lit) =>
        $"{color}{EquipFacts.AttributeName(attribute)}:{(lit ? "[-]" : "")} {VoUtils.GetAttr(value, attribute)}";
}
