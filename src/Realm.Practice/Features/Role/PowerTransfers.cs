/*
 * Pairs two heroes for a timed exchange on the guild land and pays both in experience. Invite
 * notes an offer with the invited hero, Answer uses it up and calls Agree, and Agree reserves a
 * seat and sends the players to it. TakeSeat marks a hero as ready; once both are, Begin starts a
 * timer that ends the pair and rewards its heroes. The list of pairs is the shared state: being in
 * it makes a hero busy, admits it to the land and holds the seat. End takes a pair out of the
 * list, whether the transfer is finished, broken off or late. Court feeds wanderers' invitations
 * into the same path.
 */
namespace Realm.Practice.Features;

/// <summary>
/// Two heroes of one guild, or of none, stand face to face on the guild's land, and each that has a transfer left today gains experience:
/// the more, the further their levels are apart. One that is broken off costs nothing.
/// </summary>
public sealed class PowerTransfers : PracticeFeature
{
    public static class Refused
    {
        public const ushort Away = 54501, OtherGuild = 54502, NoneLeft = 54503, Busy = 54504, PartnerIsBusy = 54505, NotInvited = 54506,
            NotAgreed = 54507, AskedAlready = 54508, NoGuild = 54509;
    }

    public const uint GuildLand = 42000;

    /// <summary>
    /// Hours and Rates are row ids in SysMiscClient; Whole is the divisor of the rate for the gap
    /// in levels.
    /// </summary>
    const uint Hours = 1083, Rates = 1093, Whole = 10_000;
    const byte None = 0, Agreed = 1, Running = 2, InviterSide = 1, InvitedSide = 2;
    const int LeftBit = 16, RightBit = 17;
    const double InvitationSeconds = 60, SecondsToArrive = 45, SecondsOfGuest = 20;
    const ushort Row = 8, Apart = 10;
    const string Suitor = "Tobin";

    /// <summary>The columns of the inviters, in the order in which pairs take them.</summary>
    static readonly ushort[] Seats = [70, 46, 94, 22, 118];

    sealed class Tally
    {
        /// <summary>
        /// Counts transfers that ran to their end and were paid; Begin's timer reaches Reward only
        /// if the pair was still there.
        /// </summary>
        public uint Used { get; set; }
        public ulong Gained { get; set; }
        public bool WasCourted { get; set; }
    }

    sealed class Standing
    {
        /// <summary>Its client was told of a transfer and not yet of its end.</summary>
        public bool IsHeld { get; set; }
    }

    /// <summary>
    /// Kept with the invited hero, so one hero can hold offers from several inviters, each with its
    /// own end.
    /// </summary>
    sealed class Invitations
    {
        /// <summary>By the inviter: until when it holds.</summary>
        public Dictionary<ulong, double> From { get; } = [];
    }

    sealed class Pair(Hero inviter, Hero invited, ushort seat)
    {
        public Hero[] Both { get; } = [inviter, invited];
        public ushort Seat => seat;
        /// <summary>
        /// Who has taken a seat. As a set it ignores repeats, so its count reaches two only when
        /// both are there.
        /// </summary>
        public HashSet<Hero> Ready { get; } = [];
        public bool IsRunning { get; set; }

        public Hero PartnerOf(Hero hero) => hero == inviter ? invited : inviter;
        public byte SideOf(Hero hero) => hero == inviter ? InviterSide : InvitedSide;
        /// <summary>
        /// The inviter stands at the seat's column and the invited one 10 further: seat 70 gives
        /// columns 70 and 80.
        /// </summary>
        public ushort ColumnOf(Hero hero) => (ushort)(hero == inviter ? seat : seat + Apart);
        /// <summary>
        /// Zero until the transfer runs; then bit 16 (65536) for the inviter or bit 17 (131072) for
        /// the invited.
        /// </summary>
        public uint PoseOf(Hero hero) => !IsRunning ? 0 : 1u << (hero == inviter ? LeftBit : RightBit);
    }

    /// <summary>For the guilds, and for whoever has agreed to a transfer. It is also the way back for one who has gone from here into a dungeon.</summary>
    sealed class Land(PracticeWorld world, PowerTransfers transfers) : MapRules(world)
    {
        /// <summary>
        /// A refusal by the general rules comes first. After that a guild, an agreed pair or a way
        /// back from a dungeon each suffice.
        /// </summary>
        public override ushort Admit(Hero hero, SysMapVo map) => base.Admit(hero, map) is not ResultCodes.Done and var code ? code
            : World.Feature<Guilds>().GuildOf(hero) != 0 || transfers.PairOf(hero) != null || ComesBack(hero) ? ResultCodes.Done : PowerTransfers.Refused.NoGuild;

