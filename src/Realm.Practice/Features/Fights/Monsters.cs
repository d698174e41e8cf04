namespace Realm.Practice.Features;

/// <summary>How monsters come and go, and what they do by themselves in a synchronised place.</summary>
public sealed class Monsters : PracticeFeature
{
    /// <summary>Columns and rows that a monster sees, and columns that it goes from its home: in peace, and in a dungeon.</summary>
    const int Sight = 26, SightRows = 8, Roam = 6, DungeonLeash = 70, PixelsAColumn = 20;
    const byte HpChange = 2;

    uint lastBeast;

    double Time => World.Seconds;

    protected override void Register()
    {
        // Where the next monster is, for heroes that fight by themselves.
        On<Request_4_50>((hero, _) =>
        {
            var near = hero.Place?.Beasts.Values.Where(beast => !beast.IsThing).MinBy(beast => Math.Abs(beast.X - hero.Character.X));
            hero.Send(Reply_4.write_4_50(near != null, near?.X ?? 0, near?.Y ?? 0));
        });
        Every(Maps.Beat, () =>
        {
            foreach (var place in Other<Maps>().Lively)
                if (place.IsSynchronised)
                    foreach (var beast in place.Beasts.Values) Think(place, beast);
        });
    }

    // Each gets a new number: the client forgets those that it has seen dying.
    internal void Spawn(Place place, IEnumerable<MapThing> homes, Action<Beast>? prepare = null)
    {
        List<PMapMon> come = [];
        foreach (var home in homes)
        {
            if (Rules.Row<SysMonsterVo>((uint)home.Id) is not { } kind) continue;
            var beast = new Beast(++lastBeast, kind, home) { Came = Time };
            prepare?.Invoke(beast);
            place.Beasts.Add(beast.Id, beast);
            come.Add(beast.Seen());
        }
        if (come.Count > 0) place.Send(Reply_4.write_4_7(come));
    }

    public void Wound(Place place, Beast beast, ulong hurt, Hero? by)
    {
        hurt = Math.Min(beast.Hp, hurt);
        beast.Hp -= hurt;
        if (by != null && IsOnGround(place, beast, by)) beast.Prey ??= by;
        if (by != null)
        {
            beast.Damage.Add(by, hurt);
            World.Tell(new BeastHurt(place, beast, by, hurt));
        }
        if (beast.Hp > 0)
        {
            place.Send(Reply_4.write_4_11(beast.Id, [new() { key = HpChange, value = [beast.Hp] }]));
            return;
        }
        place.Rules.Falls(beast);
        // Without its last HP: clients would take it for dead already, and let it vanish instead of fall.
        place.Send(Reply_4.write_4_20(beast.Id, by?.Id ?? 0));
        Fall(place, beast, by);
    }

    internal void Fall(Place place, Beast beast, Hero? killer)
    {
        place.Beasts.Remove(beast.Id);
        if (beast.Lair != null) Other<Lairs>().Fell(beast);
        // A wanderer's last blow takes nothing from the player who did the most.
        if (killer is { IsWanderer: true })
            killer = beast.Damage.Ranking().Select(share => place.Heroes.Find(hero => hero.Id == share.Hero)).FirstOrDefault(hero => hero != null);
        if (killer != null)
        {
            place.Rules.Reward(killer, beast);
            World.Tell(new Killed(killer, beast, place));
        }
        place.Rules.Fell(beast);
    }

    // ---- their minds

    /// <summary>In the open each kind keeps to its own ground, or whoever crosses a field would gather all of it.</summary>
    static int Leash(Place place, Beast beast) => place.Rules.IsDungeon ? DungeonLeash : beast.Kind.track_range / PixelsAColumn;

    /// <summary>
    /// A great beast of the open is angry only with those who strike from its own ground: stray arrows would call it to whoever hunts
    /// something else.
    /// </summary>
    static bool IsOnGround(Place place, Beast beast, Hero hero) =>
        place.Rules.IsDungeon || beast.Kind.quality == Beast.Common || Math.Abs(hero.Character.X - beast.Home.X) < Leash(place, beast);

    /// <summary>Nor do such arrows harm it as long as it is at home in peace, or it could be shot down from where it does not come.</summary>
    internal static bool CanHarm(Place place, Beast beast, Hero hero) =>
        beast.Prey != null || IsOnGround(place, beast, hero) || Math.Abs(beast.X - beast.Home.X) > Roam;

