namespace Realm.Practice.World;

/// <summary>
/// What a minute of play is worth at a level. Activities pay by it, within a factor of two, so that none makes the others pointless; what
/// pays only experience or only gold may bring twice as much of it. The bench "earnings" tells what they really bring.
/// </summary>
public static class Wages
{
    const ulong ExperienceALevel = 300, GoldALevel = 80;

    public static ulong Experience(int level) => ExperienceALevel * (ulong)level;
    public static ulong Gold(int level) => GoldALevel * (ulong)level;

    /// <summary>Both, for so many minutes of play.</summary>
    public static Goods[] For(int level, double minutes) =>
        [new(Goods.Experience, (ulong)(Experience(level) * minutes)), new(Money.Gold, (ulong)(Gold(level) * minutes))];

    /// <summary>A dungeon far below a hero's level falls in no time, and pays less each time.</summary>
    public static ulong Due(ulong gain, Hero hero, Place place) =>
        place.Row.lvl is var level && level < hero.Level ? (ulong)Math.Ceiling(gain * Math.Pow((double)level / hero.Level, 1.5)) : gain;
}
