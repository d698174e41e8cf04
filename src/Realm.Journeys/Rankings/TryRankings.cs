namespace Realm.Journeys.Rankings;

/// <summary>A newcomer bows to the strongest, which pays.</summary>
public sealed class TryRankings : Journey, IFirstUse
{
    public int Opens => 14;

    protected override void Play()
    {
        var window = Open<RankView>("btn_paihang");
        window.Button("Power").Tap();
        window.Button("Honour the strongest").Tap();
        Toast("You bow");
        Close<RankView>();
    }
}
