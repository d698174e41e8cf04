/*
 * Draws the first-recharge gift window from the state held in Mode. Opening the window, or an
 * update of the initial info, runs Show, which takes the day from Mode and goes through the same
 * handler as a click on a day button. That handler sets curDay and lets ShowDayInfo fill in the
 * pictures, the goods and the claim state from the table row of that day. Update rewrites the
 * count-down, and the main button recharges or claims; both work on curDay, so it must match the
 * day on screen.
 */
using System.Globalization;
using Realm.Engine.Motion;

namespace Realm.Game.Modules.Shop;

/// <summary>
/// The welcome gift: whoever recharges for the first time gets it, in three parts on three days. Until then the window shows what waits.
/// </summary>
public sealed partial class FristPayGiftView : BaseView<FristPayGiftView>
{
    const byte GiftId = 1;
    const uint RechargeTab = 4;
    /// <summary>
    /// DayButton must match the scene names of the day buttons: Show builds a name from it, and
    /// OnDayBtnClick cuts it off again to get the number.
    /// </summary>
    const string Pictures = "UI/Mall/texture/", DayButton = "btn_day_", NoPicture = "0";
    /// <summary>
    /// Serves both as the duration of the model's tween and as the interval of the count-down, so a
    /// change affects both.
    /// </summary>
    const float Second = 1;

    public override string url => "UI/Mall/FristPayGiftView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override bool IsHideMainView => true;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;
    public override int panelID => Function.FirstPayGift;

    [Child("go_root/btn_get")]            Button btn_get;
    [Child("go_root/btn_close")]          Button btn_close;
    [Child("go_root/lab_name")]           UILabel lab_name;
    [Child("go_root/lab_fristDayDesc")]   UILabel lab_fristDayDesc;
    [Child("go_root/tex_ad")]             UITextureLoader tex_ad;
    [Child("go_root/tex_gg")]             UITextureLoader loader1;
    [Child("go_root/tex_gg")]             UITexture tex_gg;
    [Child("go_root/tex")]                UITextureLoader loader2;
    [Child("go_root/go_price_bg")]        UITextureLoader loader3;
    [Child("go_root/tex_price")]          UITextureLoader tex_price;
    [Child("go_root/tex_price")]          UITexture price;
    [Child("go_root/grid_item")]          UIGrid grid_item;
    [Child("go_root/temp_item")]          SceneObject temp_item;
    [Child("go_root/go_days")]            SceneObject go_days;
    [Child("go_root/go_days/btn_day_1")]  Button btn_day_1;
    [Child("go_root/go_days/btn_day_2")]  Button btn_day_2;
    [Child("go_root/go_days/btn_day_3")]  Button btn_day_3;
    [Child("go_root/go_geted")]           SceneObject go_geted;
    [Child("go_root/go_geted/lab_geted")] UILabel lab_geted;
    [Child("go_root/go_markRoot")]        SceneObject go_markRoot;
    [Child("go_root/go_markRoot/go_dayMark")] SceneObject go_dayMark;
    [Child("go_root/go_timer")]           SceneObject go_timer;
    [Child("go_root/go_timer/lab_timer")] UILabel lab_timer;

    readonly string dayFromat = Word("FristPayGiftView_100");
    /// <summary>The part that is shown, from 1 to 3.</summary>
    byte curDay = 1;
    /// <summary>When the count-down was last written.</summary>
    double timer;

    static MallMode Mode => MallMode.Instance;

    // ---- opening

    public override void Init()
    {
        btn_close.onClick = OnClickClose;
        btn_get.onClick = OnGetBtnClick;
        btn_day_1.onClick = btn_day_2.onClick = btn_day_3.onClick = OnDayBtnClick;
        tw = go_model_root.GetOrAdd<TweenPosition>();
        (tw.style, tw.duration) = (TweenStyle.PingPong, Second);
        Float(true);
        temp_item.Active = false;
    }

