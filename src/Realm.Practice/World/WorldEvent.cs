namespace Realm.Practice.World;

/// <summary>Something that has happened and that the client was told of. A feature declares its own in its own folder.</summary>
public abstract record WorldEvent;

/// <summary>All features have registered; nobody has come yet.</summary>
public sealed record Started : WorldEvent;

/// <summary>A character was made. It enters next; until then nothing reaches its client.</summary>
public sealed record Created(Hero Hero) : WorldEvent;

/// <summary>A character is gone for good, with all its state. Those who have kept its id forget it.</summary>
public sealed record Deleted(ulong Id) : WorldEvent;

/// <summary>A hero is about to enter. What it gets now it simply has: its client hears of it with all the rest, and not as news.</summary>
public sealed record Returning(Hero Hero) : WorldEvent;

/// <summary>A hero has signed in and has its record 3/1, but no map yet. The place for a feature's first pushes.</summary>
public sealed record Entered(Hero Hero, TimeSpan Away) : WorldEvent;

/// <summary>A hero's client has gone. What it had for the visit is still there.</summary>
public sealed record Left(Hero Hero) : WorldEvent;

/// <summary>A hero's client has loaded a map, or the next phase of one.</summary>
public sealed record MapEntered(Hero Hero, Place Place) : WorldEvent;

/// <summary>A hero is no longer there. Its client, if it has one, shows the place until the next is loaded.</summary>
public sealed record PlaceLeft(Hero Hero, Place Place) : WorldEvent;

/// <summary>Somebody, a player or a wanderer, has taken HP from a monster, perhaps its last.</summary>
public sealed record BeastHurt(Place Place, Beast Beast, Hero By, ulong Hurt) : WorldEvent;

/// <summary>Somebody has taken HP from somebody else, perhaps the last.</summary>
public sealed record HeroHurt(Hero Hero, Hero By, ulong Hurt) : WorldEvent;

/// <summary>A player, or a team, is paid for a monster.</summary>
public sealed record Killed(Hero Hero, Beast Beast, Place Place) : WorldEvent;

/// <param name="Killer">The hero who did it, if it was one.</param>
public sealed record Died(Hero Hero, Hero? Killer) : WorldEvent;

public sealed record LevelChanged(Hero Hero, ushort Before) : WorldEvent;

public sealed record PowerChanged(Hero Hero, ulong Before) : WorldEvent;

/// <summary>Goods or money were gained, or spent if <paramref name="Change"/> is negative. Moving them is no change.</summary>
public sealed record GoodsChanged(Hero Hero, uint GoodsId, long Change) : WorldEvent;

/// <summary>Goods were granted to a hero whose bag is full: they wait for room.</summary>
public sealed record GoodsOwed(Hero Hero, uint GoodsId) : WorldEvent;

public sealed record GoodsUsed(Hero Hero, uint GoodsId, uint Count) : WorldEvent;

/// <summary>A hero's first moment of a day: at midnight, or after <see cref="Entered"/>, also on its very first day.</summary>
public sealed record DayChanged(Hero Hero) : WorldEvent;
