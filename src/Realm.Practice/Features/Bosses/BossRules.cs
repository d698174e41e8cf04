namespace Realm.Practice.Features;

/// <summary>
/// A shared map on which many fight for one boss. Whoever has hurt it most owns it, with their team; who falls or leaves loses that, but not who
/// only loses the line. When it falls, its owner gets the hoard and the others a share, and each who took part uses an attempt. The world alone
/// counts all of this.
/// A kind of bosses derives from this and says who may come, how a result is told, and how long a boss rests.
/// </summary>
public abstract class BossRules(PracticeWorld world, SysBossFight boss) : DungeonRules(world)
{
    public static class Full
    {
        /// <summary>Clients offer another try after these two: nobody fits in any more, or only mates of those who are there.</summary>
        public const ushort Crowded = 5800, KeptForMates = 5801;
    }

    const string Prefix = "boss.";
    const int MostPlayers = 20, KeptPlaces = 2;
    const double SecondsOutside = 24, BetweenQuarrels = 18, Quarrel = 9;

    static readonly Duty hunting = new() { Seeks = Quarry.Monsters, Rest = 10 }, quarrelling = new() { Seeks = Quarry.All, Rest = 10 };

    Hero? owner;
    bool isOwned;
    double nextQuarrel;

    public SysBossFight Boss => boss;
    protected BossHunts Hunts => World.Feature<BossHunts>();
    protected Lairs Lairs => World.Feature<Lairs>();
    protected Hero? Owner => owner;

    public static string LairOf(uint boss) => $"{Prefix}{boss}";
    internal static uint? BossIn(string lair) => lair.StartsWith(Prefix, StringComparison.Ordinal) && uint.TryParse(lair.AsSpan(Prefix.Length), out uint boss) ? boss : null;

    // ---- what a kind of bosses says

    /// <summary>Seconds from its fall to its return.</summary>
    protected abstract double Rest { get; }

    /// <summary>The function that must be open.</summary>
    protected abstract uint Function { get; }

    /// <summary>Why a hero may not come in, such as for want of attempts.</summary>
    protected virtual ushort Check(Hero hero) => ResultCodes.Done;

    /// <summary>What the boss bears, in plain blows of whoever comes first.</summary>
    protected virtual ulong Toughness => 500;

    /// <summary>How many wanderers come to fight, too.</summary>
    protected virtual int Rivals => 3;

    /// <summary>Tells a client whose the boss is; null for nobody.</summary>
    protected abstract void ShowOwner(Hero to, Hero? owner);

    /// <summary>An owner as clients are told of it, with nothing in every field for nobody.</summary>
    protected static ByteStream Named(Hero? owner, Func<ulong, string, byte, byte, byte, string, ByteStream> write)
    {
        if (owner == null) return write(0, "", 0, 0, 0, "");
        var seen = owner.Seen();
        return write(owner.Id, owner.Name, seen.sex, seen.job, JobChanges.Of(owner), seen.customIcon ?? "");
    }

    /// <summary>It was somebody else's, or nobody's.</summary>
    protected virtual void OwnerChanged(Hero? before, Hero? now) { }

    /// <summary>Uses up an attempt, or several at once. Whoever has none left, and uses 0, is paid nothing.</summary>
    protected abstract int UseAttempts(Hero hero);

    /// <summary>Pays one who took part for so many attempts, and opens its result.</summary>
    protected abstract void Pay(Hero hero, bool ownsIt, int attempts);

    /// <summary>Who had no part in it learns whose it was.</summary>
    protected virtual void Miss(Hero hero, Hero owner)
    {
        var seen = owner.Seen();
        // This names neither job nor sex, from which clients take the usual portrait.
        string portrait = seen.customIcon is { Length: > 0 } own ? own : $"{seen.job * 1000 + seen.sex * 100}";
        hero.Send(Reply_136.write_136_5((byte)boss.group, 0, owner.Id, owner.Name, portrait, World.Feature<Fights>().GuildOf(owner)));
    }

