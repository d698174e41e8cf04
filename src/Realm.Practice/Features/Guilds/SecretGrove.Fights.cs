namespace Realm.Practice.Features;

// Fights in the grove: for one's own finds and those of the guild, for a guildmate who calls for help, and together against the guild's boss.
sealed partial class SecretGrove
{
    const uint Grove = 50010, RewardOfHelp = 1146;
    const ushort Inspired = 1;
    const ulong BossCrowds = 1ul << 62;
    const int MostAtBoss = 5, MatesAtBoss = 2, Whole = 10_000;
    const double NeverByItself = 7 * 24 * 3600, SecondsBetweenCalls = 600, SecondsBetweenBlows = 45;
    const int SecondsToAnswer = 20, MostSecondsToAnswer = 50;
    /// <summary>In percent of all that a boss bears: what a mate does to it who fights while nobody is there.</summary>
    const ulong BlowOfMate = 2, Percent = 100;
    /// <summary>For so many minutes a fight pays: most are short.</summary>
    const double Minutes = 0.5, MinutesAtBoss = 1.5;
    static readonly (uint Merit, uint Fund, uint Activity) deed = (15, 15, 8);

    /// <summary>What the hero fights, and whose find it is; 0 for the guild's.</summary>
    sealed class Fight
    {
        public uint Find { get; set; }
        public ulong Finder { get; set; }
    }

    sealed class Pass
    {
        public bool IsGranted { get; set; }
    }

    sealed class GroveRules(PracticeWorld world, SecretGrove grove) : DungeonRules(world)
    {
        /// <summary>For these the boss's fight is over already.</summary>
        readonly HashSet<ulong> retired = [];
        uint find;
        ulong guild, feller;
        bool isBoss;

        protected override double Farewell => 10;

        /// <summary>The way leads in through the page of the guild, where the fight is counted.</summary>
        public override ushort Admit(Hero hero, SysMapVo map) => hero.Visit<Pass>().IsGranted ? base.Admit(hero, map) : ResultCodes.NotOffered;

        public override void Admitted(Hero hero, SysMapVo map)
        {
            hero.Visit<Pass>().IsGranted = false;
            base.Admitted(hero, map);
        }

        public override bool TakesBack(Hero hero) => base.TakesBack(hero) && grove.Chosen(hero) != null;
        public override ulong CrowdOf(Hero hero) => grove.Chosen(hero) is { Kind: Find.GuildBoss } boss ? BossCrowds + boss.Id : hero.Id;
        public override (ushort Type, uint Boss)? FightOf(Hero hero) => isBoss ? (Inspired, find) : null;

        public override void NextWave() { }

        /// <summary>Others have brought it down while this one was on its way.</summary>
        public override bool IsOverFor(Hero hero) => base.IsOverFor(hero) || grove.Chosen(hero) == null;

        /// <summary>The boss has fallen already, and nobody can choose it any more.</summary>
        protected override bool IsMissing(Hero hero) => isBoss && !retired.Contains(hero.Id) && hero.Character.Map == Place.Map && hero.State<Fight>() is { Finder: 0 } fight && fight.Find == find;

        public override void Arrived(Hero hero)
        {
            var chosen = grove.Chosen(hero)!;
            if (find == 0) PutDown(hero, chosen);
            if (isBoss) SetClock(Place.Row.duration);
            else base.Arrived(hero);
            if (hero.Dead) Died(hero);
            else Health.Refresh(hero);
            if (isBoss) grove.ShowBoss(guild, find);
        }

        void PutDown(Hero hero, Adventure chosen)
        {
            (find, isBoss, guild) = (chosen.Id, chosen.Kind == Find.GuildBoss, grove.Guilds.GuildOf(hero));
            var home = Place.Plan.Lair with { Id = (int)chosen.Monster };
            if (!isBoss)
            {
                Spawn(home);
                return;
            }
            World.Feature<Lairs>().Settle(Place, home, NeverByItself, LairOf(guild));
            World.Feature<Fighters>().Call(Place, MatesAtBoss, new() { Seeks = Quarry.Monsters, Rest = 10 }, one => grove.Guilds.GuildOf(one) == guild);
        }

