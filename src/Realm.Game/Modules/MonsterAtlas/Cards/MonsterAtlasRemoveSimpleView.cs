/*
 * Lists bag cards whose atlas card is already active and asks the server to turn them into
 * essence. UpdateInfo rebuilds the list and clears the choice; UpdateGenerateEssence then derives
 * the buttons, the ids and the expected gain, which it keeps in MonsterAtlasMode. The buttons only
 * send requests, and the list follows when the bag or the atlas reports a change. Show hides the
 * atlas effects and OnClose brings them back.
 */
namespace Realm.Game.Modules.MonsterAtlas.Cards;

/// <summary>Dissolves spare cards: those in the bag whose card is active already.</summary>
public sealed class MonsterAtlasRemoveSimpleView : SimpleView
{
    public override ViewLayer layerType => ViewLayer.NoneLayer;

    [Child("mask")]          Button mask;
    [Child("btn_close")]     Button btn_close;
    [Child("item")]          UILabel item;
    [Child("Items/Grid")]    UIGrid grid;
    [Child("btn_remove")]    Button btn_remove;
    [Child("btn_removeAll")] Button btn_removeAll;

    /// <summary>
    /// The chooser edits this very list, so it is cleared and never replaced. The spare list is new
    /// each time and handed over again.
    /// </summary>
    readonly List<PGoods> chosen = [];
    List<PGoods> spare = [];
    SpareChooser<MonsterAtlasBagItem, PGoods> chooser = null!;

    static MonsterAtlasMode Mode => MonsterAtlasMode.Instance;

    public override void Init()
    {
        chooser = new(grid, chosen) { onChange = UpdateGenerateEssence };
        mask.onClick = btn_close.onClick = OnClose;
        btn_remove.onClick = OnRemoveClick;
        btn_removeAll.onClick = OnRemoveAllClick;
        // Escape goes through OnClose as well; Hide alone would leave the atlas effects hidden.
        view!.ClosesOnEscape(() => OnClose(null));
    }

    public override void Show()
    {
        MonsterAtlasView.Instance.HideOrShowEffect(false);
        base.Show();
        UpdateInfo();
    }

    public override void OnClose(object? go)
    {
        MonsterAtlasView.Instance.HideOrShowEffect(true);
        Hide();
    }

    public override void OnRegiest()
    {
        base.OnRegiest();
        Listen(GoodsMode.Instance, DataUpdate);
        Listen(Mode, DataUpdate);
    }

    void DataUpdate(object send, int code)
    {
        // Two senders report here, so a code counts only together with its sender.
        if ((send, code) is (GoodsMode, GoodsMode.UPDATE_GOODS) or (MonsterAtlasMode, MonsterAtlasMode.UPDATE_REMOVE)) UpdateInfo();
    }

    /// <summary>Whatever has changed in the bag, nothing stays chosen that may be gone.</summary>
    public void UpdateInfo()
    {
        chosen.Clear();
        spare = MonsterAtlasMode.BagCards.FindAll(goods => Mode.AtlasGoodsIdlist.Contains(goods.goodsId));
        chooser.Show(spare);
        // Must follow the clearing, so that the ids and the gain kept in the mode are emptied too.
        UpdateGenerateEssence();
    }

    public void UpdateGenerateEssence()
    {
        // The click handlers test the same counts again and answer with a message instead of a
        // request.
        btn_remove.onlyRefuses = chosen.Count == 0;
        btn_removeAll.onlyRefuses = spare.Count == 0;
        Mode.selectId.Clear();
        // OnRemoveClick sends these ids and not the ticks themselves, so this has to run after
        // every change of the choice.
        Mode.selectId.AddRange(chosen.Select(goods => goods.id));
        Mode.generateEssence = (uint)chosen.Sum(WorthOf);
        // Three cards in one stack, worth 20 each, show +60 behind the present essence; without a
        // gain nothing is added.
        string gain = Mode.generateEssence == 0 ? "" : $"  [c=good]+{CommonPart.Amount(Mode.generateEssence)}[-]";
        item.text = CommonPart.Amount(Mode.essence) + gain;
    }

    /// <summary>
    /// The worth is text in the goods table; a missing row or anything but a number counts as 0.
    /// The cast comes before the product, so that it is not calculated in uint.
    /// </summary>
    static long WorthOf(PGoods goods) =>
        uint.TryParse(BaseDataMgr.instance.getGoodsVo(goods.goodsId)?.value, out uint worth) ? (long)worth * goods.count : 0;

    public void OnRemoveClick(SceneObject go)
    {
        // The ids are sent as a copy, because the mode's list is cleared and refilled with each
        // update.
        if (chosen.Count == 0) MessageManager.Show(Word("MonsterAtlasRemoveSimpleView_100"));
        else MonsterAtlasControl.Instance.Send_159_3([.. Mode.selectId]);
    }

    public void OnRemoveAllClick(SceneObject go)
    {
        // Takes the whole spare list, ticked or not.
        if (spare.Count == 0) MessageManager.Show(Word("MonsterAtlasRemoveSimpleView_200"));
        else MonsterAtlasControl.Instance.Send_159_3(spare.ConvertAll(goods => goods.id));
        // Closes in either case, unlike the removal of single cards, which leaves the view open.
        OnClose(go);
    }

    sealed class MonsterAtlasBagItem : UIEntry<Spare<PGoods>>
    {
        [Child("head")]   ItemContainer ic;
        [Child("name")]   UILabel name;
        [Child("select")] SceneObject select;

        protected override void Show()
        {
            ic.Show(data.Thing);
            name.text = data.Thing is { } goods ? GoodsConst.GetItemName(goods.goodsId, true) : "";
            select.Active = data.IsChosen;
            ic.onClick = data.Thing is { } spare ? _ => data.Toggle(spare) : null;
        }
    }
}
