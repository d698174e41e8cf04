namespace Realm.Practice.Features;

/// <summary>
/// What helps to gain experience: the ticket for one more visit to the Training Grounds, and teas that make fights teach more.
/// </summary>
public sealed class Studies : PracticeFeature
{
    public static class Refused
    {
        public const ushort EnoughVisits = 45321;
    }

    const uint TrainingGrounds = 484, Ticket = 100069, SmallTea = 100049, Tea = 100050, ClearMind = 400100;
    /// <summary>The client is told the attempts of a day in one byte.</summary>
    const int MostVisits = byte.MaxValue;
    /// <summary>So long a mind stays clear, however much tea there was.</summary>
    const uint Longest = 366 * 24 * 3600;
    const ulong PercentMore = 50;

    sealed class Mind
    {
        public uint ClearUntil { get; set; }
    }

    protected override void Register()
    {
        Other<Bag>().AddUse(Ticket, UseTicket);
        Other<Bag>().AddUse(SmallTea, Drink);
        Other<Bag>().AddUse(Tea, Drink);
        When<Entered>(entered => ShowMind(entered.Hero));
    }

    uint SecondsClear(Hero hero) => World.SecondsTo(hero.State<Mind>().ClearUntil, Longest);

    public ulong Extra(Hero hero, ulong gain) => SecondsClear(hero) > 0 ? gain * PercentMore / 100 : 0;

    ushort UseTicket(ItemUse use)
    {
        var activities = Other<Activities>();
        ushort code = !use.Hero.HasOpen(TrainingGrounds) ? Timetable.Refused.TooYoung
            : activities.Allowed(use.Hero, TrainingGrounds) + use.Count > MostVisits ? Refused.EnoughVisits : use.Spend();
        if (code == ResultCodes.Done) activities.AddAttempts(use.Hero, TrainingGrounds, use.Count);
        return code;
    }

    /// <summary>A cup lasts the seconds of its `value`, and adds them to what is left of the last.</summary>
    ushort Drink(ItemUse use)
    {
        ushort code = use.Spend();
        if (code != ResultCodes.Done) return code;
        var mind = use.Hero.State<Mind>();
        mind.ClearUntil = World.Prolong(mind.ClearUntil, ulong.Parse(use.Row.value) * use.Count, Longest);
        ShowMind(use.Hero);
        return code;
    }

    void ShowMind(Hero hero)
    {
        if (SecondsClear(hero) is > 0 and var seconds) Other<Buffs>().Put(hero, ClearMind, seconds);
    }
}
