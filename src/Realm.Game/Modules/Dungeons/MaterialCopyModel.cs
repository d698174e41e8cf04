namespace Realm.Game.Modules.Dungeons;

[Unbuilt]
public class MaterialCopyModel : BaseMode<MaterialCopyModel>
{
    public void ResultReward(GoodsRewardPopUpMsg_5_21 msg) { }
    public void ResultSuccuss() { }
}
