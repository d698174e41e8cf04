namespace Realm.Practice.Features;

/// <summary>
/// Who strikes whom. On a map that is not synchronised the client fights alone and reports the dead; on the others the hits are
/// reported, and the world keeps everybody's strength.
/// </summary>
public sealed class Fights : PracticeFeature
{
    public const byte Camps = 0, Everybody = 2, OtherGuilds = 3, OtherCamps = 4, MonstersOnly = 9, PlayersToo = 10, LastMode = 11;

    const byte ModeChange = 34, CampChange = 28, WasKilled = 1;
    const ushort FacingRight = 2, FacingLeft = 4;
    const int City = 1;

    /// <summary>Columns beyond a skill's reach from which it may still hit: both run, bullets fly on, and bodies are wide.</summary>
    const int Leeway = 20;

    /// <summary>What a hero can do to another at once, in strongest blows, and again each second, in plain ones.</summary>
    const double Burst = 1.5, Persistence = 4;

    /// <summary>
    /// The same for monsters, in strongest blows. It is wide: pets, guardians and states of which the world knows little strike along. But nobody's
    /// word is enough to fell a boss.
    /// </summary>
    const double BurstOnBeast = 12, PersistenceOnBeast = 8;
    const int MostStruck = 60;

    /// <summary>
    /// The same for the opponent of a duel, with the hero's pets: twice as much as heroes of all jobs and strengths were seen to do, since nobody who has won
    /// may be kept waiting.
    /// </summary>
    const double BurstInRing = 3, PersistenceInRing = 1.25;

    /// <summary>Pets are taken for defenceless: the world does not know theirs.</summary>
    static readonly Attributes Defenceless = new();

    public sealed class Stance
    {
        public byte Mode { get; set; } = MonstersOnly;
    }

    /// <summary>The same for this visit: it is asked for at each blow.</summary>
    sealed class Choice
    {
        public byte? Mode { get; set; }
        /// <summary>What was chosen before the dungeon, and holds again behind it.</summary>
        public byte? Outside { get; set; }
        /// <summary>What a hero can do just now to another or to one of its pets, and when that was reckoned.</summary>
        public Dictionary<(ulong Hero, ulong Pet), (double Left, double At)> Might { get; } = [];
        /// <summary>The same for the monsters that it strikes, and that companions strike whom its client moves. The hero itself is 0.</summary>
        public Dictionary<(uint Beast, ulong Companion), (double Left, double At)> OnBeasts { get; } = [];
        /// <summary>When somebody's mates were last told that it strikes one of them.</summary>
        public double Warned { get; set; }
    }

    /// <summary>A hero's guild, 0 for none. Whoever keeps the guilds sets this.</summary>
    public Func<Hero, ulong> GuildOf { get; set; } = _ => 0;

    protected override void Register()
    {
        On<Request_3_53>(ChangeMode);
        On<Request_4_12>(Report);
        On<Request_13_11>(ShowSkill);
        On<Request_13_12>(Strike);
        When<HeroHurt>(WarnMates);
        // Whoever strikes a rival at a boss would otherwise be fair game in the open country.
        When<MapEntered>(entered =>
        {
            var choice = entered.Hero.Visit<Choice>();
            if (entered.Place.Rules.IsDungeon || choice.Outside is not { } mode) return;
            choice.Outside = null;
            SetMode(entered.Hero, mode);
        });
    }

    /// <summary>Whoever fights beside a hero hears who strikes it.</summary>
    void WarnMates(HeroHurt news)
    {
        const double often = 1;
        if (Other<Teams>().Mates(news.Hero) is not { } mates || World.Seconds - news.By.Visit<Choice>().Warned < often) return;
        news.By.Visit<Choice>().Warned = World.Seconds;
        foreach (var mate in mates)
            if (mate != news.Hero && mate.Place == news.Hero.Place) mate.Send(Reply_13.write_13_42(news.Hero.Id, news.By.Id));
    }

