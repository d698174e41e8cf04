/*
 * Activates the card in the first slot and waits for its record to reach level 1; no card is given
 * here, so one must be at hand already.
 */
namespace Realm.Journeys.MonsterAtlas;

/// <summary>The first card joins the bestiary.</summary>
public sealed class TryBestiary : Journey, IFirstUse
{
    const uint Slime = 101;

    public int Opens => 510;

    protected override void Play()
    {
        var atlas = OpenDoor<MonsterAtlasView>("btn_monsterAtlas");
        atlas.Tap("Info/Items/Grid/0");
        atlas["ItemTips"].Button("Activate").Tap();
        Until(() => MonsterAtlasMode.Instance.RecordOf(Slime)?.lvl == 1, "the card is active");
        Press(Key.Escape);
        Close<MonsterAtlasView>();
    }
}
