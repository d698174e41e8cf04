/*
 * Keeps the state of a daily raid, in which each guild has its own set of nests, and tells members
 * about each change. A team's way leads through ThicketRules: MayEnterBy checks the nest, Arrived
 * engages it, and Win or the last departure releases it, with one bird less after a victory.
 * Engage and Release change the nests in world state and pass the news on through TellNest.
 * SendMate takes the same steps for a wanderer, with a delay in place of a fight. The raid begins
 * and ends with the timetable's activity, and End clears what is left of it.
 */
namespace Realm.Practice.Features;

/// <summary>
/// Once a day robbers land on Banner Green, for each guild its own. A team follows one through its NPC into the thicket. Members who are wanderers
/// go after them too, but leave the last of each nest to the players.
/// </summary>
sealed partial class GuildRaids : PracticeFeature
{
    static class Refused
    {
        public const ushort NoRaid = 43141, Busy = 43142, NotTogether = 43143;
    }

    const uint Function = 138, Thicket = 97100, CaptainsExtra = 97104, Raid = 1;
    /// <summary>
    /// A nest's number is FirstNumber plus its index in the table of nests, so 13802 is the second.
    /// Clients, gates and the checks on entering share this numbering, which makes the order of
    /// that table matter.
    /// </summary>
    const uint Green = PowerTransfers.GuildLand, FirstNumber = 13801;
    const byte Free = 0, Fought = 1, NestSize = 3, On = 1, Off = 0;
    /// <summary>For so many minutes a victory pays.</summary>
    const double Minutes = 1.3;
    /// <summary>
    /// A mate is busy for less time than passes between two of them, so one is done before its
    /// guild sends the next.
    /// </summary>
    const int SecondsBetweenMates = 50, SecondsOfMates = 35;
    static readonly (uint Merit, uint Fund, uint Activity) deed = (30, 30, 15);
    /// <summary>For whom all rewards of the day are used up.</summary>
    static readonly Goods[] thanks = [new(Money.Merit, 5)];

    /// <summary>Where they land: the NPC, its column and its row.</summary>
    static readonly (uint Npc, ushort X, ushort Y)[] nests = [(1051, 36, 9), (1052, 100, 8), (1053, 122, 11)];

    static readonly string[] boasts = ["That nest has one magpie less! /024", "Got my spoon back! And somebody else's. /002", "They bite. Mostly buttons."];

    sealed class Nest
    {
        public byte Birds { get; set; } = NestSize;
        /// <summary>Somebody is after them.</summary>
        public bool IsFought { get; set; }
    }

    sealed class Raids
    {
        /// <summary>0 without a raid.</summary>
        public uint End { get; set; }
        /// <summary>
        /// Guilds get their entry from NestsOf when it is first asked for, so a missing one means
        /// that nobody has touched its nests yet.
        /// </summary>
        public SortedDictionary<ulong, Nest[]> Nests { get; set; } = [];
        /// <summary>The teams that a match has made and that wait for the next nest. Their target follows them from map to map.</summary>
        public SortedSet<uint> Companies { get; set; } = [];
    }

    sealed class Paid
    {
        public uint Times { get; set; }
    }

    /// <summary>
    /// Holds one nest for the team inside. The target is set by the first arrival and cleared on
    /// release, so it also tells whether there is still something to give back.
    /// </summary>
    sealed class ThicketRules(PracticeWorld world, GuildRaids raids) : TeamRules(world)
    {
        (ulong Guild, int Nest)? target;

        /// <summary>
        /// The thicket counts beside the green, so that heroes who are already inside are not
        /// turned away for where they stand.
        /// </summary>
        public override ushort MayEnter(Hero hero, SysMapVo map) => base.MayEnter(hero, map) is not ResultCodes.Done and var code ? code
            : !raids.IsOn ? GuildRaids.Refused.NoRaid : raids.Guilds.GuildOf(hero) == 0 ? TeamRefusal.Unwelcome
            : hero.Character.Map is not (Green or Thicket) ? GuildRaids.Refused.NotTogether : ResultCodes.Done;