    protected internal override void Describe(Hero hero, PRoleAttr record) => record.pkMode = hero.State<Stance>().Mode;

    // Clients spare whoever hurts only monsters, also where the map has another mode for all.
    protected internal override void Describe(Hero hero, PMapRole record) => (record.pkMode, record.camp) = (ShownModeOf(hero), CampOf(hero));

    void ChangeMode(Hero hero, Request_3_53 wish)
    {
        if (wish.pkMode > LastMode) hero.Send(Reply_3.write_3_53(ResultCodes.NotOffered, hero.State<Stance>().Mode));
        else
        {
            if (hero.Place?.Rules.IsDungeon == true) hero.Visit<Choice>().Outside ??= hero.State<Stance>().Mode;
            SetMode(hero, wish.pkMode);
        }
    }

    void SetMode(Hero hero, byte mode)
    {
        hero.State<Stance>().Mode = mode;
        hero.Visit<Choice>().Mode = mode;
        hero.Send(Reply_3.write_3_53(ResultCodes.Done, mode));
        ShowMode(hero);
    }

    /// <summary>Tells the others whether they may strike a hero.</summary>
    public void ShowMode(Hero hero) => hero.Place?.Send(hero.Change(ModeChange, ShownModeOf(hero)), except: hero);

    byte ShownModeOf(Hero hero) => hero.Place?.Rules.IsExposed(hero) == true ? PlayersToo : ModeOf(hero);

    // ---- friend and foe

    /// <summary>Whom a hero fights. A map that allows one mode has it for all.</summary>
    public byte ModeOf(Hero hero) => hero.Place?.Row.choice_pk is [var only] ? (byte)only
        : hero.IsWanderer ? Other<Fighters>().DutyOf(hero) != null ? PlayersToo : MonstersOnly
        : hero.Visit<Choice>().Mode ??= hero.State<Stance>().Mode;

    public byte CampOf(Hero hero) => Other<Fighters>().DutyOf(hero)?.Camp ?? hero.Place?.Rules.CampOf(hero) ?? 0;

    /// <summary>Tells everybody on which side a hero is now.</summary>
    public void ShowCamp(Hero hero) => hero.Show(CampChange, CampOf(hero));

    /// <summary>Whether one may strike the other, once both have left safe ground. Clients judge it in the same way.</summary>
    public bool AreFoes(Hero hero, Hero other)
    {
        if (hero == other || hero.Place is not { } place || other.Place != place || place.Row.type == City) return false;
        return place.Rules.AreFoes(hero, other) ?? ModeOf(hero) switch
        {
            Camps or OtherCamps => CampOf(hero) != CampOf(other),
            Everybody => true,
            OtherGuilds => !IsGuildMate(hero, other),
            PlayersToo or LastMode => ModeOf(other) is PlayersToo or LastMode,
            _ => false,
        };
    }

    public bool IsGuildMate(Hero hero, Hero other) => GuildOf(hero) is not 0 and var guild && GuildOf(other) == guild;

    internal static bool IsSafe(Hero hero) => hero.Place!.Plan.IsSafe(hero.Character.X, hero.Character.Y);

    // ---- blows

    void Report(Hero hero, Request_4_12 death)
    {
        if (hero.Place is not { IsSynchronised: false } place || !place.Beasts.TryGetValue(death.id, out var beast))
        {
            hero.Send(Reply_4.write_4_12(ResultCodes.NotOffered, death.id));
            return;
        }
        Health.Believe(hero, death.hp, death.mp);
        hero.Send(Reply_4.write_4_12(ResultCodes.Done, death.id, (uint)beast.Kind.id, death.dieType, death.x, death.y));
        (beast.X, beast.Y) = (death.x, death.y);
        Walking.Put(hero, death.roleX, death.roleY);
        bool isKill = death.dieType == WasKilled, isFair = !isKill || CanHaveFelled(hero, beast);
        // On the screen it is gone, and the wave would never end: it has fallen in any case.
        ulong before = isFair ? 0 : Other<Growth>().Learnt(hero);
        Other<Monsters>().Fall(place, beast, isKill ? hero : null);
        if (!isFair) Other<Growth>().Discount(hero, Other<Growth>().Learnt(hero) - before);
    }