        /// <summary>The find pays, not the monster.</summary>
        public override void Reward(Hero killer, Beast beast) => feller = killer.Id;

        // The last blow is told of after this, and counts.
        public override void Fell(Beast beast) => World.After(0, () =>
        {
            if (isBoss) grove.BossFell(guild, find, feller);
            End(won: true);
        });

        /// <summary>Whoever falls before the guild's boss has done its part; the others go on.</summary>
        public override void Died(Hero hero)
        {
            if (!isBoss) End(won: false);
            else if (!IsOver && !retired.Contains(hero.Id))
            {
                Ended(hero);
                Lose(hero);
                World.After(Farewell, () =>
                {
                    if (hero.Place == Place) SendOutside(hero);
                });
            }
        }

        public override void Left(Hero hero)
        {
            if (isBoss) World.After(0, () => grove.LeaveBoss(hero, guild, find));
        }

        protected override void Win(Hero hero)
        {
            hero.Send(Reply_4.write_4_15(ResultCodes.Done));
            if (isBoss) PayPart(hero);
            else Show(hero, grove.Won(hero, find));
        }

        protected override void Lose(Hero hero)
        {
            if (isBoss) PayPart(hero);
            else base.Lose(hero);
        }

        void PayPart(Hero hero)
        {
            if (retired.Add(hero.Id)) Show(hero, grove.PayFight(hero, guild));
        }

        /// <summary>The only result that clients show here, also without goods.</summary>
        void Show(Hero hero, Goods[] gains) => AfterApplause(hero, () => hero.Send(Reply_5.write_5_21(RewardPopUp.Victory, Goods.Records(gains))));
    }

    void RegisterFights()
    {
        On<Request_177_8>((hero, ask) => hero.Send(Reply_177.write_177_8(Shares(hero, ask.id))));
        Other<Inspiration>().Offer(Inspired, (hero, boss) => BossOf(Guilds.GuildOf(hero)) is { Feller: 0 } find && find.Id == boss);
        // Whoever waited for the end of a wanderer's call is gone.
        When<Started>(_ =>
        {
            var called = World.State<Halls>().Called;
            foreach (var (find, caller) in called.ToArray())
                if (World.Heroes.Find(caller) is not { IsWanderer: false }) called.Remove(find);
            Other<GuildCalls>().Finish(call => call.Help == GuildHelp.SecretArea && !called.ContainsValue(call.Caller));
        });
        Guilds.EveryGuild(SecondsBetweenCalls, Function, hero => HaveMateCall(hero));
        Every(SecondsBetweenBlows, () =>
        {
            foreach (ulong guild in World.Heroes.Playing.Select(Guilds.GuildOf).Where(guild => guild != 0).Distinct().ToList()) HurtByMate(guild);
        });
        Order("elitecall", "has a wanderer of the hero's guild call for help in the secret area", (hero, _) =>
        {
            if (!HaveMateCall(hero)) throw new ArgumentException("Nobody in the hero's guild is free to call.");
        });
    }

    protected internal override MapRules? RulesFor(SysMapVo map) => map.id == Grove ? new GroveRules(World, this) : null;

    // ---- setting out

    /// <summary>What a hero fights, if it is still there.</summary>
    Adventure? Chosen(Hero hero)
    {
        var fight = hero.State<Fight>();
        var finds = fight.Finder == 0 ? HallOf(Guilds.GuildOf(hero)).Finds : World.Heroes.Find(fight.Finder) is { } finder ? FindsOf(finder) : [];
        return finds.Find(one => one.Id == fight.Find && one.Feller == 0);
    }