        bool ComesBack(Hero hero) => hero.Place is { Rules.IsDungeon: true } && World.Feature<Maps>().Outside(hero).Map == GuildLand;

        public override void Left(Hero hero)
        {
            // Ends the pair only for a hero that had taken its seat. One that has agreed but is
            // still on its way may change maps without breaking it off.
            if (transfers.PairOf(hero) is { } pair && pair.Ready.Contains(hero)) transfers.End(pair);
        }
    }

    readonly List<Pair> pairs = [];

    protected override void Register()
    {
        On<Request_145_2>((hero, wish) => hero.Send(Reply_145.write_145_2(Invite(hero, World.Heroes.Find(wish.id)))));
        On<Request_145_4>((hero, wish) => hero.Send(Reply_145.write_145_4(Answer(hero, World.Heroes.Find(wish.id), wish.answer))));
        On<Request_145_5>((hero, _) => TakeSeat(hero));
        Claim<Request_8_4>((hero, _) => hero.Place?.Map == GuildLand, (hero, _) => Leave(hero));
        When<Entered>(entered =>
        {
            // After a broken line the client still holds its hero.
            if (entered.Hero.State<Standing>().IsHeld) Release(entered.Hero);
            Tell(entered.Hero);
        });
        When<DayChanged>(changed => Tell(changed.Hero));
        When<Left>(left =>
        {
            // Unlike on the land, the pair ends here whether or not its hero had taken its seat.
            if (PairOf(left.Hero) is { } pair) End(pair);
        });
        Every(10, Court);
        Order("transfer [WANDERER]", "has a wanderer invite heroes to a power transfer", (hero, words) =>
        {
            var inviter = World.Heroes.Find(words is [var name, ..] ? name : Suitor);
            if (inviter is not { IsWanderer: true }) throw new ArgumentException("There is no such wanderer.");
            if (Invite(inviter, hero) is var code and not ResultCodes.Done)
                throw new ArgumentException(Rules.Row<SysErrorCodeVo>(code)?.desc);
        });
    }

    protected internal override MapRules? RulesFor(SysMapVo map) => map.id == GuildLand ? new Land(World, this) : null;
    protected internal override void Describe(Hero hero, PMapRole record) => record.state |= PairOf(hero)?.PoseOf(hero) ?? 0;

    /// <summary>
    /// True from the agreement on, not just while the transfer runs.
    /// </summary>
    public bool IsSharing(Hero hero) => PairOf(hero) != null;
    Pair? PairOf(Hero hero) => pairs.Find(pair => pair.Both.Contains(hero));
    SysTransPower Terms(Hero hero) => Rules.Row<SysTransPower>(hero.Level) ?? Rules.Rows<SysTransPower>().MaxBy(row => row.role_level)!;
    /// <summary>
    /// The subtraction is capped because these are unsigned: with 3 allowed and 4 used it gives 0
    /// instead of wrapping round to a huge number.
    /// </summary>
    uint Remaining(Hero hero) => Terms(hero).num - Math.Min(Terms(hero).num, hero.Today<Tally>().Used);

    void Tell(Hero hero) =>
        hero.Send(Reply_145.write_145_1((byte)Remaining(hero), [new() { key = Goods.Experience, val = hero.Today<Tally>().Gained }]));

    void Leave(Hero hero)
    {
        // Falls back to the world's home when there is no place outside or when that place is the
        // guild land itself, which would lead straight back here.
        var (map, x, y) = Other<Maps>().Outside(hero) is { Map: not GuildLand } before ? before : World.Home;
        Other<Maps>().Travel(hero, map, x, y);
    }

    // ---- agreeing

    bool IsBusy(Hero hero) => PairOf(hero) != null || (hero.IsWanderer
        ? Other<Wanderers>().IsVisiting(hero) && hero.Place?.Map != GuildLand
        : hero.Dead || hero.Place is null or { Rules.IsDungeon: true });

    /// <summary>
    /// The first obstacle found is the one reported. Full seats count as a busy partner; this check
    /// also guarantees that Agree finds a free seat.
    /// </summary>
    ushort Hindrance(Hero hero, Hero other) =>
        !other.IsOnline ? Refused.Away
        : hero.Seen().guildId != other.Seen().guildId ? Refused.OtherGuild
        : IsBusy(hero) ? Refused.Busy
        : IsBusy(other) || pairs.Count == Seats.Length ? Refused.PartnerIsBusy
        : ResultCodes.Done;