    /// <summary>It looks for somebody, runs after them, bites, and goes home when it is too far.</summary>
    void Think(Place place, Beast beast)
    {
        if (beast.IsThing) return;
        int leash = Leash(place, beast);
        if (beast.Prey != null && !IsFair(place, beast.Prey) || Math.Abs(beast.X - beast.Home.X) > leash) beast.Prey = null;
        foreach (var hero in place.Heroes)
            if (beast.Prey == null && IsFair(place, hero) && Sees(beast, hero.Character, leash)) beast.Prey = hero;
        if (Time < beast.NextStep) return;
        if (beast.Prey != null)
        {
            Hunt(place, beast, beast.Prey.Character);
            return;
        }
        beast.NextStep = Time + 3 + World.Chance.NextDouble() * 4;
        Step(place, beast, beast.Home.X + World.Chance.Next(-Roam, Roam + 1), beast.Home.Y, most: Roam);
    }

    bool IsFair(Place place, Hero hero) =>
        hero.Place == place && !hero.Dead && !place.Plan.IsSafe(hero.Character.X, hero.Character.Y)
            && (place.Rules.IsDungeon || !Other<Gathering>().IsAtWork(hero));

    static bool Sees(Beast beast, Character prey, int leash) =>
        Math.Abs(prey.X - beast.X) < Sight && Math.Abs(prey.Y - beast.Y) < SightRows && Math.Abs(prey.X - beast.Home.X) < leash;

    void Hunt(Place place, Beast beast, Character prey)
    {
        beast.NextStep = Time + 0.5;
        var skill = NextSkill(beast);
        // A large monster reaches as much farther.
        int reach = (skill?.mon_spacing ?? 4) * Math.Max(100, (int)beast.Kind.model_radio) / 100;
        // Beside its prey, not in it; a pack spreads to both sides and over the rows.
        bool left = beast.X < prey.X;
        var pack = place.Beasts.Values.Where(other => other.Prey == beast.Prey);
        bool crosses = pack.Count(other => other.Id < beast.Id && other.X < prey.X == left) > pack.Count(other => other.X < prey.X != left);
        int apart = Math.Abs(prey.X - beast.X), beside = prey.X + (left != crosses ? 1 - reach : reach - 1);
        int row = prey.Y + (int)(beast.Id % 3) - 1;
        bool ready = Time >= beast.NextAttack && skill != null;
        if (apart > reach - 1 || Math.Abs(prey.Y - beast.Y) > 1 || !ready && (crosses || apart < Math.Min(reach - 2, Place.Room)))
            Step(place, beast, beside, place.Plan.CanStand(beside, row) ? row : prey.Y, most: 4);
        else if (ready) Use(place, beast, skill!, prey.X, prey.Y);
    }

    /// <summary>The last of its skills that has cooled down; else the first, its plain blow.</summary>
    SysSkillBaseVo? NextSkill(Beast beast)
    {
        SysSkillBaseVo? chosen = null;
        foreach (string entry in beast.Kind.skill_ids.Trim('[', ']').Split(','))
            if (uint.TryParse(entry, out uint id) && (chosen == null || Time >= beast.ReadyAt.GetValueOrDefault(id)))
                chosen = Rules.Row<SysSkillBaseVo>(id) ?? chosen;
        return chosen;
    }

    /// <summary>It stands still until the blow is over, however long it warns of it.</summary>
    void Use(Place place, Beast beast, SysSkillBaseVo skill, ushort x, ushort y)
    {
        double warning = skill.warn_prolong_time / 1000.0;
        beast.NextStep = Time + warning + 1;
        beast.NextAttack = Time + warning + 2;
        beast.ReadyAt[(uint)skill.id] = Time + skill.cd / 1000.0;
        place.Send(Reply_13.write_13_9(beast.Id, (uint)skill.id, beast.X, beast.Y, x, y));
        // Players' clients say what it does to them; of wanderers only the world can.
        if (beast.Prey is { IsWanderer: true }) World.After(warning + Fighters.Swing, () => Other<Fighters>().Suffer(place, beast, skill, x, y));
    }

    static void Step(Place place, Beast beast, int x, int y, int most)
    {
        int column = beast.X + Math.Clamp(x - beast.X, -most, most), line = beast.Y + Math.Clamp(y - beast.Y, -most, most);
        if (!place.Plan.CanStand(column, line) || (column, line) == (beast.X, beast.Y)) return;
        (beast.X, beast.Y) = ((ushort)column, (ushort)line);
        place.Send(Reply_4.write_4_9(beast.Id, beast.X, beast.Y, beast.Speed));
    }
}
