/*
 * Shows one atlas card with its values now and at the next level, and offers the step that is due
 * on a single button. Show sets the card and then the record through Data, whose setter redraws
 * everything; atlas updates set Data again, while bag updates refresh only the button and the bar.
 * A null record means that the card is not active. Clicks only start an action, and the redraw
 * comes with the update that follows.
 */
namespace Realm.Game.Modules.MonsterAtlas.Cards;

/// <summary>One card as large as a hand: what it gives now and next, and the button that activates or raises it.</summary>
public sealed class MonsterAtlasSimpleTipsView : SimpleView
{
    public override ViewLayer layerType => ViewLayer.NoneLayer;

    [Child("mask")]       Button mask;
    [Child("item")]       SceneObject card;
    [Child("item/power")] PowerLabel power;
    [Child("arrs/Grid")]  UIGrid arrtsGrid;
    [Child("exp")]        UISlider silder;
    [Child("btn_Lvl")]    Button btn_Lvl;

    SysBossManual? vo;
    PHandbook? _data;

    public bool IsAction => _data != null;
    /// <summary>
    /// The card's own lvl is its highest level, the record's the one reached. Without a card the
    /// comparison is false.
    /// </summary>
    public bool IsMaxLvl => _data != null && _data.lvl >= vo?.lvl;

    static MonsterAtlasMode Mode => MonsterAtlasMode.Instance;

    public override void Init()
    {
        base.Init();
        mask.onClick = OnClose;
        btn_Lvl.onClick = OnUpLvlClick;
        view!.ClosesOnEscape(Hide, btn_Lvl.PressByKey);
    }

    public override void OnRegiest()
    {
        base.OnRegiest();
        Listen(Mode, DataUpdate);
        Listen(GoodsMode.Instance, OnGoods);
    }

    public void Show(SysBossManual vo, PHandbook? data)
    {
        Show();
        // Has to precede Data, whose setter would otherwise draw the previous card or, at the
        // first opening, nothing.
        this.vo = vo;
        Data = data;
        // It counts up for this card, not from the one before.
        power.Set(data?.fightpoint ?? 0);
    }

    public PHandbook? Data
    {
        get => _data;
        set
        {
            _data = value;
            // No card has been shown yet, so there is nothing to draw.
            if (vo == null) return;
            AtlasCard.Show(card, vo, _data);
            power.Show(_data?.fightpoint ?? 0);
            UpdateInfo();
            ItemArrtInfo();
        }
    }

    void DataUpdate(object send, int code)
    {
        // The bag may have activated another card meanwhile.
        if (code is MonsterAtlasMode.UPDATE_ACTION or MonsterAtlasMode.UPDATE_UPLVL && vo != null) Data = Mode.RecordOf(vo.id);
    }

    void OnGoods(object send, int code)
    {
        if (code == GoodsMode.UPDATE_GOODS && vo != null) UpdateInfo();
    }

    void UpdateInfo()
    {
        // The order matters: top level first, then active, and only for an inactive card whether
        // the bag holds it.
        btn_Lvl.text = Word(IsMaxLvl ? "MonsterAtlasSimpleTipsView_400" : IsAction ? "MonsterAtlasSimpleTipsView_300"
            : GoodsMode.Instance.GetIdByGoodsId(vo!.item) != 0 ? "MonsterAtlasSimpleTipsView_500" : "MonsterAtlasSimpleTipsView.Find");
        // Missing essence does not disable the button; that is answered on the click.
        btn_Lvl.isEnabled = !IsMaxLvl;
        silder.Owner.Active = IsAction && !IsMaxLvl;
        // The bar measures the cost at the present level, but the click tests the level before: at
        // level 3 the bar uses the cost for 3 and the click that for 2. A bar that is not full can
        // therefore still send a request.
        if (silder.Owner.Active) silder.ShowProgress(Mode.essence, MonsterAtlasMode.CostOf(vo!, _data!.lvl));
    }

    void ItemArrtInfo()
    {
        // An inactive card previews level 1. Level 0 would read the first entry of the row, which
        // is the attribute's id and not a value.
        int level = Math.Max(1, (int)(_data?.lvl ?? 0));
        // A row holds the id and then one value per level. From the row 7, 10, 25, level 1 shows
        // 10 with 25 as next, and level 3 still gives 25.
        arrtsGrid.Fill<ArrtItem, CardAttribute>([.. MonsterAtlasMode.AttributesOf(vo!).Select(row =>
            new CardAttribute(row[0], ValueAt(row, level), IsAction && !IsMaxLvl ? ValueAt(row, level + 1) : 0))]);
    }

    /// <summary>A row that is shorter than the card's levels ends with its highest value.</summary>
    static uint ValueAt(uint[] row, int level) => row[Math.Min(level, row.Length - 1)];

    void OnUpLvlClick(SceneObject go)
    {
        // Beyond this line there is a card, and its record, if any, is below the top level.
        if (vo == null || IsMaxLvl) return;
        // An active card is raised, an inactive one is used from the bag, and if the bag has none
        // the player is led to where it can be got.
        if (_data != null)
        {
            int level = _data.lvl;
            // The level before decides; whether the essence is enough for the next one, the server knows.
            if (Mode.essence < MonsterAtlasMode.CostOf(vo, level - 1)) MessageManager.Show(Word("MonsterAtlasSimpleTipsView_100"));
            else MonsterAtlasControl.Instance.Send_159_2(_data.id);
        }
        else if (GoodsMode.Instance.GetIdByGoodsId(vo.item) is not 0 and var id) GoodsControl.Instance.UseGoods(id, "");
        else GoodsGuideToGetView.Instance.OpenTheView(vo.item);
    }

    /// <param name="Next">0 while no next level is offered.</param>
    readonly record struct CardAttribute(uint Id, uint Value, uint Next);

    sealed class ArrtItem : UIEntry<CardAttribute>
    {
        [Child("arr1")]    UILabel arr1;
        [Child("old")]     UILabel old;
        [Child("jiantou")] SceneObject jiantou;
        [Child("new")]     UILabel next;

        protected override void Show()
        {
            arr1.text = VoUtils.GetRoleAttr((int)data.Id);
            old.text = VoUtils.GetAttr(data.Value, (PropertyConst)data.Id);
            // Arrow and new value appear together; 0 is kept for no next level, so the text
            // written below stays unseen then.
            jiantou.Active = next.Owner.Active = data.Next != 0;
            next.text = VoUtils.GetAttr(data.Next, (PropertyConst)data.Id);
        }
    }
}
