namespace Realm.Game.Modules.Guild.War;

/// <summary>One of the four areas of the war: its letter, and a line for each of its places. The data is its number, from 1.</summary>
public abstract class WarArea<L, T> : UIEntry<int> where L : UIEntry<T>, new()
{
    [Child("area")] UISprite area;
    [Child("grid")] UIGrid grid;

    /// <summary>As many as there are places at most.</summary>
    protected abstract IEnumerable<T> Lines { get; }

    protected override void Show()
    {
        area.spriteName = FamilyWarModel.GetDjIcon(data - 1);
        grid.Fill<L, T>([.. Lines.Take(WarAreas.Places)]);
    }
}

public static class WarAreas
{
    public const int Places = 4;
    const int Count = 4;
    const string Own = "[127d31]", Other = "[402d27]";

    public static void Fill<A>(UIGrid grid) where A : UIEntry<int>, new() => grid.Fill<A, int>([.. Enumerable.Range(1, Count)]);

    /// <summary>Writing in an area's list stands on paper; the player's guild is green.</summary>
    public static string Color(string guild) => FamilyWarModel.IsOwn(guild) ? Own : Other;

    /// <summary>The colour, and the guild's name as its members wrote it.</summary>
    public static string Named(string guild) => Color(guild) + UILabel.Literal(GuildMode.GetGuildNameIcon(guild).name);

    /// <summary>Fills up what is missing to all places of an area.</summary>
    public static IEnumerable<T?> AllPlaces<T>(IReadOnlyList<T>? known) where T : class => Enumerable.Range(0, Places).Select(place => known?.ElementAtOrDefault(place));
}
