namespace Realm.Game.Modules.Rankings;

/// <summary>The ways into the rankings.</summary>
public sealed class RankJumps : Jumps
{
    [Jump(Function.Rankings), Unbuilt]
    void Rankings() => NotYet();

    [Jump(Function.PowerRanking), Unbuilt]
    void PowerRanking() => NotYet();
}
