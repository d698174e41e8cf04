/*
 * Shows four totals: gold and bound diamonds, each taken and handed out. It reads them from
 * RedPacketMode after opening and again when the mode reports UPDATE_RECORD, and sends no request
 * of its own.
 */
namespace Realm.Game.Modules.EventGames.RedPackets;

/// <summary>What the player has taken from red packets, and put into them, in all.</summary>
public sealed class RecordView : BaseView<RecordView>
{
    /// <summary>
    /// Places in the mode's arrays, which store the server's key less one: key 1 is bound diamonds,
    /// key 2 is gold.
    /// </summary>
    const int BoundDiamonds = 0, Gold = 1;

    public override string url => "UI/RedPacket/RecordView.assetbundle";
    public override ViewLayer layerType => ViewLayer.HighLayer;
    public override bool isDestroy => true;

    [Child("mask")]    Button mask;
    [Child("0/value")] UILabel lab_snatchedGold;
    [Child("1/value")] UILabel lab_snatchedBindDiam;
    [Child("2/value")] UILabel lab_deliveredGold;
    [Child("3/value")] UILabel lab_deliveredBindDiam;

    public override void Init() => mask.onClick = OnClickClose;
    public override void RegisterUpdateHandler() => Listen(RedPacketMode.Instance, DataUpdated);
    public override void HandleAfterOpenView() => UpdateRecord();

    public override void DataUpdated(object sender, int code)
    {
        // The mode sends several codes through the same event; pool changes raise this one too,
        // right after their own.
        if (code == RedPacketMode.UPDATE_RECORD) UpdateRecord();
    }

    public void UpdateRecord()
    {
        var (taken, given) = (RedPacketMode.Instance.snatchedMoney, RedPacketMode.Instance.deliveredMoney);
        lab_snatchedGold.text = $"{taken[Gold]:N0}";
        lab_snatchedBindDiam.text = $"{taken[BoundDiamonds]:N0}";
        lab_deliveredGold.text = $"{given[Gold]:N0}";
        lab_deliveredBindDiam.text = $"{given[BoundDiamonds]:N0}";
    }
}
