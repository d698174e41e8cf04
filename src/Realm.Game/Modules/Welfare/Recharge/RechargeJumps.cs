namespace Realm.Game.Modules.Welfare.Recharge;

/// <summary>The ways into the recharge panel, to the gift pack that is on offer, and to the events of the first days.</summary>
public sealed class RechargeJumps : Jumps
{
    [Jump(Function.TotalRecharge)]
    void TotalRecharge()
    {
        if (Gate(Id)) LeiChongView.Instance.OpenView();
    }

    [Jump(Function.RechargeTree)]
    void Tree() => LeiChongView.Instance.OpenTheView(LeiChongView.OpenType.Tree);

    [Jump(Function.RechargeGift)]
    void Gift() => LeiChongView.Instance.OpenTheView(LeiChongView.OpenType.Gift);

    [Jump(Function.MonthlyCard)]
    void Card() => LeiChongView.Instance.OpenTheView(LeiChongView.OpenType.Card);

    [Jump(Function.HundredGift)]
    void HundredGift() => HundredGiftView.Instance.OpenView();

    [Jump(Function.SevenDayLogin)]
    void SevenDayLogin() => LoginSevenDayView.Instance.OpenView();
}