        /// <summary>
        /// A number that fits no nest, a nest without birds and a time without a raid all end in
        /// the same refusal; only a nest that others are fighting for counts as busy.
        /// </summary>
        public override ushort MayEnterBy(uint npc, Hero leader) =>
            raids.NestsOf(raids.Guilds.GuildOf(leader)).ElementAtOrDefault((int)(npc - FirstNumber)) is not { Birds: > 0 } nest ? GuildRaids.Refused.NoRaid
            : nest.IsFought ? GuildRaids.Refused.Busy : ResultCodes.Done;

        public override bool GoesOn(Team team)
        {
            // Noting the team here is what lets SendCompanyHome find and disband it later.
            if (raids.IsOn) raids.Now.Companies.Add(team.Id);
            return raids.IsOn;
        }
        public override bool HasReadyCheck => false;

        // On maps of this kind clients do not ask for waves.
        public override void Open()
        {
            base.Open();
            NextWave();
        }

        public override void Fell(Beast beast)
        {
            base.Fell(beast);
            NextWave();
        }

        public override void Arrived(Hero hero)
        {
            // Only the first to arrive engages a nest, and later team mates share it. If none
            // could be had, target stays null and the next arrival tries again.
            target ??= raids.Engage(hero, Gate);
            base.Arrived(hero);
        }

        public override void Left(Hero hero)
        {
            base.Left(hero);
            // The heroes are counted in a later step, when this departure is over. After a victory
            // the release does nothing, as the target is already gone.
            World.After(0, () =>
            {
                if (Place.Heroes.Count == 0) Release(won: false);
            });
        }

        void Release(bool won)
        {
            // The pattern does not match null, and the target is cleared below. When Win runs for
            // several heroes of a team, the first call takes the bird and the others change
            // nothing.
            if (target is var (guild, nest)) raids.Release(guild, nest, won);
            target = null;
        }

        protected override void Win(Hero hero)
        {
            Release(won: true);
            raids.Reward(hero, World.Feature<Teams>().Of(hero)?.Leader == hero.Id);
        }
    }

    int turn;

    Guilds Guilds => Other<Guilds>();
    Raids Now => World.State<Raids>();
    /// <summary>
    /// This goes by the clock and not by an event, so it can turn false before End has run. The
    /// tick in Register then catches up.
    /// </summary>
    bool IsOn => World.IsAhead(Now.End, 24 * 3600);

    protected override void Register()
    {
        RegisterCalls();
        // Fights do not outlive the world. Whoever was in one engages its nest anew.
        When<Started>(_ =>
        {
            foreach (var nest in Now.Nests.Values.SelectMany(all => all)) nest.IsFought = false;
        });
        // The end must be set before anybody is told, since Tell stops early while no raid is on.
        // The fresh dictionary drops the nests of the last raid.
        When<ActivityBegan>(began =>
        {
            if (began.Row.key != Function) return;
            (Now.End, Now.Nests) = (Other<Timetable>().EndOf(Function), []);
            foreach (var hero in World.Heroes.Playing) Tell(hero);
        });
        When<ActivityEnded>(ended =>
        {
            if (ended.Row.key == Function) End();
        });
        When<Entered>(entered => Tell(entered.Hero));
        When<DayChanged>(changed => TellTimes(changed.Hero));
        When<GuildJoined>(joined => Tell(joined.Hero));
        When<GuildLeft>(left =>
        {
            left.Hero.Send(Reply_31.write_31_57(Off));
            if (IsOn) HideNests(left.Hero);
        });
        When<GuildEnded>(ended => Now.Nests.Remove(ended.Guild));
        When<MapEntered>(entered =>
        {
            if (IsOn && entered.Place.Map == Green) ShowNests(entered.Hero);
            else if (entered.Place.Map is not (Green or Thicket)) SendCompanyHome(entered.Hero);
        });
        Every(1, () =>
        {
            // Also after a restart in which its end was missed.
            if (Now.End != 0 && !IsOn) End();
            // The tick comes each second, so the remainder is 0 once in 50 of them. Distinct sends
            // one mate for each guild, however many of its members are playing.
            if (IsOn && World.Timestamp % SecondsBetweenMates == 0)
                foreach (ulong guild in World.Heroes.Playing.Where(MayTakePart).Select(Guilds.GuildOf).Distinct().ToList()) SendMate(guild);
        });
    }

    protected internal override MapRules? RulesFor(SysMapVo map) => map.id == Thicket ? new ThicketRules(World, this) : null;

    // ---- the nests

