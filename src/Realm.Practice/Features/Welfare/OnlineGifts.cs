namespace Realm.Practice.Features;

/// <summary>Gifts for the minutes that a hero plays on one day.</summary>
sealed class OnlineGifts : PracticeFeature
{
    const int Minute = 60;

    sealed class Played
    {
        public double Seconds { get; set; }
        public SortedSet<byte> Claimed { get; set; } = [];
    }

    /// <summary>What is not added to the day's time yet, and what the client was told.</summary>
    sealed class Clock
    {
        public double Since { get; set; }
        public int Due { get; set; }
    }

    GiftList Gifts => field ??= new(Rules, 1000004);

    protected override void Register()
    {
        On<Request_29_5>((hero, _) => Send(hero));
        On<Request_29_6>((hero, wish) => hero.Send(Reply_29.write_29_6(
            Gifts.Claim(hero, wish.type, hero.Today<Played>().Claimed, gift => TimeOf(hero) >= gift.type * Minute), wish.type)));
        When<Entered>(entered => entered.Hero.Visit<Clock>().Since = World.Seconds);
        When<Left>(left => Add(left.Hero));
        When<DayChanged>(day =>
        {
            // The minutes before midnight belong to yesterday.
            day.Hero.Visit<Clock>().Since = World.Seconds;
            Send(day.Hero);
        });
        Every(1, () =>
        {
            foreach (var hero in World.Heroes.Playing)
                if (Due(hero) != hero.Visit<Clock>().Due) Send(hero);
                // A world that is struck down takes no more than the last minute along.
                else if (World.Seconds >= hero.Visit<Clock>().Since + Minute) Add(hero);
        });
    }

    double TimeOf(Hero hero) => hero.Today<Played>().Seconds + World.Seconds - hero.Visit<Clock>().Since;
    int Due(Hero hero) => Gifts.All.Count(gift => TimeOf(hero) >= gift.type * Minute);

    void Add(Hero hero)
    {
        hero.Today<Played>().Seconds = TimeOf(hero);
        hero.Visit<Clock>().Since = World.Seconds;
    }

    void Send(Hero hero)
    {
        Add(hero);
        int due = hero.Visit<Clock>().Due = Due(hero);
        double left = due < Gifts.All.Length ? Gifts.All[due].type * Minute - TimeOf(hero) : 0;
        hero.Send(Reply_29.write_29_5((ushort)Math.Ceiling(left), (byte)due, [.. hero.Today<Played>().Claimed]));
    }
}
