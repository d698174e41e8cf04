/*
 * Leads a hero of level 60 through a chain of side quests in the order of their ids, up to the
 * window for the second change of job. For each quest Play grants the level it needs, waits until
 * it is the current one and hands it to Follow. The single steps are chosen in Act, which goes by
 * the map and the open window and remembers nothing between calls. Enter and GoHomeFromTheFloor
 * return only when the change of map is complete.
 */
using Realm.Game.Combat.Result;
using Realm.Journeys.Daily;
using Realm.Journeys.Dungeons;
using Realm.Journeys.Events;

namespace Realm.Journeys.FirstHours;

/// <summary>
/// From the first change of job to the second: one quest leads to the next, and the tracker shows the way to each. The world grants the levels
/// between them, and what a hero wears by then.
/// </summary>
public sealed class TwentyLevels : HubJourney
{
    /// <summary>
    /// The ids between these two must have no gap, since the loop counts them up and expects a row
    /// for each. It plays 13 quests, 216043 to 216055; the last is only waited for and opened.
    /// </summary>
    const uint First = 216043, Last = 216056;
    const int Power = 19;
    const TaskType Uses = TaskType.ZhiXian7;

    protected override void Play()
    {
        Begin(level: 60);
        Order("quest end");
        Order("jobchange 1");
        foreach (string growth in (string[])["strengthen 0 18", "floor 20", "ruin 40", "blood 20", "bloodgear 1", "artifact 100 3", "wings 1 5"]) Order(growth);
        Order($"quest {First}");
        for (uint id = First; id < Last; id++)
        {
            var row = BaseDataMgr.instance.GetSysTaskVo(id)!;
            Rest();
            if (Me.Level < TaskVo.LevelOf(row)) Level(TaskVo.LevelOf(row));
            // The message is a function, so the tracker's text need not be read before the wait
            // begins.
            Until(() => Quests.GetTaskVoByType(Uses)?.TaskId == id, () => $"'{row.name}' is offered; the tracker says {Tracker.Reading()}");
            Rest();
            // Strength is there or not; all else is still to be done, whoever has done it long ago.
            Require(Quests.GetTaskVoById(id) is { IsUnderWay: true } || row.subType == Power, $"'{row.name}' is done before it has begun");
            Picture($"{row.name}: {row.uncom_text}, at a power of {Me.fightPoint}");
            Follow(Uses);
        }
        Rest();
        Until(() => Quests.GetTaskVoByType(Uses)?.TaskId == Last, "the second change is next");
        ClickQuest(Uses);
        Opened<ChangeJobSecondView>();
        Wait(1);
        Picture("the second change of job is ready");
    }

    /// <summary>
    /// The order of the cases matters. A result comes first, because Fight would end at once while
    /// one is shown and nobody would tap the way out. The floor with other realms comes before the
    /// other boss maps, because it is left without a fight. The windows count only while the quest
    /// is under way.
    /// </summary>
    protected override void Act(TaskVo quest)
    {
        if (Result() is { } leave) leave.Tap();
        else if (MapParser.Instance.IsCrossBoss) GoHomeFromTheFloor();
        else if (!MapParser.Instance.IsCommonMap()) Fight(() => Result() != null || MapParser.Instance.IsCommonMap(), "the boss is beaten");
        else if (!quest.IsUnderWay) base.Act(quest);
        // The first one is left to the player.
        else if (Screen.Shows(TreasureJourney.Spade)) Screen.Tap(TreasureJourney.Spade);
        else if (AlchemyView.Instance.IsOpened) Order("strengthen 0 30");
        else if (DungeonTeamView.Instance.IsOpened) Enter(Opened<DungeonTeamView>().Button("Quick match"));
        else if (MaterialCopyView.Instance.IsOpened) Enter(Opened<MaterialCopyView>().Button("Enter"));
        else if (MysteriousPlacesView.Instance.IsOpened)
        {
            Press(Key.Escape);
            Include(new TryMysteriousPlaces());
        }
        else if (DungeonBossView.Instance.IsOpened) Enter(Opened<DungeonBossView>()["BloodBossView"].Button("Challenge it"));
        else if (WorldServerBossView.Instance.IsOpened)
        {
            // May take two calls: the first turns to the shared floors, and a later one finds the
            // button that leads in.
            var window = Opened<WorldServerBossView>();
            if (window.Says("To the floor")) Enter(window.Button("To the floor"));
            else window.Button("Shared floors").Tap();
        }
        else base.Act(quest);
    }

    /// <summary>
    /// The map is noted before the tap, and only a different one ends the wait, so the door has to
    /// lead to a map with another id.
    /// </summary>
    void Enter(UIHand door)
    {
        Picture("the way in");
        uint here = Me.mapId;
        door.Tap();
        Until(() => Me.mapId != here && Stands(), "the fight begins", LongWay);
    }

    void GoHomeFromTheFloor()
    {
        Picture("among the heroes of other realms");
        Screen.Named("btn_exit").Tap();
        Asked("in 30 seconds").Ok();
        Until(() => !MapParser.Instance.IsCrossBoss && Stands(), "outside", LongWay);
    }

    /// <summary>What leads out of a fight that is won.</summary>
    static UIHand? Result() =>
        DungeonTeamBattleView.Instance is { IsOpened: true, gameObject: { } team } && new UIHand(team).Shows("success") ? new UIHand(team)["success/button_exit"]
        : MaterialsCopyBattleView.Instance is { IsOpened: true, gameObject: { } clouds } && new UIHand(clouds).Shows("success") ? new UIHand(clouds)["success/button_continue"]
        : SuccessView.Instance is { IsOpened: true, gameObject: { } boss } ? new UIHand(boss)["btn_continue"]
        : null;
}
