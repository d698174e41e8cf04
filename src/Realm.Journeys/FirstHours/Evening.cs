using Realm.Journeys.Bag;
using Realm.Journeys.Daily;
using Realm.Journeys.Forging;

namespace Realm.Journeys.FirstHours;

/// <summary>
/// A part of the story, played by somebody who knows nothing of it, without any order on the way. Each function is tried as soon as it opens,
/// with what has been earned by then. If it fails, something has become too hard, too dear or too crowded: tune that.
/// </summary>
public abstract class Evening : HubJourney
{
    const int LongestFlight = 40, AfterFight = 5;

    List<IFirstUse>? ahead;
    double began;

    /// <summary>The levels that the hero gains on the way.</summary>
    protected abstract (int First, int Last) Levels { get; }

    /// <summary>Played by the hero of the evening before, with all that it has earned.</summary>
    public bool GoesOn { get; init; }

    /// <summary>Levels that may go by before a new function is tried.</summary>
    protected virtual int LongestDelay => 3;

    /// <summary>So many kinds of goods leave no room for rewards.</summary>
    protected virtual int AlmostFull => 45;

    /// <summary>What opens in these levels.</summary>
    protected List<IFirstUse> Ahead => ahead ??= [.. FirstUses.Where(use => LevelOf(use) >= Levels.First && LevelOf(use) <= Levels.Last)];

    protected static IEnumerable<IFirstUse> FirstUses => typeof(IFirstUse).Assembly.GetTypes()
        .Where(type => type.IsAssignableTo(typeof(IFirstUse)) && !type.IsInterface).Select(type => (IFirstUse)Activator.CreateInstance(type)!);

    protected static int LevelOf(IFirstUse use) => OpenLevelLimitManager.GetOpenLevel(use.Opens);

    /// <summary>At the pace of a person, who looks for a moment before each tap and reads what is new.</summary>
    protected sealed override void Play()
    {
        const int second = 30;
        (UIHand.Rests, Venue.HasRead) = (second, []);
        var pace = Venue.Pace ??= new();
        try { PlayOn(); }
        finally { (UIHand.Rests, Venue.HasRead) = (0, null); }
        Picture($"minutes at each level: {pace}");
        Require(pace.Odd == "", $"no level of the road is a moment, nor an evening; these took so many minutes: {pace.Odd}");
    }

    protected abstract void PlayOn();

    /// <summary>Plays the story up to the end of a quest.</summary>
    protected void FollowStory(uint last)
    {
        began = Platform.Clocks.Game;
        // A first quest that is only talk may have ended by itself.
        TryWhatIsNew();
        while (Quests.CurrentMainTaskVo is { } quest && quest.TaskId <= last)
        {
            Follow(TaskType.Main);
            TryWhatIsNew();
        }
        Picture($"{(Platform.Clocks.Game - began) / 60:0} minutes, {Standing}, power {Me.fightPoint}");
    }

    /// <summary>What a chapter has brought leaves half of the bag free, once boxes are opened and spare pieces recycled.</summary>
    protected void LookIntoTheBag()
    {
        Rest();
        if (IsInDanger) GoHome();
        Include(new TidyBag { GoesOn = true });
        Rest();
        if (Me.Level >= OpenLevelLimitManager.GetOpenLevel(Function.Dismantle) && TryRecycling.HasAny) Include(new TryRecycling { KeepsBetter = false, TakesOrange = true });
        var bag = GoodsMode.Instance;
        Open<GoodsView>("btn_beibao");
        Wait(1);
        Picture($"the chapter ends with {bag.AllDic.Count} of {bag.capacity} cells in use");
        Close<GoodsView>();
        string held = string.Join(", ", bag.AllDic.Values.OrderBy(goods => goods.goodsId)
            .Select(goods => $"{BaseDataMgr.instance.getGoodsVo(goods.goodsId)?.name ?? goods.EquipRow?.name} ×{goods.count}"));
        Log.Info($"The bag holds {held}");
        Require(2 * bag.AllDic.Count <= bag.capacity, $"half of the bag is free; it holds {held}");
    }

