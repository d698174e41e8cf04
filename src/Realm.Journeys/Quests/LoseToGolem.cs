/*
 * Sends the hero into a fight in Glimmer Hollow, ends it by an order, and checks what the quest
 * does after the revival in town.
 */
namespace Realm.Journeys.Quests;

/// <summary>Whoever was beaten decides herself when she dares it again.</summary>
public sealed class LoseToGolem : QuestJourney
{
    const uint Heartstone = 100122;

    protected override void Play()
    {
        BeginAt(Heartstone, level: 18, Maps.Emberwood);
        ClickQuest();
        Talk("Woodcutter Garrick");
        Arrive(Maps.GlimmerHollow);
        Fight(() => MapControl.Instance.IsFighting);
        Order("kill");
        Opened<CopyFailView>().Button("Revive in town").Tap();
        Arrive(Maps.Town);
        // Twenty seconds without a change of scene show that the quest does not resume by itself;
        // only then is it clicked.
        Never(static () => MapParser.Instance.MapId != Maps.Town || MapMode.Instance.IsChangingScene, seconds: 20);
        Picture("in town, where it is quiet");
        ClickQuest();
        Arrive(Maps.GlimmerHollow);
    }
}
