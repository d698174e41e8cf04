/*
 * Shows the shares of one red packet and stays hidden until its details are there. OpenView notes
 * the packet and the way its details come; after opening, the window draws from
 * RedPacketMode.detailList or asks the server through RedPacketControl. The answer is stored in
 * the mode, whose update leads through DataUpdated to UpdateDetail, and that makes the window
 * visible. If the request is refused, CloseUnlessShown closes the window again.
 */
namespace Realm.Game.Modules.EventGames.RedPackets;

/// <summary>A red packet from inside: who has taken how much of it.</summary>
public sealed class CheckView : BaseView<CheckView>
{
    /// <summary>How it is opened: on what the server has just told, or on what it must be asked for.</summary>
    public const byte Asks = 0, IsKnown = 2, MustBeAsked = 3;

    public override string url => "UI/RedPacket/CheckView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override bool isDestroy => true;

    [Child("mask")]            Button mask;
    [Child("head_icon")]       UISprite sp_head_icon;
    [Child("name")]            UILabel lab_name;
    [Child("content")]         UILabel lab_content;
    [Child("state")]           UILabel lab_state;
    [Child("icon_state")]      UISprite icon_state;
    [Child("claimed")]         UILabel lab_claimed;
    [Child("icon")]            UISprite sp_icon;
    [Child("icon/value")]      UILabel lab_totalValue;
    [Child("ScrollView/grid")] UIGrid grid;

    uint id;
    byte state;
    /// <summary>
    /// Tells a window still waiting for its details from one that the player can see; each OpenView
    /// starts it at false.
    /// </summary>
    bool isShown;

    public void OpenView(uint id, byte state)
    {
        (this.id, this.state, isShown) = (id, state, false);
        // The fields must be set before this, as HandleAfterOpenView reads them.
        OpenView();
    }

    public override void Init() => mask.onClick = OnClickClose;

    public override void RegisterUpdateHandler() => Listen(RedPacketMode.Instance, DataUpdated);

    public override void HandleAfterOpenView()
    {
        gameObject!.Active = false;
        // After a snatch the mode stores detailList before it opens the window with IsKnown, so
        // the packet can be found at once. With Asks nothing is drawn or requested, and the window
        // waits for the next detail update.
        if (state == IsKnown) UpdateDetail();
        else if (state != Asks) RedPacketControl.Instance.CheckRedPacket(id);
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code == RedPacketMode.UPDATE_REDPACKET_DETAIL) UpdateDetail();
    }

    /// <summary>The server has told nothing to show.</summary>
    public void CloseUnlessShown()
    {
        if (IsOpened && !isShown) CloseView();
    }

    public void UpdateDetail()
    {
        // Another one was asked for meanwhile: this one's answer is still to come.
        if (RedPacketMode.Instance.detailList?.Find(one => one.id == id) is not { } packet) return;
        sp_head_icon.SetHeadIcon("", packet.job, packet.sex, packet.turnLvl, true);
        lab_name.SetLiteral(packet.senderName);
        // The wish is typed by a player, hence the chat's filter.
        lab_content.SetLiteral(ChatView.Instance.FilterContent(packet.content));
        lab_claimed.text = $"{Word("CheckView_100")}{packet.snatchedNum}/{packet.totalNum}";
        lab_totalValue.text = $"{packet.money:N0}";
        sp_icon.spriteName = icon_state.spriteName = RedPacket.MoneyIcon(packet.moneyType);
        // The player's own share is recognised by role name. Without one, a text takes the place
        // of the sum and the money icon beside it is hidden.
        var own = packet.snatchList.Find(one => one.roleName == MeVo.instance.Name);
        lab_state.text = own == null ? Word("CheckView_200") : $"{own.money:N0}";
        icon_state.Owner.Active = own != null;
        // The money type belongs to the packet, so it is paired with each share for the icon in
        // its row.
        grid.Fill<Record, Share>(packet.snatchList.ConvertAll(share => new Share(share, packet.moneyType)));
        // Set only after everything is filled in; from here on a refused request no longer closes
        // the window.
        gameObject!.Active = isShown = true;
    }

    readonly record struct Share(PRedPacketSnatch Taken, byte MoneyType);

    sealed class Record : UIEntry<Share>
    {
        [Child("name")]   UILabel name;
        [Child("value")]  UILabel value;
        [Child("zuijia")] UISprite zuijia;
        [Child("icon")]   UISprite icon;

        protected override void Show()
        {
            name.SetLiteral(data.Taken.roleName);
            value.text = $"{data.Taken.money:N0}";
            zuijia.Owner.Active = data.Taken.isBest == 1;
            icon.spriteName = RedPacket.MoneyIcon(data.MoneyType);
        }
    }
}
