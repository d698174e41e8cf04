using Realm.Practice.Features;

namespace Realm.Practice.World;

/// <summary>
/// What happens in one place. As they stand these are the rules of the open country: monsters are there from the beginning, pay
/// whoever beats them, and come back. A feature derives its own and names them in <see cref="PracticeFeature.RulesFor"/>.
/// </summary>
public class MapRules(PracticeWorld world)
{
    public static class Refused
    {
        public const ushort TooWeak = 65005;
    }

    const double MonsterRest = 12, BossRest = 60;

    /// <summary>Seconds for which somebody whose line is lost keeps its part in a fight: enough to start the game again.</summary>
    protected const uint Patience = 600;

    protected PracticeWorld World => world;

    // ---- asked before there is a place

    /// <summary>Nobody stays here: the way back is kept, and who signs in again begins at the entrance.</summary>
    public virtual bool IsDungeon => false;

    /// <summary>0 lets the hero in, so this is where an entry is paid for; else the code of the refusal.</summary>
    public virtual ushort Admit(Hero hero, SysMapVo map) => map.lvl > hero.Level ? Refused.TooWeak : ResultCodes.Done;

    /// <summary>The hero was let in and is on its way. Signing in again on the map comes neither here nor to <see cref="Admit"/>.</summary>
    public virtual void Admitted(Hero hero, SysMapVo map) { }

    /// <summary>A hero who was gone may come back to this map; otherwise it finds itself outside.</summary>
    public virtual bool TakesBack(Hero hero) => true;

    /// <summary>Where somebody arrives who names no place, or comes back to a dungeon.</summary>
    public virtual (ushort X, ushort Y) ArrivalOf(Hero hero, MapPlan plan) => plan.Arrival();

    /// <summary>Whoever arrives where somebody stands is put beside them. In a dungeon all run off at once.</summary>
    public virtual bool GivesRoom => !IsDungeon;

    /// <summary>On a synchronised map those meet who have the same number: a line, a team, a duel. 0 is the public crowd.</summary>
    public virtual ulong CrowdOf(Hero hero) => 0;

    /// <summary>The phase in which a hero finds this map, for one that looks different to some. Dungeons begin with their first.</summary>
    public virtual int PhaseOf(Hero hero) => 1;

    /// <summary>A player's side where camps fight. Who changes it calls <see cref="Fights.ShowCamp"/>.</summary>
    public virtual byte CampOf(Hero hero) => 0;

    /// <summary>The fight that a hero can be inspired for here: a type of <see cref="SysInspire"/>, and the boss, if there are several.</summary>
    public virtual (ushort Type, uint Boss)? FightOf(Hero hero) => null;

    // ---- the life of a place

    public Place Place { get; internal set; } = null!;

    /// <summary>Whether a hero has a part in what happens here: also while its line is lost, or its client loads anew.</summary>
    protected bool TakesPart(Hero hero) => hero.Place == Place || !hero.IsWanderer && hero.Character.Map == Place.Map
        && (hero.Session != null || World.IsAhead(hero.Character.LastSeen + Patience, Patience));

    /// <summary>The phase of the map to which its heroes may go on; 0 until they are told of it, 4/19.</summary>
    public int NextPhase { get; protected set; }

    /// <summary>The fight here is decided. What was still in the air, or on a slow line, hurts nobody any more.</summary>
    public virtual bool IsDecided => false;

    /// <summary>The first hero is about to arrive.</summary>
    public virtual void Open()
    {
        var monsters = Place.Plan.Things.Where(thing => thing.Kind == MapPlan.Monster).ToLookup(thing =>
            Place.IsSynchronised && World.Rules.Row<SysMonsterVo>((uint)thing.Id)?.quality == Beast.Boss);
        Spawn(monsters[false]);
        foreach (var boss in monsters[true]) World.Feature<Lairs>().Settle(Place, boss, BossRest);
    }

