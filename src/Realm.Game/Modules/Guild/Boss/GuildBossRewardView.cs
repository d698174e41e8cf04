/*
 * Shows the damage, the remaining entries and the gold from one message about a finished fight.
 * Callers use the OpenView that takes the message; it keeps the message and opens the window,
 * whose fields are filled once it is open.
 */
namespace Realm.Game.Modules.Guild.Boss;

/// <summary>For scripts: what a single fight against the guild's boss has brought.</summary>
public sealed class GuildBossRewardView : BaseView<GuildBossRewardView>
{
    const uint Reward = 900002;

    public override string url => "UI/Guild/GuildBossRewardView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override ViewType viewType => ViewType.CityView;
    public override bool isDestroy => true;

    [Child("mask")]                             Button mask;
    [Child("window/body/Damage/Value")]         UILabel labDamage;
    [Child("window/body/RemainTime/Value")]     UILabel labTime;
    [Child("window/body/Award/itemName")]       UILabel labItemName;
    [Child("window/body/Award/item")]           ItemContainer item;

    GuildBossRewardMsg_31_31 rewardMsg = new();

    public void OpenView(GuildBossRewardMsg_31_31 msg)
    {
        // Must be stored before opening, since HandleAfterOpenView reads it.
        rewardMsg = msg;
        OpenView();
    }

    public override void Init() => mask.onClick = _ => CloseView();

    public override void HandleAfterOpenView()
    {
        item.Show(Reward, rewardMsg.goldReward);
        // An item missing from the table leaves the name empty, while the item and its amount are
        // still shown.
        labItemName.text = BaseDataMgr.instance.getGoodsVo(Reward)?.name ?? "";
        (labDamage.text, labTime.text) = ($"{rewardMsg.myDamge:N0}", $"{rewardMsg.restEnterTimes}");
    }
}
