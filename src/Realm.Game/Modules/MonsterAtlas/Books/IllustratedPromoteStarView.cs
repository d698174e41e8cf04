/*
 * Lets the player pick cards and ink for the chosen book, previews the experience and gold, and
 * sends them to be eaten. Chosen is the shared state: SetFrameIcon, Remove and bag updates change
 * it, and ShowSlots must follow to bring slots, button and preview in line. A click on the upgrade
 * button checks the gold and sends the request. Once that is accepted, ClearAddItemIcon empties
 * the slots and plays a timed chain of effects that ends at the experience bar.
 */
using Realm.Engine.Motion;

namespace Realm.Game.Modules.MonsterAtlas.Books;

/// <summary>Feeds a book with cards and ink, which are chosen from the player's own.</summary>
public sealed class IllustratedPromoteStarView : BaseView<IllustratedPromoteStarView>
{
    const uint GoldPerExp = 10;
    const string Taken = "70041", Arrived = "70042", Ball = "70043";
    /// <summary>When what was eaten bursts into balls, when their light shines, when it runs along the bar, and when it fades.</summary>
    const float BurstsAt = 0.4f, ShinesAt = 1.3f, RunsAt = 1.7f, FadesAt = 3.3f;
    const float FlightSeconds = 0.5f;

    [Child("exp_slider/hp_bg")]         UISlider m_expSlider;
    [Child("exp_slider/cur_exp")]       UILabel m_exp;
    [Child("exp_slider/next_lvl")]      UILabel m_canPromoteLevel;
    [Child("exp_slider/light")]         EffectSlot arrival;
    [Child("Attr")]                     SceneObject attr;
    [Child("star_up/items")]            SceneObject items;
    [Child("star_up/exp")]              UILabel m_getExpLabel;
    [Child("star_up/Sprite")]           SceneObject m_LvlMaxTip;
    [Child("star_up/Sprite1")]          SceneObject m_bookHaveNoTip;
    [Child("star_up/btns")]             SceneObject m_btns;
    [Child("star_up/btns/needGold")]    Cost m_costGold;
    [Child("star_up/btns/star_up_btn")] LockButton star_up_btn;
    [Child("star_up/btns/select_btn")]  Button select_btn;

    readonly List<StarAddItem> m_addItems = [];
    BookAttributes attributes = null!;
    /// <summary>The book that the slots were filled for.</summary>
    uint filledFor;

    static IllustratedBooksView Shelf => IllustratedBooksView.Instance;
    static IllustratedHandbookModel Model => IllustratedHandbookModel.Instance;

    /// <summary>What lies in the slots, in their order.</summary>
    public List<PGoods> Chosen { get; } = [];
    /// <summary>
    /// The prefab decides how many pieces fit: one for each child of items.
    /// </summary>
    public int Room => m_addItems.Count;

    public override void Init()
    {
        attributes = new(attr);
        // The list outlives a call of Init, so without this a second call would double the slots
        // and Room.
        m_addItems.Clear();
        m_addItems.AddRange(items.Children.Select(slot => new StarAddItem(slot, this)));
        star_up_btn.onClick = OnUpgredeBtnClick;
        select_btn.onClick = OnAutoSelectBtnClick;
    }

    public override void RegisterUpdateHandler() => Listen(GoodsMode.Instance, DataUpdated);

    public override void HandleAfterOpenView()
    {
        // A redraw for the same book keeps what was picked; another book starts with empty slots.
        if (filledFor != Shelf.Chosen) Chosen.Clear();
        filledFor = Shelf.Chosen;
        ShowSlots();
        SetAttrInfo();
    }

    public override void HandleBeforeCloseView()
    {
        Chosen.Clear();
        base.HandleBeforeCloseView();
    }

    public override void DataUpdated(object sender, int code)
    {
        // Goods can leave the bag while they lie here, so the slots are drawn again when some were
        // dropped.
        if (code == GoodsMode.UPDATE_GOODS && GoodsMode.Instance.ForgetGone(Chosen) > 0) ShowSlots();
    }

    // ---- the slots

    /// <summary>What has no room is left out.</summary>
    public void SetFrameIcon(List<PGoods> goods)
    {
        // The argument must not be Chosen itself, since that is emptied before the argument is
        // read.
        Chosen.Clear();
        Chosen.AddRange(goods.Take(Room));
        ShowSlots();
    }

    public void Remove(PGoods goods)
    {
        Chosen.Remove(goods);
        ShowSlots();
    }

    void ShowSlots()
    {
        // Slots past the end of Chosen get null, which is how they are emptied.
        foreach (var (place, slot) in m_addItems.Index()) slot.SetIconData(Chosen.ElementAtOrDefault(place));
        star_up_btn.Lock(Chosen.Count == 0 ? Word("IllustratedPromoteStarView_100") : null);
        UpdateExpInfo();
    }

    // ---- the book

