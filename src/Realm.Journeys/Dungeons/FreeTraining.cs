namespace Realm.Journeys.Dungeons;

/// <summary>The free visit to the experience dungeon ends with a guide to its second reward; a death in a paid one ends in town.</summary>
public sealed class FreeTraining : DungeonJourney
{
    const uint OpenDay = 32201;

    protected override void Play()
    {
        Begin(level: 23);
        Order("guides on");
        var diamonds = Me.diamond;
        Order($"go {OpenDay}");
        PassGate(OpenDay);
        var panel = Opened<ExpCopyBattleView>();
        Fight(() => panel.Shows("success"));
        GuideSays("it is free");
        ObeyGuide();
        Until(() => Me.mapId == Maps.Town, "the second reward leads out", 20);
        Arrive(Maps.Town);
        Require(Me.diamond == diamonds && !GuideScriptManager.IsInGuide);

        Order("guides off");
        Give(SparringPass);
        EnterTraining();
        Order("kill");
        Opened<CopyFailView>().Button("Revive in town").Tap();
        Arrive(Maps.Town);
        Require(!Hero.IsDie);
    }
}
