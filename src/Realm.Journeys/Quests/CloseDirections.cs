namespace Realm.Journeys.Quests;

/// <summary>Whoever closes the directions of a quest is left alone with them, and finds them again by a click.</summary>
public sealed class CloseDirections : QuestJourney
{
    protected override void Play()
    {
        BeginAt(100124, level: 20, Maps.Town);
        ClickQuest();
        Talk("Merchant Poppy");
        Opened<GoodsGuideToGetView>();
        Picture("where there is jelly");
        Close<GoodsGuideToGetView>();
        Never(static () => GoodsGuideToGetView.Instance.IsOpened, seconds: 12);
        ClickQuest();
        Opened<GoodsGuideToGetView>();
    }
}
