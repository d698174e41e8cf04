namespace Realm.Practice.Features;

/// <summary>What a hero calls out to many at once. Inviting single people is no call.</summary>
public enum CallKind : byte
{
    TeamToWorld = 1, TeamToGuild, Quarry, Contest, Glade, DarkBoss, SecretArea,
}

/// <summary>Between two calls of a kind a hero pauses, or everybody else would read nothing but those.</summary>
public static class Calls
{
    public const ushort StillHeard = Guilds.Refused.CalledJustNow;

    const uint Pause = 15;

    sealed class Made
    {
        /// <summary>When the hero may call again. Saved, since a new sign-in is no pause.</summary>
        public SortedDictionary<CallKind, uint> Next { get; set; } = [];
    }

    /// <summary>The date from which on the hero may call again; 0 if it may at once.</summary>
    public static uint Next(Hero hero, CallKind kind, uint pause = Pause) =>
        hero.State<Made>().Next.GetValueOrDefault(kind) is var next && hero.World.IsAhead(next, pause) ? next : 0;

    /// <summary>The last question before a call. If it answers 0, the pause has begun.</summary>
    public static ushort Begin(Hero hero, CallKind kind, uint pause = Pause)
    {
        if (Next(hero, kind, pause) != 0) return StillHeard;
        hero.State<Made>().Next[kind] = hero.World.Timestamp + pause;
        return ResultCodes.Done;
    }
}
