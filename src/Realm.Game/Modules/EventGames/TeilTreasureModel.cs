/*
 * Holds no state: its questions answer false, its notifications do nothing, and its codes equal
 * those of the Vault model.
 */
namespace Realm.Game.Modules.EventGames;

[Unbuilt]
public class TeilTreasureModel : BaseMode<TeilTreasureModel>
{
    public void OnVIPLvChanged() { }
    public bool VIPLevelIsEnough() => false;
    public const int UPDATE_HHHD = 252, UPDATE_INFO = 255;
    public bool IsOpened() => false;
    /// <summary>The server's dots; 5 is the treasure's.</summary>
    public void OnNetRedPointChanged(List<ushort> redPoints) { }
}
