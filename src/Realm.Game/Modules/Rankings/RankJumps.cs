/*
 * Opens the rankings, either on the tab the view has set or on the power ranking.
 */
namespace Realm.Game.Modules.Rankings;

/// <summary>The ways into the rankings.</summary>
public sealed class RankJumps : Jumps
{
    [Jump(Function.Rankings)]
    void Rankings() => RankView.Instance.OpenView();

    [Jump(Function.PowerRanking)]
    void PowerRanking() => RankView.Instance.OpenView(RankView.RankType.FightV);
}
