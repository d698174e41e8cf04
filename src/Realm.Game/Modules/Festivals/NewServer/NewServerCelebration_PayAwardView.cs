/*
 * Shows the recharge rewards with a countdown, leaving the description and the list to the
 * inherited PayAwardPage. Opening fills both from the mode's gift info and passes true to
 * ShowList. UPDATE_PAYAWARD refills just the list and passes false; the description keeps the text
 * from opening.
 */
namespace Realm.Game.Modules.Festivals.NewServer;

/// <summary>What recharges bring during the celebration of a new server.</summary>
[TextKeys("NewServerCelebration_PayAwardView_", 100, 100, 100)]
public sealed class NewServerCelebration_PayAwardView : PayAwardPage<NewServerCelebration_PayAwardView>
{
    public override int panelID => Function.CelebrationRecharge;

    [Child("time/lab_endTime")] UILabel lab_endTime;

    static NewServerActivityMode Mode => NewServerActivityMode.Instance;

    public override void RegisterUpdateHandler() => Listen(Mode, DataUpdated);

    public override void HandleAfterOpenView()
    {
        Opening.Repeat(1, 1, 0, ShowCD);
        // Fills the label at once, besides the repeated calls.
        ShowCD();
        ShowDesc(Mode.GetPayGiftInfo());
        ShowList(Mode.GetPayGiftInfo(), true);
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code == NewServerActivityMode.UPDATE_PAYAWARD) ShowList(Mode.GetPayGiftInfo(), false);
    }

    public void ShowCD() => lab_endTime.text = Countdown.Clock(Mode.CD(Function.CelebrationRecharge));
}