    ushort Invite(Hero hero, Hero? other)
    {
        if (other == null || other == hero) return Refused.Away;
        if (Hindrance(hero, other) is var code and not ResultCodes.Done) return code;
        // Only the inviter needs a transfer left. An invited hero without one can still take part,
        // and Reward then passes it over.
        if (!hero.IsWanderer && Remaining(hero) == 0) return Refused.NoneLeft;
        var waiting = other.Visit<Invitations>().From;
        // A missing entry reads as 0 and so counts as run out; an old offer is simply overwritten.
        if (waiting.GetValueOrDefault(hero.Id) > World.Seconds) return Refused.AskedAlready;
        // Noted before the check for blocking, so that a blocked inviter who repeats itself gets
        // the same AskedAlready as anyone else.
        waiting[hero.Id] = World.Seconds + InvitationSeconds;
        // Who is blocked is not heard, and not told so.
        if (Chat.HasBlocked(other, hero)) return ResultCodes.Done;
        other.Send(Reply_145.write_145_3(hero.Id, hero.Name, hero.Level));
        other.Ask(yes => Answer(other, hero, yes));
        return ResultCodes.Done;
    }

    ushort Answer(Hero hero, Hero? inviter, bool accepts)
    {
        // Remove uses the offer up whatever the answer, so a second answer to it cannot make a
        // second pair. Declining an offer that is gone counts as done.
        if (inviter == null || !hero.Visit<Invitations>().From.Remove(inviter.Id, out double until) || until < World.Seconds)
            return accepts ? Refused.NotInvited : ResultCodes.Done;
        // Checked again, since either hero may have become busy or the seats may have filled since
        // the invitation.
        ushort code = accepts ? Hindrance(hero, inviter) : ResultCodes.Done;
        accepts &= code == ResultCodes.Done;
        // The inviter hears a plain no when something hinders the pair; the reason goes back to
        // the one who answered.
        inviter.Send(Reply_145.write_145_7(hero.Id, hero.Name, hero.Level, accepts));
        if (accepts) Agree(inviter, hero);
        return code;
    }

    void Agree(Hero inviter, Hero invited)
    {
        var pair = new Pair(inviter, invited, Seats.First(seat => !pairs.Exists(other => other.Seat == seat)));
        // Must come before Travel: Land admits a hero without a guild because it is found in a
        // pair.
        pairs.Add(pair);
        foreach (var hero in pair.Both.Where(hero => !hero.IsWanderer))
        {
            // Its client forgets the other invitations.
            hero.Visit<Invitations>().From.Clear();
            hero.State<Standing>().IsHeld = true;
            hero.Send(Reply_145.write_145_6(Agreed));
            if (hero.Place?.Map == GuildLand && (hero.Character.X, hero.Character.Y) == (pair.ColumnOf(hero), Row)) TakeSeat(hero);
            else Other<Maps>().Travel(hero, GuildLand, pair.ColumnOf(hero), Row);
        }
        // Gives the seat back if somebody does not arrive in time. If the pair has ended by then,
        // End finds nothing to remove.
        World.After(SecondsToArrive, () =>
        {
            if (!pair.IsRunning) End(pair);
        });
    }

    /// <summary>At the hour of transfers, a wanderer asks each hero that it sees, once.</summary>
    void Court()
    {
        if (Rules.Row<SysMiscClient>(Hours)?.num is not [_, [var fromHour, var fromMinute], [var toHour, var toMinute]]) return;
        double minute = World.Now.TimeOfDay.TotalMinutes;
        // The start counts and the end does not: 20:00 to 20:30 means 1200 <= minute < 1230.
        if (minute < fromHour * 60 + fromMinute || minute >= toHour * 60 + toMinute || World.Heroes.Find(Suitor) is not { } suitor) return;
        foreach (var hero in suitor.Place?.Heroes ?? [])
        {
            // Who has only just come has other things to see.
            if (hero.Level == 1 || hero.Today<Tally>().WasCourted || Remaining(hero) == 0) continue;
            // Who has a guild is asked by somebody from it.
            var partner = Other<Guilds>().GuildOf(hero) == Other<Guilds>().GuildOf(suitor) ? suitor : Other<Guilds>().Company(hero).FirstOrDefault(mate => !IsBusy(mate));
            // Stays false when nobody is free or the invitation is refused, so the hero is tried
            // again in a later round.
            hero.Today<Tally>().WasCourted = partner != null && Invite(partner, hero) == ResultCodes.Done;
        }
    }

