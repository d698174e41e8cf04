namespace Realm.Game.Modules.Bosses;

/// <summary>The ways into the window of bosses.</summary>
public sealed class BossJumps : Jumps
{
    [Jump(Function.Bosses), Unbuilt]
    void Bosses() => NotYet();

    [Jump(Function.BossPage1, Function.BossPage2, Function.BossPage3, Function.BossPage4, Function.BossPage5,
        Function.BossPage6), Unbuilt]
    void Page() => NotYet();

    [Jump(Function.BossPage7, Function.BossPage8), Unbuilt]
    void PageAtBoss() => NotYet();
}