    /// <param name="finder">0 for a find of the whole guild.</param>
    ushort Choose(Hero hero, Adventure find, ulong finder)
    {
        if (!hero.HasOpen(Function)) return MapRules.Refused.TooWeak;
        if (find.Feller != 0) return Refused.Gone;
        // The fight would be lost before it begins.
        if (hero.Dead) return Refused.TooSoon;
        if (hero.Place is not { Rules.IsDungeon: false }) return TeamRefusal.Inside;
        if (find.IsOfEvent)
        {
            if (!IsOn) return Refused.NotNow;
            if (FightsLeft(hero) == 0) return Refused.NoFights;
            if (find.Kind == Find.GuildBoss && World.IsAhead(hero.State<Finds>().Rested, BossRest)) return Refused.NeedsRest;
            if (find.Kind == Find.GuildBoss && CountAt(find) >= MostAtBoss) return Refused.Crowded;
            hero.Today<Deeds>().Fights++;
        }
        (hero.State<Fight>().Find, hero.State<Fight>().Finder, hero.Visit<Pass>().IsGranted) = (find.Id, finder, true);
        return ResultCodes.Done;
    }

    /// <summary>Its client waits to be taken there.</summary>
    void SetOut(Hero hero)
    {
        if (hero.Visit<Pass>().IsGranted) Other<Maps>().Travel(hero, Grove);
        hero.Visit<Pass>().IsGranted = false;
    }

    /// <summary>
    /// A fight for a find is won, by whoever has found it or by who has helped. Answers what that brings: nothing when another member was faster.
    /// </summary>
    Goods[] Won(Hero hero, uint id)
    {
        var fight = hero.State<Fight>();
        if (fight.Find != id || Chosen(hero) is not { } find) return [];
        ulong guild = Guilds.GuildOf(hero);
        if (find.Kind == Find.Elite && World.Heroes.Find(fight.Finder) is { } finder)
        {
            Resolve(finder, find, hero);
            uint thanks = Other<Renown>().Praise(hero, Rules.Row<SysMiscClient>(RewardOfHelp)?.num[0][1] ?? 0);
            return thanks == 0 ? [] : [new(Money.Reputation, thanks)];
        }
        var kind = Rules.Row<SysMonsterVo>(find.Monster)!;
        Goods[] gains = [.. Wages.For(hero.Level, Minutes), .. find.Kind == Find.Beast ? DropOf(find) : []];
        hero.Goods.Grant(gains);
        if (find.Kind == Find.GuildBeast)
        {
            Score(hero, kind.gold[0]);
            ScoreForGuild(guild, kind.gold[1]);
            Guilds.Contribute(hero, deed.Merit, deed.Fund, deed.Activity);
            Log(guild, Fought, hero.Id, find.Sharer, find.Monster);
        }
        if (fight.Finder == hero.Id) Remove(hero, find);
        else
        {
            HallOf(guild).Finds.Remove(find);
            Tell(guild, Gone, find);
        }
        return gains;
    }

    Goods[] DropOf(Adventure find) => [.. Rules.Drop(Rules.Row<SysMonsterVo>(find.Monster)!.goods_private[find is { Kind: Find.Beast, IsRare: true } ? 1 : 0])];

    // ---- calls for help

    ushort CallForHelp(Hero hero, Adventure elite)
    {
        uint wait = Rules.Row<SysMiscClient>(WaitSetting)?.num[0][0] ?? UsualWait;
        if (Calls.Begin(hero, CallKind.SecretArea, wait) != ResultCodes.Done) return Refused.TooSoon;
        Announce(hero, elite);
        ulong caller = hero.Id;
        World.After(World.Chance.Next(SecondsToAnswer, MostSecondsToAnswer), () =>
        {
            if (World.Heroes.Find(caller) is { } finder && FindsOf(finder).Find(one => one.Id == elite.Id) is { } find && !IsFought(find)
                && Guilds.Company(finder).FirstOrDefault(mate => mate.Temper == Temper.Accepts) is { } mate) Resolve(finder, find, mate);
        });
        return ResultCodes.Done;
    }

    void Announce(Hero caller, Adventure elite)
    {
        elite.Sharer = caller.Id;
        World.State<Halls>().Called[elite.Id] = caller.Id;
        Other<GuildCalls>().Post(caller, GuildHelp.SecretArea, $"{elite.Id}", $"{elite.Monster}");
    }

    bool IsFought(Adventure find) => World.Heroes.Playing.Any(hero => hero.Place?.Map == Grove && hero.State<Fight>().Find == find.Id);