    void UpdateExpInfo()
    {
        m_getExpLabel.text = Word("IllustratedPromoteStarView.Today", Model.m_curExp, Model.m_maxExp);
        // Each stack counts once, whatever its size: picks worth 50 and 120 give 170 experience
        // for 1700 gold.
        uint preview = (uint)Chosen.Sum(goods => BookTables.Worth(goods.goodsId));
        m_costGold.Owner.Active = preview > 0;
        // Widening comes before the multiplication, because 500,000,000 experience would cost more
        // gold than a uint can hold.
        m_costGold.Show(GoodsConst.GOLD_GOODS_ID, (ulong)preview * GoldPerExp);
        if (Shelf.ChosenBook is { level: >= (ushort)BookTables.TopLevel })
        {
            (m_expSlider.value, m_exp.text, m_canPromoteLevel.text) = (1, "MAX", Word("IllustratedPromoteStarView_600"));
            return;
        }
        // Thresholds count from the very start, so the current level's is taken off both figures.
        // With level 3 at 300, level 4 at 500, a book at 350 and a preview of 100, the bar reads
        // 150/200.
        uint level = Shelf.ChosenBook?.level ?? 0, from = Threshold(level), need = Threshold(level + 1).Less(from);
        uint total = (Shelf.ChosenBook?.exp ?? 0).Less(from) + preview;
        m_exp.text = $"{total}/{need}";
        // The zero test avoids a division by zero when no threshold is found. Enough food for
        // several levels takes the ratio above 1.
        m_expSlider.value = need == 0 ? 0 : (float)total / need;
        m_canPromoteLevel.text = need > 0 && total >= need ? Word("IllustratedPromoteStarView_200", level + 1) : "";
    }

    /// <summary>
    /// Level 0 costs nothing, and a level without a row also counts as 0.
    /// </summary>
    static uint Threshold(uint level) => level == 0 ? 0 : BookTables.Level(Shelf.Chosen, level)?.level_exp ?? 0;

    void SetAttrInfo()
    {
        var book = Shelf.ChosenBook;
        // Comparing a missing level gives false, so a book that is not owned is never taken for a
        // full one.
        bool isMax = book?.level >= BookTables.TopLevel;
        (m_btns.Active, m_LvlMaxTip.Active, m_bookHaveNoTip.Active) = (book != null && !isMax, isMax, book == null);
        items.Active = m_getExpLabel.Owner.Active = m_btns.Active;
        uint level = book?.level ?? 0;
        // A book that is not owned counts as level 0, so its gain is that of level 1. At the top
        // there is no next step to compare.
        attributes.Show(BookTables.Level(Shelf.Chosen, level)?.attribute, isMax ? null : BookTables.Level(Shelf.Chosen, level + 1)?.attribute);
    }

    void OnAutoSelectBtnClick(SceneObject obj) => MonsterBookBagView.AutoSelectItem();

    void OnUpgredeBtnClick(SceneObject obj)
    {
        if (!m_costGold.Check()) return;
        // Counted before sending, because a bag update may shrink Chosen before the answer comes.
        int count = Chosen.Count;
        IllustratedHandbookControl.Instance.Feed(Chosen.ConvertAll(goods => goods.id), Shelf.Chosen, () => ClearAddItemIcon(count));
    }

    /// <summary>What lay in the first slots has been eaten; the bag may have let go of it before.</summary>
    void ClearAddItemIcon(int count)
    {
        // The answer may come after the page was closed, when there is nothing left to animate.
        if (!IsOpened) return;
        var eaten = m_addItems.Take(count).ToList();
        foreach (var slot in eaten) slot.effect.Play(Taken, BurstsAt);
        Chosen.Clear();
        ShowSlots();
        Opening.After(BurstsAt, () => eaten.ForEach(slot => slot.balls.ForEach(Scatter)));
        Opening.After(ShinesAt, () =>
        {
            // The last run left the light at the end of the bar, so it goes back to its start.
            arrival.Owner.LocalPosition = arrival.Owner.LocalPosition with { X = 0 };
            arrival.Play(Arrived, FadesAt - ShinesAt);
        });
        Opening.After(RunsAt, () =>
        {
            var bar = m_expSlider.Owner.Get<UIWidget>()!.LocalBounds;
            // Bar position, left edge and filled share of the width: 100 - 150 + 0.5 * 300 puts
            // the light at 100. The cap keeps it on the bar when the preview overfills it.
            float end = m_expSlider.Owner.LocalPosition.X + bar.Left + Math.Min(1, m_expSlider.value) * bar.Width;
            TweenPosition.Begin(arrival.Owner, FlightSeconds, arrival.Owner.LocalPosition with { X = end });
        });
    }

    /// <summary>A ball leaves its slot at random, and then flies to where the light will shine.</summary>
    void Scatter(EffectSlot ball)
    {
        var (node, chance) = (ball.Owner, Platform.Random);
        // The way out takes 0.2 to 0.8 seconds and the way on 0.5, so after the burst at 0.4 balls
        // land between 1.1 and 1.7, by the time the light runs. Longer flights would arrive after
        // it has left.
        float seconds = FlightSeconds + chance.Next(-300, 300) / 1000f;
        node.LocalPosition = Vector3.Zero;
        ball.Play(Ball, seconds + FlightSeconds);
        TweenPosition.Begin(node, seconds, new(chance.Next(-5000, 5000) / 100f, chance.Next(-5000, 5000) / 100f, 0));
        // The tween works in the coordinates of the ball's parent, while the light hangs under
        // another node, so its world position is converted.
        Opening.After(seconds, () => TweenPosition.Begin(node, FlightSeconds, node.Parent!.ToLocal(arrival.Owner.Position)));
    }
}
