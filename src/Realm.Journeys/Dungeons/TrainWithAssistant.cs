/*
 * Switches the assistant on in the settings, enters the training grounds for two visits at once
 * and checks what that costs. The switch has to be on before the window is opened, because Play
 * then looks for the button that enters twice.
 */
namespace Realm.Journeys.Dungeons;

/// <summary>With the assistant one fight uses two attempts and two passes, and its second reward costs twice as much.</summary>
public sealed class TrainWithAssistant : DungeonJourney
{
    const uint Diamonds = 900001, PriceOfOne = 30;

    protected override void Play()
    {
        Begin(level: 30);
        Give(SparringPass, 3);
        Give(Diamonds, 100);
        Order("trial 24");
        Opened<HookHelperTipsView>().Button("Meet").Tap();
        var entry = Opened<SystemSettingNewView>().Row("Training Grounds");
        entry.Tap("btn_state");
        Until(() => entry.Shows("btn_state/flag_0"), "the switch is on");
        Close<SystemSettingNewView>();

        var diamonds = Me.diamond;
        OpenTraining().Button("Enter twice").Tap();
        var panel = Opened<ExpCopyBattleView>();
        // Three passes were given and one is left, so both were taken on entering, before the
        // fight.
        Expect(() => Owned(SparringPass), 1);
        Fight(() => panel.Shows("success"));
        Wait(1);
        Require(CopyMode.Instance.expTimes == 2);
        Picture("the result of two visits");
        panel.Button("Collect again").Tap();
        Until(() => Me.mapId == Maps.Town, "the second reward leads out", 20);
        Arrive(Maps.Town);

        SignInAnew();
        // Twice 30 makes 60 diamonds for the one tap on the second reward.
        Require(Me.diamond == diamonds - 2 * PriceOfOne && Owned(SparringPass) == 1);
        Require(ExperienceMode.Instance.Infos[Function.ExpDungeon].count == 2);
    }
}
