/*
 * Shows the sources of one item and follows the one that is clicked. OpenTheView stores the item
 * and its sources before it opens the window; HandleAfterOpenView then settles the chain of
 * waiting items, draws the sources and last the buy panel. While it is open, a goods update
 * redraws the owned amount and a shop update the purchase part. Closing by hand may bring back an
 * earlier item in this same window, whereas following a source drops the chain.
 */
namespace Realm.Game.Modules.Bag.Sources;

/// <summary>Where goods that the player lacks are to be had, and a way to each of these places.</summary>
public sealed partial class GoodsGuideToGetView : BaseView<GoodsGuideToGetView>
{
    /// <summary>The daily activity that counts the quests for experience.</summary>
    const uint ExpQuestActivity = 10006;

    public override string url => "UI/Bag/GoodsGuideToGetView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopLayer;
    public override bool isDestroy => true;
    public override bool waiting => false;

    [Child("mask")]              Button mask;
    [Child("root")]              SceneObject root;
    [Child("root/btn_close")]    Button btn_close;
    [Child("root/icon")]         ItemContainer ic;
    [Child("root/icon/lab_num")] UILabel lab_num;
    [Child("root/msg")]          UILabel msg;
    [Child("root/owned")]        UILabel owned;
    [Child("root/main")]         UIScrollView mainObj;
    [Child("root/main_bar")]     UISprite scrollTrack;
    [Child("root/main/grid")]    UIGrid showMsges;
    [Child("root/none")]         SceneObject none;

    List<GuideSourceItemVO> voList = [];

    /// <summary>
    /// Keeps its value after closing; OnClickClose and OnBTNClick still read it then.
    /// </summary>
    public uint goodsId { get; private set; }

    /// <summary>Diamonds are only bought: the player is asked whether to go there, and the callback hears of a yes.</summary>
    public void OpenTheView(uint goodsId, Action? okCallBack = null)
    {
        // Goods with an empty name open nothing. The callback is used for diamonds only; for other
        // goods it is not called.
        string name = GoodsConst.GetGoodsName(goodsId);
        if (goodsId == GoodsConst.DIAM_GOODS_ID)
            ConfirmMgr.Instance.ShowSelectOneAlert(Word("GoodsGuideToGetView_900", name), ConfirmCommands.SELECT_ONE, () =>
            {
                UIGuideConst.openByUIGuideID2(Function.Recharge);
                okCallBack?.Invoke();
            });
        else if (name.Length > 0)
        {
            (this.goodsId, voList) = (goodsId, GetGoodsData(goodsId));
            OpenView();
        }
    }

    public List<GuideSourceItemVO> GetGoodsData(uint goodsId) => GameUtils.GetGoodsData(goodsId);

    /// <summary>Whether the daily activity behind a source is used up for today.</summary>
    public static bool CheckIsEnd(int lvl, int id) => id is Function.ExpDungeon or Function.GuildTaskSubmit or Function.ExpQuest
        && ExperienceMode.Instance.Infos.TryGetValue(id == Function.ExpQuest ? ExpQuestActivity : (uint)id, out var today)
        && today.count >= today.totalTimes;

    public override void Init()
    {
        mask.onClick = btn_close.onClick = OnClickClose;
        ic.initContainer().showAccess = false;
        InitBuyPanel();
    }

    public override void RegisterUpdateHandler()
    {
        Listen(MallMode.Instance, DataUpdated);
        Listen(GoodsMode.Instance, GoodsUpdated);
    }

    public override void HandleAfterOpenView()
    {
        // Cur still names an item that was brought back. If that is this one, the stack stays; if
        // it is another, the stack is cleared. Cur is 0 afterwards.
        GoodsGuideToGetModel.Instance.TryClear(goodsId);
        ShowThisView();
        ShowBuyinfo(true);
    }

    public override void DataUpdated(object sender, int code)
    {
        // False, so that a shop update does not open the tips anew; if the offer is gone, ShowOld
        // still closes them.
        if (code is MallMode.UPDATE_LIMIT_INFO or MallMode.UPDATE_GOODSINFO) ShowBuyinfo(false);
    }

    void GoodsUpdated(object sender, int code)
    {
        if (code == GoodsMode.UPDATE_GOODS) ShowOwned();
    }

    void ShowThisView()
    {
        ic.SetItem(goodsId, 0, checkEmpty: false);
        GoodsConst.GetNameColor(goodsId, out string name, out string color);
        msg.text = ColorConst.Color1Text(ColorUtils.GetColorText(color, name));
        ShowOwned();
        var sources = GoodsSource.Listed(voList, "GoodsGuideToGetView_1100", hidesSealed: true, OnBTNClick, "GoodsGuideToGetView_1200");
        // Judged by the rows that are left, since Listed may drop every entry of a list that was
        // not empty.
        none.Active = sources.Count == 0;
        mainObj._Reset_(Vector3.Zero);
        showMsges.Fill<SourceCard, GoodsSource>(sources);
    }

    // Polish lies in no bag, and nobody has a store of experience.
    void ShowOwned() => owned.text = goodsId == GoodsConst.EXP_GOODS_ID ? "" : Word("GoodsGuideToGetView_Owned", CommonPart.Amount(
        goodsId == PetEquiptMode.Polish ? PetEquiptMode.Instance.PolishOwned : GoodsMode.Instance.getGoodsCountInBag(goodsId)));

    void OnBTNClick(GuideSourceItemVO entry)
    {
        // A refused source leaves both the window and the waiting items as they are.
        if (!GameUtils.CanFollowSource(entry, "GoodsGuideToGetView_1400", "GoodsGuideToGetView_1500")) return;
        GoodsGuideToGetModel.Instance.ClearStack();
        // First, since the way may lead to this window again.
        CloseView();
        GameUtils.FollowSource(entry, goodsId);
    }

    /// <summary>The player puts it away: what waited behind it comes back.</summary>
    public override void OnClickClose(object? go)
    {
        // Closed first, because TryOpen may open this window again and a later close would shut
        // it. Say goods A cost money B: A was pushed and B shown; closing B pops A, which differs
        // from B, so A opens.
        CloseView();
        GoodsGuideToGetModel.Instance.TryOpen(goodsId);
    }

    public override void HandleBeforeCloseView()
    {
        // Tested before the next line clears it: with an offer, ShowBuyinfo may have opened tips,
        // and they must not outlive the window. Page returns to 0, so a caller's choice lasts for
        // one opening.
        if (cacheInfo != null) CloseTips();
        (page, cacheInfo) = (0, null);
        base.HandleBeforeCloseView();
    }

    static void CloseTips()
    {
        // These windows are shared, so a detail that was opened from elsewhere is closed as well.
        IView[] tips = [GoodsDetail2View.Instance, GoodsDetailView.Instance, EquiptTipsView.Instance, OtherEquipTipsView.Instance];
        foreach (var view in tips)
            if (view.IsOpened) view.CloseView();
    }
}
