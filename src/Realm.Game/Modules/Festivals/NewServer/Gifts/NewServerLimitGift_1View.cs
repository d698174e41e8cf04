/*
 * Hosts the gift pages under three tabs and keeps the open tab in type and the chosen gift in
 * subType. Opening, a click on a tab and an update after a purchase all end in the tab handlers,
 * which open a page with these two values and mark the tab. The window listens to
 * NewServerActivityMode and reacts to UPDATE_GIFT alone. ShowTimer runs at opening and then
 * repeatedly, and closes the window when the gifts' time is over.
 */
namespace Realm.Game.Modules.Festivals.NewServer.Gifts;

/// <summary>
/// What is sold in a new server's first week, each gift once. Two tabs list three gifts each, the third shows the pet. After a purchase the
/// next gift is chosen.
/// </summary>
public sealed class NewServerLimitGift_1View : BaseView<NewServerLimitGift_1View>
{
    /// <summary>
    /// Gift numbers fix the tabs: 1 to 3 belong to tab 1, 4 to 6 to tab 2, and 7 to tab 3. LastList
    /// is the last tab that holds a list.
    /// </summary>
    const int GiftsOfATab = 3, LastList = 2;

    public override string url => "UI/Activity/NewServerLimitGift_1View.assetbundle";
    public override int panelID => Function.NewServerGifts;
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override bool IsHideMainView => true;
    public override bool IsShowMoney => true;
    public override bool isDestroy => true;

    [Child("root/go_func/01/btn_func_1")] Button btn_func_1;
    [Child("root/go_func/02/btn_func_2")] Button btn_func_2;
    [Child("root/go_func/03/btn_func_3")] Button btn_func_3;
    [Child("root/go_child")]              PageHost go_child;
    [Child("root/go_timer/lab_timer")]    UILabel lab_timer;
    [Child("root/btn_close")]             Button btn_close;

    /// <summary>The open tab, from 1 on; 0 while the window is closed.</summary>
    int type;
    /// <summary>The chosen gift; 0 if the caller named none.</summary>
    int subType;

    static NewServerActivityMode Mode => NewServerActivityMode.Instance;

    internal static List<SysGiftVo> Gifts => BaseDataMgr.instance.GetGiftListByID(NewServerActivityMode.giftKey);

    /// <param name="subType">The gift to show; 0 is the first that was not bought.</param>
    public void OpenViewToType(int subType)
    {
        // Stored before the window opens, because HandleAfterOpenView reads it.
        this.subType = subType;
        OpenView();
    }

    public override void Init()
    {
        btn_close.onClick = _ => CloseView();
        btn_func_1.onClick = OnFuncGroup1BtnClick;
        btn_func_2.onClick = OnFuncGroup2BtnClick;
        btn_func_3.onClick = OnFuncGroup3BtnClick;
        go_child.Add<NewServerLimitGift_1_CommonView>();
        go_child.Add<NewServerLimitGift_1_PetView>();
    }

    public override void RegisterUpdateHandler() => Listen(Mode, DataUpdated);

    public override void HandleAfterOpenView()
    {
        // This call closes the window if no time is left. The check below then finds it closed,
        // shows the message, and neither starts the timer nor opens a page.
        ShowTimer();
        if (!IsOpened)
        {
            MessageManager.Show(Word("NewServerLimitGift_1View_100"));
            return;
        }
        Opening.Repeat(1, 1, 0, ShowTimer);
        ShowGift(subType == 0 ? GetDefaultType() : subType);
    }

    /// <summary>
    /// Both values go back to 0, so a plain OpenView later starts again with the first gift that
    /// was not bought.
    /// </summary>
    public override void HandleBeforeCloseView()
    {
        base.HandleBeforeCloseView();
        (type, subType) = (0, 0);
    }

    /// <summary>The window closes with its last second.</summary>
    public void ShowTimer()
    {
        // CD is also 0 while the server has sent no gift data, and the window closes then too.
        int left = Mode.CD(Function.NewServerGifts);
        if (left < 1) CloseView();
        else lab_timer.text = Word("NewServerLimitGift_1View_200") + Countdown.Clock(left);
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code != NewServerActivityMode.UPDATE_GIFT) return;
        // Picks the first gift left in the open tab, not the one after the purchase: with 1 and 3
        // bought on tab 1 it takes 2. If the tab is sold out, or the pet tab is open, the choice
        // goes over all gifts and may change the tab. UPDATE_GIFT also comes with a full gift
        // state, so that can move the choice as well.
        var next = type <= LastList ? Gifts.Find(gift => gift.opengift_type == type && !IsBought(gift)) : null;
        if (next == null) ShowGift(GetDefaultType());
        else
        {
            subType = next.type;
            ClickDefault();
        }
    }

    internal static bool IsBought(SysGiftVo gift) => Mode.IsBuyedWithGiftType((byte)gift.type);

    /// <summary>The first gift that was not bought, or the first of all.</summary>
    public int GetDefaultType() => Gifts.Find(static gift => !IsBought(gift))?.type ?? 1;

    /// <summary>
    /// The tab is the gift number divided by 3 and rounded up: 3 gives 5 / 3 = 1, 4 gives 6 / 3 =
    /// 2, and 7 gives 9 / 3 = 3.
    /// </summary>
    void ShowGift(int gift)
    {
        (subType, type) = (gift, (gift + GiftsOfATab - 1) / GiftsOfATab);
        ClickDefault();
    }

    // ---- tabs

    public void ClickDefault()
    {
        // A tab without a case opens no page, such as tab 4 from a gift numbered 10.
        switch (type)
        {
            case 1: OnFuncGroup1BtnClick(btn_func_1.Owner); break;
            case 2: OnFuncGroup2BtnClick(btn_func_2.Owner); break;
            case 3: OnFuncGroup3BtnClick(btn_func_3.Owner); break;
        }
    }

    public void OnFuncGroup1BtnClick(SceneObject go) => OpenList(1, go);
    public void OnFuncGroup2BtnClick(SceneObject go) => OpenList(2, go);

    void OpenList(int tab, SceneObject go)
    {
        // Kept for DataUpdated, which looks for the next gift in the open tab.
        type = tab;
        // After a click on another tab subType may still name a gift of the old one; the page then
        // chooses one of its own.
        go_child.Open<NewServerLimitGift_1_CommonView>(page => page.OpenView(tab, subType));
        Mark(go);
    }

    public void OnFuncGroup3BtnClick(SceneObject go)
    {
        type = 3;
        go_child.Open<NewServerLimitGift_1_PetView>(page => page.OpenView(type, subType));
        Mark(go);
    }

    void Mark(SceneObject chosen)
    {
        // All three buttons are set each time, so the tab marked before loses its mark without
        // being remembered.
        foreach (var tab in (Button[])[btn_func_1, btn_func_2, btn_func_3])
        {
            bool on = tab.Owner == chosen;
            tab.SetActive("lab1", !on);
            tab.SetActive("lab2", on);
            tab.background?.spriteName = on ? "btn_hm1" : "btn_hm";
        }
    }
}
