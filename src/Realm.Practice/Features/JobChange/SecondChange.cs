namespace Realm.Practice.Features;

/// <summary>
/// The second change of job, which the whole world goes through together. The first hero who reaches its level opens it; altars purify
/// the world; four stages are won by teams; and from then on everybody may hand in the last trials. It happens once.
/// </summary>
public sealed partial class SecondChange : PracticeFeature
{
    public static class Refused
    {
        public const ushort NotReached = 54411, ClaimedAlready = 54412, NoAttempts = 54413, NoPurchases = 54414, NotNow = 54415,
            TooSoon = 54416, NoSummons = 54417, StagesAhead = 54418;
    }

    internal const byte Closed = 0, Purifying = 1, Waiting = 2, Expelling = 3, HandingIn = 4;

    /// <summary>For each change, the level at which it can be made.</summary>
    const uint Levels = 1134;
    /// <summary>What those below the seal learn more: [from, to, ten thousandths].</summary>
    const uint Bonuses = 1155;
    const uint Whole = 10_000;
    const uint DayOfPurity = 24 * 3600, Rest = 600;
    /// <summary>Wanderers fight at the altars, too: alone they would fill two thirds in a day.</summary>
    const uint WanderersEach = 30, WanderersAdd = 2;

    /// <summary>How far the world has come.</summary>
    internal sealed class Progress
    {
        public byte Phase { get; set; }
        public ulong Opener { get; set; }
        public uint Purity { get; set; }
        /// <summary>When this phase ends, if ever.</summary>
        public uint Until { get; set; }
        /// <summary>Who led the victors of each stage.</summary>
        public SortedDictionary<uint, Victory> Victories { get; set; } = [];
        /// <summary>When the magic of each stage is spent.</summary>
        public uint MagicUntil { get; set; }
    }

    internal sealed record Victory(ulong Leader, List<ulong> Members);

    sealed class Claimed
    {
        public SortedSet<ushort> Steps { get; set; } = [];
    }

    Progress Now => World.State<Progress>();
    public byte Phase => Now.Phase;

    uint Goal => (uint)(Rules.Rows<SysSecondJobClean>().LastOrDefault()?.id ?? 0);
    ushort Seal => (ushort)(Rules.Row<SysMiscClient>(Levels)?.num.ElementAtOrDefault(1)?.ElementAtOrDefault(1) ?? 0);

    /// <summary>Only those who have changed once hear of it: the others would be sealed, too.</summary>
    static bool HasChanged(Hero hero) => JobChanges.Of(hero) > 0;

    /// <summary>While it lasts, a hero who takes part does not rise above this level, and saves what it learns.</summary>
    public int? SealOf(Hero hero) => Phase is Purifying or Waiting or Expelling && HasChanged(hero) ? Seal : null;

    /// <summary>What fights teach those who are still on their way to the seal.</summary>
    public ulong Extra(Hero hero, ulong gain) => Phase == Closed || !HasChanged(hero) ? 0
        : gain * (Array.Find(Rules.Row<SysMiscClient>(Bonuses)?.num ?? [], row => row is [var from, var to, _, ..] && from <= hero.Level && hero.Level <= to)
            ?.ElementAtOrDefault(2) ?? 0) / Whole;

    protected override void Register()
    {
        On<Request_144_4>((hero, ask) => SendPhase(hero, ask.type));
        On<Request_144_5>((hero, _) => SendPurity(hero));
        On<Request_144_6>((hero, _) => SendVictors(hero));
        On<Request_144_7>((hero, wish) => hero.Send(Reply_144.write_144_7(Claim(hero, wish.puri), wish.puri)));
        When<LevelChanged>(grown => OpenBy(grown.Hero));
        When<JobChanged>(changed =>
        {
            OpenBy(changed.Hero);
            SendPhase(changed.Hero, 0);
        });
        When<DayChanged>(day => SendPurity(day.Hero));
        When<Entered>(entered => CloseStages(entered.Hero));
        Every(WanderersEach, () => Purify(WanderersAdd));
        Every(1, GoOn);
        RegisterAltars();
        RegisterStages();
        Order("secondchange PHASE", "puts the world into a phase of the second change of job, 0 to 4", (hero, words) =>
        {
            Now.Opener = hero.Id;
            Enter(byte.Parse(words[0]));
        });
        Order("stage NUMBER", "has heroes win a stage of the second change, 1 to 4", (hero, words) =>
        {
            uint stage = FirstStage - 1 + uint.Parse(words[0]);
            if (stage is < FirstStage or > LastStage) throw new ArgumentException("There are four stages.");
            Won(stage, [hero], hero);
        });
        Order("purify COUNT", "adds to the purity of the world", (_, words) => Purify(uint.Parse(words[0])));
    }

    // ---- the phases

    void OpenBy(Hero hero)
    {
        if (Phase != Closed || hero.IsWanderer || !HasChanged(hero) || Seal == 0 || hero.Level < Seal) return;
        Now.Opener = hero.Id;
        Enter(Purifying);
    }

