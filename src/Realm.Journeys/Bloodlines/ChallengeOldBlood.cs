/*
 * Takes a hero of level 51 to a blood boss: turned away in plain gear, let in with blood gear,
 * fighting among others until the boss falls, then adding attempts. Each step rests on the one
 * before, as the attempts show: 3 at first, 2 after the fight, 3 and 4 after the two additions,
 * and still 4 after a new sign-in.
 */
using Realm.Game.Combat.Result;
using Realm.Journeys.Bosses;

namespace Realm.Journeys.Bloodlines;

/// <summary>A blood boss does not deal with plain heroes. In blood gear the player beats it; a writ and some diamonds give more attempts.</summary>
public sealed class ChallengeOldBlood : BossJourney
{
    const uint Crimson = 17501, Writ = 100618, Diamonds = 900001;

    static BloodBossModel Bosses => BloodBossModel.Instance;

    protected override void Play()
    {
        Begin(level: 51);
        var page = OpenPage();
        See("Attempts: 3", page);
        page.Button("Challenge it").Tap();
        Toast("Your blood gear is too weak");
        Picture("too weak");
        Close<DungeonBossView>();

        Order("ruin 40");
        Order("bloodgear 2");
        // The new gear can open several of these windows in turn, so each round waits 1.5 seconds
        // before it looks again; the first look that finds none ends the loop.
        for (Wait(1.5); BloodSuitAwakeView.Instance.IsOpened; Wait(1.5)) Close<BloodSuitAwakeView>();
        page = OpenPage();
        page.Button("Reminders").Tap();
        var settings = Opened<BossResurgenceRemindSettingView>();
        Require(settings.Row("Old Crimson").Shows("btn_/flag"), "stronger gear follows the boss by itself");
        Picture("whom to follow");
        settings.Button("Tell me of these").Tap();
        Until(() => BossRemindMode.Instance.GetFouceState(BossRemindMode.BossType.BloodBoss, Crimson), "the player follows it");
        page.Row("Old Crimson").Tap();
        page.Button("Challenge it").Tap();
        Arrive(Crimson);
        Until(() => AppMap.Instance.playerList.Count > 3, "others want it, too");
        int turns = 0;
        // The condition counts its own calls: the 121st ends the fight even if the boss still
        // stands, and the order below then brings it down.
        FightOn(() => turns++ >= 120 || SuccessView.Instance.IsOpened);
        Picture("among others");
        Order("boss fall");
        Until(() => SuccessView.Instance.IsOpened, "it falls", seconds: 60);
        Wait(1);
        Picture("whose it was");
        Opened<SuccessView>()["btn_continue"].Tap();
        Until(() => MapParser.Instance.MapId != Crimson && !MapMode.Instance.IsChangingScene, "outside", seconds: 60);
        Wait(1);

        Give(Writ);
        Give(Diamonds, 100);
        page = OpenPage();
        Require(Bosses.IsResting(Crimson), "it rests");
        See("Attempts: 2", page);
        // The writ pays for this attempt at once; the second tap asks first, because it spends
        // diamonds.
        page["go_tickets/btn_add"].Tap();
        See("Attempts: 3", page);
        page["go_tickets/btn_add"].Tap();
        Opened<ConfirmView3>().Button("Buy").Tap();
        See("Attempts: 4", page);
        Wait(1);
        Picture("more attempts");

        SignInAnew();
        See("Attempts: 4", OpenPage());
    }

    UIHand OpenPage() => OpenPage("Blood Bosses", "BloodBossView");
}