    /// <summary>Follows a call. The caller fights along, as its copy.</summary>
    ushort Help(Hero hero, uint id, uint arg, out PRobot? companion)
    {
        companion = null;
        if (arg != CarryOut || !World.State<Halls>().Called.TryGetValue(id, out ulong caller) || caller == hero.Id
            || World.Heroes.Find(caller) is not { } finder || !Other<Fights>().IsGuildMate(hero, finder)
            || FindsOf(finder).Find(one => one.Id == id) is not { } elite || IsFought(elite)) return Refused.Gone;
        ushort code = Choose(hero, elite, caller);
        if (code != ResultCodes.Done) return code;
        var (x, y) = Rules.Plan(Grove)!.Arrival();
        companion = Copies.Of(finder);
        (companion.ownerId, companion.petList, companion.x, companion.y) = (hero.Id, [], (ushort)(x + Place.Room), y);
        return code;
    }

    /// <summary>Somebody has beaten the elite boss of a guildmate, who gets what it had.</summary>
    void Resolve(Hero finder, Adventure elite, Hero helper)
    {
        string number = $"{elite.Id}";
        World.State<Halls>().Called.Remove(elite.Id);
        Other<GuildCalls>().Finish(call => call.Help == GuildHelp.SecretArea && call.Data.FirstOrDefault() == number);
        Remove(finder, elite);
        Log(Guilds.GuildOf(finder), FoughtTogether, helper.Id, finder.Id, elite.Monster);
        if (!finder.IsWanderer)
            Other<Mail>().GiveOrSend(finder, "Help in the secret area", $"Dear {Mail.Name(finder)},|{Mail.Name(helper)} has beaten {Rules.Row<SysMonsterVo>(elite.Monster)!.name} for you. This is what it had.", DropOf(elite));
    }

    bool HaveMateCall(Hero hero)
    {
        if (Guilds.Company(hero).FirstOrDefault(mate => mate.Temper == Temper.Accepts && !World.State<Halls>().Called.ContainsValue(mate.Id)) is not { } mate) return false;
        var elite = New(Find.Elite, hero.Level);
        mate.State<Finds>().All = [elite];
        Announce(mate, elite);
        // Nobody has come: it asks for something else next time.
        World.After(SecondsBetweenCalls, () => World.State<Halls>().Called.Remove(elite.Id));
        return true;
    }

    // ---- the guild's boss

    static string LairOf(ulong guild) => $"grove.{guild}";

    Adventure? BossOf(ulong guild) => HallOf(guild).Finds.Find(one => one.Kind == Find.GuildBoss);

    void Wake(ulong guild, Adventure boss, Hero finder)
    {
        var hall = HallOf(guild);
        foreach (var old in hall.Finds.Where(one => one.Kind == Find.GuildBoss).ToList())
        {
            hall.Finds.Remove(old);
            Other<Inspiration>().End(Inspired, old.Id);
            Tell(guild, Gone, old);
        }
        boss.Sharer = finder.Id;
        hall.Finds.Add(boss);
        Other<Lairs>().Renew(LairOf(guild));
    }

    int CountAt(Adventure boss) => Other<Maps>().Lively.Find(place => place.Map == Grove && place.Crowd == BossCrowds + boss.Id)?.Heroes.Count ?? 0;

    void ShowBoss(ulong guild, uint id)
    {
        if (BossOf(guild) is { } boss && boss.Id == id) Tell(guild, Changed, boss);
    }

    void LeaveBoss(Hero hero, ulong guild, uint id)
    {
        hero.State<Finds>().Rested = World.Timestamp + BossRest;
        ShowBoss(guild, id);
    }

    ulong HpOf(ulong guild, Adventure boss)
    {
        var lair = Other<Lairs>().Of(LairOf(guild));
        return boss.Feller != 0 ? 0 : lair.Hp > 0 ? lair.Hp : Beast.Strength(Rules.Row<SysMonsterVo>(boss.Monster)!);
    }