    bool MayTakePart(Hero hero) => Guilds.GuildOf(hero) != 0 && hero.HasOpen(Function);

    Nest[] NestsOf(ulong guild)
    {
        // Callers must be ready for an empty array, which stands for no raid or no guild.
        // Otherwise they get the stored nests themselves, so what they change is kept.
        if (!IsOn || guild == 0) return [];
        if (!Now.Nests.TryGetValue(guild, out var all)) Now.Nests[guild] = all = [.. nests.Select(_ => new Nest())];
        return all;
    }

    IEnumerable<Hero> Members(ulong guild) => Guilds.Playing(guild).Where(MayTakePart);

    /// <summary>A team that a match has brought together comes through no NPC: it gets the first that is free.</summary>
    (ulong Guild, int Nest)? Engage(Hero hero, uint gate)
    {
        ulong guild = Guilds.GuildOf(hero);
        var all = NestsOf(guild);
        // A gate of 13803 means index 2, and whether that nest is free was for MayEnterBy to
        // check. A smaller gate, such as 0, names no nest and starts the search. Without a result
        // the index is -1 and the caller gets null.
        int at = gate >= FirstNumber ? (int)(gate - FirstNumber) : Array.FindIndex(all, nest => nest is { Birds: > 0, IsFought: false });
        if (at < 0 || at >= all.Length) return null;
        all[at].IsFought = true;
        TellNest(guild, at);
        return (guild, at);
    }

    void Release(ulong guild, int at, bool won)
    {
        // The raid may have ended during the fight, and then there is no nest to release.
        if (NestsOf(guild) is not { Length: > 0 } all) return;
        var nest = all[at];
        nest.IsFought = false;
        // Birds is a byte, so taking one from 0 would wrap round to 255.
        if (won && nest.Birds > 0) nest.Birds--;
        TellNest(guild, at);
    }

    // ---- what clients are told

    void Tell(Hero hero)
    {
        // The day's count goes out even without a raid; the rest follows only while one is on.
        if (!MayTakePart(hero)) return;
        TellTimes(hero);
        if (!IsOn) return;
        hero.Send(Reply_31.write_31_57(On));
        hero.Send(Reply_31.write_31_69(Count(Guilds.GuildOf(hero))));
        if (hero.Place?.Map == Green) ShowNests(hero);
    }

    static byte Count(Nest[] all) => (byte)all.Count(nest => nest.IsFought);
    byte Count(ulong guild) => Count(NestsOf(guild));

    void TellTimes(Hero hero) => hero.Send(Reply_31.write_31_68(Left(hero)));
    /// <summary>
    /// Math.Min keeps the difference from falling below zero: with 3 rewards allowed and 4 counted
    /// it is 3 - 3 = 0.
    /// </summary>
    byte Left(Hero hero) => (byte)(Rules.Row<SysGuildRobberVo>(Raid)!.num_reward - Math.Min(Rules.Row<SysGuildRobberVo>(Raid)!.num_reward, hero.Today<Paid>().Times));

    void ShowNests(Hero hero)
    {
        if (!MayTakePart(hero)) return;
        // The index is attached before empty nests are dropped, so the others keep their numbers:
        // with the first one gone, 13802 and 13803 are still shown as such.
        var standing = NestsOf(Guilds.GuildOf(hero)).Index().Where(one => one.Item.Birds > 0).ToList();
        foreach (var (at, nest) in standing) hero.Send(Reply_31.write_31_56(FirstNumber + (uint)at, nest.Birds, NestSize));
        hero.Send(Reply_4.write_4_36([.. standing.Select(one => new PMapNpc
        {
            id = FirstNumber + (uint)one.Index, npcId = nests[one.Index].Npc, x = nests[one.Index].X, y = nests[one.Index].Y, state = one.Item.IsFought ? Fought : Free,
        })]));
    }

    static void HideNests(Hero hero) => hero.Send(Reply_4.write_4_37([.. nests.Select((_, at) => FirstNumber + (uint)at)]));

    /// <summary>
    /// Needs a running raid and a valid index, which callers check first. Birds and the number of
    /// fights go to all members who may take part, but the NPC itself is changed or removed only
    /// for those on the green.
    /// </summary>
    void TellNest(ulong guild, int at)
    {
        var nest = NestsOf(guild)[at];
        uint number = FirstNumber + (uint)at;
        foreach (var member in Members(guild))
        {
            member.Send(Reply_31.write_31_56(number, nest.Birds, NestSize));
            member.Send(Reply_31.write_31_69(Count(guild)));
            if (member.Place?.Map == Green) member.Send(nest.Birds > 0 ? Reply_4.write_4_64(number, nest.IsFought ? Fought : Free) : Reply_4.write_4_37([number]));
        }
    }

