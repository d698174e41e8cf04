namespace Realm.Game.Modules.Forging.Recycling;

/// <summary>What a cell needs of the page that it stands in.</summary>
public interface ITickingPage
{
    /// <summary>The ticked cells by their number, with how many of each are to go.</summary>
    OrderedDictionary<int, uint> costGoodsDic { get; }
    void SetAward();
}

/// <summary>A page on which fine pieces are ticked and recycled; those up to a grade are ticked beforehand.</summary>
public abstract class TickingPage<T> : BaseView<T>, ITickingPage where T : class, new()
{
    const int count = 50, Colors = 8;

    public override bool IsLazyUI => true;
    public override int panelID => Function.DismantlePage2;

    [Child("window/part1/ScrollView")]             UIScrollView scrollView;
    [Child("window/part1/ScrollView/grid")]        UIGrid grid;
    [Child("window/part1/none")]                   SceneObject none;
    [Child("window/bottom/btn_color")]             DropDown btn_color;
    [Child("window/bottom/btn_grade")]             DropDown btn_grade;
    [Child("window/bottom/go_award/sp_awardIcon")] UISprite sp_awardIcon;
    [Child("window/bottom/go_award/lab_awardK")]   UILabel lab_awardK;
    [Child("window/bottom/go_award/lab_awardV")]   protected UILabel lab_awardV;
    [Child("window/bottom/btn_destory")]           Button btnDestory;

    List<PGoods> equipList = [];

    public OrderedDictionary<int, uint> costGoodsDic { get; } = [];
    /// <summary>For guides: the button has led to a request.</summary>
    public bool IsGuideClose;

    protected abstract uint awardGoodsId { get; }
    protected abstract int Grade { get; set; }
    protected abstract IEnumerable<string> GradeNames { get; }
    protected abstract List<PGoods> Offered();
    /// <summary>Whether the chosen grade ticks such a piece; nothing for one that it leaves as it is.</summary>
    protected abstract bool? Ticks(SysEquipVo row);
    public virtual void SetAward() => btnDestory.onlyRefuses = costGoodsDic.Count == 0;

    protected List<PKeyValue> Ticked => [.. costGoodsDic.Select(tick => new PKeyValue { key = equipList[tick.Key].id, val = tick.Value })];

    public int GetCostCount() => costGoodsDic.Count;
    public ItemContainer? GetGuideItem() => equipList.Count > 0 ? grid.Get<UIList>()?.Entry(0)?.Get<ItemContainer>() : null;

    public override void Init()
    {
        (btnDestory.onClick, btn_grade.onChange, btn_grade.onAgain) = (OnDestoryClick, onTogGradeAutoChoice, onTogGradeAutoChoice);
        // The choice of a colour is never shown, and does nothing.
        btn_color.Show([.. Enumerable.Range(0, Colors + 1).Select(EquipDestory_NormalView.QualityUpTo)]);
        lab_awardK.text = GoodsConst.GetGoodsName(awardGoodsId) is { Length: > 0 } name ? name + ":" : "";
        sp_awardIcon.SetItemIcon(GoodsConst.GetIcon(awardGoodsId));
    }

    public override void RegisterUpdateHandler()
    {
        Listen(Equip1Mode.Instance, GoodsUpdateHandle);
        Listen(GoodsMode.Instance, GoodsUpdateHandle);
        Listen(RoleMode.Instance, GoodsUpdateHandle);
        // It hears of every money and stack, so also of what a recycling has paid.
        Listen(MagicExchangeMode.Instance, GoodsUpdateHandle);
    }

    public override void HandleAfterOpenView()
    {
        UpdateBag(true, true);
        InitChoice();
    }

    public void GoodsUpdateHandle(object sender, int code)
    {
        switch (sender, code)
        {
            case (Equip1Mode, Equip1Mode.UPDATE_EQUIP_DESTORY) or (GoodsMode, GoodsMode.UPDATE_EQUIP):
            case (GoodsMode, GoodsMode.UPDATE_GOODS) when Salvage.HasLeft(equipList):
                UpdateBag(true, true);
                break;
            case (GoodsMode, GoodsMode.UPDATE_EQUIP_FIGHT):
                UpdateBag(true, true);
                InitChoice();
                break;
            case (RoleMode, RoleMode.UPDATE_GoodsVirtual) or (MagicExchangeMode, MagicExchangeMode.UPDATE_EXCHANGE_EQUIP):
                SetAward();
                break;
        }
    }

    public void prepareData() => equipList = [.. Offered().Take(count)];

    public void UpdateBag(bool needReposition, bool reGetData)
    {
        costGoodsDic.Clear();
        if (reGetData) prepareData();
        InitBag();
        SetAward();
        if (needReposition) scrollView.ResetPosition();
    }

    public void InitBag()
    {
        none.Active = equipList.Count == 0;
        grid.Fill<EquipItem, EquipItem.Offer>(
            [.. Enumerable.Range(0, count).Select(i => new EquipItem.Offer(this, equipList.ElementAtOrDefault(i)))]);
    }

    public void InitChoice()
    {
        btn_grade.Show([.. GradeNames], Grade);
        SetDefaultSelect();
    }

    public void SetDefaultSelect()
    {
        foreach (var (i, piece) in equipList.Index())
            switch (piece.EquipRow is { } row ? Ticks(row) : null)
            {
                case true: costGoodsDic.TryAdd(i, piece.count); break;
                case false: costGoodsDic.Remove(i); break;
            }
        InitBag();
        SetAward();
    }

    // For scripts: a click on the button of either list.
    public void OnGrade(SceneObject go) => btn_grade.Turn();
    public void OnColor(SceneObject go) => btn_color.Turn();

    public void onTogGradeAutoChoice(int grade)
    {
        Grade = grade;
        SetDefaultSelect();
    }

    public void OnDestoryClick(SceneObject go)
    {
        IsGuideClose = false;
        Salvage.Confirm(Ticked, sendRequest);
    }

    public void sendRequest(List<PKeyValue> pieces)
    {
        IsGuideClose = true;
        Equip1Control.Instance.EquipDestroy(pieces, false);
    }
}
