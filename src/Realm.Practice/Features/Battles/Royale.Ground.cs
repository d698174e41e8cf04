namespace Realm.Practice.Features;

// The walls that close in, and what clients are told.
sealed partial class Royale
{
    /// <summary>Keys of 130/3.</summary>
    const uint Rank = 1, Score = 2, Roles = 3, Kills = 4;
    /// <summary>What each second beyond the walls costs, in percent of all HP.</summary>
    const ulong Burn = 6, Percent = 100;
    /// <summary>Columns that somebody who runs from a wall goes beyond it.</summary>
    const int Inside = 8;

    sealed class Told
    {
        public (ushort Place, uint Score, int Roles, ushort Kills) Last { get; set; }
    }

    /// <summary>A stage of the walls, from 1; in the first they stand at the ends of the map.</summary>
    uint zone = 1;

    /// <summary>The columns between the walls; all of them before they close.</summary>
    (int Left, int Right) Walls(MapPlan plan) =>
        Now.Start != 0 && zone > 1 && Rules.Row<SysPubgSafeVo>(zone) is { safe: [[var left, ..], _, [var right, ..], ..] } ? ((int)left, (int)right) : (0, plan.Columns);

    (ushort X, ushort Y) SpotWithin(MapPlan plan)
    {
        var (left, right) = Walls(plan);
        var (x, y) = plan.Arrival();
        for (int tries = 0; tries < 30; tries++)
        {
            int column = World.Chance.Next(left + 1, Math.Max(left + 2, right));
            if (plan.CanStand(column, y)) return ((ushort)column, y);
        }
        return (x, y);
    }

    void Drive(Place place)
    {
        var fighters = Other<Fighters>();
        uint elapsed = World.Timestamp - Now.Start, now = Rules.Rows<SysPubgSafeVo>().Where(row => row.time <= elapsed).Select(row => row.id).DefaultIfEmpty(1u).Max();
        if (now > zone) place.Send(Reply_130.write_130_6((ushort)(zone = now)));
        var (left, right) = Walls(place.Plan);
        foreach (var hero in place.Heroes.Concat(place.Wanderers).Where(hero => !hero.Dead && Stands(hero)).ToList())
        {
            bool isOutside = hero.Character.X < left || hero.Character.X > right;
            if (isOutside) Other<Health>().Hurt(hero, Math.Max(1, hero.HpFull * Burn / Percent));
            if (!hero.IsWanderer || fighters.DutyOf(hero) is not { } duty) continue;
            // They run from the walls before they strike again.
            if (isOutside && duty.Post == null) fighters.Charge(hero, Duty with { Seeks = Quarry.None, Post = Refuge(place.Plan, left, right, hero.Character.X < left) });
            else if (!isOutside && duty.Post != null || duty.Seeks == Quarry.None && !isOutside) fighters.Charge(hero, Duty);
        }
    }

    static (ushort X, ushort Y) Refuge(MapPlan plan, int left, int right, bool fromLeft) =>
        ((ushort)(fromLeft ? Math.Min(right, left + Inside) : Math.Max(left, right - Inside)), plan.Arrival().Y);

    // ---- what clients are told

    /// <summary>Before a run it promises a whole first round.</summary>
    ByteStream Info(Hero hero)
    {
        var (run, hall) = (Now, World.State<Hall>());
        bool isOpen = Other<Timetable>().IsRunning(Activity), runs = Runs() && run.Round > 0;
        byte round = runs ? run.Round : isOpen ? (byte)1 : (byte)0;
        uint end = runs && run.Start != 0 ? run.Start + Length : World.Timestamp + Length;
        uint total = WarriorOf(hero) is { } warrior && runs ? warrior.Before + warrior.Score() : hero.State<Record>().Total;
        return Reply_130.write_130_1(round, end, total, (ushort)(hall.Finalists.IndexOf(hero.Id) + 1), Warrior.Image(World, hall.Champion),
            [.. hall.Finalists.Index().Select(one => new PKeyString { key = (uint)one.Index + 1, val = World.Heroes.Find(one.Item)?.Name ?? "" })]);
    }

    int Counted => Now.Warriors.Count(one => one.Fell == 0);

    ByteStream BattleInfo(Hero hero)
    {
        var run = Now;
        var ranked = Warrior.Ranked(run.Warriors);
        var own = WarriorOf(hero)!;
        hero.Visit<Told>().Last = (Warrior.PlaceOf(hero, ranked), own.Score(), Counted, own.Kills);
        return Reply_130.write_130_2(run.Round, run.Start, run.Start + Length, Warrior.PlaceOf(hero, ranked), own.Score(), (ushort)Counted, own.Kills, Warrior.Lines(World, ranked));
    }

    /// <summary>The rank comes first wherever standings are sent, or clients would not take them.</summary>
    void Tell(Place place)
    {
        hasNews = false;
        var ranked = Warrior.Ranked(Now.Warriors);
        var lines = Warrior.Lines(World, ranked);
        foreach (var hero in place.Heroes)
        {
            if (WarriorOf(hero) is not { Fell: 0 } own) continue;
            var now = (Place: Warrior.PlaceOf(hero, ranked), Score: own.Score(), Roles: Counted, own.Kills);
            var before = hero.Visit<Told>().Last;
            hero.Visit<Told>().Last = now;
            List<PKeyValue> news = [new() { key = Rank, val = now.Place }];
            if (now.Score != before.Score) news.Add(new() { key = Score, val = now.Score });
            if (now.Roles != before.Roles) news.Add(new() { key = Roles, val = (uint)now.Roles });
            if (now.Kills != before.Kills) news.Add(new() { key = Kills, val = now.Kills });
            hero.Send(Reply_130.write_130_3(news, lines));
        }
    }
}
