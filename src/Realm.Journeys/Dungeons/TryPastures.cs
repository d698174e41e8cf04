namespace Realm.Journeys.Dungeons;

/// <summary>The gentle paddock is cleared for oats and a sparring pass.</summary>
public sealed class TryPastures : DungeonJourney, IFirstUse
{
    public int Opens => Function.MaterialDungeon;

    protected override void Play()
    {
        OpenPastures().Button("Enter").Tap();
        PassGate(Paddock);
        var panel = Opened<MaterialsCopyBattleView>();
        Fight(() => panel.Shows("success"));
        Wait(1);
        panel["success/button_continue"].Tap();
        // The story may call at once.
        Until(() => Me.mapId != Paddock && !MapMode.Instance.IsChangingScene && Stands(), "the way leads out");
        Until(() => Owned(SparringPass) > 0);
    }
}
