/*
 * Takes the same calls as the model in Materials but does nothing with them: messages are dropped,
 * the lookup answers null and the sweep question answers false.
 */
namespace Realm.Game.Modules.Dungeons;

[Unbuilt]
public class MaterialCopyModel : BaseMode<MaterialCopyModel>
{
    public void ResultReward(GoodsRewardPopUpMsg_5_21 msg) { }
    public void ResultSuccuss() { }
    public void ResultFail() { }
    public void UpdateMaterialInfo(DungeonGroupInfoMsg_8_3 msg) { }
    public void UpdateCopyCountInfo(DungeonBuyEnterCountMsg_8_63 msg) { }
    public void UpdateSaoDangCount() { }
    public PDungeonMapInfo? GetSysDungeonMaterial(uint map) => null;
    public bool CheaskMopUpTimes() => false;
}
