namespace Realm.Game.Modules.Dungeons;

/// <summary>The ways into dungeons.</summary>
public sealed class DungeonJumps : Jumps
{
    [Jump(Function.MaterialDungeon)]
    void Materials() => MaterialCopyView.Instance.OpenView(Function.MaterialDungeon);

    [Jump(Function.BabelTower), Unbuilt]
    void BabelTower() => NotYet();

    [Jump(Function.BraveChallenge), Unbuilt]
    void BraveChallenge()
    {
        if (Gate(Id)) NotYet();
    }

    [Jump(Function.MysteriousPlaces), Unbuilt]
    void MysteriousPlaces() => NotYet();
}
