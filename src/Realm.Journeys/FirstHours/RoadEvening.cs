using Realm.Game.Modules.EventGames;
using Realm.Journeys.Dungeons;

namespace Realm.Journeys.FirstHours;

/// <summary>
/// One of the evenings on the road of the lamps. The hero begins as the chapter before has left it, and grows by nothing but the story and the first
/// use of whatever opens.
/// </summary>
/// <param name="chapter">As the chapter window counts.</param>
/// <param name="first">Its first quest.</param>
/// <param name="last">Its last.</param>
/// <param name="use">The first of those that lead to what opens meanwhile.</param>
public abstract class RoadEvening(int chapter, uint first, uint last, uint use) : Evening
{
    const uint NewName = 100168, RoughWhetstone = 100001, FineWhetstone = 100002, WolfTooth = 108000101;
    const TaskType Uses = TaskType.ZhiXian7;

    protected override (int First, int Last) Levels => (10 * (chapter - 2) + 1, 10 * (chapter - 1));

    protected override int AlmostFull => 80;

    protected override void PlayOn()
    {
        if (!GoesOn) ComeFromTheChapterBefore();
        Rest();
        Picture($"chapter {chapter} begins at level {Grown:0.0} with a power of {Me.fightPoint}");
        FollowStory(last);
        ClaimWholeChapter(chapter);
        LookIntoTheBag();
        Require(Ahead.Count == 0, $"these functions never opened: {string.Join(' ', Ahead.Select(use => use.Opens))}");
        FetchPay();
        Require(StoryCalls || Quests.GetTaskVoByType(Uses) is not { IsOffered: false, SysTaskVo: { } left } || TaskVo.LevelOf(left) > Levels.Last,
            $"all that has opened is used, unless the story goes on already; the tracker says {Tracker.Reading()}");
    }

    void ComeFromTheChapterBefore()
    {
        Begin(level: Levels.First + 1);
        Order($"vip {chapter - 1}");
        if (chapter > 4) Order($"strengthen 0 {(chapter > 6 ? 16 : 3 * (chapter - 4))}");
        if (chapter > 4) Order("floor 3");
        if (chapter > 6) Order("blood 6");
        if (chapter > 6) Order("artifact 100 1");
        Order($"quest {use}");
        Order($"quest {first}");
        Expect(Quests.GetMainTaskId, first);
    }

    /// <summary>Whatever has its day or its hour is read about, and the rest is used; what somebody is about to try can wait.</summary>
    protected override void FetchPay()
    {
        while (Quests.GetTaskVoByType(Uses) is { IsOffered: false, SysTaskVo: { } row } quest && TaskVo.LevelOf(row) <= Levels.Last && !StoryCalls
            && (quest.CanCommit || !Ahead.Exists(one => LevelOf(one) <= TaskVo.LevelOf(row))))
        {
            Rest();
            bool isFight = quest is { SubType: TaskSubType.pfb, CanCommit: false };
            // The story would call the hero away from a dungeon's door.
            if (StoryCalls || isFight && Quests.CurrentMainTaskVo is { CanTake: true }) return;
            if (!quest.CanCommit && (IsInDanger || !MapParser.Instance.IsWildMap)) GoHome();
            // Any dungeon will do.
            if (isFight) Include(new TryMysteriousPlaces());
            else Follow(Uses);
            Rest();
        }
    }

    /// <summary>A quest for power opens the smithy.</summary>
    protected override void Act(TaskVo quest)
    {
        // The trials of the change take some days.
        if (quest is { TaskId: NewName, IsUnderWay: true }) Order("jobchange 1");
        else if (quest is { type: Uses, IsUnderWay: true } && Use(quest)) Wait(1);
        else if (quest.IsUnderWay && AlchemyView.Instance.IsOpened && Owned(RoughWhetstone) + Owned(FineWhetstone) > 0) Press(Key.Enter);
        else base.Act(quest);
    }

    /// <summary>What has no first use of its own, because something else opens at its level.</summary>
    bool Use(TaskVo quest)
    {
        if (GoldMinerView.Instance.IsOpened) Opened<GoldMinerView>().Button("Send it digging").Tap();
        else if (MaterialCopyView.Instance is { IsOpened: true, gameObject: { } heights }) new UIHand(heights).Button("Enter").Tap();
        else if (BloodEquipView.Instance.IsOpened && Owned(WolfTooth) > 0)
        {
            var page = Opened<BloodEquipView>();
            page.Tap("Background/left/L/1");
            // Unless it goes on by itself meanwhile.
            if (page["equipBag"].Window.AllBelow<ItemContainer>().FirstOrDefault(cell => cell.GoodsId == WolfTooth) is { } tooth) new UIHand(tooth.Owner).Tap();
        }
        else return false;
        return true;
    }

    /// <summary>The story and what it opens teach enough for each of its gates.</summary>
    protected override void Grow(int level)
    {
        TryWhatIsNew();
        Require(Me.Level >= level, $"the story waits for level {level}; the hero has used all that is open and has reached {Grown:0.0}");
    }
}

/// <summary>Reedmere: the second lamp.</summary>
public sealed class LampRoad() : RoadEvening(4, 100131, 100139, use: 216004);

/// <summary>Frostpine Pass: the third, and who puts them out.</summary>
public sealed class ColdWick() : RoadEvening(5, 100140, 100149, use: 216018);

/// <summary>The Cinder Road: one that burns too long.</summary>
public sealed class TooMuchLight() : RoadEvening(6, 100150, 100159, use: 216029);

/// <summary>Starfall Heights: the first lamp, and its keeper.</summary>
public sealed class GoodNightTallow() : RoadEvening(7, 100160, 100168, use: 216040);
