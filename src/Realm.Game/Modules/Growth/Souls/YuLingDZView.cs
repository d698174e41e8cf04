/*
 * Draws the orbs, the cards in the chosen orb and the bag from YuLingModel, and sends changes
 * through YuLingControl. The chosen orb and the resolving mode live in the model, where its rules
 * and the list entries read them, while the ticked cards live in the page. Choosing an orb runs
 * UpdateClickInfo, which leaves the resolving mode and then redraws; Redraw and UpdateCards serve
 * changed data. Resolving goes from OnAutoSelectClick over ticks in the bag to OnComposeClick,
 * which hands the ticked cards to YuLingComposeView.
 */
namespace Realm.Game.Modules.Growth.Souls;

/// <summary>The forging page: the orbs at the left, the cards of the chosen one in the middle, and the bag of cards.</summary>
public sealed class YuLingDZView : SimpleView
{
    const int Cells = 60;

    public override bool IsLazyUI => true;

    [Child("left/scrollview/grid")]   UIGrid m_togGrid;
    [Child("center/title/level")]     UILabel m_lvlLabel;
    [Child("center/attribute")]       SceneObject m_fourBalls;
    [Child("center/attribute/grid")]  UIGrid m_attrGrid;
    [Child("center/balls1")]          SceneObject m_equipBalls;
    [Child("center/balls1/Sprite")]   UISprite m_curItem;
    [Child("center/balls1/effect")]   EffectSlot m_effect;
    [Child("center/balls1/1")]        ItemContainer place1;
    [Child("center/balls1/2")]        ItemContainer place2;
    [Child("center/balls1/3")]        ItemContainer place3;
    [Child("center/balls1/4")]        ItemContainer place4;
    [Child("center/levelTip/Label")]  UILabel m_nextLevelTxt;
    [Child("center/levelTip/Sprite")] SceneObject m_fightPointParent;
    [Child("center/levelTip/Sprite/fightpoint")] PowerLabel m_fightPoint;
    [Child("right/scrollview")]       UIScrollView m_bagScrollview;
    [Child("right/scrollview/grid")]  UIGrid m_bagGrid;
    [Child("right/btn_autoSelect")]   Button btn_autoSelect;
    [Child("right/btn_autoEquip")]    Button btn_autoEquip;
    [Child("right/none")]             SceneObject none;
    [Child("right/compose_2")]        SceneObject m_compose2;
    [Child("right/compose_2/btn_compose")] Button m_composeBtn;
    [Child("right/compose_2/btn_back")]    Button m_backBtn;

    /// <summary>What is ticked to be resolved.</summary>
    readonly List<PGoods> chosen = [];
    /// <summary>
    /// Made in Init around the very list in chosen, so that list is cleared and refilled but must
    /// not be swapped for another.
    /// </summary>
    SpareChooser<LZBagItem, PGoods> chooser = null!;

    static YuLingModel Model => YuLingModel.Instance;
    static bool IsOverview => Model.m_TogType == YuLingModel.Overview;

    public override void Init()
    {
        chooser = new(m_bagGrid, chosen, Cells) { onChange = UpdateButtons };
        btn_autoSelect.onClick = OnAutoSelectClick;
        btn_autoEquip.onClick = _ => YuLingControl.Instance.AutoEquip();
        m_composeBtn.onClick = OnComposeClick;
        m_backBtn.onClick = _ => OnBackClick();
    }

    public override void Show()
    {
        base.Show();
        YuLingControl.Instance.GetGroupInfo();
        // Draws at once from what the model holds already; the answer to the request above comes
        // later.
        UpdateClickInfo();
    }

    // ---- choosing an orb

    void OnClickOrb(Orb orb)
    {
        Model.m_TogType = orb.Type;
        UpdateClickInfo();
    }

    void UpdateClickInfo()
    {
        // Comes first, so that ticks made under one orb do not carry over to the next.
        OnBackClick();
        m_bagScrollview.ResetPosition();
        Redraw();
    }

    /// <summary>Everything, since floors, cards or the bag have changed.</summary>
    public void Redraw()
    {
        // A call may come while the page is hidden or before Init has made the chooser. Skipping
        // it loses nothing, since Show draws everything afresh.
        if (!IsVisible || !isInit) return;
        // Drops ticks of cards that are gone before the bag is drawn and the buttons count them.
        // It compares with the list of the overview, not with that of the chosen orb.
        chosen.RemoveAll(card => !Model.GetShowItem(YuLingModel.Overview).Contains(card));
        UpdateCards();
        UpdateBagInfo();
    }

