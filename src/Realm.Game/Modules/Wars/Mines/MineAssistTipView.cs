/*
 * Tells the player who has brought loot back, lists it, and lets them send a private message of
 * thanks. The caller hands the message to OpenView, HandleAfterOpenView draws from it, and Thank
 * passes the text to ChatView and closes the window.
 */
namespace Realm.Game.Modules.Wars.Mines;

/// <summary>Somebody has brought the player's loot back. They may be thanked at once.</summary>
public sealed class MineAssistTipView : BaseView<MineAssistTipView>
{
    const int LongestThanks = 30;

    public override string url => "UI/MiningWar/MineAssistTipView.assetbundle";
    public override Kind Kind => Kind.Window;
    public override ViewLayer layerType => ViewLayer.TopLayer;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;
    public override bool IsShowMoney => true;
    public override bool CanCloseByMask => true;
    public override bool isDestroy => true;

    [Child("head/icon")]       UISprite icon;
    [Child("scrollview/grid")] UIGrid grid;
    [Child("tip2")]            UILabel tip2;
    [Child("inp_msg")]         UIInput inp_msg;
    [Child("btn_send")]        Button btn_send;

    public MiningWarAssistTipsMsg_160_18 info { get; private set; } = new();

    public void OpenView(MiningWarAssistTipsMsg_160_18 msg)
    {
        // Must be stored before the window opens, because HandleAfterOpenView and Thank both read
        // it.
        info = msg;
        OpenView();
    }

    public override void Init()
    {
        inp_msg.characterLimit = LongestThanks;
        btn_send.onClick = _ => Thank();
    }

    public override void HandleAfterOpenView()
    {
        icon.SetHeadIcon(info.customIcon, info.job, info.sex);
        grid.Fill<Gain, PKeyValue>(info.reward);
        tip2.text = Word("MineAssistTipView_100", UILabel.Literal(info.name));
        // The ready-made thanks fill only an empty field, so words already there are kept.
        if (inp_msg.value.Length == 0) inp_msg.value = Word("MineAssistTipView.Thanks");
    }

    void Thank()
    {
        var chat = ChatView.Instance;
        // The partner is set before sending, since DoSend is given only the channel and the text,
        // which has first passed through the chat's filter.
        chat.SetPrivateChatObject(info.name, info.roleId);
        chat.DoSend(ChatType.SiLiao, chat.FilterContent(inp_msg.value));
        CloseView();
    }

    public override void OnReturn() => btn_send.PressByKey();

    sealed class Gain : UIEntry<PKeyValue>
    {
        [Child("item")] ItemContainer item;

        protected override void Show() => item.Show(data.key, data.val);
    }
}
