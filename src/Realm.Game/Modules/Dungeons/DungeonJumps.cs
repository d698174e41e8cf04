/*
 * Opens a dungeon window for each Function named in a Jump attribute. Wing materials and the brave
 * challenge open only when Gate accepts the Id; the others open directly. Both kinds of material
 * share one window, which learns from the Function passed in which was meant.
 */
namespace Realm.Game.Modules.Dungeons;

/// <summary>The ways into dungeons.</summary>
public sealed class DungeonJumps : Jumps
{
    [Jump(Function.MaterialDungeon)]
    void Materials() => MaterialCopyView.Instance.OpenView(Function.MaterialDungeon);

    [Jump(Function.WingMaterialDungeon)]
    void WingMaterials()
    {
        if (Gate(Id)) MaterialCopyView.Instance.OpenView(Function.WingMaterialDungeon);
    }

    [Jump(Function.BabelTower)]
    void BabelTower() => BabelTowerView.Instance.OpenView();

    [Jump(Function.BraveChallenge)]
    void BraveChallenge()
    {
        if (Gate(Id)) BraveChallengeView.Instance.OpenView();
    }

    [Jump(Function.MysteriousPlaces)]
    void MysteriousPlaces() => MysteriousPlacesView.Instance.OpenView(OtherData);
}
