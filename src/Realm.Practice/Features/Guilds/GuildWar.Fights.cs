namespace Realm.Practice.Features;

// The three battlefields. Each guild waits on the first in a crowd of its own; when the fight begins, the guilds of a match meet there.
sealed partial class GuildWar
{
    const uint FirstField = 23201;
    const int Fields = 3;
    /// <summary>Columns around a totem, its own, and the row of those who guard it.</summary>
    const int RingBegins = 165, RingEnds = 200, TotemColumn = 188, GuardsApart = 5;
    const ushort GuardRow = 42;
    /// <summary>So many of each guild fight on a battlefield, if they are there.</summary>
    const int CrewSize = 4;
    const uint SecondsToRead = 6, Knockout = 10;
    /// <summary>Where no player is, a totem changes hands about so often.</summary>
    const int SecondsOfLuck = 25;
    /// <summary>Numbers of the crowds in which guilds fight: above those of all guilds.</summary>
    const ulong Crowds = 1_000_000;
    const double FairScore = 150;
    const uint ForJoining = 1084, ForFights = 1085, Spoils = 2;
    /// <summary>Keys of 55/4: a totem has its number, a guild its camp and this.</summary>
    const uint OwnScore = 4;
    const uint MeritOfVictory = 30, MeritOfDefeat = 15;

    sealed class Ground(PracticeWorld world, GuildWar war) : MapRules(world)
    {
        public override bool IsDungeon => true;
        public override ushort Admit(Hero hero, SysMapVo map) => base.Admit(hero, map) is not ResultCodes.Done and var code ? code : war.Admit(hero, (uint)map.id);
        public override bool TakesBack(Hero hero) => war.Admit(hero, hero.Character.Map) == ResultCodes.Done;
        public override ulong CrowdOf(Hero hero) => war.CrowdOf(hero);
        public override byte CampOf(Hero hero) => war.CampOf(hero);
        public override (ushort X, ushort Y) ArrivalOf(Hero hero, MapPlan plan) => war.ArrivalOf(hero, plan);
        /// <summary>The fight is over, and the way to this field is shut.</summary>
        public override bool IsOverFor(Hero hero) => war.Admit(hero, Place.Map) != ResultCodes.Done;
        public override void Arrived(Hero hero) => war.Arrive(hero);
        protected override double SecondsToRead => GuildWar.SecondsToRead;
        protected override void LeadOut(Hero hero) => war.LeadOut(hero);
        /// <summary>The map's mode says the rest: other guilds are foes.</summary>
        public override bool? AreFoes(Hero hero, Hero other) => war.IsFought(Place) ? null : false;
    }

    protected internal override MapRules? RulesFor(SysMapVo map) => map.id is >= (int)FirstField and < (int)(FirstField + Fields) ? new Ground(World, this) : null;

    void RegisterFights() => When<Died>(died =>
    {
        if (died.Killer is not { Place: { } place } killer || !IsFought(place) || MatchOf(Guilds.GuildOf(killer)) is not { } match) return;
        if (match.Heroes.TryGetValue(killer.Id, out uint score)) match.Heroes[killer.Id] = score + Knockout;
    });

    // ---- who is where

    ushort Admit(Hero hero, uint map) => !TakesPart(Guilds.GuildOf(hero)) ? Refused.NotInWar
        : map != FirstField && Now.Phase != Fighting ? Refused.WayIsShut : ResultCodes.Done;

    ulong CrowdOf(Match match) => Crowds + (ulong)Now.Matches.IndexOf(match);

    ulong CrowdOf(Hero hero)
    {
        ulong guild = Guilds.GuildOf(hero);
        return Now.Phase == Fighting && MatchOf(guild) is { } match ? CrowdOf(match) : guild;
    }

    /// <summary>From 1, in the order of the match; 0 while all wait.</summary>
    byte CampOf(Hero hero) => CampOf(Guilds.GuildOf(hero));
    byte CampOf(ulong guild) => Now.Phase == Fighting && MatchOf(guild) is { } match ? (byte)(match.Sides.FindIndex(side => side.Guild == guild) + 1) : (byte)0;

