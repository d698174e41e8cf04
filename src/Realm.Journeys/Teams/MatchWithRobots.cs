/*
 * Covers the whole way of a quick match: the refusal without a team, a search that is called off,
 * a match with three robots, the run, and what remains of it afterwards. A restart inside the
 * dungeon and a new sign-in after the victory check that the run, the loot and the record outlast
 * the session.
 */
namespace Realm.Journeys.Teams;

/// <summary>A match brings three robots, who fight. The victory costs an attempt, and stays on record as the first.</summary>
public sealed class MatchWithRobots : TeamJourney
{
    const uint CrystalShard = 2005;

    protected override void Play()
    {
        Begin(level: 20);
        var dungeons = Open<DungeonTeamView>("btn_act_62");
        See("Not cleared yet", dungeons);
        Picture("the team dungeons");
        dungeons.Button("Enter with team").Tap();
        Toast("You need a team");
        dungeons.Button("Quick match").Tap();
        Opened<TeamCopyMatchView>().Button("Stop looking").Tap();
        // Watches for six seconds that the search which was called off does not bring a team after
        // all.
        Never(() => Names != "", seconds: 6);

        dungeons.Button("Quick match").Tap();
        See("Frostfang Pass", Opened<TeamCopyMatchView>());
        Opened<DungeonTeamConfirmView>();
        Wait(1);
        Picture("the robots answer one by one");
        Arrive(FrostfangPass);
        // After the restart the hero must arrive in the dungeon again, not in the town, and with
        // the three robots.
        Restart();
        Arrive(FrostfangPass);
        Expect(() => Robots.Count, 3);

        // While the hero stands still, it is the robots who beat a monster.
        Until(() => Nearest() is { } monster && monster.Position.X - Hero.Position.X < 3, "the team reaches the first monsters");
        Screen.Button("Stop").Tap();
        FightOn(() => HasBeatenOne, "a robot beats a monster");
        Picture("the robots fight");
        Screen.Button("Auto").Tap();
        // Needs the boss itself to be the nearest monster and to have lost health; an ordinary
        // monster or none keeps the fight going.
        FightOn(() => Nearest()?.MonsterVo is { SysMonsterVO.name: "Old Whitepaw" } boss && boss.CurHp < boss.Hp, "the boss is struck");
        Picture("Old Whitepaw");

        var victory = Victory();
        // Three robots and the hero: each of the four must have dealt damage.
        Expect(() => TeamCopyMode.Instance.ListDamages.Count(dealt => dealt.DamageReal > 0), TeamMode.MostMembers);
        victory.Goods(CrystalShard);
        Picture("the reward");
        victory.Tap("button_exit");
        Arrive(Maps.Town);
        // The team that the match made is gone once the hero has left the dungeon.
        Expect(() => Names, "");

        SignInAnew();
        Open<GoodsView>("btn_beibao").Goods(CrystalShard);
        // A purse among the loot asks to be opened.
        if (AutoUseMoneyItem.Instance.IsOpened) Close<AutoUseMoneyItem>();
        Close<GoodsView>();
        // Opened anew, since the attempts and the record are to be read after the victory and the
        // sign-in.
        dungeons = Open<DungeonTeamView>("btn_act_62");
        See("Attempts left today: 2", dungeons);
        dungeons.Button("Guide and records").Tap();
        Opened<TeamCopyView>().Row("(Normal)").Button("First clear").Tap();
        See("Tilda", Opened<TeamCopyFirstKillView>());
        Picture("the record names the hero");
    }
}
