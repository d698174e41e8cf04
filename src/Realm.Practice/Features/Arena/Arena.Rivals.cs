namespace Realm.Practice.Features;

// Whom a hero may challenge, and who comes to challenge it.
sealed partial class Arena
{
    const int Shown = 50, MostStories = 30, Pause = 30, Reach = 5;
    /// <summary>The four stand up to this part of the hero's place above it.</summary>
    const int Stride = 25;
    const uint ShortestPeace = 4 * 3600, LongestPeace = 10 * 3600;
    const uint Climbed = 31;

    // ---- who is who

    /// <summary>In percent: what people from elsewhere show of their strength. The ladder goes up to those whom only a grown hero beats.</summary>
    const ulong Restraint = 78;
    static ulong PercentOf(Hero hero) => hero.Temper == Temper.Elsewhere ? Restraint : 100;

    Hero[] People => [.. World.Heroes.Elsewhere, .. World.Heroes.Wanderers];

    /// <summary>Who does not exist is like somebody of about their level.</summary>
    (Hero Model, ulong Percent) Likeness(ulong madeUp)
    {
        double level = Ladder.LevelOf(madeUp);
        int job = (int)(madeUp % 3) + 1;
        var model = World.Heroes.Elsewhere.Where(one => one.Character.Job == job).MinBy(one => Math.Abs(one.Level - level))!;
        return (model, (ulong)(Restraint * level * level / (model.Level * model.Level)));
    }

    ulong PowerOf(ulong id)
    {
        if (World.Heroes.Find(id) is { } hero) return hero.Attributes.Power * PercentOf(hero) / 100;
        var (model, percent) = Likeness(id);
        return model.Attributes.Power * percent / 100;
    }

    /// <summary>Somebody as they fight.</summary>
    PRobot CopyOf(ulong id)
    {
        if (World.Heroes.Find(id) is { } hero) return Copies.Scale(Copies.Of(hero), PercentOf(hero));
        var (model, percent) = Likeness(id);
        var copy = Copies.Scale(Copies.Of(model), percent);
        (copy.userid, copy.name, copy.customIcon, copy.lvl) = (id, "", "", (ushort)Ladder.LevelOf(id));
        return copy;
    }

    PHeroes Record(ulong id, int place)
    {
        var copy = CopyOf(id);
        return new()
        {
            pos = (ushort)place, userid = id, name = copy.name, job = copy.job, lvl = copy.lvl, sex = copy.sex, fightpoint = copy.fightpoint,
            weapon = copy.weapon, weaponStar = copy.weaponStar, fashion = copy.fashion, wing = copy.wing, canChallenge = true, customIcon = copy.customIcon,
            turnLvl = copy.turnLvl, rank = GradeOf(ScoreOf(id)),
        };
    }

    // ---- rivals

    /// <summary>Some places above the hero, the nearest first; whoever stands near the top also meets those below.</summary>
    IEnumerable<ulong> Near(Hero hero)
    {
        var order = Now.Order;
        int place = Now.PlaceOf(hero.Id), step = Math.Max(1, place / Stride);
        return Enumerable.Range(1, Rivals).Select(count => place - count * step).Concat(Enumerable.Range(1, place - 1).Reverse())
            .Where(above => above > 0).Concat(Enumerable.Range(place + 1, Rivals)).Where(one => one <= order.Count).Select(one => order[one - 1]).Distinct();
    }

    void FillUp(Hero hero)
    {
        var fame = FameOf(hero);
        if (World.IsOver(fame.RivalsOf) || fame.Rivals.TrueForAll(rival => rival.Result != 0)) (fame.RivalsOf, fame.Rivals) = (World.Day, []);
        // Somebody may have left the ladder.
        fame.Rivals.RemoveAll(rival => Now.PlaceOf(rival.Id) == 0);
        foreach (ulong id in Near(hero))
            if (fame.Rivals.Count < Rivals && !fame.Rivals.Exists(rival => rival.Id == id)) fame.Rivals.Add(new() { Id = id });
    }