    /// <summary>The orbs and what lies in them.</summary>
    public void UpdateCards()
    {
        if (!IsVisible || !isInit) return;
        m_lvlLabel.text = Word("YuLingDZView.Level", Model.YuLingLevel);
        m_togGrid.Fill<LingZhuItem, Orb>([new(null), .. YuLingModel.Balls.Select(ball => new Orb(ball))], OnClickOrb);
        (m_fourBalls.Active, m_equipBalls.Active) = (IsOverview, !IsOverview);
        InitLevelTip();
        if (IsOverview) UpdateAttribute();
        else UpdateCenterInfo();
        UpdateButtons();
    }

    /// <summary>The power of all cards, or what opens this orb.</summary>
    void InitLevelTip()
    {
        // Three cases: the overview shows the power, a closed orb shows its condition, and an open
        // orb shows neither.
        m_fightPointParent.Active = IsOverview;
        bool isClosed = !IsOverview && !Model.GetYuLingOpenState();
        m_nextLevelTxt.Owner.Active = isClosed;
        if (isClosed && Model.GetCurSoulBallByType() is { } ball)
            m_nextLevelTxt.text = Word("YuLingDZView_200", YuLingModel.GetMapNameByCondition(ball.level), ball.name);
    }

    void UpdateAttribute()
    {
        // One sum feeds both the lines and the power, so the two agree.
        var sum = Model.GetEquipAttribute();
        m_attrGrid.Fill<SoulAttribute, KeyValuePair<string, string>>([.. PlayerConst.GetDicByAttr(sum, false)]);
        m_fightPoint.Set(PlayerConst.GetFightPointByKeyValue(PlayerConst.GetPKeyValueByDic(sum)));
    }

    void UpdateCenterInfo()
    {
        if (Model.GetCurSoulBallByType() is not { } ball) return;
        bool isOpen = Model.GetYuLingOpenState();
        (m_curItem.spriteName, m_curItem.grey) = (ball.icon, !isOpen);
        m_effect.Show(ball.effect.ToString(), isOpen && ball.effect != 0);
        var cards = Model.RecordOf(ball.type)?.inlayList ?? [];
        ItemContainer[] places = [place1, place2, place3, place4];
        // Places count from 1, as the keys in inlayList do: i = 0 fills place1 from key 1, i = 3
        // fills place4 from key 4. A card is found by its key, not by its position in the list.
        for (int i = 0; i < places.Length; i++) ShowPlace(places[i], (uint)i + 1, isOpen, cards);
    }

    static void ShowPlace(ItemContainer cell, uint place, bool isOpen, List<PKeyValue> cards)
    {
        if (cards.Find(card => card.key == place) is not { } card)
        {
            cell.Show(isOpen ? ItemManager.EMPTY_ICON : ItemManager.YL_SUO_ICON);
            // The same four cells serve every orb, so a tap left from an earlier card would open
            // the tip of that card over an empty place.
            cell.onClick = null;
            return;
        }
        cell.Show(card.val);
        cell.onClick = _ => YuLingItemTip.Instance.InitOpenView(card.val, place);
    }

    // ---- the bag

    void UpdateBagInfo()
    {
        chooser.Show(Model.GetShowItem(Model.m_TogType));
        btn_autoSelect.Owner.Active = btn_autoEquip.Owner.Active = !Model.isResolving;
        m_compose2.Active = Model.isResolving;
        // Goes by the list of the overview, so a chosen orb without cards of its own does not
        // bring up this hint while other cards remain.
        none.Active = Model.GetShowItem(YuLingModel.Overview).Count == 0;
        UpdateButtons();
    }

    /// <summary>Grey ones still say why.</summary>
    void UpdateButtons()
    {
        // Looks at all orbs, whichever is chosen, because AutoEquip is not limited to the chosen
        // one either. CheckBallPromote wants an open orb and a card in the bag that is both an
        // improvement and wearable.
        btn_autoEquip.onlyRefuses = !YuLingModel.Balls.Exists(ball => Model.CheckBallPromote(ball.type));
        m_composeBtn.onlyRefuses = chosen.Count == 0;
    }

    void OnAutoSelectClick(SceneObject sender)
    {
        SetChoosing(true);
        // Must follow SetChoosing, which empties the list; the other way round the suggested cards
        // would be lost.
        chosen.AddRange(Model.GetRubbishCard(Model.m_TogType));
        UpdateBagInfo();
    }

    void OnBackClick()
    {
        SetChoosing(false);
        UpdateBagInfo();
    }