    // ---- friend and foe

    /// <summary>Whoever chooses to strike players may strike anybody but their own side; wanderers turn only on those who do.</summary>
    public override bool? AreFoes(Hero hero, Hero other) =>
        SideOf(hero).Equals(SideOf(other)) ? false : !hero.IsWanderer && World.Feature<Fights>().ModeOf(hero) == Fights.PlayersToo ? true : null;

    public override bool IsExposed(Hero hero) => true;

    // ---- who comes

    public override ushort Admit(Hero hero, SysMapVo map)
    {
        if (!hero.HasOpen(Function) || hero.Level < boss.enter) return MapRules.Refused.TooWeak;
        int there = World.Heroes.Playing.Count(other => other != hero && other.Place?.Map == map.id);
        return there >= MostPlayers ? Full.Crowded
            : there >= MostPlayers - KeptPlaces && World.Feature<Teams>().Mates(hero)?.Exists(mate => mate != hero && mate.Place?.Map == map.id) != true ? Full.KeptForMates
            : Check(hero);
    }

    public override void Admitted(Hero hero, SysMapVo map)
    {
        base.Admitted(hero, map);
        Lairs.Measure(LairOf(boss.monster), World.Rules.Row<SysMonsterVo>(boss.monster)!, hero, Toughness);
    }

    /// <summary>Not to an empty field either, which nobody would lead it out of.</summary>
    public override bool TakesBack(Hero hero) => base.TakesBack(hero) && Lairs.Of(LairOf(boss.monster)).Returns == 0 && Check(hero) == ResultCodes.Done;

    public override void Open()
    {
        var (x, y) = boss.coordinate is [var column, var row, ..] ? ((ushort)column, (ushort)row) : Place.Plan.Arrival();
        Lairs.Settle(Place, new((int)boss.monster, x, y, MapPlan.Monster, 0), Rest, LairOf(boss.monster));
        nextQuarrel = World.Seconds + BetweenQuarrels;
    }

    public override void NextWave() { }

    public override void Arrived(Hero hero)
    {
        ShowOwner(hero, owner);
        if (FightersHere == 0) CallRivals(Rivals);
    }

    int FightersHere => Place.Wanderers.Count(one => World.Feature<Fighters>().DutyOf(one) != null);

    public void CallRivals(int count) => World.Feature<Fighters>().Call(Place, count, hunting);

    public override void Left(Hero hero)
    {
        // Only then it is known whether it goes to another map.
        World.After(0, () =>
        {
            if (!TakesPart(hero)) GaveUp(hero);
            // The wanderers go home, too.
            if (Place.Heroes.Count == 0) Lairs.Forget(LairOf(boss.monster), player => !player.IsWanderer && TakesPart(player));
        });
        World.After(Patience, () =>
        {
            if (hero.Session == null && !TakesPart(hero)) GaveUp(hero);
        });
    }

    /// <summary>It has left by itself, or does not come back.</summary>
    protected virtual void GaveUp(Hero hero) => LoseShare(hero);

    // ---- whose it is

    Beast? Standing => Place.Beasts.Values.FirstOrDefault(beast => beast.Lair != null);

    /// <summary>What somebody has done to the boss counts no more.</summary>
    internal void LoseShare(Hero hero)
    {
        Standing?.Damage.Forget(hero);
        Lairs.Of(LairOf(boss.monster)).Damage.Forget(hero);
    }

    /// <summary>Somebody alone, or a team.</summary>
    protected virtual object SideOf(Hero hero) => (object?)World.Feature<Teams>().Of(hero) ?? hero;

    /// <summary>For whom a hero has hurt the boss, when that is somebody else of its side.</summary>
    protected virtual Hero ClaimantOf(Hero hero) => hero;