    /// <summary>Its kind, its health, no shield, the hero's rest, those who fight it, and whether one more may.</summary>
    List<uint> Standing(Hero hero, Adventure boss)
    {
        const uint open = 0, crowded = 1, fallen = 2;
        int fighters = CountAt(boss);
        uint rested = hero.State<Finds>().Rested;
        return [boss.Monster, (uint)HpOf(Guilds.GuildOf(hero), boss), 0, World.IsAhead(rested, BossRest) ? rested : 0, (uint)fighters,
            boss.Feller != 0 ? fallen : fighters >= MostAtBoss ? crowded : open];
    }

    /// <summary>Everybody's share in it, in ten thousandths, and who has felled it.</summary>
    List<PKst> Members(ulong guild, Adventure boss)
    {
        List<PKst> all = [.. RankedShares(guild).Select((one, place) => new PKst { key = (uint)place + 1, val = NameOf(World, one.Hero), type = one.Share })];
        if (boss.Feller != 0) all.Add(new() { val = NameOf(World, boss.Feller) });
        return all;
    }

    IEnumerable<(ulong Hero, uint Share)> RankedShares(ulong guild)
    {
        var damage = Other<Lairs>().Of(LairOf(guild)).Damage;
        ulong all = Math.Max(1, damage.Shares.Aggregate(0ul, (sum, one) => sum + one.Hurt));
        return damage.Ranking().Select(one => (one.Hero, (uint)(one.Hurt * Whole / all)));
    }

    List<PKst> Shares(Hero hero, uint id)
    {
        ulong guild = Guilds.GuildOf(hero);
        return BossOf(guild)?.Id != id ? []
            : [.. RankedShares(guild).Select(one => new PKst { key = one.Hero == hero.Id ? 1u : 0, val = NameOf(World, one.Hero), type = one.Share })];
    }

    /// <summary>For one fight, however it ended.</summary>
    Goods[] PayFight(Hero hero, ulong guild)
    {
        if (Other<Lairs>().Of(LairOf(guild)).Damage.Of(hero) == 0) return [];
        Goods[] gains = Wages.For(hero.Level, MinutesAtBoss);
        hero.Goods.Grant(gains);
        Guilds.Contribute(hero, deed.Merit, deed.Fund, deed.Activity);
        return gains;
    }

    /// <summary>All who have hurt it score, also those who have left.</summary>
    void BossFell(ulong guild, uint id, ulong feller)
    {
        if (BossOf(guild) is not { Feller: 0 } boss || boss.Id != id) return;
        var shares = RankedShares(guild).ToList();
        boss.Feller = feller != 0 ? feller : shares.FirstOrDefault().Hero;
        var kind = Rules.Row<SysMonsterVo>(boss.Monster)!;
        foreach (var (member, _) in shares)
            if (World.Heroes.Find(member) is { IsWanderer: false } hero && Guilds.GuildOf(hero) == guild) Score(hero, kind.gold[0]);
        ScoreForGuild(guild, kind.gold[1]);
        Other<Inspiration>().End(Inspired, id);
        Log(guild, FoughtTogether, boss.Feller, boss.Sharer, boss.Monster);
        Tell(guild, Changed, boss);
    }

    /// <summary>Members also fight it while no player is there.</summary>
    void HurtByMate(ulong guild)
    {
        if (BossOf(guild) is not { Feller: 0 } boss || CountAt(boss) > 0) return;
        Hero[] mates = [.. Guilds.MembersOf(guild).Where(one => one is { IsWanderer: true, Temper: not Temper.Absent })];
        if (mates.Length == 0) return;
        var (mate, lair) = (mates[World.Chance.Next(mates.Length)], Other<Lairs>().Of(LairOf(guild)));
        ulong full = Beast.Strength(Rules.Row<SysMonsterVo>(boss.Monster)!), hp = HpOf(guild, boss), hurt = Math.Min(full * BlowOfMate / Percent, hp.Less(full / 5));
        // The last fifth they leave to the players.
        if (hurt == 0) return;
        lair.Hp = hp - hurt;
        lair.Damage.Add(mate, hurt);
        Tell(guild, Changed, boss);
    }
}