    /// <summary>One at a time, and before the next levels have gone by.</summary>
    protected void TryWhatIsNew()
    {
        while (Ahead.Where(use => LevelOf(use) <= Me.Level && use.IsPaid).MinBy(LevelOf) is { } news)
        {
            if (StoryCalls) return;
            int level = LevelOf(news);
            Require(Me.Level - level <= LongestDelay, $"the hero has reached level {Me.Level} before it could try function {news.Opens} of level {level}");
            Require(Ahead.Count(use => LevelOf(use) == level) == 1, $"function {news.Opens} does not open alone at level {level}");
            Rest();
            // The story of a new level has waited for the end of a fight by hand, and leads away from here.
            if (Quests.CurrentMainTaskVo is { IsUnderWay: true } told && told.Level == Me.Level)
            {
                Wait(AfterFight);
                Rest();
            }
            // Meanwhile the story may have gone on.
            if (StoryCalls) return;
            Ahead.Remove(news);
            // Rewards need room.
            if (GoodsMode.Instance.AllDic.Count > AlmostFull && TryRecycling.Spare > 0) Include(new TryRecycling { KeepsBetter = false });
            // Cities ask whether one wants to leave.
            if (!MapParser.Instance.IsWildMap || IsInDanger) GoHome();
            // Its button may still wait for its icon.
            if (FunOpenMgr.Instance.IsUnderWay)
            {
                for (int second = 0; second < LongestFlight && FunOpenMgr.Instance.IsUnderWay; second++) Wait(1);
                // The story goes on as soon as it has landed.
                Rest();
            }
            // A lesson may have waited for the way home.
            if (GuideScriptManager.IsInGuide || GuideScriptManager.Instance.IsDue) Rest();
            double from = Platform.Clocks.Game;
            Include((Journey)news);
            Rest();
            // Who has had a team still sees its page.
            if (!Tracker.Shows("ScrollView")) Screen["left"].Button("Quests").Tap();
            Picture($"{news.GetType().Name} of level {level}: {Platform.Clocks.Game - from:0} s, {Standing}");
            FetchPay();
        }
        FetchPay();
    }

    /// <summary>The story would call back whoever leaves a far city in the middle of a quest.</summary>
    protected static bool StoryCalls => !MapParser.Instance.IsWildMap && Quests.CurrentMainTaskVo is { CanTake: true };

    /// <summary>Nobody reads among monsters.</summary>
    protected static bool IsInDanger => MapParser.Instance.IsWildMap && Nearest() is { } monster && MathF.Abs(monster.Position.X - Hero.Position.X) < 6;

    /// <summary>Each first use has a quest that leads to it, and pays for the next.</summary>
    protected virtual void FetchPay()
    {
    }

    /// <summary>By the map of the country, as soon as the story lets the hero go.</summary>
    protected void GoHome()
    {
        const int patience = 8, sunhaven = 2;
        // A level that comes on the way may lead her on as soon as she is there.
        while (MapParser.Instance.MapId != Maps.Town || !Stands())
        {
            Rest();
            Screen.Tap("map");
            Wait(1);
            // The story may have moved on meanwhile, and closed it.
            if (MapView.Instance is not { IsOpened: true, gameObject: { } map } || !new UIHand(map).Shows("toggleWorld")) continue;
            new UIHand(map).Tap("toggleWorld");
            Until(() => !WaitingView.Instance.IsOpened, "all that was asked is answered");
            if (map.Alive() && new UIHand(map) is var world && world.Shows($"worldMap/{sunhaven}")) world.Tap($"worldMap/{sunhaven}");
            for (int second = 0; second < patience && MapParser.Instance.MapId != Maps.Town; second++) Wait(1);
        }
        Arrive(Maps.Town);
    }

    /// <summary>All that the chapter in progress has waiting, and the chapter itself.</summary>
    protected void ClaimWholeChapter(int chapter)
    {
        const int targets = 6;
        Rest();
        if (IsInDanger) GoHome();
        Open<ChapterView>("btn_vip");
        for (int claims = 0; claims <= targets; claims++) ClaimChapter();
        Expect(() => (int)Me.vip, chapter);
    }
}
