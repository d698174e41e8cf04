namespace Realm.Practice.Features;

/// <summary>The lamps along the road burn for each hero as its own story has left them.</summary>
sealed class RoadLights : PracticeFeature
{
    const uint Flame = 6201, CinderRoad = 10006;
    /// <summary>Ash Lilies only open in the dark.</summary>
    const uint ShutLily = 6112, OpenLily = 6114;
    const int NeverDark = 1, Night = 2;
    /// <summary>All stand at the same place of their map.</summary>
    const ushort FlameX = 31, FlameY = 28;

    /// <summary>By map: the quest after which the lamp burns, and the one after which it is allowed to sleep.</summary>
    static readonly Dictionary<uint, (uint Lit, uint Out)> lamps = new()
    {
        [10004] = (100138, 0), [10005] = (100149, 0), [CinderRoad] = (0, 100158), [10007] = (0, 100167),
    };

    protected override void Register()
    {
        // The fourth lamp was the only day that its road ever had.
        Other<Lines>().Looks.Add(CinderRoad, hero => Other<Quests>().IsDone(hero, lamps[CinderRoad].Out) ? Night : NeverDark);
        When<MapEntered>(entered =>
        {
            Show(entered.Hero);
            if (entered.Place is { Map: CinderRoad, Phase: Night } dark) World.After(0, () => OpenLilies(dark));
        });
        When<QuestDone>(done =>
        {
            if (done.Hero.Place is { } place && lamps.TryGetValue(place.Map, out var lamp) && lamp.Lit == done.Quest.taskId) Show(done.Hero);
        });
    }

    void OpenLilies(Place place)
    {
        foreach (var lily in Other<Traps>().In(place).FindAll(trap => trap.Row.id == ShutLily))
        {
            Other<Traps>().Remove(place, lily);
            Other<Traps>().Lay(place, Rules.Row<SysTrapVo>(OpenLily)!, lily.X, lily.Y);
        }
    }

    void Show(Hero hero)
    {
        if (hero.Place is { } place && lamps.TryGetValue(place.Map, out var lamp)
            && (lamp.Lit == 0 || IsDone(lamp.Lit)) && (lamp.Out == 0 || !IsDone(lamp.Out)))
            hero.Send(Reply_4.write_4_26([new() { id = Flame, elemId = Flame, x = FlameX, y = FlameY }]));

        bool IsDone(uint quest) => Other<Quests>().IsDone(hero, quest);
    }
}
