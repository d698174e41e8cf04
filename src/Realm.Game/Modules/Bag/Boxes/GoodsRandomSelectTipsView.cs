/*
 * Shows the day's possible contents of a coffer and opens a chosen number of them for keys.
 * AfterInit reads the key and the price once from the coffer's row, and Show then fills the list
 * and sets the stepper's limits from the bag. The stepper reports into curNum, from which the cost
 * and the request are made. When the goods change, everything is drawn again and the largest
 * number chosen. Title, price and contents come from the RandomBoxGoodsId row; the goods id passed
 * to OpenView serves only to count coffers when there is no stack.
 */
namespace Realm.Game.Modules.Bag.Boxes;

/// <summary>The coffer that is opened with keys: what may come out of it today, and how likely.</summary>
public sealed class GoodsRandomSelectTipsView : BaseView<GoodsRandomSelectTipsView>
{
    const string TooFew = "[fa0000]", Enough = "[af9070]";

    public override string url => "UI/Tips/GoodsTips/GoodsRandomSelectTipsView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopLayer;
    public override bool isDestroy => true;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;

    [Child("mask")]                         Button mask;
    [Child("root/go_title/lab_title")]      UILabel title;
    [Child("root/btn_cross")]               Button cross;
    [Child("root/go_award/list/sv_")]       UIScrollView scroll;
    [Child("root/go_award/list/sv_/grid_")] UIGrid grid;
    [Child("root/go_batch")]                CountStepper stepper;
    [Child("root/go_batch/btn_reduce")]     Button btn_reduce;
    [Child("root/go_batch/btn_add")]        Button btn_add;
    [Child("root/go_batch/btn_max")]        Button btn_max;
    [Child("root/go_batch/sp_icon_1")]      UISprite costIcon;
    [Child("root/go_batch/lab_num")]        UILabel cost;
    [Child("root/btn_get")]                 Button btn_get;
    [Child("root/btn_get/sp_icon")]         UISprite keyIcon;
    [Child("root/btn_get/lab_price")]       UILabel keysOwned;

    uint curGoodsId;
    /// <summary>The stack in the bag; 0 only shows what such a coffer holds.</summary>
    uint uid;
    /// <summary>The key, and how many of it one coffer takes.</summary>
    uint needGoods;
    /// <summary>
    /// The keys that one coffer takes, 0 until AfterInit has read them, and the number of coffers
    /// chosen in the stepper.
    /// </summary>
    int price, curNum;

    static SysItemVo? Coffer => BaseDataMgr.instance.getGoodsVo(GoodsConst.RandomBoxGoodsId);
    long Keys => GoodsMode.Instance.getGoodsCountInBag(needGoods);

    /// <summary>One request opens coffers of one stack.</summary>
    int Boxes => uid == 0 ? GoodsMode.Instance.GetGoodsNum(curGoodsId) : GoodsMode.Instance.GetPGoodsById(uid)?.count ?? 0;
    /// <summary>
    /// Keys and coffers both limit it: 7 keys at 2 each pay for 3, so with 5 coffers it is 3, and
    /// with 2 coffers it is 2. A price of 0 gives 0 and avoids the division.
    /// </summary>
    int Most => price == 0 ? 0 : (int)Math.Min(Keys / price, Boxes);

    public void OpenView(uint goodsId, uint uid)
    {
        (curGoodsId, this.uid) = (goodsId, uid);
        OpenView();
    }

    public override void Init()
    {
        mask.onClick = cross.onClick = OnClickClose;
        (btn_reduce.onClick, btn_add.onClick, btn_max.onClick) = (OnReduceBtnClick, OnAddBtnClick, OnMaxBtnClick);
        (stepper.onChange, stepper.onRefused, btn_get.onClick) = (OnCountChosen, OnCountRefused, OnOpenBtnClick);
    }

    public override void AfterInit()
    {
        base.AfterInit();
        title.text = Coffer?.name ?? "";
        // need_goods must begin with the key's id and the number per coffer. With fewer than two
        // numbers both fields stay 0.
        if (ItemRules.Numbers(Coffer?.need_goods) is [var key, var count, ..]) (needGoods, price) = (key, (int)count);
        if (BaseDataMgr.instance.getGoodsVo(needGoods) is not { } row) return;
        keyIcon.SetItemIcon(row.icon);
        costIcon.SetItemIcon(row.icon);
    }

    public override void RegisterUpdateHandler() => Listen(GoodsMode.Instance, DataUpdated);
    public override void HandleAfterOpenView() => Show();

