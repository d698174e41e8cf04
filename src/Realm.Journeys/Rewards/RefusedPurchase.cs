namespace Realm.Journeys.Rewards;

/// <summary>Attempts that nothing sells are refused: the dialog closes, says why and costs nothing.</summary>
public sealed class RefusedPurchase : Journey
{
    const uint GroundsPrices = 1040;

    protected override void Play()
    {
        Begin();
        MayGoUnanswered(CMD.CMD_136_4);
        var diamonds = Me.diamond;
        // The grounds sell their visits in a window of their own.
        ConfirmView3.Instance.InitOpenView(0, GroundsPrices, 0);
        Opened<ConfirmView3>().Button("Buy").Tap();
        Toast("not offered");
        Closed<ConfirmView3>();
        Require(Me.diamond == diamonds);
    }
}
