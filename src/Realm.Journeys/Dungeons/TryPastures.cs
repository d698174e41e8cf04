namespace Realm.Journeys.Dungeons;

/// <summary>The gentle paddock is cleared for oats and a sparring pass.</summary>
public sealed class TryPastures : DungeonJourney, IFirstUse
{
    public int Opens => Function.MaterialDungeon;

    protected override void Play()
    {
        uint home = MapParser.Instance.MapId;
        OpenPastures().Button("Enter").Tap();
        PassGate(Paddock);
        var panel = Opened<MaterialsCopyBattleView>();
        Fight(() => panel.Shows("success"));
        Wait(1);
        panel["success/button_continue"].Tap();
        Arrive(home);
        Until(() => Owned(SparringPass) > 0);
    }
}