    void Enter(byte phase)
    {
        var now = Now;
        if (now.Phase == Purifying && phase > Purifying) PostRewards();
        (now.Phase, now.Until) = (phase, phase switch { Purifying => World.Timestamp + DayOfPurity, Waiting => World.Timestamp + Rest, _ => 0 });
        if (phase == Purifying)
        {
            now.Purity = 0;
            now.Victories.Clear();
        }
        if (phase == Expelling) now.MagicUntil = World.Timestamp + MagicSeconds;
        if (Tidings(phase) is { } tidings) Other<Broadcasts>().Announce(tidings);
        foreach (var hero in World.Heroes.Playing)
        {
            SendPhase(hero, 0);
            SendPurity(hero);
            SendVictors(hero);
            SendStages(hero);
            Other<Quests>().Offer(hero);
            // What was saved under the seal makes levels now.
            if (phase == HandingIn && HasChanged(hero)) Other<Growth>().Learn(hero, 0);
            CloseStages(hero);
        }
    }

    string? Tidings(byte phase) => phase switch
    {
        Purifying => $"{Mail.Literal(World.Heroes.Find(Now.Opener)?.Name ?? "")} has opened the second change of job! Help to purify the altars.",
        Expelling => "The world is pure! Teams for the four stages meet at the gathering place.",
        HandingIn => "The seal is broken! Whoever has changed once may now change again.",
        _ => null,
    };

    /// <summary>Nobody asks for the bosses of the stages any more; who has one on the list is paid for it.</summary>
    void CloseStages(Hero hero)
    {
        if (Phase == HandingIn) Other<Quests>().Complete(hero, Quest.Guardian);
    }

    /// <summary>A date that a wrong clock has set too far ahead is over.</summary>
    void GoOn()
    {
        if (Phase == Purifying && !World.IsAhead(Now.Until, DayOfPurity)) Enter(Waiting);
        else if (Phase == Waiting && !World.IsAhead(Now.Until, Rest)) Enter(Expelling);
    }

    internal void Purify(uint more)
    {
        if (Phase != Purifying) return;
        Now.Purity = Math.Min(Goal, Now.Purity + more);
        if (Now.Purity >= Goal) Enter(Waiting);
    }

    // ---- rewards of the purification

    ushort Claim(Hero hero, ushort step)
    {
        if (!HasChanged(hero) || Phase != Purifying) return Refused.NotNow;
        if (Rules.Rows<SysSecondJobClean>().FirstOrDefault(row => row.id == step) is not { } row || Now.Purity < step) return Refused.NotReached;
        if (hero.State<Claimed>().Steps.Contains(step)) return Refused.ClaimedAlready;
        ushort code = hero.Goods.Give(Goods.From(row.reward));
        if (code == ResultCodes.Done) hero.State<Claimed>().Steps.Add(step);
        return code;
    }

    /// <summary>The last step is reached in the moment in which the altars close: what nobody could claim any more comes by letter.</summary>
    void PostRewards()
    {
        foreach (var hero in World.Heroes.All.Where(hero => !hero.IsWanderer && HasChanged(hero)).ToArray())
        {
            var claimed = hero.State<Claimed>().Steps;
            List<SysSecondJobClean> left = [.. Rules.Rows<SysSecondJobClean>().Where(row => row.id <= Now.Purity && !claimed.Contains((ushort)row.id))];
            if (left.Count == 0) continue;
            claimed.UnionWith(left.Select(row => (ushort)row.id));
            Other<Mail>().Send(hero, "The altars rest", $"Dear {Mail.Name(hero)},|the altars have closed before you could fetch all that the world's purity has brought. "
                + "Here it is.|The Keepers", Goods.Joined(left.SelectMany(row => Goods.From(row.reward))));
        }
    }

    // ---- records

    PRoleBasic? Basic(ulong id) => World.Heroes.Find(id) is not { } who ? null : new()
    {
        id = who.Id, name = who.Name, sex = who.Character.Sex, level = who.Level, job = who.Character.Job, customIcon = who.Whole().customIcon,
    };

    List<PRoleBasic> Listed(ulong id) => Basic(id) is { } who ? [who] : [];

    /// <param name="type">What the client asked with: it opens a page for some.</param>
    void SendPhase(Hero hero, byte type) => hero.Send(HasChanged(hero)
        ? Reply_144.write_144_4(type, Phase, Phase == Closed ? [] : Listed(Now.Opener)) : Reply_144.write_144_4(type, Closed, []));

    void SendPurity(Hero hero)
    {
        if (!HasChanged(hero) || Phase == Closed) return;
        var (free, left, purchases) = AttemptsOf(hero);
        hero.Send(Reply_144.write_144_5(Now.Purity, [.. hero.State<Claimed>().Steps], left, purchases, free, Phase == Purifying ? Now.Until : 0));
    }

    void SendVictors(Hero hero)
    {
        if (!HasChanged(hero) || Phase == Closed) return;
        var last = Now.Victories.Values.LastOrDefault();
        hero.Send(Reply_144.write_144_6(Phase == Waiting ? Now.Until : 0, last == null ? [] : Listed(last.Leader),
            [.. (last?.Members ?? []).Select(World.Heroes.Find).OfType<Hero>().Select(who => new PUint64String { key = who.Id, val = who.Name })]));
    }
}