    /// <summary>
    /// Both the timetable and the tick lead here. The companies are cleared last, because
    /// SendCompanyHome looks its teams up in them.
    /// </summary>
    void End()
    {
        (Now.End, Now.Nests) = (0, []);
        SendCallersHome();
        foreach (var hero in World.Heroes.Playing.Where(hero => Guilds.GuildOf(hero) != 0))
        {
            hero.Send(Reply_31.write_31_57(Off));
            if (hero.Place?.Map == Green) HideNests(hero);
            SendCompanyHome(hero);
        }
        Now.Companies.Clear();
    }

    /// <summary>Mercenaries stay for the next nest, but no longer than the raid and the player's stay on the green.</summary>
    void SendCompanyHome(Hero hero)
    {
        // Remove is true only for a team that was noted, so other teams are left alone and none is
        // disbanded twice.
        if (Other<Teams>().Of(hero) is { } team && team.Leader == hero.Id && Now.Companies.Remove(team.Id)) Other<TeamRuns>().Disband(team);
    }

    // ---- rewards

    void Reward(Hero hero, bool isCaptain)
    {
        var raid = Rules.Row<SysGuildRobberVo>(Raid)!;
        // This has to be read before Times goes up. With 3 rewards a day and 2 counted, one is
        // left and this victory pays in full; the next brings only the thanks, and no captain's
        // extra.
        bool isPaid = Left(hero) > 0;
        Goods[] gains = isPaid ? [.. Wages.For(hero.Level, Minutes), .. Finds(raid)] : thanks, extra = isPaid && isCaptain ? [.. Rules.Drop(CaptainsExtra)] : [];
        if (isPaid)
        {
            hero.Today<Paid>().Times++;
            Guilds.Contribute(hero, deed.Merit, deed.Fund, deed.Activity);
            Other<Timetable>().TakePart(hero, Function);
        }
        hero.Goods.Grant([.. gains, .. extra]);
        TellTimes(hero);
        // Without goods to look at, its client would stay inside.
        hero.Send(Reply_31.write_31_55(Simple(gains), Simple(extra)));
    }

    /// <summary>For the raid's window the table names experience and gold, too.</summary>
    IEnumerable<Goods> Finds(SysGuildRobberVo raid) =>
        new[] { raid.reward, raid.reward_1, raid.reward_2 }.SelectMany(drop => Rules.Drop(drop)).Where(one => one.Id is not (Goods.Experience or Money.Gold));

    static List<PGoodsSimple> Simple(Goods[] goods) => [.. goods.Select(one => new PGoodsSimple { id = one.Id, count = one.Count })];

    // ---- wanderers

    void SendMate(ulong guild)
    {
        var all = NestsOf(guild);
        // Only nests with more than one bird qualify, so mates bring a nest from 3 to 2 to 1 and
        // then stop. They search from the back, while teams without a gate search from the front,
        // which keeps the two apart for as long as possible.
        if (Guilds.MembersOf(guild).Where(one => one is { IsWanderer: true, Temper: not Temper.Absent } && Other<Teams>().Of(one) == null).ToList() is not { Count: > 0 } mates
            || Array.FindLastIndex(all, nest => nest is { Birds: > 1, IsFought: false }) is not (>= 0 and var at)) return;
        var mate = mates[turn++ % mates.Count];
        // While the mate is away the nest counts as fought for, so teams are told that it is busy.
        all[at].IsFought = true;
        TellNest(guild, at);
        uint end = Now.End;
        World.After(SecondsOfMates, () =>
        {
            // A changed end means that the raid is over or another has begun, whose nests this
            // mate has not fought for. The key is missing when the guild has ended; without that
            // check NestsOf would create new nests for it.
            if (Now.End != end || !Now.Nests.ContainsKey(guild)) return;
            Release(guild, at, won: true);
            Other<Chat>().Say(mate, Chat.GuildChannel, boasts[turn % boasts.Length]);
        });
    }
}
