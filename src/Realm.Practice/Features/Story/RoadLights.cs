namespace Realm.Practice.Features;

/// <summary>The lamps along the road burn for each hero as its own story has left them.</summary>
sealed class RoadLights : PracticeFeature
{
    const uint Flame = 6201, CinderRoad = 10006;
    /// <summary>All stand at the same place of their map.</summary>
    const ushort FlameX = 31, FlameY = 28;

    /// <summary>By map: the quest after which the lamp burns, and the one after which it is allowed to sleep.</summary>
    static readonly Dictionary<uint, (uint Lit, uint Out)> lamps = new()
    {
        [10004] = (100138, 0), [10005] = (100149, 0), [CinderRoad] = (0, 100158), [10007] = (0, 100167),
    };

    protected override void Register()
    {
        const int neverDark = 1, night = 2;
        // The fourth lamp was the only day that its road ever had.
        Other<Lines>().Looks.Add(CinderRoad, hero => Other<Quests>().IsDone(hero, lamps[CinderRoad].Out) ? night : neverDark);
        When<MapEntered>(entered => Show(entered.Hero));
        When<QuestDone>(done =>
        {
            if (done.Hero.Place is { } place && lamps.TryGetValue(place.Map, out var lamp) && lamp.Lit == done.Quest.taskId) Show(done.Hero);
        });
    }

    void Show(Hero hero)
    {
        if (hero.Place is { } place && lamps.TryGetValue(place.Map, out var lamp)
            && (lamp.Lit == 0 || IsDone(lamp.Lit)) && (lamp.Out == 0 || !IsDone(lamp.Out)))
            hero.Send(Reply_4.write_4_26([new() { id = Flame, elemId = Flame, x = FlameX, y = FlameY }]));

        bool IsDone(uint quest) => Other<Quests>().IsDone(hero, quest);
    }
}