    public override void DisposeLangText()
    {
        base.DisposeLangText();
        lab_fristDayDesc.text = Word("FristPayGiftView_200");
        Button[] days = [btn_day_1, btn_day_2, btn_day_3];
        for (int i = 0; i < days.Length; i++) days[i].text = string.Format(CultureInfo.InvariantCulture, dayFromat, i + 1);
    }

    public override void RegisterUpdateHandler() => Listen(Mode, DataUpdated);

    public override void HandleAfterOpenView()
    {
        MallControl.Instance.Send29_76();
        foreach (var preset in (UITextureLoader[])[loader1, loader2, loader3]) preset.Execute();
        // Show writes the count-down itself when it is needed, so Update need not write it again
        // until a full second has passed.
        timer = Platform.Clocks.Game;
        // The answer may name another day.
        Show();
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code != MallMode.UPDATE_INITAL_INFO) return;
        // A redraw goes back to the day that Mode names, even if the player had picked another.
        if (Mode.firstPayStatus == MallMode.FirstPayStatus.HASGET) CloseView();
        else Show();
    }

    // ---- the days

    public void Show()
    {
        // For day 2 this looks for "btn_day_2" under go_days. Without such a button the page is
        // not redrawn, but curDay has changed.
        curDay = Mode.CanGetFristPayDay();
        if (go_days.Find(DayButton + curDay) is { } button) OnDayBtnClick(button);
    }

    void OnDayBtnClick(SceneObject button)
    {
        // The three buttons share this handler, so the name tells them apart: "btn_day_3" leaves
        // "3". A name that leaves no byte is ignored.
        if (!byte.TryParse(button.Name.Replace(DayButton, ""), CultureInfo.InvariantCulture, out byte day)) return;
        UtilsHelper.AddChild(button, go_dayMark, true);
        // Must be set before ShowDayInfo, because the count-down reached from there reads curDay
        // and not the day passed along.
        curDay = day;
        ShowDayInfo(day);
    }

    public void ShowDayInfo(byte day)
    {
        // A day without a table row cannot be drawn, so the window reports it and closes.
        if (BaseDataMgr.instance.GetItem<SysInitialCharge>(row => row.id == GiftId && row.day == day) is not { } cfg)
        {
            MessageManager.ShowError(Word("FristPayGiftView_1000"));
            CloseView();
            return;
        }
        // The first entry of show_icon is the large picture and the second the price, while the
        // first entry of goods names the drop that is expanded into the award cells.
        tex_ad.Load(Pictures + cfg.show_icon.FirstOrDefault());
        ShowPrice(cfg.show_icon.ElementAtOrDefault(1));
        ShowAwardItems(BaseDataMgr.instance.GetDropItems(cfg.goods.FirstOrDefault(), true));
        ShowModel(cfg);
        ShowState(day);
    }

    void ShowPrice(string? picture)
    {
        // Null, an empty text and "0" all mean that there is no price picture; the day's
        // description then takes the place of the price background.
        bool isPriced = !string.IsNullOrEmpty(picture) && picture != NoPicture;
        (loader3.Owner.Active, lab_fristDayDesc.Owner.Active) = (isPriced, !isPriced);
        if (isPriced) tex_price.Load(Pictures + picture);
        else (tex_price.url, price.mainTexture) = ("", null);
    }

    void ShowState(byte day)
    {
        var part = Mode.GetFristPayGiftKV(day);
        // The recharge is checked first, as a player who has not paid must get the button that
        // leads to the shop and not a count-down. After it, a day without a record is still
        // waiting, and a day with one goes by its type.
        if (!Mode.HasFristPay()) ShowParts(canClick: true, isClaimed: false, counts: false, "FristPayGiftView_900");
        else if (part == null)
        {
            ShowParts(canClick: false, isClaimed: false, counts: true, "FristPayGiftView_800");
            ShowTime();
        }
        else if (part.type == PayStep.Claimed) ShowParts(canClick: false, isClaimed: true, counts: false, "FristPayGiftView_600");
        else if (part.type == PayStep.Claimable) ShowParts(canClick: true, isClaimed: false, counts: false, "FristPayGiftView_600");
    }

    void ShowParts(bool canClick, bool isClaimed, bool counts, string caption)
    {
        (btn_get.Owner.Active, go_geted.Active, go_timer.Active) = (canClick, isClaimed, counts);
        btn_get.text = Word(caption);
        if (isClaimed) lab_geted.text = Word("FristPayGiftView_700");
    }

    public void ShowAwardItems(ulong[][]? drops)
    {
        // Null drops count as an empty list, so no cell is filled.
        var goods = drops ?? [];
        var cells = VoUtils.GetGameObjList(grid_item, temp_item, goods.Length);
        for (int i = 0; i < goods.Length; i++)
        {
            // Each row is an id and a count; a row of only an id gives a count of 0.
            var (id, count) = ((uint)goods[i][0], goods[i].ElementAtOrDefault(1));
            var item = cells[i].GetOrAdd<ItemContainer>().initContainer();
            item.setTipsActive(true);
            item.Show(id, count);
            // Equipment of this gift depends on the player's job, so its goods info is built with
            // the suit for that job.
            if (GoodsMode.Instance.IsFristPayEquip(id))
                item.GoodsInfo = GoodsConst.BuildEquipPGoodsInfo(id, GoodsMode.Instance.GetFristPayEquipSuitId(MeVo.instance.job), 0, 0, null);
            item.SetBind(0);
            // The window's title is the name of the first goods, read once Show has filled the
            // cell.
            if (i == 0) lab_name.text = item.MyName;
        }
        grid_item.Reposition();
    }

    // ---- the count-down

    public override void Update()
    {
        base.Update();
        // Before the first recharge nothing counts down, so the label is left alone.
        if (!Mode.HasFristPay() || Platform.Clocks.Game - timer < Second) return;
        timer = Platform.Clocks.Game;
        ShowTime();
    }

    void ShowTime()
    {
        // With time left, only the label changes. At 0 with no record for the day, the server is
        // asked; as Update comes here about once a second, the question repeats until the record
        // arrives.
        int left = Mode.GetDayCD(curDay);
        if (left > 0) lab_timer.text = Word("FristPayGiftView_300", TimeUtil.GetTimeDdHhmmss(left));
        // It is time, and the server has not said so yet.
        else if (Mode.GetFristPayGiftKV(curDay) == null) MallControl.Instance.Send29_76();
    }

    // ---- clicks

    void OnGetBtnClick(SceneObject go)
    {
        // Follows the cases of ShowState: no recharge leads to the recharge tab, a missing record
        // says that the day has not come, a claimable part is requested for curDay, and anything
        // else gets a message.
        if (!Mode.HasFristPay())
        {
            MallShopView.Instance.InitOpenView(RechargeTab, 0);
            CloseView();
        }
        else if (Mode.GetFristPayGiftKV(curDay) is not { } part) MessageManager.Show(Word("FristPayGiftView_500", curDay));
        else if (part.type == PayStep.Claimable) MallControl.Instance.Send29_77(GiftId, curDay);
        else MessageManager.Show(Word("FristPayGiftView_400"));
    }

    public override void OnEscape() => btn_close.PressByKey();

    public override void OnReturn()
    {
        // The button is hidden during the count-down and after the claim, so the key does nothing
        // then.
        if (btn_get.Owner.Active) btn_get.PressByKey();
    }

    // ---- closing

    public override void HandleBeforeCloseView()
    {
        go_timer.Active = false;
        DestroyAll();
        curDay = 1;
        // The mark sits under the day button pressed last, and goes back to its own root here.
        UtilsHelper.AddChild(go_markRoot, go_dayMark, false);
        base.HandleBeforeCloseView();
    }
}
