namespace Realm.Game.Modules.Wars.Battles;

/// <summary>The ways into the battles in which many fight.</summary>
public sealed class BattleJumps : Jumps
{
    [Jump(Function.LastStanding)]
    void LastStanding() => PUBGView.Instance.OpenView();

    [Jump(Function.StarBattlefield)]
    void StarBattlefield() => StarCraftView.Instance.OpenView();
}
