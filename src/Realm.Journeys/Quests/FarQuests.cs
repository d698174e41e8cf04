/*
 * Plays four quests of the story, 100107 and 100111 to 100113, and jumps between the first two by
 * an order. Each Reaches confirms that the story has moved on before the next part begins. Pip is
 * an NPC in one part and a monster that follows in the next, so the journey checks which of the
 * two is there.
 */
namespace Realm.Journeys.Quests;

/// <summary>The middle of the story: a flight, a signal, an escort and a duel, one leading to the next.</summary>
public sealed class FarQuests : QuestJourney
{
    protected override void Play()
    {
        BeginAt(100107, level: 12, Maps.Sunmeadow);
        ClickQuest();
        Talk("Nerissa the Wise", "flown to the wise woman");
        Until(() => MapParser.Instance.MapId == Maps.Sunmeadow, "the hero flies back to the meadow", LongWay);
        Arrive(Maps.Sunmeadow);

        const uint Pip = 1011;
        Order("quest 100111");
        // Pip must be missing before the signal, or the talk after it would prove nothing.
        Require(AppMap.Instance.GetNpcDisplay(Pip) == null, "Pip, whom everybody seeks, stands in plain sight");
        Until(() => TaskSpecialView.Instance.IsOpened, "the hero comes to the rocks", LongWay);
        See("Jar of Glowbugs", Opened<TaskSpecialView>());
        Picture("at the spot");
        Close<TaskSpecialView>("anchor/btn_equip");
        Wait(0.5);
        Picture("the signal is given");
        Talk("Pip", "Pip comes out");

        Reaches(100112);
        ClickQuest();
        Talk("Pip");
        Until(() => AppMap.Instance.GetMonster("999999") is { HasObject: true } && Hero.Position.X < 20, "Pip comes along", LongWay);
        // While the follower walks along, the NPC has to be gone, and the follower has to keep
        // within 5 of the hero.
        Require(AppMap.Instance.GetNpcDisplay(Pip) == null, "there are two of Pip");
        Require(Vector3.Distance(AppMap.Instance.GetMonster("999999")!.Position, Hero.Position) < 5, "Pip is left behind");
        Picture("Pip is escorted");
        Talk("Scout Linnea");

        Reaches(100113);
        Actor("Sergeant Rattle");
        Picture("the sergeant has come");
        Until(() => MapParser.Instance.MapId == 20021, "the duel begins", LongWay);
        Arrive(20021);
        Picture("behind the mill");
        // The duel ends when the quest can be handed in, not when the sergeant is seen to fall.
        Fight(() => Quests.CurrentMainTaskVo!.CanCommit, "the sergeant is beaten");
        Talk("Scout Linnea");
        Reaches(100114);
    }
}
