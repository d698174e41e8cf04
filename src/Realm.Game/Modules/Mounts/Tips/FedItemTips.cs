namespace Realm.Game.Modules.Mounts.Tips;

/// <summary>An aptitude or growth item: how many are fed of how many, what they give, and a button that feeds one more.</summary>
public abstract class FedItemTips<T> : BaseView<T> where T : class, new()
{
    public override ViewLayer layerType => ViewLayer.TopLayer;
    public override bool isDestroy => true;
    public override bool CanCloseByMask => true;

    [Child("touxiang")]         ItemContainer cell;
    [Child("touxiang/name")]    UILabel name;
    [Child("touxiang/zhi")]     UISlider bar;
    [Child("touxiang/zhi/txt")] UILabel barText;
    [Child("attr/Grid")]        UIGrid grid;
    [Child("use")]              Button use;
    [Child("close")]            Button close;

    protected uint goodsId, goodscanuse;
    uint used, goodsnum;

    SysItemVo? goodsitem => BaseDataMgr.instance.getGoodsVo(goodsId);

    /// <summary>The keys of the name line at the opening and later, and of the message at the cap.</summary>
    protected abstract (string Opened, string Updated, string Full) Texts { get; }

    protected abstract void FeedOne();

    protected void Open(int[] nums, uint fed)
    {
        (goodsId, goodscanuse, used) = ((uint)nums.ElementAtOrDefault(0), (uint)nums.ElementAtOrDefault(1), fed);
        OpenView();
    }

    public override void Init() => (use.onClick, close.onClick) = (OnUseClick, OnClickClose);
    public override void HandleAfterOpenView() => Show(Texts.Opened);

    /// <summary>So many are fed now.</summary>
    public void Update(uint fed)
    {
        used = fed;
        if (IsOpened && isInited) Show(Texts.Updated);
    }

    void Show(string nameKey)
    {
        goodsnum = Nurture.Held(goodsId);
        cell.Show(goodsitem == null ? 0 : goodsId);
        name.text = goodsitem == null ? "" : $"{ColorUtils.GetGoodsColorName(goodsitem)} {Word(nameKey, goodsnum)}";
        (bar.value, barText.text) = (goodscanuse == 0 ? 0 : (float)used / goodscanuse, $"{used}/{goodscanuse}");
        AttrRow.Fill(grid, Nurture.GainsOf(goodsId).Select(gain => (gain[0], used * (long)gain[1], (long)gain[1])));
    }

    void OnUseClick(SceneObject go)
    {
        if (goodsnum == 0) Nurture.WhereToGet(goodsId);
        else if (used >= goodscanuse) MessageManager.Show(Word(Texts.Full));
        else FeedOne();
    }

    public override void OnReturn() => use.PressByKey();
}

public sealed class GrowuptipsView : FedItemTips<GrowuptipsView>
{
    public override string url => "UI/Tips/WingTips/growuptip.assetbundle";

    AdvancetipsView.Tipstype openType;

    protected override (string, string, string) Texts => ("GrowuptipsView_100", "GrowuptipsView_400", "GrowuptipsView_200");

    /// <param name="nums">The item, the cap, and how many are fed.</param>
    public void OpenView(int[] nums, int goodszizhi, AdvancetipsView.Tipstype t)
    {
        openType = t;
        Open(nums, (uint)nums.ElementAtOrDefault(2));
    }

    protected override void FeedOne()
    {
        if (openType == AdvancetipsView.Tipstype.Mount) MountControl.Instance.request4();
        else if (openType == AdvancetipsView.Tipstype.Wing) WingControl.Instance.request4();
    }
}

/// <summary>Whoever opens it, it feeds the wings.</summary>
public sealed class ZizhitipsView : FedItemTips<ZizhitipsView>
{
    public override string url => "UI/Tips/WingTips/zizhitip.assetbundle";

    protected override (string, string, string) Texts => ("ZizhitipsView_100", "ZizhitipsView_400", "ZizhitipsView_300");

    /// <param name="nums">The item and the cap.</param>
    public void OpenView(int[] nums, uint zizhi, AdvancetipsView.Tipstype t) => Open(nums, zizhi);

    protected override void FeedOne() => WingControl.Instance.request3();
}
