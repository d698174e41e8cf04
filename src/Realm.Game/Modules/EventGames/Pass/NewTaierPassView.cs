namespace Realm.Game.Modules.EventGames.Pass;

/// <summary>The battle pass: its levels and tasks, the gifts of the week, and the packs that follow each other.</summary>
public sealed class NewTaierPassView : PassWindow<NewTaierPassView>
{
    [Child("")]                            PageHost pages;
    [Child("left/grid/tog_citytoken")]      UIToggle tog_citytoken;
    [Child("left/grid/tog_timeGift")]       UIToggle tog_timeGift;
    [Child("left/grid/tog_xishiGift")]      UIToggle tog_xishiGift;
    [Child("left/grid/tog_citytoken/hhhd")] RedDot citytoken_hhhd;
    [Child("left/grid/tog_timeGift/hhhd")]  RedDot timeGift_hhhd;
    [Child("left/grid/tog_xishiGift/hhhd")] RedDot xishiGift_hhhd;

    static TaierPassMode Mode => TaierPassMode.Instance;

    protected override string[] Foreign => ["left/grid/tog_reward", "left/grid/tog_task", "right_reward", "right_task"];

    public override void Init()
    {
        base.Init();
        pages.Add<CityTokenView>(tog_citytoken, place: "right/citytokenView");
        pages.Add<Act_TimeGiftView>(tog_timeGift, place: "right/timeGiftView");
        pages.Add<Act_XiShiGiftView>(tog_xishiGift, place: "right/xishiGiftView");
        pages.onChange = OnTogChange;
    }

    public override void HandleAfterOpenView()
    {
        base.HandleAfterOpenView();
        pages.Open<CityTokenView>();
    }

    /// <summary>What was looked at does not call any more. On the gifts' page an icon flies into the bag in the place of a window.</summary>
    void OnTogChange()
    {
        if (Act_TimeGiftView.Instance.IsOpened) Mode.isFirstOpenItemGift = false;
        if (Act_XiShiGiftView.Instance.IsOpened) Mode.isFirstOpenXianShiGift = false;
        Mode.isShowReward = !Act_TimeGiftView.Instance.IsOpened;
        UpdateHHHd();
    }

    protected override void UpdateHHHd()
    {
        citytoken_hhhd.Show(Mode.CanGetPassportLevelReward || Mode.CanGetPassportTaskReward);
        timeGift_hhhd.Show(Mode.isFirstOpenItemGift);
        xishiGift_hhhd.Show(Mode.isFirstOpenXianShiGift);
    }

    public void ShowPacks() => pages.Open<Act_XiShiGiftView>();

    public override void OnReturn() => pages.OnReturn();
}
