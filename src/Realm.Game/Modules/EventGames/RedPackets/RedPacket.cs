/*
 * Draws one red packet of a list and gives its button the action that fits the packet's state.
 * Show fills the entry and SetSprite chooses picture and caption; on a click OnBtn looks at the
 * state again and asks RedPacketControl or opens CheckView. MoneyIcon also serves the other red
 * packet windows.
 */
namespace Realm.Game.Modules.EventGames.RedPackets;

/// <summary>A red packet in a list, with the one thing that the player can do with it.</summary>
public sealed class RedPacket : UIEntry<PRedPacketSimple>
{
    /// <summary>
    /// RedPacketMode sorts its lists by these numbers and marks a taken packet with the same 3, so
    /// they must change together.
    /// </summary>
    const byte ToHandOut = 1, ToSnatch = 2, ToView = 3;

    [Child("name")]      UILabel name;
    [Child("desc")]      UILabel desc;
    [Child("amount")]    UILabel amount;
    [Child("bg")]        UISprite bg;
    [Child("icon")]      UISprite icon;
    [Child("btn")]       UISprite btnSprite;
    [Child("btn/label")] UILabel caption;

    Button btn = null!;

    protected override void Init()
    {
        // The button component is added if the scene object has only its sprite.
        btn = btnSprite.Owner.GetOrAdd<Button>();
        btn.onClick = OnBtn;
    }

    protected override void Show()
    {
        name.SetLiteral(data.senderName);
        desc.SetLiteral(ChatView.Instance.FilterContent(data.content));
        amount.text = $"{data.money:N0}";
        icon.spriteName = MoneyIcon(data.moneyType);
        SetSprite(data.state);
    }

    /// <summary>Bound diamonds, or gold.</summary>
    public static string MoneyIcon(byte moneyType) =>
        StoreShopConst.getMoneyIconByMoneyType((int)(moneyType == 1 ? StoreShopConst.MoneyType.Diamond : StoreShopConst.MoneyType.Gold));

    void SetSprite(byte state)
    {
        // With any other state it stays as it was, and its button does nothing.
        if (state is not (ToHandOut or ToSnatch or ToView)) return;
        bg.spriteName = state == ToView ? "img_hongbao_2" : "img_hongbao_1";
        btnSprite.spriteName = state switch { ToHandOut => "btn_fa", ToSnatch => "btn_qiang", _ => "btn_chakan" };
        caption.text = Word(state switch { ToHandOut => "RedPacket.HandOut", ToSnatch => "RedPacket.Take", _ => "RedPacket.View" });
    }

    void OnBtn(SceneObject go)
    {
        if (data.id == 0) return;
        var mode = RedPacketMode.Instance;
        bool isGuilds = (RedPacketType)data.type == RedPacketType.Family;
        switch (data.state)
        {
            case ToView: CheckView.Instance.OpenView(data.id, CheckView.MustBeAsked); break;
            // The guarded case must stand before the plain ToSnatch, or the request would go out
            // with no shares left to take.
            case ToSnatch when mode.remainTimes == 0: MessageManager.Show(Word(isGuilds ? "GuildRedPacketView_900" : "RedPacketView_2700")); break;
            // Nothing changes here yet: the accepted answer updates the lists and opens CheckView
            // through RedPacketMode.
            case ToSnatch: RedPacketControl.Instance.SnatchRedPacket(data.id); break;
            case ToHandOut when isGuilds && MeVo.instance.guildId == 0: MessageManager.Show(Word("RedPacketView_2600")); break;
            // It may have been handed out meanwhile.
            case ToHandOut when mode.Pool((RedPacketType)data.type).Exists(packet => packet.id == data.id):
                RedPacketControl.Instance.DeliverRedPacket(data.type, data.id, 0, 0, 0, "");
                break;
        }
    }
}
