/*
 * Fights a world leader twice, first among copies and then among real rivals, and checks attempts,
 * trophies and the boss's rest. Leaders holds the damage, the ranking and the rest that the waits
 * read. The attempts run from 3/3 to 2/3 and 1/3 with the two fights, and an item then makes them
 * 2/4.
 */
using Realm.Game.Combat.Result;

namespace Realm.Journeys.Bosses;

/// <summary>
/// The first fight for a leader of the world is among copies. Then the rivals are real: the player strikes one of them, falls, comes back, and takes
/// the hoard in the end. Attempts and the boss's rest outlast a new sign-in.
/// </summary>
public sealed class HuntLeaders : BossJourney
{
    const uint FirstVisit = 17051;

    static WorldLeaderMode Leaders => WorldLeaderMode.Instance;

    protected override void Play()
    {
        Begin(Job.Mage, level: 36);
        SetOut(FirstVisit, attempts: "3/3");
        Until(() => Leaders.battleInfo.ranks.Count > 3, "copies of others fight, too");
        // Stops at 5000 damage for a picture in mid-fight; Win below takes it to the end. If the
        // boss falls sooner, the success window stops it too.
        Fight(() => SuccessView.Instance.IsOpened || Leaders.battleInfo.myDamage > 5000);
        Picture("among copies");
        Win();

        Order("veteran");
        SetOut(Bay, attempts: "2/3");
        Until(() => AppMap.Instance.playerList.Count > 3, "rivals have come");
        Fight(() => Leaders.battleInfo.myDamage > 0);
        Panel["fight/btn_fight"].Tap();
        Picture("whom to strike");
        // The name is read before the tap, so that a failed wait can say which rival was meant.
        string rival = Panel["fight/fightTips/scrollview/ScrolView/grid/0"].Text();
        Panel["fight/fightTips/scrollview/ScrolView/grid/0"].Tap();
        // The type of the target tells whom the hero fights: a RoleDisplay is a player, anything
        // else counts as having let go of the rival.
        Until(() => Hero.AttackRoleDis is RoleDisplay, $"the hero turns against {rival}");
        Press(Key.Escape);
        Wait(3);
        Picture("the hero strikes a rival");
        Panel["left/bossInfo"].Tap();
        Until(() => Hero.AttackRoleDis is not RoleDisplay, "the hero goes back to the boss");

        Order("kill");
        Until(() => !Hero.IsDie, "the hero rises", seconds: 60);
        Fight(() => Leaders.battleInfo.myDamage > 0);
        Order("boss fall");
        Win();

        var window = OpenLeaders("1/3");
        // A boss that rests has a rebornTime above zero; the same test is made again after the
        // sign-in.
        Until(() => Leaders.bossInfo.bossInfo.Exists(boss => boss.bossId == Bay && boss.rebornTime > 0), "the boss rests");
        window["add_btn"].Tap();
        Opened<ConfirmView3>();
        Picture("more attempts for diamonds");
        Press(Key.Escape);
        Close<DungeonBossView>();
        Give(100057);
        window = OpenLeaders("1/3");
        // The same button offered diamonds before. With item 100057 in the bag it raises both
        // numbers by one, from 1/3 to 2/4.
        window["add_btn"].Tap();
        See("2/4", window);
        Opened<DungeonBossView>().Button("Trophies").Tap();
        See("Tilda", Opened<DungeonBossView>()["log"]);
        Picture("what was won");
        Press(Key.Escape);

        SignInAnew();
        window = OpenLeaders("2/4");
        Require(Leaders.bossInfo.bossInfo.Exists(boss => boss.bossId == Bay && boss.rebornTime > 0), "the boss rests still");
        Wait(1);
        Picture("the boss rests");
    }

    /// <summary>
    /// Serves both fights, so it waits until the hero is on neither the real boss map nor the one
    /// with copies.
    /// </summary>
    void Win()
    {
        FightOn(() => SuccessView.Instance.IsOpened);
        See("Tilda", Opened<SuccessView>());
        Picture("the hoard is the player's");
        Opened<SuccessView>()["btn_continue"].Tap();
        Until(() => !MapParser.Instance.IsWildBossMap && !MapParser.Instance.IsFalseWildLeaderMap && !MapMode.Instance.IsChangingScene, "outside");
        Wait(1);
    }
}
