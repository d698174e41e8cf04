namespace Realm.Game.Common.Helpers;

/// <summary>Names what the tables lack, once each: the game goes on without it.</summary>
public static class ContentGap
{
    static readonly HashSet<string> told = [];

    public static void Tell(string gap)
    {
        if (told.Add(gap)) Log.Warning(gap);
    }
}
