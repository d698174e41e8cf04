/*
 * Lets the player tick food for the feeding page, within the page's room and the experience still
 * open for the day. Opening copies the page's choice into a list that the chooser edits, and
 * OnItemClic takes back a tick that goes too far. The page learns of the choice only when
 * confirming hands it a copy. AutoSelectItem fills the page directly, under the same experience
 * rule and without this view's list.
 */
namespace Realm.Game.Modules.MonsterAtlas.Books;

/// <summary>The player's cards and ink, from which a book's food is ticked.</summary>
public sealed class MonsterBookBagView : BaseView<MonsterBookBagView>
{
    public override string url => "UI/MonsterBookBag/MonsterBookBagView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;
    public override bool isDestroy => true;

    [Child("btn_book")]     DropDown btn_book;
    [Child("btn_quanlity")] DropDown btn_quanlity;
    [Child("list/grid")]    UIGrid m_grid;
    [Child("count")]        UILabel count;
    [Child("btn_confirm")]  Button btn_confirm;

    /// <summary>
    /// Shared with the chooser, so it is cleared and refilled but never replaced.
    /// </summary>
    readonly List<PGoods> chosen = [];
    SpareChooser<FoodCell, PGoods> chooser = null!;

    static IllustratedPromoteStarView Page => IllustratedPromoteStarView.Instance;

    public override void Init()
    {
        chooser = new(m_grid, chosen) { onChange = OnItemClic };
        btn_book.onChange = _ => UpdateItemsInfo();
        btn_quanlity.onChange = _ => UpdateItemsInfo();
        btn_confirm.onClick = OnConfirmClick;
    }

    public override void RegisterUpdateHandler() => Listen(GoodsMode.Instance, DataUpdated);

    public override void HandleAfterOpenView()
    {
        chosen.Clear();
        // A copy, so that ticks do not touch the page before they are confirmed.
        chosen.AddRange(Page.Chosen);
        btn_book.Show(Choices("MonsterBookBagView.AllElements", "IllustratedHandbookView.Element", 4));
        btn_quanlity.Show(Choices("MonsterBookBagView.AllQualities", "MonsterBookBagView.Quality", 6));
        UpdateItemsInfo();
    }

    /// <summary>
    /// The word for all takes index 0, so index n stands for element or quality n. The filter in
    /// UpdateItemsInfo relies on this.
    /// </summary>
    [TextKeys("IllustratedHandbookView.Element", 1, 4), TextKeys("MonsterBookBagView.Quality", 1, 6)]
    static List<string> Choices(string all, string each, int count) => [Word(all), .. Enumerable.Range(1, count).Select(n => Word($"{each}{n}"))];

    public override void DataUpdated(object sender, int code)
    {
        if (code != GoodsMode.UPDATE_GOODS) return;
        // Goods that are gone must leave the choice before the redraw, or they would still count
        // against the room.
        GoodsMode.Instance.ForgetGone(chosen);
        UpdateItemsInfo();
    }

    /// <summary>The best cards first, then ink, which has neither element nor quality.</summary>
    static List<PGoods> GetSortGoods() => [.. BookTables.Food
        .OrderByDescending(goods => BookTables.Card(goods.goodsId)?.quality ?? 0)
        .ThenByDescending(goods => BookTables.Card(goods.goodsId)?.type ?? 0)];

    void UpdateItemsInfo()
    {
        int element = btn_book.Index, quality = btn_quanlity.Index;
        // With both filters off everything passes, ink included. As soon as one is set the goods
        // must be a card, so ink drops out: element 2 with all qualities shows every card of type
        // 2.
        var shown = GetSortGoods().FindAll(goods => element <= 0 && quality <= 0 || BookTables.Card(goods.goodsId) is { } card
            && (element <= 0 || card.type == element) && (quality <= 0 || card.quality == quality));
        chooser.Show(shown);
        // Counts ticks that the filter hides as well, since filtering does not change the choice.
        count.text = Word("MonsterBookBagView.Chosen", chosen.Count, Page.Room);
    }

    /// <summary>The last one that was ticked goes again if it is too much.</summary>
    void OnItemClic()
    {
        // Expects a new tick at the end of the list. The part before it is passed on alone, so
        // that the new card's experience is not counted twice.
        if (chosen is [.. var before, var last])
        {
            bool isTooMuch = CheckExpState(last.goodsId, before);
            if (isTooMuch || chosen.Count > Page.Room)
            {
                chosen.Remove(last);
                Tell(isTooMuch ? "MonsterBookBagView_100" : "MonsterBookBagView.Full");
            }
        }
        // Also needed after a refusal, as the cell would otherwise keep its tick.
        UpdateItemsInfo();
    }

    /// <summary>Whether a card would give more than the day still allows. Only cards count, never ink.</summary>
    public static bool CheckExpState(uint goodsid, List<PGoods> list)
    {
        var model = IllustratedHandbookModel.Instance;
        // With a limit of 100, 60 already gained and 30 in the list, a card of 10 just fits and
        // one of 11 is too much. Ink in the list adds 0. The list must not contain the judged card
        // yet.
        return BookTables.Card(goodsid) is { } card
            && model.m_maxExp < model.m_curExp + card.exp + (ulong)list.Sum(goods => BookTables.Card(goods.goodsId)?.exp ?? 0);
    }

    /// <summary>Fills the free slots for the player: ink and the least cards first.</summary>
    public static void AutoSelectItem()
    {
        // Starts with what the page holds and grows with each pick, so every further card is
        // judged against all before it.
        List<PGoods> picked = [.. Page.Chosen];
        var food = BookTables.Food;
        // Ink has no card and sorts as quality 0, ahead of all cards. A card that is too much is
        // skipped without ending the loop, so a later one that gives less may still fit.
        foreach (var goods in food.OrderBy(goods => BookTables.Card(goods.goodsId)?.quality ?? 0))
            if (!Page.Chosen.Exists(taken => taken.id == goods.id) && !CheckExpState(goods.goodsId, picked)) picked.Add(goods);
        // Nothing was added. The message tells apart food that could not be added, a bag without
        // food and an empty bag.
        if (picked.Count == Page.Chosen.Count)
            Tell(food.Count > 0 ? "MonsterBookBagView_300" : GoodsMode.Instance.AllDic.Count > 0 ? "MonsterBookBagView_400" : "MonsterBookBagView_200");
        Page.SetFrameIcon(picked);
    }

    static void Tell(string key) => MessageManager.Show(Word(key), MessageManager.ShowType.FAST);

    void OnConfirmClick(SceneObject go)
    {
        // A copy again, because this list is cleared at the next opening.
        Page.SetFrameIcon([.. chosen]);
        CloseView();
    }

    public override void OnReturn() => btn_confirm.PressByKey();

    sealed class FoodCell : UIEntry<Spare<PGoods>>
    {
        [Child("")]          ItemContainer cell;
        [Child("highlight")] SceneObject highlight;
        [Child("exp")]       UILabel exp;

        protected override void Show()
        {
            cell.Show(data.Thing);
            highlight.Active = data.IsChosen;
            exp.text = data.Thing == null ? "" : $"+{BookTables.Worth(data.Thing.goodsId)}";
            // A cell without goods gets no handler, which also removes the one from its earlier
            // content.
            cell.onClick = data.Thing is { } goods ? _ => data.Toggle(goods) : null;
        }
    }
}
