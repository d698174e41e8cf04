using Realm.Journeys.Quests;

namespace Realm.Journeys.Growth;

/// <summary>The quest gives the first soul, and leads to the orb into which it goes.</summary>
public sealed class TrySouls : QuestJourney, IFirstUse
{
    public int Opens => Function.YuLing;

    protected override void Play()
    {
        ClickQuest(TaskType.ZhiXian7);
        var souls = Opened<YuLingView>();
        ulong power = Me.fightPoint;
        Wait(1);
        souls.Button("Best souls").Tap();
        Until(() => Me.fightPoint > power, "the soul helps");
        Wait(1);
        Close<YuLingView>();
    }
}