    /// <summary>
    /// The first camp comes from the west and the second from the east. The third of a final begins at the western way: farthest from this totem, and
    /// next to another.
    /// </summary>
    (ushort X, ushort Y) ArrivalOf(Hero hero, MapPlan plan)
    {
        int camp = CampOf(hero);
        int point = MapPlan.StartPoint + Math.Max(0, camp - 1);
        var at = plan.Things.FirstOrDefault(thing => thing.Kind == MapPlan.Point && thing.Id == point);
        return at.Id == 0 ? plan.Arrival() : (at.X, at.Y);
    }

    Place? PlaceOf(Match match, int field) => Other<Maps>().Lively.Find(place => place.Map == FirstField + field && place.Crowd == CrowdOf(match));

    bool IsFought(Place? place) => Now.Phase == Fighting && place is { Crowd: >= Crowds } && Present.Any(match => CrowdOf(match) == place.Crowd);

    IEnumerable<Hero> OnField => World.Heroes.Playing.Where(hero => hero.Place?.Rules is Ground);

    void Arrive(Hero hero)
    {
        ulong guild = Guilds.GuildOf(hero);
        if (MatchOf(guild) is not { } match) return;
        if (IsFought(hero.Place))
        {
            match.Heroes.TryAdd(hero.Id, 0u);
            Muster(match, hero.Place!);
            hero.Send(Reply_8.write_8_8(World.SecondsTo(Now.End, SecondsToFight)));
        }
        // Also while all wait: without it clients count no time.
        hero.Send(Reply_55.write_55_3(Now.Stage, Now.Round, Now.End, match.Heroes.GetValueOrDefault(hero.Id),
            [.. match.Sides.Select((side, place) => new PGuildWarGuildInfo
            {
                guildId = side.Guild, guildName = TitleOf(side.Guild), camp = (byte)(place + 1), score = side.Score,
            })],
            [.. match.Totems.Select((holder, field) => new PKeyValue64 { key = (uint)field + 1, val = holder })]));
    }

    /// <summary>Wanderers stand by their guilds, equally many on each side as long as there are enough.</summary>
    void Muster(Match match, Place place)
    {
        var fighters = Other<Fighters>();
        var sides = match.Sides.ConvertAll(side => (side.Guild, Players: place.Heroes.Count(hero => Guilds.GuildOf(hero) == side.Guild),
            Company: place.Wanderers.FindAll(one => fighters.DutyOf(one) != null && Guilds.GuildOf(one) == side.Guild),
            Free: Guilds.MembersOf(side.Guild).Count(member => member.IsWanderer && fighters.DutyOf(member) == null)));
        int size = Math.Max(sides.Max(side => side.Players), Math.Min(CrewSize, sides.Min(side => side.Players + side.Company.Count + side.Free)));
        foreach (var (camp, side) in sides.Index())
        {
            int missing = size - side.Players - side.Company.Count;
            foreach (var last in side.Company.Take(-missing)) fighters.Dismiss(last);
            if (missing <= 0) continue;
            var duty = new Duty { Seeks = Quarry.Players | Quarry.Wanderers, Camp = (byte)(camp + 1), Company = 1 };
            // They begin where their guild does, and then guard the totem.
            foreach (var (number, newcomer) in fighters.Call(place, missing, duty, one => Guilds.GuildOf(one) == side.Guild).Index())
                fighters.Charge(newcomer, duty with { Post = ((ushort)(TotemColumn + GuardsApart * (number - CrewSize / 2)), GuardRow) });
        }
    }

    // ---- the fight

    void Add(uint points)
    {
        foreach (var match in Present)
            foreach (ulong id in match.Heroes.Keys.ToList())
            {
                match.Heroes[id] += points;
                if (World.Heroes.Find(id) is { } hero) match.Sides.Find(side => side.Guild == Guilds.GuildOf(hero))?.Score += points;
            }
    }

