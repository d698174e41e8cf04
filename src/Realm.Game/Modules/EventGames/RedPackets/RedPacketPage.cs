/*
 * Draws the packets of whichever type the subclass names in Shown. The list is filled from
 * RedPacketMode when the page opens and again each time the Mode reports UPDATE_REDPACKETPOOL,
 * both through UpdateRedPacketPool. Subclasses change the type or the button handlers and leave
 * the filling to this class.
 */
namespace Realm.Game.Modules.EventGames.RedPackets;

/// <summary>The red packets of one type, and the ways to hand one out and to the totals.</summary>
public abstract class RedPacketPage<V> : BaseView<V> where V : class, new()
{
    [Child("ScrollView")]      UIScrollView scrollView;
    [Child("ScrollView/grid")] UIGrid grid;
    [Child("none")]            EmptyNote none;
    [Child("lab_times")]       UILabel lab_times;
    [Child("btn_record")]      Button btn_record;
    [Child("btn_mine")]        Button btn_mine;
    [Child("btn_deliver")]     Button btn_deliver;

    protected abstract RedPacketType Shown { get; }

    public override void Init()
    {
        btn_record.onClick = OnRecord;
        btn_mine.onClick = OnMine;
        btn_deliver.onClick = OnDeliver;
    }

    public override void RegisterUpdateHandler() => Listen(RedPacketMode.Instance, DataUpdated);

    public override void HandleAfterOpenView()
    {
        // What the Mode already holds is drawn before the request, so the page need not wait for
        // the server.
        UpdateRedPacketPool();
        RedPacketControl.Instance.RequestForRedPacketPoolMsg();
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code == RedPacketMode.UPDATE_REDPACKETPOOL) UpdateRedPacketPool();
    }

    protected void UpdateRedPacketPool()
    {
        var packets = RedPacketMode.Instance.Pool(Shown);
        none.Show(packets.Count == 0);
        grid.Fill<RedPacket, PRedPacketSimple>(packets);
        // Every refill goes back to the start, also when an update comes while the player scrolls.
        scrollView.ResetPosition();
        lab_times.text = Word("RedPacketView.Times", RedPacketMode.Instance.remainTimes);
    }

    public void OnRecord(SceneObject go) => RecordView.Instance.OpenView();
    public virtual void OnMine(SceneObject go) { }
    /// <summary>
    /// Shown travels as its number, so a Family page passes 2.
    /// </summary>
    public virtual void OnDeliver(SceneObject go) => DeliverView.Instance.OpenView(0, (byte)Shown);
}