    /// <summary>
    /// Empties the ticks when switched on as well as off, and draws nothing, so a visible page
    /// needs UpdateBagInfo afterwards.
    /// </summary>
    void SetChoosing(bool on)
    {
        Model.isResolving = on;
        chosen.Clear();
    }

    void OnComposeClick(SceneObject sender)
    {
        if (chosen.Count == 0)
        {
            ErrorCodeManager.ShowError(Word("YuLingDZView_100"));
            return;
        }
        // Passes a copy, because OnBackClick clears chosen right after and the dialog keeps the
        // list it is given until the player confirms. With 3 ticked cards and no copy, it would
        // confirm an empty list.
        YuLingComposeView.Instance.InitOpenView([.. chosen]);
        OnBackClick();
    }

    public override void Hide()
    {
        // The mode is kept in the model and would outlast the page, so it is switched off here.
        if (isInit) SetChoosing(false);
        base.Hide();
    }

    /// <param name="Ball">None for all orbs together.</param>
    readonly record struct Orb(SysEleSoulBall? Ball)
    {
        public uint Type => Ball?.type ?? YuLingModel.Overview;
    }

    /// <summary>An orb of the list, with the marks of its cards.</summary>
    sealed class LingZhuItem : UIEntry<Orb>
    {
        [Child("on")]      SceneObject on;
        [Child("icon")]    UISprite m_icon;
        [Child("name")]    UILabel name;
        [Child("hhhd")]    RedDot hhhd;
        [Child("Lingshi")] SceneObject m_lingshi;

        /// <summary>So far above the middle stands a name with marks below it.</summary>
        const float AboveMarks = 16;

        protected override void Show()
        {
            on.Active = Model.m_TogType == data.Type;
            m_lingshi.Active = data.Ball != null;
            name.Owner.LocalPosition = name.Owner.LocalPosition with { Y = data.Ball == null ? 0 : AboveMarks };
            // Stays dark while AutoEquip waits for its answers, since canUpdateRedPoint is false
            // for that time.
            hhhd.Show(Model.canUpdateRedPoint && data.Ball != null && Model.CheckBallPromote(data.Type));
            (name.text, m_icon.spriteName, m_icon.grey) = data.Ball is { } ball
                ? (ball.name, ball.icon, !Model.CheckBallIsOpen(ball)) : (Word("YuLingDZView.All"), "icon_orb", false);
            var cards = Model.RecordOf(data.Type)?.inlayList ?? [];
            // Child i shows the card with key i + 1, so a card with key 3 marks the third child. A
            // place without a card passes 0.
            for (int i = 0; i < m_lingshi.ChildCount; i++)
                YuLingModel.SetKapaiInfo(m_lingshi.Children[i].Get<UISprite>()!, cards.Find(card => card.key == i + 1)?.val ?? 0);
        }
    }

    /// <summary>A cell of the bag. While cards are ticked, a tap ticks; otherwise it explains the card.</summary>
    sealed class LZBagItem : UIEntry<Spare<PGoods>>
    {
        [Child("item")]    ItemContainer item;
        [Child("compose")] SceneObject m_compose;
        [Child("promote")] UISprite m_promote;

        protected override void Show()
        {
            m_compose.Active = data.IsChosen;
            // An empty cell gives NoPromotion as well, so it gets no mark. NotYetWearable and
            // OrbClosed share the second sprite; the mark alone does not tell them apart.
            byte state = Model.isResolving ? YuLingModel.NoPromotion : Model.CheckIsPromote(data.Thing);
            m_promote.Owner.Active = state != YuLingModel.NoPromotion;
            m_promote.spriteName = state == YuLingModel.Better ? "zhiyin" : "zhiyin_3";
            // What a tap did for the last card must not stay.
            item.onClick = null;
            item.Show(data.Thing?.goodsId ?? 0);
            if (data.Thing is not { } card) return;
            item.setGoods(card.goodsId, card.id);
            // Set after Show and setGoods, so that ticking has the last word on what a tap does.
            if (Model.isResolving) item.onClick = _ => data.Toggle(card);
        }
    }
}

/// <summary>An attribute with its value; every second line has a ground.</summary>
sealed class SoulAttribute : UIEntry<KeyValuePair<string, string>>
{
    /// <summary>
    /// YuLingItemTip fills its list with this entry too, so a renamed child concerns both views.
    /// </summary>
    [Child("bg (1)")] SceneObject ground;
    [Child("key")]    UILabel key;
    [Child("value")]  UILabel value;

    protected override void Show() => (ground.Active, key.text, value.text) = (index % 2 == 1, data.Key, data.Value);
}