    /// <summary>
    /// Whether all was over before this hero has arrived: its client was still loading. Then <see cref="ArrivedLate"/> comes in the place of
    /// <see cref="Arrived"/>.
    /// </summary>
    public virtual bool IsOverFor(Hero hero) => false;

    /// <summary>A hero has arrived and sees who is here.</summary>
    public virtual void Arrived(Hero hero) { }

    /// <summary>The way out for whoever comes too late. Whoever has a part in the result reads it first: <see cref="Maps.TellResult"/> has kept it.</summary>
    /// <param name="hasResult">It was told how it ended.</param>
    public virtual void ArrivedLate(Hero hero, bool hasResult)
    {
        if (!hasResult) Broadcasts.Tell(hero, "You have come too late. It is over.");
        World.After(hasResult ? SecondsToRead : 0, () =>
        {
            if (hero.Place == Place) LeadOut(hero);
        });
    }

    /// <summary>For one who has come too late.</summary>
    protected virtual double SecondsToRead => 14;

    /// <summary>Where one goes who has come too late.</summary>
    protected virtual void LeadOut(Hero hero) => SendOutside(hero);

    public virtual void Left(Hero hero) { }

    /// <summary>
    /// The way out of a dungeon or a battle, which its client asks for by 8/4. It does not leave the rest to the client, which would not go
    /// while its hero is dead or watches a story.
    /// </summary>
    public virtual void SendOutside(Hero hero)
    {
        if (hero.Dead) World.Feature<Health>().Revive(hero);
        var (map, x, y) = World.Feature<Maps>().Outside(hero);
        World.Feature<Maps>().Travel(hero, map, x, y);
    }

    /// <summary>Four times a second, while somebody is here.</summary>
    public virtual void Beat() { }

    /// <summary>0 lets a hero gather what lies here.</summary>
    public virtual ushort MayGather(Hero hero, Trap trap) => ResultCodes.Done;

    /// <summary>What a monster is worth to the hero who has beaten it.</summary>
    public virtual void Reward(Hero killer, Beast beast) => World.Feature<Loot>().Reward(killer, beast, Place);

    /// <summary>Pays it to all who are here, whoever has struck the last blow.</summary>
    protected void RewardAll(Beast beast)
    {
        foreach (var hero in Place.Heroes.ToArray()) World.Feature<Loot>().Reward(hero, beast, Place);
    }

    /// <summary>A monster of a synchronised place has lost its last HP. Clients see it fall next: whatever they must know before that is sent here.</summary>
    public virtual void Falls(Beast beast) { }

    /// <summary>A monster is gone, and its killer has been rewarded if it had one.</summary>
    public virtual void Fell(Beast beast)
    {
        if (beast is { Lair: null, ComesOnce: false }) World.After(beast.Kind.quality == Beast.Boss ? BossRest : MonsterRest, () => Spawn(beast.Home));
    }

    /// <summary>A player has fallen. Of fallen wanderers only the event <see cref="World.Died"/> tells.</summary>
    public virtual void Died(Hero hero) { }

    /// <summary>Whether one may strike the other here, where that does not go by their fight modes.</summary>
    public virtual bool? AreFoes(Hero hero, Hero other) => null;

    /// <summary>Whether players may strike a hero though it has chosen to fight only monsters. Clients spare such, unless they are told otherwise.</summary>
    public virtual bool IsExposed(Hero hero) => false;

    /// <summary>Where the fallen rise.</summary>
    public virtual (ushort X, ushort Y) EntranceOf(Hero hero) => ArrivalOf(hero, Place.Plan);

    /// <summary>Where a hero may rise only so often: how often it still may.</summary>
    public virtual byte? RevivalsLeft(Hero hero) => null;

    /// <summary>A monster is about to come, and nobody has seen it yet.</summary>
    protected virtual void Prepare(Beast beast) { }

    /// <summary>Puts monsters down and shows them to those who are here.</summary>
    public void Spawn(params IEnumerable<MapThing> homes)
    {
        if (Place.HasOpened) World.Feature<Monsters>().Spawn(Place, homes, Prepare);
    }
}
