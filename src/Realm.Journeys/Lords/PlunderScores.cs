using Realm.Game.Modules.Arena.Lords;
using Realm.Game.Modules.Arena.Plunder;

namespace Realm.Journeys.Lords;

/// <summary>The lord has fallen, and scores change hands: the player searches a guild, beats somebody's copy, is plundered, and reads of it.</summary>
public sealed class PlunderScores : LordsJourney
{
    protected override void Play()
    {
        Begin(level: 40);
        Entry(OpenTimedPage(), Activity).Tap("btn");
        var hall = Opened<ChallengeTheLordsView>();
        SetOut(hall);
        int turns = 0;
        Fight(() => turns++ == 60);
        Order("lord 1");
        Fight(() => MapControl.Instance.isSceneFightOver);
        hall = Leave();
        Close<CommonNewItemsAlertView>();
        Until(() => Score > 0);
        uint before = Score;

        hall.Button("Plunder").Tap();
        var list = Opened<LootView>();
        Until(() => LootModel.Instance.GetSnatchInfoList() is { Count: > 3 }, "others have scored");
        string guild = GuildMode.GetGuildNameIcon(LootModel.Instance.GetSnatchInfoList()!.Last(one => one.guildId != 0).guildName).name;
        list.Type("go_search/input_search", guild);
        list.Button("Search").Tap();
        See(guild, list);
        Picture("whose score to take");
        list["list/sv_/grid_"].Button("Plunder").Tap();
        Arrive(Road);
        Until(() => !MapMode.AIPause, "the duel begins");
        Wait(2);
        Picture("the duel");
        Until(() => LootResultView.Instance.IsOpened, "the duel is over", 130);
        Wait(1);
        Picture("what came of it");
        Require(LootModel.Instance.m_lootResult == 1, "somebody so far below is beaten");
        Opened<LootResultView>().Button("Leave").Tap();
        Until(() => MeVo.instance.mapId != Road && !MapMode.Instance.IsChangingScene, "outside");
        hall = Opened<ChallengeTheLordsView>();
        Close<LootView>();
        Until(() => Score > before, "the score has grown");
        before = Score;

        Order("plunder");
        Until(() => Score < before, "somebody has taken some of it");
        See("from you", hall);
        Picture("who took what");
    }
}
