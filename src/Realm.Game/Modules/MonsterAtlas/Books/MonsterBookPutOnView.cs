/*
 * Offers better cards one after another and acts on each when its button is clicked or its
 * countdown ends. MonsterBookPutOnMode opens it with the first card of its list; click and timeout
 * share OnEquipClick, and ShowNext then takes the next card from that same list. The list belongs
 * to the mode, but this view removes handled cards from it and empties it on closing.
 */
namespace Realm.Game.Modules.MonsterAtlas.Books;

/// <summary>Offers a better card for a book, and puts it in by itself after five seconds.</summary>
public sealed class MonsterBookPutOnView : CornerPopUp<MonsterBookPutOnView>
{
    const int Seconds = 5;

    public override string url => "UI/MonsterBook/MonsterBookPutOnView.assetbundle";
    public override ViewLayer layerType => ViewLayer.LowMiddleLayer;
    public override ViewType viewType => ViewType.CityView;
    public override bool IgnoresKeys => true;

    [Child("anchor/name")]      UILabel m_name;
    [Child("anchor/power")]     UILabel m_fightPoint;
    [Child("anchor/item")]      ItemContainer m_itemContain;
    [Child("anchor/btn_equip")] Button btn_equip;

    /// <summary>
    /// The card on offer; while it is null Update does not count.
    /// </summary>
    PGoods? m_curGoods;
    int m_time;
    /// <summary>
    /// Start of the running second, not of the whole countdown.
    /// </summary>
    double time;

    public void InitOpenView(PGoods goods)
    {
        // Must be set before opening, because SetData reads it and shows nothing for null.
        m_curGoods = goods;
        OpenView();
    }

    public override void Init()
    {
        base.Init();
        // It has a countdown of its own.
        StartTime(runs: false);
        btn_equip.onClick = OnEquipClick;
    }

    public override void HandleAfterOpenView() => SetData();

    void SetData()
    {
        (m_time, time) = (Seconds, Platform.Clocks.Game);
        if (m_curGoods is not { } goods) return;
        m_itemContain.Show(goods);
        m_name.text = GoodsConst.GetItemName(goods.goodsId, true);
        m_fightPoint.text = "+" + CommonPart.Amount(GoodsConst.CalcFightPointByArr(BookTables.Card(goods.goodsId)?.attribute));
        WriteTime();
    }

    void WriteTime() => btn_equip.text = Word("MonsterBookPutOnView_200", m_time);

    public override void Update()
    {
        base.Update();
        if (m_curGoods == null || Platform.Clocks.Game - time < 1) return;
        // Restarted before the test for visibility, so hidden time is not made up for later.
        time = Platform.Clocks.Game;
        // What nobody sees waits.
        if (!IsSeen) return;
        if (--m_time > 0) WriteTime();
        else OnEquipClick(null);
    }

    void OnEquipClick(SceneObject? go)
    {
        // The card may have left the bag since it was offered; then the offer just moves on.
        if (m_curGoods is { } goods && GoodsMode.Instance.AllDic.ContainsKey(goods.id)) IllustratedHandbookControl.Instance.PutOn(goods.id);
        MoveOn();
    }

    protected override bool ShowNext()
    {
        var waiting = MonsterBookPutOnMode.Instance.list;
        // Has to go first, or the same card would be offered again.
        if (m_curGoods != null) waiting.Remove(m_curGoods);
        GoodsMode.Instance.ForgetGone(waiting);
        m_curGoods = waiting.FirstOrDefault();
        if (m_curGoods != null)
        {
            StartTime(runs: false);
            SetData();
        }
        return m_curGoods != null;
    }

    public override void HandleBeforeCloseView()
    {
        m_curGoods = null;
        // Cards still waiting are dropped too, so closing declines the whole queue.
        MonsterBookPutOnMode.Instance.list.Clear();
        base.HandleBeforeCloseView();
    }
}
