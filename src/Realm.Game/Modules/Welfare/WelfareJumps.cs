namespace Realm.Game.Modules.Welfare;

/// <summary>The ways into rewards and recharge activities.</summary>
public sealed class WelfareJumps : Jumps
{
    [Jump(Function.Welfare), Unbuilt]
    void Welfare() => NotYet();

    [Jump(Function.WelfareButton), Unbuilt]
    void Button()
    {
        if (Gate(Id)) NotYet();
    }

    [Jump(Function.DailyRewards), Unbuilt]
    void DailyRewards() => NotYet();

    [Jump(Function.DailyGift), Unbuilt]
    void DailyGift()
    {
        if (Gate(Function.RechargeRewards)) NotYet();
    }

    [Jump(Function.GrowthFund), Unbuilt]
    void GrowthFund()
    {
        if (Gate(Function.RechargeRewards)) NotYet();
    }

    [Jump(Function.EightDayLogin), Unbuilt]
    void EightDayLogin()
    {
        if (Gate(Id)) NotYet();
    }

    [Jump(Function.RankingEvents), Unbuilt]
    void RankingEvents() => NotYet();
}