    bool SharesWith(Hero hero, Hero? other) => other != null && SideOf(hero).Equals(SideOf(other));

    /// <summary>The strongest of the side that has hurt it most.</summary>
    protected virtual Hero? OwnerOf(Beast beast)
    {
        var shares = (from share in beast.Damage.Ranking()
            let hero = World.Heroes.Find(share.Hero)
            where hero is { Dead: false } && TakesPart(hero)
            select (Hero: hero, share.Hurt)).ToList();
        return shares.GroupBy(share => SideOf(share.Hero)).OrderByDescending(side => side.Aggregate(0ul, (sum, share) => sum + share.Hurt)).FirstOrDefault() is { } best
            ? ClaimantOf(best.First().Hero) : null;
    }

    public override void Beat()
    {
        if (Standing is not { } beast) return;
        SetOwner(OwnerOf(beast));
        if (World.Seconds >= nextQuarrel) StartQuarrel();
    }

    void SetOwner(Hero? now)
    {
        if (isOwned && now == owner || !isOwned && now == null) return;
        var before = owner;
        (owner, isOwned) = (now, now != null);
        OwnerChanged(before, now);
        foreach (var hero in Place.Heroes) ShowOwner(hero, now);
    }

    /// <summary>Now and then one of the rivals turns against the others; then it goes back to the boss.</summary>
    void StartQuarrel()
    {
        nextQuarrel = World.Seconds + BetweenQuarrels;
        var fighters = World.Feature<Fighters>();
        if (Place.Wanderers.Where(one => !one.Dead && one != owner && fighters.DutyOf(one) == hunting).ToArray() is not { Length: > 0 } rivals) return;
        var rival = rivals[World.Chance.Next(rivals.Length)];
        fighters.Charge(rival, quarrelling);
        World.After(Quarrel, () =>
        {
            if (fighters.DutyOf(rival) == quarrelling) fighters.Charge(rival, hunting);
        });
    }

    // ---- its end

    /// <summary>All who fought are paid, not only whoever struck last.</summary>
    public override void Reward(Hero killer, Beast beast) { }

    /// <summary>Strikes it down in a hero's name.</summary>
    internal void Fell(Hero hero)
    {
        if (Standing is { } beast) World.Feature<Monsters>().Wound(Place, beast, beast.Hp, hero);
    }

    public override void Fell(Beast beast)
    {
        if (beast.Lair == null) return;
        var winner = OwnerOf(beast);
        Lairs.Of(beast.Lair).Owner = winner?.Id ?? 0;
        SetOwner(winner);
        uint deaths = Lairs.Of(beast.Lair).Deaths;
        List<Hero> victors = [];
        var missing = beast.Damage.Shares.Select(share => World.Heroes.Find(share.Hero)).OfType<Hero>().Where(hero => hero.Place != Place && TakesPart(hero));
        foreach (var hero in Place.Heroes.Concat(missing).ToArray())
        {
            int attempts = beast.Damage.Of(hero) > 0 ? UseAttempts(hero) : 0;
            if (attempts > 0 && SharesWith(hero, winner)) victors.Add(hero);
            if (hero.Place == Place) Settle();
            else
                Maps.SettleFor(hero, Place, () =>
                {
                    // The last that its client has heard may be another one.
                    ShowOwner(hero, winner);
                    Settle();
                });
            // A new sign-in does not lead back to it.
            Ended(hero);
            World.After(SecondsOutside, () =>
            {
                // It may have returned and fallen again meanwhile.
                if (hero.Place == Place && Standing == null && Lairs.Of(beast.Lair).Deaths == deaths) SendOutside(hero);
            });

            void Settle()
            {
                if (attempts > 0) Pay(hero, SharesWith(hero, winner), attempts);
                else if (winner != null) Miss(hero, winner);
            }
        }
        (owner, isOwned) = (null, false);
        World.Tell(new BossFallen(boss, winner, victors));
    }
}
