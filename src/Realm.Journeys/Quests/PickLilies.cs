using Realm.Game.Scene.Entry;

namespace Realm.Journeys.Quests;

/// <summary>As long as the lamp of the Cinder Road burns, its lilies are in bud. They open once it has been allowed to sleep.</summary>
public sealed class PickLilies : QuestJourney
{
    const uint CinderRoad = 10006;

    protected override void Play()
    {
        BeginAt(100154, level: 45, Maps.Town);
        Travel(CinderRoad);
        ClickQuest();
        Until(() => CollectView.Instance.IsShow, "a lily is picked", LongWay);
        Picture("in bud");
        Order("quest 100159");
        Travel(Maps.Town);
        Travel(CinderRoad);
        WalkTo(11, 1.6f);
        Picture("in the dark");
    }
}
