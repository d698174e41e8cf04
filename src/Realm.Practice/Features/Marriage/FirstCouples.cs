namespace Realm.Practice.Features;

/// <summary>
/// The celebration of a new server lists who has married first, and whoever marries in that week has a title. Petra and Ansel, who renew their vows
/// every evening, were quicker than anybody.
/// </summary>
sealed class FirstCouples : PracticeFeature
{
    static class Refused
    {
        public const ushort NothingWaits = 55251;
    }

    const uint Function = 487, Card = 400198, Title = 11;
    const int Listed = 20;
    const byte NotYet = 0, Waits = 1, Claimed = 2;

    sealed class Claim
    {
        public bool IsEarned { get; set; }
        public bool IsTaken { get; set; }
    }

    DayEvent Week => Other<EventWeeks>().Celebration;

    protected override void Register()
    {
        Week.Tells(SendCouples);
        // Who was married in time and has not come for the title gets it all the same.
        Week.Closes(hero =>
        {
            if (Week.Kept<Claim>(hero) is { IsEarned: true, IsTaken: false }) Reward(hero);
        });
        On<Request_29_130>((hero, _) =>
        {
            bool waits = StateOf(hero) == Waits;
            if (waits) Reward(hero);
            hero.Send(Reply_29.write_29_130(waits ? ResultCodes.Done : Refused.NothingWaits));
        });
        When<CoupleChanged>(change =>
        {
            if (change is { IsOver: false, Couple.IsMarried: true } && Week.IsRunning && Other<Couples>().Both(change.Couple) is ({ } a, { } b))
                foreach (var one in (ReadOnlySpan<Hero>)[a, b])
                    if (!one.IsWanderer) Week.Kept<Claim>(one).IsEarned = true;
            foreach (var hero in World.Heroes.Playing)
                if (IsOpenTo(hero)) SendCouples(hero);
        });
    }

    bool IsOpenTo(Hero hero) => Week.IsOpenTo(hero) && hero.HasOpen(Function);

    IEnumerable<Couples.Wed> InWeek => [.. Other<Couples>().OldCouples, .. Other<Couples>().FirstWeddings.Where(wed => wed.Time >= Week.Began)];

    byte StateOf(Hero hero) => !IsOpenTo(hero) || !Week.Kept<Claim>(hero).IsEarned ? NotYet : Week.Kept<Claim>(hero).IsTaken ? Claimed : Waits;

    void Reward(Hero hero)
    {
        Week.Kept<Claim>(hero).IsTaken = true;
        Other<Titles>().Grant(hero, Title);
    }

    void SendCouples(Hero hero)
    {
        bool isOpen = IsOpenTo(hero);
        hero.Send(Reply_29.write_29_129(Function, isOpen ? Week.Ends : 0, StateOf(hero), isOpen ? [new Goods(Card).Record()] : [],
            isOpen ? [.. InWeek.Take(Listed).Select((wed, place) => new PActMarryRank { pos = (byte)(place + 1), idA = wed.A, nameA = wed.NameA, idB = wed.B, nameB = wed.NameB })] : []));
    }
}