    /// <summary>Whether a hero who fights alone can have felled a monster since that one came.</summary>
    bool CanHaveFelled(Hero hero, Beast beast) =>
        beast.Hp / Strongest(hero, beast.Kind, hero.Strength) <= BurstOnBeast + (World.Seconds - beast.Came) * PersistenceOnBeast;

    /// <summary>Seconds in which a hero can have beaten somebody in a duel, at the very least.</summary>
    internal double TimeToBeat(Hero hero, Attributes foe)
    {
        var strokes = Other<Skills>().Strokes(hero);
        double blow = strokes.Concat(Other<Skills>().Blows(hero)).Max(skill => Blow.Most(hero.Strength, foe, skill));
        foreach (var pet in Other<Inspection>().PetsOf(hero))
        {
            var strength = new Attributes();
            foreach (var pair in pet.fightAttr) strength.Add(pair.key, pair.val);
            blow += strokes.Max(stroke => Blow.Most(strength, foe, stroke));
        }
        return Math.Max(0, (foe[Attr.Hp] / Math.Max(1, blow) - BurstInRing) / PersistenceInRing);
    }

    void ShowSkill(Hero hero, Request_13_11 use)
    {
        // A client also reports the monsters that attack its hero, and as players. All have seen those by 13/9.
        if (use.type == ActorKind.Player && use.id != hero.Id) return;
        Other<Health>().Stir(hero);
        if (use.type == ActorKind.Player) Walking.Stop(hero, use.x, use.y);
        hero.Place?.Send(
            Reply_13.write_13_11(hero.Id, use.type, use.petId, use.skillId, use.x, use.y, use.angle, use.targetX, use.targetY),
                except: hero);
    }

    /// <summary>Shows a blow of somebody without a client.</summary>
    internal static void ShowBlow(Hero hero, SysSkillBaseVo skill, ushort x, ushort y)
    {
        var me = hero.Character;
        hero.Place?.Send(Reply_13.write_13_11(hero.Id, ActorKind.Player, 0, (uint)skill.id, Walking.Middle(me.X), Walking.Middle(me.Y),
            x < me.X ? FacingLeft : FacingRight, Walking.Middle(x), Walking.Middle(y)));
    }

    void Strike(Hero hero, Request_13_12 hits)
    {
        if (hero.Place is not { IsSynchronised: true } place) return;
        // On a slow line blows still come from a hero who has fallen. Its companions fight on.
        if (hero.Dead) hits.damage.RemoveAll(hit => hit.actorId == hero.Id || hit.actorId == 0);
        bool isEarly = place.Heroes.Count > 1 && !Walking.HasCome(hero);
        // What goes too far is taken out: others who hear this request find only what has happened.
        hits.damage.RemoveAll(hit => hit.type is ActorKind.Player or ActorKind.Pet && hit.id != hero.Id && !Admit(hero, place, hit));
        foreach (var hit in hits.damage)
            if (hit.type == ActorKind.Monster && place.Beasts.TryGetValue((uint)hit.id, out var beast))
            {
                ulong claimed = hit.hurt;
                hit.hurt = isEarly || !Monsters.CanHarm(place, beast, hero) ? 0 : Spend(hero, place, beast, hit);
                if (hit.hurt > 0) Other<Monsters>().Wound(place, beast, hit.hurt, hero);
                // Its client has taken that from it already.
                else if (claimed > 0) hero.Send(beast.HpRecord());
            }
            else if (hit.type == ActorKind.Player && Find(place, hit.id) is { } other)
            {
                other.Send(Reply_13.write_13_13([hit]));
                Other<Health>().Hurt(other, hit.hurt, other == hero ? null : hero);
            }
    }

