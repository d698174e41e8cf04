namespace Realm.Journeys.Guilds;

/// <summary>The guild's page tells when the beast wakes. The player fights it beside guildmates, cheers, reads the result and finds the spoils in the auction.</summary>
public sealed class FightGuildBoss : GuildJourney
{
    static GuildBossMode Boss => GuildBossMode.Instance;
    static UIHand Panel => Screen["BattleView/GuildBossBattleView"];

    protected override void Play()
    {
        Begin(level: 38);
        Order("give 900002 100");
        var hall = JoinGuild();
        hall.Button("Activities").Tap();
        hall.Button("Guild boss").Tap();
        See("Wakes in", hall);
        hall.Button("Not awake yet").Tap();
        Toast("still asleep");
        Picture("the beast sleeps");

        Order("activity 144 12");
        SetOut(hall);
        Panel.Button("Cheer").Tap();
        Panel.Button("Cheer!").Tap();
        Toast("Your guild cheers");
        Until(() => Boss.sumInspire > 0);
        Until(() => Boss.rankList.Count > 1, "other guilds fight, too");
        int turns = 0;
        Fight(() => turns++ == 200);
        Picture("all guilds fight together");
        // Whoever falls comes back, and finds the beast as it was.
        while (Boss.CurResultData == null)
        {
            Fight(() => Boss.CurResultData != null || CopyFailView.Instance.IsOpened);
            // The others may strike the last blow while the player lies on the ground.
            Wait(1);
            if (Boss.CurResultData != null) break;
            Opened<CopyFailView>().Button("Revive in town").Tap();
            Until(() => !MapParser.Instance.IsGuildBoss && !MapMode.Instance.IsChangingScene, "outside");
            hall = Opened<GuildView>();
            Require(Boss.bossHp < 100, "no blow is forgotten");
            SetOut(hall);
        }
        Wait(1);
        Picture("the beast has fallen");
        Require(Boss.CurResultData!.familyRewards.Count > 0, "the guild has won spoils");
        Panel.Button("To the auction").Tap();
        Until(() => !MapParser.Instance.IsGuildBoss, "outside");
        Until(() => AuctionView.Instance.IsOpened, "the auction is open");
        Wait(2);
        Picture("the spoils are for sale");
    }

    void SetOut(UIHand hall)
    {
        hall.Button("To the fight").Tap();
        Arrive(38101);
        Until(() => GuildBossBattleView.Instance.IsOpened, "the ranking stands there");
    }
}
