/*
 * Fights a guest of honour once, from the missing invitation to the mark that it is beaten.
 * Without VIP the window only leads to the chapters; after the vip order the same button leads to
 * the challenge.
 */
namespace Realm.Journeys.Bosses;

/// <summary>The guests of honour invite whoever has finished a chapter. One is fought alone, leaves all it has, and is beaten until tomorrow.</summary>
public sealed class BeatAGuest : BossJourney
{
    const uint Hen = 17301, Gold = 900003;

    protected override void Play()
    {
        Begin(level: 36);
        var window = Open<DungeonBossView>("btn_dungeonBoss");
        See("Guests of Honour", window);
        See("Invites you from VIP 1", window);
        Picture("nobody is invited yet");
        window.Button("To the chapters").Tap();
        Opened<ChapterView>();
        Close<ChapterView>();
        // The boss window may or may not still be open behind the chapters, so it is closed only
        // if it is there.
        if (DungeonBossView.Instance.IsOpened) Close<DungeonBossView>();

        Order("vip 1");
        window = Open<DungeonBossView>("btn_dungeonBoss");
        window.Button("See all").Tap();
        Opened<DropShowView>();
        Picture("what the hen may leave");
        Press(Key.Escape);
        long gold = Owned(Gold);
        window.Button("Challenge").Tap();
        Arrive(Hen);
        int turns = 0;
        // The counter is compared before it is raised, so the fight pauses at the 61st check, or
        // earlier if the reward is open. That leaves time for a picture before FightOn finishes
        // it.
        Fight(() => turns++ == 60 || CopyWinReward.Instance.IsOpened);
        Picture("the hen and her eggs");
        FightOn(() => CopyWinReward.Instance.IsOpened);
        Picture("all that she leaves");
        // No exit is tapped; the hero must be brought out without it.
        Until(() => MapParser.Instance.MapId != Hen && !MapMode.Instance.IsChangingScene, "outside", seconds: 60);
        Require(Owned(Gold) > gold, "her gold is the player's");

        SignInAnew();
        window = Open<DungeonBossView>("btn_dungeonBoss");
        See("Beaten for today", window);
        Picture("until tomorrow");
    }
}
