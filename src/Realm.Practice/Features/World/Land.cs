/*
 * Keeps the heroes who are playing and drives what happens around them. Register hooks the
 * handlers to the world and starts the heartbeat; Enter makes a Hero for a session's character,
 * and Leave takes it out again. Requests reach their handlers through On, which first finds the
 * session's hero. Live advances the clock, lets occupied places act and renews itself. The hero
 * table, the shared places and the clock are fields that the whole class works on.
 */
using Realm.Practice.World;
using Realm.Tables;

namespace Realm.Practice.Features.World;

/// <summary>
/// The land behind the sign-in: who stands on which map, what lives there, fights, finds and growth. This file tells how heroes
/// come and go; its siblings hold one matter each.
/// </summary>
sealed partial class Land : IPracticeFeature
{
    /// <summary>
    /// In seconds, so four beats make one; nothing timed by the heartbeat can be finer than this.
    /// </summary>
    const double Beat = 0.25;

    /// <summary>
    /// By character id, so a character has at most one hero here.
    /// </summary>
    readonly Dictionary<ulong, Hero> heroes = [];
    readonly Dictionary<(uint Map, int Phase), Place> shared = [];
    PracticeWorld world = null!;
    /// <summary>
    /// The sum of beats since the start, not the time of day; waits such as a beast's NextStep are
    /// compared with it.
    /// </summary>
    double time;

    WorldRules Rules => world.Rules;

    public void Register(PracticeWorld world)
    {
        this.world = world;
        // Rules reads the world field, which therefore is set first. Without rules nothing is
        // hooked up and no heartbeat starts.
        if (Rules.IsEmpty) return;
        world.CharacterEntered += Enter;
        world.SessionClosed += Leave;
        RegisterMaps();
        RegisterClock();
        RegisterFights();
        RegisterBuffs();
        RegisterGoods();
        RegisterSettings();
        RegisterConsole();
        world.After(Beat, Live);
    }

    void On<TRequest>(Action<Hero, TRequest> handler) where TRequest : class, IMessage, new() =>
        world.On<TRequest>((session, request) =>
        {
            // A request from a session without a hero is dropped without a reply.
            if (HeroOf(session) is { } hero) handler(hero, request);
        });

    /// <summary>
    /// The session is compared too: once a character has entered through a newer session, the older
    /// one no longer finds its hero.
    /// </summary>
    Hero? HeroOf(PracticeSession session) =>
        session.Data.Get<Player>().Character is { } character && heroes.GetValueOrDefault(character.Id) is { } hero && hero.Session == session ? hero : null;

    void Enter(PracticeSession session)
    {
        var character = session.Data.Get<Player>().Character!;
        var hero = new Hero(session, character);
        hero.Measure(Rules);
        // Whoever left dead comes back with half its life, 500 of 1000.
        if (hero.Dead) character.Hp = hero.HpFull / 2;
        // A dungeon does not wait for whoever was gone: it begins anew, at its entrance.
        if (Rules.Row<SysMapVo>(character.Map) is { } map && Place.IsDungeonMap(map) && Rules.Plan(character.Map) is { } plan) (character.X, character.Y) = plan.Arrival();
        // Assigned rather than added, so a second entry of the same character replaces the first
        // instead of throwing. The hero has no place until Arrive.
        heroes[hero.Id] = hero;
        session.Send(Reply_3.write_3_1(hero.Whole(Rules)));
    }

    void Leave(PracticeSession session)
    {
        foreach (var hero in heroes.Values)
            if (hero.Session == session)
            {
                // Must precede the removal's return, so that the place forgets the hero. Returning
                // at once also ends the loop over the table just changed.
                LeavePlace(hero);
                heroes.Remove(hero.Id);
                return;
            }
    }

    /// <summary>The heartbeat of everything that moves by itself.</summary>
    void Live()
    {
        time += Beat;
        // Distinct lets a place with three heroes act once per beat, not three times. Places
        // without heroes stand still, and the array keeps the loop apart from later changes.
        foreach (var place in heroes.Values.Select(hero => hero.Place).OfType<Place>().Distinct().ToArray())
        {
            Wander(place);
            Hunt(place);
            WatchClock(place);
        }
        foreach (var hero in heroes.Values) Rest(hero);
        // The timer fires once per call, so without this line everything would stop after a single
        // beat.
        world.After(Beat, Live);
    }

    void RegisterConsole()
    {
        world.Console.Add("go", "go MAP [X Y]    sends everybody to a map", words =>
        {
            uint map = uint.Parse(words[0]);
            if (Rules.Plan(map) is not { } plan) return $"There is no map {map}.";
            // Coordinates count only as a pair; with X alone the arrival point is used. Numbers
            // that cannot be read throw, and the console turns that into its answer.
            var (x, y) = words.Length > 2 ? (ushort.Parse(words[1]), ushort.Parse(words[2])) : plan.Arrival();
            // Only tells the clients where to go; neither place nor character changes here.
            foreach (var hero in heroes.Values) hero.Session.Send(Reply_4.write_4_17(map, x, y));
            return $"{heroes.Count} sent to {map}";
        });
        world.Console.Add("give", "give GOODS [COUNT]    puts goods into every bag", words =>
        {
            // Without a count, each hero gets one.
            uint goods = uint.Parse(words[0]), count = words.Length > 1 ? uint.Parse(words[1]) : 1;
            foreach (var hero in heroes.Values) Give(hero, goods, count);
            return $"{count} of {goods} for {heroes.Count}";
        });
        world.Console.Add("exp", "exp AMOUNT    gives everybody experience", words =>
        {
            foreach (var hero in heroes.Values) Learn(hero, ulong.Parse(words[0]));
            return $"{heroes.Count} learned";
        });
        world.Console.Add("level", "level LEVEL    lets everybody grow to a level, dressed for it", words =>
        {
            ushort level = ushort.Parse(words[0]);
            foreach (var hero in heroes.Values) Grow(hero, level);
            return $"{heroes.Count} grew";
        });
        world.Console.Add("kill", "kill    strikes every player dead", _ =>
        {
            foreach (var hero in heroes.Values) Die(hero, "a bolt from the blue");
            return $"{heroes.Count} died";
        });
    }
}
