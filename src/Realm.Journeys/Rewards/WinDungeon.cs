namespace Realm.Journeys.Rewards;

/// <summary>The reward of a won dungeon leads out of it: after its seconds, whatever else closes meanwhile, or at a click.</summary>
public sealed class WinDungeon : Journey
{
    const string Rewards = "reward:[{id:900003 count:800} {id:2005 count:4} {id:101100301 count:1}]";

    protected override void Play()
    {
        Begin(level: 20, map: Maps.GlimmerHollow);
        Order($"send reply 5/21 type:21 {Rewards}");
        See("Ember Sword", Opened<CopyWinReward>());
        Picture("the reward of the dungeon");
        Order($"send reply 5/21 type:1 {Rewards}");
        Opened<CommonNewItemsAlertView>();
        Close<CommonNewItemsAlertView>();
        Require(CopyWinReward.Instance.IsOpened && Me.mapId == Maps.GlimmerHollow);
        Until(() => Me.mapId != Maps.GlimmerHollow, "the dungeon is left", 7);
        Arrive(Me.mapId);

        Travel(Maps.GlimmerHollow);
        Order($"send reply 5/21 type:21 {Rewards}");
        Opened<CopyWinReward>();
        // On the band, beside the cells.
        UIHand.TapAt(new(Platform.Window.Width * 0.25f, Platform.Window.Height * 0.5f));
        Until(() => Me.mapId != Maps.GlimmerHollow, "the dungeon is left at once", 2);
        Require(MapMode.Instance.IsChangingScene);
        Order($"send reply 5/21 type:1 {Rewards}");
        See("Crystal Shard", Opened<CommonNewItemsAlertView>());
        Picture("gains that came on the way have waited for the map");
    }
}