    /// <summary>The hero has risen: whoever stands below it now makes room for others, and all are open again.</summary>
    void Replace(Hero hero, ulong beaten)
    {
        var fame = FameOf(hero);
        int place = Now.PlaceOf(hero.Id);
        fame.Rivals.RemoveAll(rival => Now.PlaceOf(rival.Id) > place);
        var kept = fame.Rivals.ConvertAll(rival => rival.Id);
        fame.Rivals.ForEach(rival => rival.Result = 0);
        FillUp(hero);
        (fame.Beaten, fame.Next) = (beaten, fame.Rivals.Find(rival => !kept.Contains(rival.Id))?.Id ?? 0);
    }

    /// <summary>The weaker first, which is the order in which the client shows them and pays for them.</summary>
    void SendRivals(Hero hero)
    {
        Join(hero);
        FillUp(hero);
        var fame = FameOf(hero);
        var list = fame.Rivals.ConvertAll(rival =>
        {
            var record = Record(rival.Id, Now.PlaceOf(rival.Id));
            record.isChallenge = rival.Result;
            return record;
        }).OrderBy(record => record.fightpoint).ToList();
        fame.Rivals = [.. list.Select(record => fame.Rivals.Find(rival => rival.Id == record.userid)!)];
        byte next = 0;
        List<PHeroes> old = [];
        // The window of results asks, too, and shows nobody.
        if (fame.Next != 0 && hero.Place is { Rules.IsDungeon: false })
        {
            next = (byte)(list.FindIndex(record => record.userid == fame.Next) + 1);
            // Who was beaten may have left the ladder since.
            if (next > 0 && Now.PlaceOf(fame.Beaten) is > 0 and var place) old = [Record(fame.Beaten, place)];
            (fame.Next, fame.Beaten) = (0, 0);
        }
        for (int i = 0; i < list.Count; i++)
            list[i].winRewardLits = [.. Rules.Drop(RowOf(GradeOf(fame.Score) + (i >= Rivals / 2 ? 1 : 0)).show).Select(goods => new PKeyValue { key = goods.Id, val = (uint)goods.Count })];
        hero.Send(Reply_19.write_19_2(list, next, old));
    }

    // ---- who challenges the hero

    /// <summary>Every few hours somebody from below tries, also while the hero is away.</summary>
    void BeVisited(Hero hero)
    {
        if (!hero.HasOpen(Function)) return;
        var fame = FameOf(hero);
        if (World.IsAhead(fame.Visit, LongestPeace)) return;
        bool isFirst = fame.Visit == 0;
        fame.Visit = World.Timestamp + (uint)World.Chance.Next((int)ShortestPeace, (int)LongestPeace);
        if (!isFirst) Visit(hero, wins: null);
    }

    void Visit(Hero hero, bool? wins)
    {
        int place = Now.PlaceOf(hero.Id);
        ulong[] below = [.. Now.Order.Skip(place).Take(Reach).Where(id => World.Heroes.Find(id) is not { IsWanderer: false })];
        if (place == 0 || below.Length == 0) return;
        ulong visitor = below[World.Chance.Next(below.Length)];
        ulong own = hero.Attributes.Power, other = PowerOf(visitor);
        bool won = wins ?? World.Chance.NextDouble() * (own + other) < other;
        if (won) Now.Swap(place, Now.PlaceOf(visitor));
        TellOfVisit(hero, new(1, visitor, won ? (byte)1 : (byte)0, World.Timestamp, Now.PlaceOf(hero.Id)));
    }

    // ---- records

    void Tell(Hero hero, Story story)
    {
        var stories = FameOf(hero).Stories;
        stories.Insert(0, story);
        if (stories.Count > MostStories) stories.RemoveAt(MostStories);
    }

    void TellOfVisit(Hero hero, Story story)
    {
        Tell(hero, story);
        var fame = FameOf(hero);
        fame.Unread = (byte)Math.Min(fame.Unread + 1, byte.MaxValue);
        hero.Send(Reply_19.write_19_11(fame.Unread));
    }

    PHeroesHistory Told(Story story)
    {
        var foe = World.Heroes.Find(story.Foe);
        return new()
        {
            type = story.Type, isRobot = foe == null, id = story.Foe, sex = foe?.Character.Sex ?? SexOf(story.Foe), name = foe?.Name ?? "", time = story.Time,
            result = story.Result, pos = (uint)story.Place,
        };
    }

    byte SexOf(ulong id) => Ladder.IsMadeUp(id) ? CopyOf(id).sex : (byte)1;
}
