/*
 * Plays one evening at a gate: refused while closed, taken, held, left, entered again and paid.
 * The activity order opens the gates and later ends them, and Gates tells who holds one. The hero
 * must be back inside before the end, since the last steps expect the pay and then the way out
 * without a tap.
 */
namespace Realm.Journeys.Bosses;

/// <summary>In the evening the gates open. The player takes one from whoever holds it, loses it by leaving, must wait to come back, and is paid for the seconds in the end.</summary>
public sealed class HoldTheGate : BossJourney
{
    const int Ember = 17201;

    static ZazeDoorBossMode Gates => ZazeDoorBossMode.Instance;
    static UIHand GatePanel => Screen["BattleView/ZazeDoorBossBattleView"];

    protected override void Play()
    {
        Begin(level: 40);
        var page = OpenPage();
        page.Row("Zaze").Named("btn").Tap();
        Toast("This gate is closed");
        Picture("the gates are closed");

        Order("activity 498 20");
        See("The gates are open!", page);
        Picture("the gates are open");
        SetOut(page);
        Until(() => Gates.ocuppier != null, "somebody holds it");
        Picture("somebody holds the gate");
        // Each turn lasts about a second. At turn 120 the journey fails instead of looping for
        // ever.
        for (int turn = 0; !Gates.IsOcuppier(Me.Id); turn++)
        {
            Require(turn < 120, "the gate is never the player's");
            // Strikes the holder only while the hero has no target, the button is shown and the
            // hero is alive; otherwise the turn just passes.
            if (Hero.AttackRoleDis == null && GatePanel.Shows("left/belonger/btn_fight") && !Hero.IsDie) GatePanel.Tap("left/belonger/btn_fight");
            Wait(1);
            if (turn == 3) Picture("the holder is struck");
            // This is about the gate, not about luck in a duel.
            if (turn % 3 == 0) Order("hp 6000");
        }
        Wait(5);
        Picture("the gate is held");

        Screen.Named("btn_exit").Tap();
        Asked("Leave the gate").Ok();
        Until(() => !MapParser.Instance.IsZazeDoorBoss && !MapMode.Instance.IsChangingScene, "outside");
        Wait(2);
        page = OpenPage();
        page.Row("Zaze").Named("btn").Tap();
        Toast("Catch your breath");
        Picture("a return takes time");
        // The gate has just refused a quick return, so this outlasts the delay before SetOut tries
        // again.
        Wait(11);
        SetOut(page);

        // Read before the activity ends, as the pay comes with its end.
        long gold = Owned(900003);
        Order("activity 498 0");
        Until(() => CommonNewItemsAlertView.Instance.IsOpened, "the seconds are paid");
        Wait(1);
        Picture("the pay");
        Require(Owned(900003) > gold, "holding a gate pays");
        Until(() => !MapParser.Instance.IsZazeDoorBoss && !MapMode.Instance.IsChangingScene, "outside");
    }

    UIHand OpenPage() => OpenPage("The Gates", "ZazeDoorView");

    /// <summary>
    /// Needs the gates' page open. It confirms the warning and returns when the hero stands on the
    /// gate's map.
    /// </summary>
    void SetOut(UIHand page)
    {
        page.Row("Zaze").Named("btn").Tap();
        Asked("everybody may strike").Ok();
        Arrive(Ember);
    }
}
