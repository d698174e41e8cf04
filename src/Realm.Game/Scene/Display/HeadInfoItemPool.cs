namespace Realm.Game.Scene.Display;

/// <summary>The few labels that all rising numbers share: when none is free, the oldest starts anew.</summary>
public sealed class HeadInfoItemPool
{
    const int Limit = 15;

    public static HeadInfoItemPool Instance { get; } = new();

    readonly HeadInfoItem?[] items = new HeadInfoItem?[Limit];
    SceneObject? _headInfoItemTemplate;
    SceneObject? home;
    long shown;

    public void Init(SceneObject headInfoItemTemplate)
    {
        _headInfoItemTemplate = headInfoItemTemplate;
        if (home.Alive()) home.Destroy();
        home = new SceneObject("HeadInfoItem") { Active = false, SurvivesSceneChange = true };
        for (int i = 0; i < Limit; i++) items[i] = SpawnHeadInfoItem();
    }

    /// <summary>None before the templates have come.</summary>
    public HeadInfoItem? GetInfoItem()
    {
        if (!_headInfoItemTemplate.Alive()) return null;
        int best = 0;
        for (int i = 0; i < Limit; i++)
        {
            if (!items[i].Alive()) items[i] = SpawnHeadInfoItem();
            if (items[i]!.Type == HeadInfoItemType.None) { best = i; break; }
            if (items[i]!.Turn < items[best]!.Turn) best = i;
        }
        var item = items[best]!;
        item.Turn = ++shown;
        return item;
    }

    /// <summary>Many hits at once begin at one place, and some rise faster: each number lifts what is in its way, so that all can be read.</summary>
    public void LiftAbove(HeadInfoItem rising)
    {
        for (var below = rising; LowestAbove(below) is { } above; below = above) above.StandOn(below);
    }

    HeadInfoItem? LowestAbove(HeadInfoItem below)
    {
        HeadInfoItem? lowest = null;
        foreach (var item in items)
            if (item.Alive() && item.IsAbove(below) && (lowest == null || item.IsLowerThan(lowest))) lowest = item;
        return lowest;
    }

    public void DeSpawn(HeadInfoItem item)
    {
        if (home.Alive()) item.Owner.SetParent(home, keepWorldPlace: false);
    }

    public HeadInfoItem SpawnHeadInfoItem()
    {
        var copy = _headInfoItemTemplate!.Clone(home);
        copy.Active = true;
        var item = copy.GetOrAdd<HeadInfoItem>();
        item.Init();
        return item;
    }
}
