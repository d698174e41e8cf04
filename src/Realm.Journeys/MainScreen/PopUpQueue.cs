namespace Realm.Journeys.MainScreen;

/// <summary>
/// Windows that want to open on a new map come one after the other, in their order; one of them only once a day, whatever restarts.
/// </summary>
public sealed class PopUpQueue : Journey
{
    /// <summary>Rows of SysAutoEjectUi: the first without a limit, the last once a day.</summary>
    const int First = 557, OnceADay = 627;

    protected override void Play()
    {
        Begin(level: 12);
        ArriveWithOffers(Maps.Sunmeadow);
        Opened<GoodsView>();
        Never(() => AchievementView.Instance.IsOpened);
        Close<GoodsView>();
        Opened<AchievementView>();
        Picture("the second has followed the first");

        Restart();
        ArriveWithOffers(Maps.Town);
        Opened<GoodsView>();
        Close<GoodsView>();
        Never(() => AchievementView.Instance.IsOpened);

        Away(TimeSpan.FromDays(1));
        ArriveWithOffers(Maps.Sunmeadow);
        Opened<GoodsView>();
        Close<GoodsView>();
        Opened<AchievementView>();
    }

    /// <summary>Two windows without conditions of their own are offered under those rows, as a script would.</summary>
    void ArriveWithOffers(uint map)
    {
        Wait(2);
        Order($"go {map}");
        Until(() => AutoPopPanelControl.Instance.Add(AchievementView.Instance, OnceADay, null, null), "offers are collected");
        AutoPopPanelControl.Instance.Add(GoodsView.Instance, First, null, null);
    }
}