    /// <summary>Each second a held totem brings its guild a point, and those who stand by it, too.</summary>
    void Count()
    {
        foreach (var match in Present.Where(match => match.Winner == 0))
        {
            List<PKeyValue64> news = [];
            var places = Enumerable.Range(0, Fields).Select(field => PlaceOf(match, field)).ToArray();
            for (int field = 0; field < Fields; field++)
            {
                ulong before = match.Totems[field], holder = places[field] is { } place ? HolderOn(place, before)
                    : before == 0 || World.Chance.Next(SecondsOfLuck) == 0 ? Draw(match) : before;
                if (holder != before) news.Add(new() { key = (uint)field + 1, val = match.Totems[field] = holder });
                match.Sides.Find(side => side.Guild == holder)?.Score += 1;
                foreach (var guard in places[field]?.Heroes.Where(hero => IsAtTotem(hero) && Guilds.GuildOf(hero) == holder) ?? [])
                    match.Heroes[guard.Id] = match.Heroes.GetValueOrDefault(guard.Id) + 1;
            }
            if (places.All(place => place == null)) continue;
            news.AddRange(match.Sides.Select((side, camp) => new PKeyValue64 { key = OwnScore + (uint)camp + 1, val = side.Score }));
            foreach (var hero in places.OfType<Place>().SelectMany(place => place.Heroes))
                hero.Send(Reply_55.write_55_4([new() { key = OwnScore, val = match.Heroes.GetValueOrDefault(hero.Id) }, .. news]));
        }
    }

    static bool IsAtTotem(Hero hero) => !hero.Dead && hero.Character.X is >= RingBegins and <= RingEnds && Walking.IsThere(hero);

    /// <summary>The guild with the most people around it. As long as two have equally many, it stays as it is.</summary>
    ulong HolderOn(Place place, ulong before)
    {
        var crews = place.Heroes.Concat(place.Wanderers).Where(IsAtTotem).CountBy(Guilds.GuildOf).OrderByDescending(crew => crew.Value).Take(2).ToList();
        return crews.Count == 0 || crews.Count == 2 && crews[0].Value == crews[1].Value ? before : crews[0].Key;
    }

    /// <summary>Stronger guilds are luckier. One that has ended meanwhile holds nothing, nor does one of players alone, who have to go there.</summary>
    ulong Draw(Match match)
    {
        var odds = match.Sides.ConvertAll(side =>
            (side.Guild, Luck: Guilds.Find(side.Guild) == null || !Guilds.MembersOf(side.Guild).Any(member => member.IsWanderer) ? 0 : Math.Sqrt(Now.Guilds.Find(one => one.Guild == side.Guild)?.Power ?? 0) + 1));
        double at = World.Chance.NextDouble() * odds.Sum(one => one.Luck);
        foreach (var (guild, luck) in odds)
            if (luck > 0 && (at -= luck) <= 0) return guild;
        return odds.LastOrDefault(one => one.Luck > 0).Guild;
    }

    /// <summary>Who waits on the first field meets the others there.</summary>
    void Join()
    {
        foreach (var hero in OnField.ToList()) Other<Maps>().Travel(hero, FirstField);
    }

    /// <summary>When the result was read, each guild goes back to its own people, and after the war home.</summary>
    void Part()
    {
        foreach (var hero in OnField.Where(hero => hero.Place!.Crowd >= Crowds).ToList()) LeadOut(hero);
    }

    void LeadOut(Hero hero)
    {
        if (Admit(hero, FirstField) == ResultCodes.Done) Other<Maps>().Travel(hero, FirstField);
        else hero.Place!.Rules.SendOutside(hero);
    }

    // ---- the result

