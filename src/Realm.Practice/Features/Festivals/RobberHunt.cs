namespace Realm.Practice.Features;

/// <summary>
/// The robbers of a festival: a band each day, whose members are caught one after the other. After each the trail is cold for a while.
/// They are quests like any, which <see cref="Quests"/> keeps and pays.
/// </summary>
sealed class RobberHunt : PracticeFeature
{
    /// <summary>Before this quest is done, its place in the client's list is taken.</summary>
    const uint FirstNight = 216001;

    const byte Open = 1, Shut = 0;
    /// <summary>The dot shows only while a robber can be followed.</summary>
    const byte Cold = 0, Fresh = 1, Hunting = 3;

    /// <summary>Seconds from one look for missing robbers to the next.</summary>
    const double Look = 3;

    /// <summary>Seconds for which a trail is cold at most.</summary>
    const uint Longest = 86400;

    sealed class Band
    {
        public int Day { get; set; }
        public int Caught { get; set; }
        /// <summary>Until then the next one has vanished.</summary>
        public uint Hides { get; set; }
    }

    /// <summary>The end of the wait that the client counts down; 0 without one.</summary>
    sealed class Told
    {
        public uint Hides { get; set; }
    }

    SysGiftTime[] Robbers => field ??= [.. Rules.Rows<SysGiftTime>().OrderBy(row => row.key)];

    DayEvent Week => Other<EventWeeks>().Festival;
    Quests Quests => Other<Quests>();

    protected override void Register()
    {
        Quests.Trail = hero => IsOpenTo(hero) && !IsHidden(hero) ? Next(hero) : 0;
        On<Request_29_111>((hero, _) => Send(hero));
        When<QuestAccepted>(accepted =>
        {
            if (IsRobber(accepted.Quest)) Send(accepted.Hero);
        });
        When<QuestDone>(done =>
        {
            if (done.Quest.taskId == FirstNight) Send(done.Hero);
            if (!IsRobber(done.Quest) || !Week.IsOpenTo(done.Hero)) return;
            var band = Week.Kept<Band>(done.Hero);
            band.Caught++;
            band.Hides = band.Caught < Robbers.Length ? World.Timestamp + Robbers[band.Caught].time : 0;
            Send(done.Hero);
        });
        When<DayChanged>(day => { if (Week.IsOpenTo(day.Hero)) Send(day.Hero); });
        Every(1, () =>
        {
            foreach (var hero in World.Heroes.Playing)
                if (hero.Visit<Told>().Hides is not 0 and var hides && hides <= World.Timestamp) Send(hero);
        });
        // Somebody else may have caught those that were there.
        Every(Look, () =>
        {
            foreach (var hero in World.Heroes.Playing)
                if (Week.IsRunning && hero.Place != null && IsHunting(hero)) Other<QuestGoals>().LetPreyOut(hero);
        });
        Week.Tells(Send);
        Week.Closes(Quests.EndHunt);
    }

    bool IsRobber(SysTask quest) => Array.Exists(Robbers, row => row.task_id == quest.taskId);
    bool IsOpenTo(Hero hero) => Week.IsOpenTo(hero) && Quests.IsDone(hero, FirstNight);
    bool IsHidden(Hero hero) => World.IsAhead(Today(hero).Hides, Longest);
    bool IsHunting(Hero hero) => Array.Exists(Robbers, row => Quests.Holds(hero, row.task_id));

    /// <summary>A new band comes at midnight, unless somebody is still after the old one.</summary>
    Band Today(Hero hero)
    {
        var band = Week.Kept<Band>(hero);
        if (World.IsOver(band.Day) && !IsHunting(hero)) (band.Day, band.Caught, band.Hides) = (World.Day, 0, 0);
        return band;
    }

    uint Next(Hero hero) => Today(hero).Caught < Robbers.Length ? Robbers[Today(hero).Caught].task_id : 0;

    void Send(Hero hero)
    {
        if (!IsOpenTo(hero))
        {
            hero.Visit<Told>().Hides = 0;
            hero.Send(Reply_29.write_29_111(Shut, 0, Cold, 0, 0, 0, 0));
            return;
        }
        uint hides = IsHidden(hero) ? Today(hero).Hides : 0, next = Next(hero);
        hero.Visit<Told>().Hides = hides;
        hero.Send(Reply_29.write_29_111(Open, next, next == 0 ? Cold : IsHunting(hero) ? Hunting : Fresh, (ushort)Today(hero).Caught,
            (ushort)Robbers.Length, hides, Week.Ends));
    }
}
