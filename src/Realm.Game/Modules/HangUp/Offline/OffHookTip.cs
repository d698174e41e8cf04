/*
 * Shows the time, levels and goods of the last offline hunt, taken from OffHookMode when it opens.
 * The mode brings it up after an account with more than a minute of hunting and some goods. It
 * closes by its buttons or when the goods are cleared, and HandleBeforeCloseView may then offer an
 * hourglass if little time is left.
 */
namespace Realm.Game.Modules.HangUp.Offline;

/// <summary>Tells a player who comes back what the hero has hunted meanwhile.</summary>
public sealed class OffHookTip : BaseView<OffHookTip>
{
    /// <summary>With no more seconds than these in the bank, more are offered.</summary>
    const uint RunningLow = 18000;
    const float Hundredths = 100;

    public override string url => "UI/OffHook/OffHookTip.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopLayer;
    public override bool IsShowMoney => true;
    public override bool IsCloseCantrol => false;
    public override bool isDestroy => true;
    public override bool WaitsForMap => true;

    [Child("container/time")]    UILabel time;
    [Child("container/lvl")]     UILabel lvl;
    [Child("container/scroll")]  RewardRow goods;
    [Child("container/btn_go")]  Button btn_go;
    [Child("container/btn_get")] Button btn_get;

    RoleOffHookInfoMsg_3_57 info = new();
    Scope? session;
    /// <summary>The visit in which more time was offered: once is enough.</summary>
    Scope? offered;

    public override void Init() => (btn_go.onClick, btn_get.onClick) = (OnClickGo, OnClickGet);
    public override void RegisterUpdateHandler() => Listen(OffHookMode.Instance, UpdateHandler);
    public override void HandleAfterOpenView() => UpdateInfo();

    public void UpdateInfo()
    {
        (info, session) = (OffHookMode.Instance.info, Main.Session);
        time.text = TimeUtil.GetTimeHhmm2(info.hookTime);
        // Experience arrives in hundredths: 4550 becomes 45.5, and the float divisor keeps the
        // fraction.
        lvl.text = Word("OffHookTip_100", info.lvlPre, info.expPre / Hundredths, info.lvlNext, info.expNext / Hundredths);
        goods.Show(info.goods.Select(gain => (gain.key, gain.val)));
        goods.Reveal();
    }

    public void UpdateHandler(object sender, int code)
    {
        // Changes of the time or the shares leave the window as it was opened.
        if (code != OffHookMode.UPDATE_GOODS) return;
        CloseView();
    }

    void OnClickGo(SceneObject go)
    {
        CloseView();
        OffHookView.Instance.CloseView();
        if (!ExperienceView.Instance.IsOpened) ExperienceView.Instance.OpenView();
    }

    void OnClickGet(SceneObject go)
    {
        // Takes the newest account, so that the check on closing sees the present remaining time.
        // Nothing is requested, as the goods are given unasked.
        info = OffHookMode.Instance.info;
        CloseView();
    }

    public override void OnReturn() => btn_get.PressByKey();

    /// <summary>
    /// Exactly 18000 s, five hours, still brings the offer; 18001 s doesn't.
    /// </summary>
    public override void HandleBeforeCloseView()
    {
        // A logout closes it too, and has begun a new session by then: the next character is offered nothing.
        if (info.remainTime > RunningLow || Main.Session != session || offered == session) return;
        // Noted so that a second closing in the same session offers nothing.
        offered = session;
        OfferTime();
    }

    /// <summary>
    /// With hourglasses in the bag the reminder to use them comes up, else the window to buy one. A
    /// window already open gets the item added to its list instead of being opened again, and the
    /// buying list takes it only once.
    /// </summary>
    static void OfferTime()
    {
        var (reminder, offer) = (GoodsMindUseView.Instance, QuickBuyItemView.Instance);
        if (GoodsMode.Instance.GetPGoodsByGoodsId(OffHookMode.Hourglass) is { } stack)
        {
            if (reminder.IsOpened) reminder.pgoods.Add(stack);
            else reminder.OpenView(stack);
        }
        else if (!offer.IsOpened) offer.OpenView(OffHookMode.Hourglass);
        else if (!offer.goodsIsList.Contains(OffHookMode.Hourglass)) offer.goodsIsList.Add(OffHookMode.Hourglass);
    }
}
