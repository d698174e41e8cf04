namespace Realm.Journeys.Realms;

/// <summary>The realms lie on their islands, and one of them is one's own.</summary>
public sealed class TryRealms : Journey, IFirstUse
{
    public int Opens => 590;

    protected override void Play()
    {
        var window = Open<WorldServerBossView>("btn_WorldServer");
        window.Button("All realms").Tap();
        See("Your realm", window);
        Press(Key.Escape);
    }
}