    public override void DataUpdated(object sender, int code)
    {
        if (code != GoodsMode.UPDATE_GOODS) return;
        Show();
        // Show has just gone back to 1, so this must follow it. A freshly opened window stays at
        // 1.
        OnMaxBtnClick(null);
    }

    void Show()
    {
        btn_get.Owner.Active = uid != 0;
        ShowItems();
        // The last argument is 1 as a rule, but 0 when no coffer can be opened, so that the lower
        // bound does not exceed Most.
        stepper.Show(1, Most, Math.Min(1, Most));
        // Read back, because the stepper may settle on another number than the 1 asked for.
        curNum = stepper.Value;
        UpdateNumShow();
    }

    public void UpdateNumShow()
    {
        // The colour tells whether the keys pay for a single coffer, not for the number chosen.
        keysOwned.text = $"{(Keys < price ? TooFew : Enough)}×{Keys}";
        ShowNum();
    }

    /// <summary>
    /// At a count of 0 the price of one coffer is still shown: at 3 keys each, 0 and 1 both give
    /// ×3, and 4 gives ×12.
    /// </summary>
    void ShowNum() => cost.text = $"×{Math.Max(1, curNum) * price}";

    void ShowItems()
    {
        var drop = BaseDataMgr.instance.GetDataById<SysDrop>(GetDropId(Coffer?.other ?? "", LoginMode.Instance.serverOpenedDay));
        // An entry needs goods, count and chance, in that order, and shorter ones are left out.
        // The chance is in hundredths of a percent, so 250 becomes 2.5. Without a drop the list is
        // empty and the lambda that reads MatchDrop does not run.
        List<Chance> chances =
        [
            .. (drop?.drop_list ?? []).Where(entry => entry.Length >= 3)
                .Select(entry => new Chance(drop!.MatchDrop ? ForMe((uint)entry[0]) : (uint)entry[0], entry[1], entry[2] / 100f)),
        ];
        grid.Fill<ChanceCell, Chance>(chances);
        scroll.ResetPosition();

        static uint ForMe(uint goodsId) => GoodsConst.IsEquip(goodsId) ? GoodsConst.ConvertEquipBySelf(goodsId) : goodsId;
    }

    /// <summary>Of "[day,drop],[day,drop]" the drop of that day; on other days the last one.</summary>
    public static uint GetDropId(string text, int curDay)
    {
        uint dropId = 0;
        // The cut turns "[1,501],[2,502]" into "[1,501" and "[2,502]". Day 1 stops at 501; day 9
        // matches nothing and keeps 502, the last one read. A group that is not a pair is skipped,
        // and with no pair at all the result is 0.
        foreach (string group in text.Split("],"))
        {
            if (ItemRules.Numbers(group) is not [var day, var drop]) continue;
            dropId = drop;
            if (day == curDay) break;
        }
        return dropId;
    }

    void OnReduceBtnClick(SceneObject sender) => stepper.Tap(-1);
    void OnAddBtnClick(SceneObject sender) => stepper.Tap(1);
    void OnMaxBtnClick(SceneObject? sender) => stepper.ChooseAll();

    void OnCountChosen(int count)
    {
        curNum = count;
        ShowNum();
    }

    /// <summary>
    /// A refused number above the current one means the upper limit was met, any other the lower:
    /// at 3 of 3, wanting 4 gives the first message.
    /// </summary>
    void OnCountRefused(int wanted) =>
        MessageManager.Show(Word(wanted > curNum ? "GoodsRandomSelectTipsView_200" : "GoodsRandomSelectTipsView_100"));

    void OnOpenBtnClick(SceneObject sender)
    {
        // Keys and coffers are counted anew at the tap. With no stack or an empty one the window
        // shows a message and closes, and it also closes after a request. When keys are short it
        // stays open behind the guide to getting them.
        if (uid == 0 || Boxes == 0) MessageManager.Show(Word("GoodsRandomSelectTipsView_500"));
        else if (curNum >= 1 && Keys >= curNum * price) GoodsControl.Instance.UseGoodsMany(uid, (ushort)curNum);
        else
        {
            GoodsGuideToGetView.Instance.OpenTheView(needGoods, null);
            return;
        }
        CloseView();
    }

    public override void OnReturn() => btn_get.PressByKey();

    sealed record Chance(uint GoodsId, ulong Count, float Percent);

    sealed class ChanceCell : UIEntry<Chance>
    {
        [Child("item")]     ItemContainer item;
        [Child("lab_name")] UILabel chance;

        protected override void Show()
        {
            item.Show(data.GoodsId, data.Count);
            chance.text = Word("GoodsRandomSelectTipsView_600", data.Percent);
        }
    }
}