    // ---- the transfer

    void TakeSeat(Hero hero)
    {
        if (PairOf(hero) is not { } pair || hero.Place is not { Map: GuildLand } place)
        {
            hero.Send(Reply_145.write_145_5(Refused.NotAgreed, 0));
            return;
        }
        // Answered before the check for repeats, so a client that asks twice gets its side again
        // without anything else happening twice.
        hero.Send(Reply_145.write_145_5(ResultCodes.Done, pair.SideOf(hero)));
        if (!pair.Ready.Add(hero)) return;
        // One that still waits from an earlier transfer would stand in the way.
        foreach (var idle in place.Wanderers.FindAll(other => PairOf(other) == null && !Other<Campfire>().Sits(other))) Other<Wanderers>().SendHome(idle);
        if (pair.PartnerOf(hero) is { IsWanderer: true } guest)
        {
            Other<Wanderers>().StandAt(guest, place, pair.ColumnOf(guest), Row);
            // A wanderer sends no request of its own, so its partner's arrival makes it ready too.
            pair.Ready.Add(guest);
        }
        if (pair.Ready.Count == pair.Both.Length) Begin(pair);
    }

    void Begin(Pair pair)
    {
        // Must be set before the loop, because PoseOf gives 0 for a pair that is not running.
        pair.IsRunning = true;
        foreach (var hero in pair.Both)
        {
            hero.SendAround(Reply_35.write_35_5(ActorKind.Player, hero.Id, pair.PoseOf(hero)));
            hero.Send(Reply_145.write_145_6(Running));
        }
        // The client's bar is empty after half of the table's time.
        World.After(Terms(pair.Both[0]).time / 2.0, () =>
        {
            // A pair that was broken off is no longer in the list, so nobody is paid and no
            // transfer is used up.
            if (!End(pair)) return;
            // Both gains are worked out before either is paid, so that a level gained by the first
            // does not change the gap for the second.
            var gains = Array.ConvertAll(pair.Both, hero => Gain(hero, pair.PartnerOf(hero)));
            foreach (var (hero, gain) in pair.Both.Zip(gains)) Reward(hero, gain);
        });
    }

    /// <summary>
    /// The base grows with the gap in levels up to a limit, then the world level's extra is added
    /// to the result. With a base of 1000, a rate of 200 and at most 20 levels, a gap of 30 counts
    /// as 20: 1000 + 1000 × 4000 / 10000 = 1400.
    /// </summary>
    ulong Gain(Hero hero, Hero partner)
    {
        ulong gain = Terms(hero).earning[0][1];
        if (Rules.Row<SysMiscClient>(Rates)?.num is [[var rate, var mostLevels]])
            gain += gain * (ulong)(Math.Min(Math.Abs(hero.Level - partner.Level), mostLevels) * rate) / Whole;
        return gain + Other<WorldLevel>().Extra(hero, gain);
    }

    void Reward(Hero hero, ulong gain)
    {
        if (hero.IsWanderer || Remaining(hero) == 0) return;
        hero.Today<Tally>().Used++;
        hero.Today<Tally>().Gained += gain;
        Other<Growth>().Learn(hero, gain);
        Tell(hero);
    }

    /// <returns>False when it was over already.</returns>
    bool End(Pair pair)
    {
        // Removal decides who ends the pair: a later timer or departure gets false and does
        // nothing.
        if (!pairs.Remove(pair)) return false;
        foreach (var hero in pair.Both)
        {
            Release(hero);
            // It waits a little, in case the player wants another.
            if (hero.IsWanderer) SendHomeLater(hero);
        }
        return true;
    }

    void SendHomeLater(Hero guest) => World.After(SecondsOfGuest, () =>
    {
        // Looked at again after the wait, as the guest may by then have a new pair, sit at the
        // campfire or be elsewhere.
        if (PairOf(guest) == null && !Other<Campfire>().Sits(guest) && guest.Place?.Map == GuildLand) Other<Wanderers>().SendHome(guest);
    });

    static void Release(Hero hero)
    {
        hero.SendAround(Reply_35.write_35_5(ActorKind.Player, hero.Id, 0));
        hero.Send(Reply_145.write_145_6(None));
        // Without a session the mark stays, and the hero is released again when it next enters.
        if (hero.Session != null) hero.State<Standing>().IsHeld = false;
    }
}
