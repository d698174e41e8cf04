namespace Realm.Game.Ui.Tips;

static class TableText
{
    /// <summary>The numbers of a column that holds text, whatever its brackets; none if anything else stands in it.</summary>
    public static uint[] Numbers(string? text)
    {
        string[] pieces = text?.Split(['[', ']', ',', ' '], StringSplitOptions.RemoveEmptyEntries) ?? [];
        var numbers = new uint[pieces.Length];
        for (int i = 0; i < pieces.Length; i++)
            if (!uint.TryParse(pieces[i], out numbers[i])) return [];
        return numbers;
    }
}
