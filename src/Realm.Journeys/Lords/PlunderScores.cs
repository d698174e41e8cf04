/*
 * Plays plundering from both ends, with the player's own Score as the measure. FellLord comes
 * first, because scores change hands only once the lord is down; then a won duel must lift Score
 * above `before`, and the ordered plunder must push it below the value taken anew in between.
 */
namespace Realm.Journeys.Lords;

/// <summary>The lord has fallen, and scores change hands: the player searches a guild, beats somebody's copy, is plundered, and reads of it.</summary>
public sealed class PlunderScores : LordsJourney
{
    protected override void Play()
    {
        Begin(level: 40);
        Entry(OpenTimedPage(), Activity).Tap("btn");
        var hall = FellLord(Opened<ChallengeTheLordsView>());
        uint before = Score;

        hall.Button("Plunder").Tap();
        var list = Opened<LootView>();
        Until(() => LootModel.Instance.GetSnatchInfoList() is { Count: > 3 }, "others have scored");
        // Entries with guildId 0 belong to no guild and are skipped; First throws if nobody in the
        // list has one.
        string guild = GuildMode.GetGuildNameIcon(LootModel.Instance.GetSnatchInfoList()!.First(one => one.guildId != 0).guildName).name;
        list.Type("go_search/input_search", guild);
        list.Button("Search").Tap();
        See(guild, list);
        Picture("whose score to take");
        Plunder(list);
        Picture("the duel");
        Until(() => LootResultView.Instance.IsOpened, "the duel is over", 130);
        Wait(1);
        Picture("what came of it");
        Require(LootModel.Instance.m_lootResult == 1, "somebody so far below is beaten");
        hall = LeaveDuel();
        Until(() => Score > before, "the score has grown");
        before = Score;

        Order("plunder");
        Until(() => Score < before, "somebody has taken some of it");
        See("from you", hall);
        Picture("who took what");
    }
}
