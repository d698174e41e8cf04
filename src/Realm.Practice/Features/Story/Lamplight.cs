namespace Realm.Practice.Features;

/// <summary>
/// The evening on which the Sunlamp is lit again is a phase of the town, for whoever has brought that about. From then on the lamp burns.
/// </summary>
sealed class Lamplight : PracticeFeature
{
    const uint Town = 10001, LampIsLit = 100130, FirstNight = 216001, Flame = 6201;
    /// <summary>Where it hangs; its light falls over half the town.</summary>
    const ushort FlameX = 90, FlameY = 30;
    const int ByDay = 1, ByNight = 2;
    /// <summary>The story in which it is lit, and what is said of one.</summary>
    const uint Scene = 104;
    const byte Play = 0, Record = 1;

    sealed class Evening
    {
        /// <summary>On which it has begun or, once that was seen, on which the lamp was lit.</summary>
        public int Day { get; set; }
        /// <summary>The hero has seen how it is lit.</summary>
        public bool IsLit { get; set; }
    }

    sealed class TownRules(PracticeWorld world) : MapRules(world)
    {
        bool Done(Hero hero, uint quest) => World.Feature<Quests>().IsDone(hero, quest);

        public override int PhaseOf(Hero hero) =>
            hero.State<Evening>() is { Day: > 0 } evening && (!evening.IsLit || evening.Day == World.Day) && !Done(hero, FirstNight) ? ByNight : ByDay;

        public override void Arrived(Hero hero)
        {
            if (hero.State<Evening>() is not { Day: > 0 } evening) return;
            if (Place.Phase == ByNight && !evening.IsLit) hero.Send(Reply_3.write_3_59(Play, Scene));
            else hero.Send(Reply_4.write_4_26([new() { id = Flame, elemId = Flame, x = FlameX, y = FlameY }]));
        }
    }

    protected override void Register()
    {
        When<QuestDone>(done =>
        {
            if (done.Quest.taskId == LampIsLit) done.Hero.State<Evening>().Day = World.Day;
        });
        After<Request_3_59>((hero, report) =>
        {
            if (report is { opType: Record, info: Scene }) (hero.State<Evening>().IsLit, hero.State<Evening>().Day) = (true, World.Day);
        });
    }

    protected internal override MapRules? RulesFor(SysMapVo map) => map.id == Town ? new TownRules(World) : null;
}