    /// <summary>There is no draw: of equal guilds the stronger one wins.</summary>
    void Decide(Match match)
    {
        if (match.Winner != 0) return;
        var winner = match.Sides.OrderByDescending(side => side.Score).ThenByDescending(side => Now.Guilds.Find(one => one.Guild == side.Guild)?.Power).First();
        match.Winner = winner.Guild;
        foreach (var side in match.Sides)
            if (Now.Guilds.Find(one => one.Guild == side.Guild) is { } contender) contender.Score += side.Score + (side == winner ? Victory : 0);
        foreach (var (id, bet) in match.Bets)
            if (World.Heroes.Find(id) is { } hero) PayBet(hero, bet, match);
        var crowd = Enumerable.Range(0, Fields).Select(field => PlaceOf(match, field)).OfType<Place>().ToList();
        foreach (var fighter in crowd.SelectMany(place => place.Wanderers.FindAll(one => Other<Fighters>().DutyOf(one) != null)).ToList()) Other<Fighters>().Dismiss(fighter);
        foreach (var (id, score) in match.Heroes)
        {
            if (World.Heroes.Find(id) is not { } hero || match.Sides.Find(side => side.Guild == Guilds.GuildOf(hero)) is not { } side) continue;
            Reward(hero, match, score, side == winner);
            uint map = hero.Character.Map;
            if (hero.Place != null ? !crowd.Contains(hero.Place) : map is < FirstField or >= FirstField + Fields) continue;
            // Clients leave a battlefield only alive.
            if (hero is { Dead: true, Place: not null }) Other<Health>().Revive(hero);
            uint place = (uint)match.Heroes.Values.Count(other => other > score) + 1;
            Maps.TellResult(hero, map, Reply_55.write_55_5(side.Score, score, side == winner ? Won : Lost, place));
        }
    }

    /// <summary>What was won is the double of the stake, which was taken at once.</summary>
    void PayBet(Hero hero, Bet bet, Match match)
    {
        bool cameTrue = bet.Win == (match.Winner == bet.Guild ? Won : Lost);
        if (!cameTrue) return;
        Other<Mail>().Send(hero, "Your bet", $"Dear {Mail.Name(hero)},|you knew how it would end. Here is your stake, twice.", new Goods(Money.Gold, 2ul * bet.Stake));
    }

    void Reward(Hero hero, Match match, uint score, bool won)
    {
        var drops = Rules.Row<SysMiscClient>(ForFights)!.num[match.Area - 1];
        var goals = Rules.Rows<SysGuildwarRewardPerson>().Where(goal => goal.id != 0 && goal.id < score);
        var wage = Wages.For(hero.Level, SecondsToFight / 60.0 * Math.Min(1, score / FairScore)).Where(one => one.Count > 0);
        List<Goods> gains = [.. wage, .. Rules.Drop(drops[won ? 0 : 1]), .. goals.SelectMany(goal => Rules.Drop(goal.drop))];
        if (Now.Thanked.Add(hero.Id)) gains.AddRange(Rules.Drop(Rules.Row<SysMiscClient>(ForJoining)!.num[0][0]));
        Guilds.Contribute(hero, won ? MeritOfVictory : MeritOfDefeat, 0, 0);
        Other<Mail>().Send(hero, "Guild war", $"Dear {Mail.Name(hero)},|your guild has {(won ? "won" : "lost")} this fight, and you scored {score}.",
            gains.GroupBy(gain => gain.Id).Select(same => new Goods(same.Key, same.Aggregate(0ul, (sum, gain) => sum + gain.Count))));
    }

    /// <summary>What a guild of players has won is sold among those who have fought for it.</summary>
    void PaySpoils()
    {
        foreach (var (number, area) in Areas.Index())
            foreach (var one in area)
            {
                Hero[] sharers = [.. Now.Matches.Where(match => match.Stage == Now.Stage).SelectMany(match => match.Heroes.Keys).Distinct()
                    .Select(World.Heroes.Find).OfType<Hero>().Where(hero => Guilds.GuildOf(hero) == one.Guild)];
                if (sharers.Length > 0 && Rules.Rows<SysGuildAuction>().FirstOrDefault(row => row.type == Spoils && row.score is [var stage, var at, var place]
                    && stage == Now.Stage && at == number + 1 && place == one.Place) is { } won)
                    Other<AuctionHouse>().AddSpoils(one.Guild, Rules.Drop(won.award_show), sharers);
            }
    }
}
