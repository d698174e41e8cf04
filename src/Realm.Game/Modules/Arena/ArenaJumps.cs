namespace Realm.Game.Modules.Arena;

/// <summary>The ways into the arena and the challenge of the lords.</summary>
public sealed class ArenaJumps : Jumps
{
    [Jump(Function.Arena)]
    void Arena() => ArenaView.Instance.OpenArenaMainView();

    [Jump(Function.ChallengeLords)]
    void Lords() => ChallengeTheLordsView.Instance.OpenView(ChallengeTheLordsView.SubType.PersonRank);
}
