/*
 * Lists the packets on the left page by page and, for a chosen one, the takers on the right.
 * Opening asks the Mode for page 1; the answers come back as events through DataUpdatedWithParam,
 * which hands them to AddSent or AddShares. Choosing a row asks for its shares and slides the
 * right panel out, and CloseLuck undoes that. The field chosen ties the two sides together: it
 * marks the row on the left and decides which answers the right side accepts.
 */
using Realm.Engine.Motion;

namespace Realm.Game.Modules.Guild.RedPackets;

/// <summary>The red packets that the player's recharges have brought the guild; beside a chosen one, who got how much of it.</summary>
public sealed class GuildRedPacketMySendView : BaseView<GuildRedPacketMySendView>
{
    const GuildRedPacketMode.RedPacketChannel Channel = GuildRedPacketMode.RedPacketChannel.GUILD;

    public override string url => "UI/Guild/GuildRedPacketMySendView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;

    [Child("left")]                    TweenPosition twL;
    [Child("right")]                   TweenPosition twR;
    [Child("left")]                    SceneObject m_leftObj;
    [Child("right")]                   SceneObject m_rightObj;
    [Child("left/btn_close")]          Button btn_closeAll;
    [Child("left/content/grid")]       UIGrid m_leftGrid;
    [Child("left/none")]               EmptyNote none;
    [Child("left/z")]                  Button m_MyRPGridMore;
    [Child("right/btn_close")]         Button btn_closeLuck;
    [Child("right/content/grid")]      UIGrid m_rightGrid;
    [Child("right/lab_money")]         UILabel lab_money;
    [Child("right/lab_getvalue")]      UILabel lab_getvalue;

    /// <summary>The last page that is shown, and how many there are.</summary>
    byte m_CurPage, m_PageSize;
    /// <summary>
    /// Collected here because the Mode passes the guild's pages on without keeping them.
    /// </summary>
    readonly List<PSendPayRedPacket> sent = [];
    readonly List<Share> shares = [];
    /// <summary>Whose shares are shown; 0 for none.</summary>
    uint chosen;

    static GuildRedPacketMode Mode => GuildRedPacketMode.Instance;

    public override void Init()
    {
        btn_closeAll.onClick = OnClickClose;
        btn_closeLuck.onClick = CloseLuck;
        m_MyRPGridMore.onClick = _ => Mode.SendRedPacketMySendInfo(Channel, (byte)(m_CurPage + 1));
    }

    public override void RegisterUpdateHandler() => Listen(Mode, DataUpdatedWithParam);

    public override void HandleAfterOpenView()
    {
        // An earlier opening may have ended with the shares out and the left panel moved, so
        // place, choice and list start anew before page 1 is asked for.
        m_leftObj.LocalPosition = Vector3.Zero;
        (m_rightObj.Active, chosen) = (false, 0);
        sent.Clear();
        DrawSent();
        // The empty note waits for the answer; until then an empty list does not mean that there
        // are no packets.
        none.Show(false);
        Mode.SendRedPacketMySendInfo(Channel, 1);
    }

    void DataUpdatedWithParam(object sender, int code, object? param)
    {
        switch (code, param)
        {
            case (GuildRedPacketMode.UPDATE_GUILD_RED_PACKET_MYSEND_INFO, PayRedPacketSendInfoMsg_113_7 page): AddSent(page); break;
            case (GuildRedPacketMode.UPDATE_GUILD_RED_PACKET_LUCK_LIST, PayRedPacketShowRoleLuckMsg_113_6 page): AddShares(page); break;
        }
    }

    /// <summary>
    /// With page 2 as the last one shown, page 3 is added, a second page 2 is dropped, and page 1
    /// starts the list over.
    /// </summary>
    void AddSent(PayRedPacketSendInfoMsg_113_7 page)
    {
        if (page.channel != (byte)Channel) return;
        // A page that comes twice takes its own place.
        if (page.page <= 1) sent.Clear();
        else if (page.page <= m_CurPage) return;
        (m_PageSize, m_CurPage) = (page.totalPage, page.page);
        sent.AddRange(page.list);
        DrawSent();
        none.Show(sent.Count == 0);
    }

    void DrawSent()
    {
        // Page 1 of 3 offers more and page 3 of 3 does not. The count is tested too, because
        // m_CurPage and m_PageSize keep their old values when the window opens again.
        m_MyRPGridMore.Owner.Active = sent.Count > 0 && m_CurPage < m_PageSize;
        m_leftGrid.Fill<Sent, (PSendPayRedPacket, bool)>(sent.ConvertAll(packet => (packet, packet.packetId == chosen)), row => Choose(row.Item1));
    }

    void Choose(PSendPayRedPacket packet)
    {
        chosen = packet.packetId;
        lab_money.text = Word("GuildRedPacketMySendView_300", packet.money);
        lab_getvalue.text = "";
        // The former packet's takers go at once, so that they do not stand under the new sum while
        // the answer is on its way.
        shares.Clear();
        m_rightGrid.Fill<Lucky, Share>(shares);
        Mode.SendRedPacketLuckList(packet.packetId, 1);
        DrawSent();
        if (m_rightObj.Active) return;
        m_rightObj.Active = true;
        twL.PlayForward();
        twR.Restart();
    }

    void AddShares(PayRedPacketShowRoleLuckMsg_113_6 page)
    {
        // After two quick taps the first one's answer comes, too.
        if (page.packetId != chosen) return;
        if (page.page <= 1) shares.Clear();
        lab_getvalue.text = Word("GuildRedPacketMySendView_400", page.recvNum, page.totalNum);
        // The Mode has already sorted the page with the latest taker first.
        shares.AddRange(page.list.Select(share => new Share(share, share.roleId == page.bestId)));
        m_rightGrid.Fill<Lucky, Share>(shares);
    }

    /// <summary>
    /// Setting chosen to 0 also makes AddShares drop an answer that is still on its way.
    /// </summary>
    void CloseLuck(SceneObject go)
    {
        twL.PlayReverse();
        (m_rightObj.Active, chosen) = (false, 0);
        DrawSent();
    }

    sealed class Sent : UIEntry<(PSendPayRedPacket Packet, bool IsChosen)>
    {
        [Child("on")]                        SceneObject on;
        [Child("lab_title")]                 UILabel lab_title;
        [Child("lab_txt")]                   UILabel lab_txt;
        [Child("lab_RedValue/lab_RedValue")] UILabel lab_RedValue;

        protected override void Show()
        {
            on.Active = data.IsChosen;
            lab_title.text = Word("GuildRedPacketMySendView_100", TimeUtil.GetSaidTime(data.Packet.time));
            lab_txt.text = Word("GuildRedPacketMySendView_200", data.Packet.recvNum, data.Packet.packetNum);
            lab_RedValue.text = $"{data.Packet.money:N0}";
        }
    }

    readonly record struct Share(PRecvPacketRole Taker, bool IsBest);

    sealed class Lucky : UIEntry<Share>
    {
        [Child("lab_title")]    UILabel lab_title;
        [Child("lab_RedValue")] UILabel lab_RedValue;
        [Child("lab_txt")]      UILabel lab_txt;

        protected override void Show()
        {
            // The name goes through Literal because the string has colour marks of its own, and
            // only those are meant to act.
            lab_title.text = $"{UILabel.Literal(data.Taker.name)}\n[c=quiet]{TimeUtil.GetSaidTime(data.Taker.time)}[-]";
            lab_RedValue.text = $"{data.Taker.diam:N0}";
            lab_txt.Owner.Active = data.IsBest;
        }
    }
}
