/*
 * Draws one row for each of two teas and uses one tea from the bag on a click. Init fills the
 * rows, wires their buttons and writes the first counts; a later goods update rewrites nothing but
 * the counts. A click goes through OnClickUse, which may ask first, and then through UseOne, which
 * either uses a stack or opens the guide to getting the goods.
 */
namespace Realm.Game.Modules.Daily.Training;

/// <summary>Offers the two teas that make fights teach more.</summary>
public sealed class ExpCopyUseGoodsView : BaseView<ExpCopyUseGoodsView>
{
    const uint goodsId_half = 100049, goodsId_one = 100050, TeaBuff = 400100;
    const string First = "exp/Grid/item1", Second = "exp/Grid/item2", Enough = "[09C600]", None = "[FF001E]", NoneAtFirst = "[62432b]";

    public override string url => "UI/ExpCopy/ExpCopyUseGoodsView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override bool isDestroy => true;
    public override bool IsShowMoney => true;

    [Child(First + "/ic")]   ItemContainer ic1;
    [Child(First + "/num")]  UILabel lab_exp1;
    [Child(Second + "/ic")]  ItemContainer ic2;
    [Child(Second + "/num")] UILabel lab_exp2;

    public string str = "";

    public void OpenView(GuWuVO? vo, string str)
    {
        this.str = str;
        OpenView();
    }

    public override void Init()
    {
        ShowRow(First, ic1, goodsId_one);
        ShowRow(Second, ic2, goodsId_half);
        // This first drawing gives an empty first row the colour NoneAtFirst; after a goods update
        // an empty first row gets None, like the second.
        ShowCounts(NoneAtFirst);
    }

    public override void RegisterUpdateHandler() => Listen(GoodsMode.Instance, DataUpdated);

    public override void DataUpdated(object sender, int code)
    {
        if (code == GoodsMode.UPDATE_GOODS) ShowCounts(None);
    }

    void ShowRow(string row, ItemContainer cell, uint goodsId)
    {
        var item = BaseDataMgr.instance.getGoodsVo(goodsId);
        cell.Show(item == null ? 0 : goodsId);
        FindInChild<UILabel>($"{row}/name")!.text = item == null ? "" : GoodsConst.ConvertColorFormat(item.color, true) + item.name;
        FindInChild<UILabel>($"{row}/desc")!.text = item?.desc ?? "";
        FindInChild<Button>($"{row}/btn_use")!.onClick = _ => OnClickUse(goodsId);
    }

    /// <summary>
    /// A stack of 3 gives "[09C600]3[-][5b3818]/1[-]"; a missing or empty stack gives the passed
    /// colour and 0.
    /// </summary>
    void ShowCounts(string noneOfFirst) => (lab_exp1.text, lab_exp2.text) = (Count(goodsId_one, noneOfFirst), Count(goodsId_half, None));

    /// <summary>Only the stack that would be used is counted.</summary>
    static string Count(uint goodsId, string none) =>
        (GoodsMode.Instance.GetPGoodsByGoodsId(goodsId) is { count: > 0 } stack ? Enough + stack.count : none + 0) + "[-][5b3818]/1[-]";

    static void OnClickUse(uint goodsId)
    {
        // While a global buff with the id TeaBuff runs, the tea is used only after the player
        // confirms; otherwise it is used at once.
        if (MeVo.instance.FindtBuffAll(buff => buff.id == TeaBuff && VoUtils.IsGlobalBuff(buff.pBuff)).Count > 0)
            ConfirmMgr.Instance.ShowOkCancelAlert(Word("GoodsUseView_700"), ConfirmCommands.OK_CANCEL, () => UseOne(goodsId), downTime: 0);
        else UseOne(goodsId);
    }

    /// <summary>Uses one from the bag, or says where to get one.</summary>
    internal static void UseOne(uint goodsId)
    {
        // The stack is looked up here and not at the click, because the bag can change while a
        // confirmation is open.
        if (GoodsMode.Instance.GetPGoodsByGoodsId(goodsId) is { count: > 0 } stack) GoodsControl.Instance.UseGoods(stack.id, "");
        else GoodsGuideToGetView.Instance.OpenTheView(goodsId);
    }
}