    static Hero? Find(Place place, ulong id) => place.Heroes.Find(other => other.Id == id) ?? place.Wanderers.Find(other => other.Id == id);

    /// <summary>
    /// Whether a client may report a blow on another hero or its pet. It hurts no more than the hero can: nobody's word is enough to
    /// kill somebody.
    /// </summary>
    bool Admit(Hero hero, Place place, PHurt hit)
    {
        if (Find(place, hit.id) is not { } other) return false;
        bool isFair = AreFoes(hero, other) && !IsSafe(hero) && !IsSafe(other);
        int reach = (Rules.Row<SysSkillBaseVo>(hit.skillId)?.mon_spacing ?? 0) + Leeway;
        ulong hurt = isFair && Walking.CanReach(hero, other, reach) ? Math.Min(hit.hurt, Might(hero, other, hit.petId)) : 0;
        // Its client has taken all of it from the other already.
        if (hurt < hit.hurt) hero.Send(other.HpRecord(gained: true));
        if (hurt == 0 && hit.hurt > 0) return false;
        if (hurt > 0) hero.Visit<Choice>().Might[(other.Id, hit.petId)] = (Might(hero, other, hit.petId) - hurt, World.Seconds);
        hit.hurt = hurt;
        if (hit.actorType == ActorKind.Player) hit.actorId = hero.Id;
        return true;
    }

    /// <summary>As much of a blow on a monster as the hero, or a companion, can do just now.</summary>
    ulong Spend(Hero hero, Place place, Beast beast, PHurt hit)
    {
        var companion = Other<Companions>().StrengthOf(hero, hit.actorId);
        var (key, strength) = ((beast.Id, companion == null ? 0 : hit.actorId), companion ?? hero.Strength);
        double strongest = Strongest(hero, beast.Kind, strength), most = BurstOnBeast * strongest;
        var struck = hero.Visit<Choice>().OnBeasts;
        if (struck.Count > MostStruck)
            foreach (var gone in struck.Keys.Where(one => !place.Beasts.ContainsKey(one.Beast)).ToArray()) struck.Remove(gone);
        var (left, at) = struck.GetValueOrDefault(key, (most, World.Seconds));
        left = Math.Clamp(left + (World.Seconds - at) * PersistenceOnBeast * strongest, 0, most);
        ulong hurt = Math.Min(hit.hurt, (ulong)left);
        struck[key] = (left - hurt, World.Seconds);
        return hurt;
    }

    /// <summary>The most that one of a hero's blows does to a monster, with this strength behind it.</summary>
    double Strongest(Hero hero, SysMonsterVo kind, Attributes strength)
    {
        double strongest = 0;
        foreach (var skill in Other<Skills>().Strokes(hero)) strongest = Math.Max(strongest, Blow.Most(kind, strength, skill));
        foreach (var skill in Other<Skills>().Blows(hero)) strongest = Math.Max(strongest, Blow.Most(kind, strength, skill));
        return strongest;
    }

    /// <summary>What a hero can still do to another just now.</summary>
    ulong Might(Hero hero, Hero other, ulong pet)
    {
        var target = pet == 0 ? other.Strength : Defenceless;
        var (strokes, blows) = (Other<Skills>().Strokes(hero), Other<Skills>().Blows(hero));
        double plain = strokes.Max(stroke => Blow.Most(hero.Strength, target, stroke)),
            most = Burst * blows.Select(blow => Blow.Most(hero.Strength, target, blow)).Append(plain).Max();
        var (left, at) = hero.Visit<Choice>().Might.GetValueOrDefault((other.Id, pet), (most, World.Seconds));
        return (ulong)Math.Clamp(left + (World.Seconds - at) * Persistence * plain, 0, most);
    }
}
