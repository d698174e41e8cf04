/*
 * Base for views that lay worn pieces out in columns of cells around a figure; a subclass chooses
 * the set and fills it. Init gives the columns their turning tweens and sorts the cells into three
 * dictionaries keyed by place, which the other methods rely on. A change of set runs through
 * TurnAway, a refill passed in by the caller, and TurnBack. A deed that is put on travels through
 * FlyIn, whose timer plays the dressing effect and then calls the subclass's UpdateDeed. ShowCharm
 * and ShowIntimacy put different tables through the same Tiers routine to fill their tip boxes.
 */
using Realm.Engine.Motion;

namespace Realm.Game.Modules.Equipment.Worn;

/// <summary>What somebody wears, set by set, around their figure.</summary>
public abstract class WornList<T> : BaseView<T> where T : class, new()
{
    protected const int InheritedPlace = 1;
    /// <summary>
    /// Both the length of the column tween and the delay before the refill, so the cells change
    /// just when the columns stand edge-on at 90 degrees.
    /// </summary>
    protected const float FlipSeconds = 0.12f;

    /// <summary>
    /// The flight time drives the tween and the timer that ends it; the two must stay equal, or the
    /// deed would vanish early or linger on its cell.
    /// </summary>
    const float DeedFlightSeconds = 0.6f, DressSeconds = 0.5f;
    const string DressEffect = "10502", Reached = "[00cc2d]{0}[-]", Total = "[FED600]{0}[-]";

    public override string url => "UI/Role/EquipList.assetbundle";
    public override ViewLayer layerType => ViewLayer.NoneLayer;
    public override ViewType viewType => ViewType.CityView;
    public override bool waiting => false;

    [Child("Background/TypeTog")]                 protected UIGrid go_typeTog;
    [Child("Background/TypeTog/0")]               protected SceneObject btn_mode;
    [Child("Background/TypeTog/btn_Blood")]       protected Button btn_blood;
    [Child("Background/TypeTog/btn_Star")]        protected Button btn_star;
    [Child("Background/go_markRoot/go_funcMark")] UISprite go_funcMark;
    [Child("Background/left")]                    protected SceneObject EquiptList;
    [Child("Background/btns/btn_4")]              protected Button btn4;
    [Child("Background/btns/btn_5")]              protected Button btn5;
    [Child("flowerTips")]                         protected SceneObject flowerTips;
    [Child("flowerTips/txt/curCharm")]            UILabel txtFlowerCharm;
    [Child("flowerTips/txt/attrList")]            UILabel txtFlowerAttrList;
    [Child("flowerTips/txt/totalAttr")]           UILabel txtFlowerAttrTotal;
    [Child("loveTips")]                           protected SceneObject loveTips;
    [Child("loveTips/txt/loverName")]             UILabel txtLoverName;
    [Child("loveTips/txt/loveValue")]             UILabel txtIntimate;
    [Child("loveTips/txt/attrList")]              UILabel txtLoveAttrList;
    [Child("loveTips/txt/totalAttr")]             UILabel txtLoveAttrTotal;
    [Child("dressing")]                           protected EffectSlot spriteDressEffect;
    [Child("flying")]                             protected ItemContainer flyingDeed;

    /// <summary>By their places: ordinary pieces with deed and guard, badges, and the inherited weapon.</summary>
    protected readonly Dictionary<int, ItemContainer> equipList = [], equipList1 = [], equipList2 = [];
    /// <summary>
    /// The host whose panel RiseOverHost looks up; it has to be set before that call, and where no
    /// panel is found the depths stay as they are.
    /// </summary>
    protected SceneObject? parent;
    /// <summary>The turn that the columns are in, and the flight of a deed.</summary>
    protected int VpTimeId, flightTimer;

    public override void Init()
    {
        (btn4.onPress, btn5.onPress) = (onFlowerPress, onLovePress);
        // The tweens are added switched off, so nothing turns on opening. TurnAway and TurnBack
        // fetch them without a null check and therefore need Init to have run.
        foreach (var column in EquiptList.Children)
            column.Add(new TweenRotation { to = new(0, 90, 0), duration = FlipSeconds, Enabled = false });
        GetLeftItemList();
    }

    /// <summary>
    /// Cell objects must be named with whole numbers, since the name is parsed as the place. Left
    /// and right columns share one dictionary, so a number used in both would keep just the cell of
    /// the right one.
    /// </summary>
    void GetLeftItemList()
    {
        WornCells.Collect(equipList, EquiptList.Find("L")!, EquiptList.Find("R")!);
        WornCells.Collect(equipList1, EquiptList.Find("L1")!, EquiptList.Find("R1")!);
        WornCells.Collect(equipList2, EquiptList.Find("L2")!);
    }

    /// <summary>Just above its host, and so below the host's own pop-ups.</summary>
    protected void RiseOverHost()
    {
        // Inactive panels are included because they may be shown later. All of them get the same
        // depth, which levels out any differences they had among themselves.
        if (UIPanel.Find(parent) is { } host)
            foreach (var panel in gameObject!.AllBelow<UIPanel>(includeInactive: true)) panel.depth = host.depth + 1;
    }

    // ---- tabs

    protected void Mark(SceneObject chosen, string sprite)
    {
        // Comparing each tab with the chosen one switches the old mark off and the new one on in a
        // single pass; every tab needs a child named "on".
        foreach (var tab in go_typeTog.Owner.Children) tab.Find("on")!.Active = tab == chosen;
        go_funcMark.spriteName = sprite;
        // Only X is taken from the tab, so the mark slides along the row and keeps its own height
        // and depth.
        go_funcMark.Owner.Position = go_funcMark.Owner.Position with { X = chosen.Position.X };
    }

    /// <summary>The columns turn away; then they are filled anew, and <see cref="TurnBack"/>.</summary>
    protected void TurnAway(Action refill)
    {
        foreach (var column in EquiptList.Children) column.Get<TweenRotation>()!.PlayForward();
        // A second change within the 0.12 seconds drops the first refill, so only the set chosen
        // last is filled in.
        Platform.Timers.Cancel(VpTimeId);
        VpTimeId = Opening.After(FlipSeconds, refill);
    }

    /// <summary>
    /// TurnAway does not call this; until it is called after a refill, the columns stay edge-on and
    /// cannot be seen.
    /// </summary>
    protected void TurnBack()
    {
        foreach (var column in EquiptList.Children) column.Get<TweenRotation>()!.PlayReverse();
    }

    // ---- a deed that is put on flies into its cell

    protected abstract void UpdateDeed();

    protected void FlyIn(PGoods deed, ItemContainer cell)
    {
        var (deeds, flier) = (SpriteDeedDModel.Instance, flyingDeed.Owner);
        // Ends a flight still under way before the flier is used again; otherwise the old timer
        // would hide the new deed halfway. The deed cut short gets no dressing effect and no
        // UpdateDeed of its own.
        EndDeedFlight();
        (flier.Active, flier.Position) = (true, deeds.recordwPos with { Z = flier.Position.Z });
        // The recorded start is cleared only after the flier has been placed on it.
        deeds.ResetRecord();
        flyingDeed.Show(deed.goodsId);
        // The target is turned into this view's local space, which fits because the flier is a
        // direct child of the view.
        TweenPosition.Begin(flier, DeedFlightSeconds, gameObject!.ToLocal(cell.Owner.Position));
        flightTimer = Opening.After(DeedFlightSeconds, () =>
        {
            // The effect is placed by looking up the deed's place in equipList, not by the cell
            // passed in, so both should be the same cell.
            ShowSpriteEquipDressEffect(GoodsConst.POS_DEED_SPRITE);
            EndDeedFlight();
            UpdateDeed();
        });
    }

    /// <summary>
    /// Also usable when no deed is flying: it just cancels the timer and hides the flier.
    /// </summary>
    protected void EndDeedFlight()
    {
        Platform.Timers.Cancel(flightTimer);
        flyingDeed.SetActive(false);
    }

    public void ShowSpriteEquipDressEffect(int pos) => ShowDressing(spriteDressEffect, pos);

    protected void ShowDressing(EffectSlot effect, int pos)
    {
        // Only equipList is searched; a place that it lacks plays nothing.
        if (!equipList.TryGetValue(pos, out var cell)) return;
        effect.Owner.Position = cell.Owner.Position;
        effect.Play(DressEffect, DressSeconds);
    }

    /// <param name="kind">0 for deeds, 1 for guards.</param>
    protected static int HighestGrade(int kind) =>
        (int)(GoodsConst.specialEquipMaxMisc?.num.FirstOrDefault()?.ElementAtOrDefault(kind) ?? 0);

    // ---- what charm and intimacy add, shown while their buttons are held

    public abstract void onFlowerPress(SceneObject button, bool pressed);
    public abstract void onLovePress(SceneObject button, bool pressed);

    /// <summary>
    /// Returns the pressed state that it has just assigned, so a caller can show or hide the box
    /// and decide in one condition whether its texts need filling.
    /// </summary>
    protected static bool Hold(SceneObject box, bool pressed)
    {
        box.SetLayer(Layers.TopUI);
        return box.Active = pressed;
    }

    protected void ShowCharm(string caption, uint charm, TierTexts texts)
    {
        // Rows are reduced to the three values that Tiers reads, which lets charm and intimacy
        // share it despite their different column names.
        var tiers = BaseDataMgr.instance.GetDataListByType<SysFlowerTargetVo>().Select(row => (row.att, row.att_sum, row.charm));
        txtFlowerCharm.text = caption + string.Format(Reached, $"{charm:#,0}");
        (txtFlowerAttrList.text, txtFlowerAttrTotal.text) = Tiers(tiers, charm, texts);
    }

    protected void ShowIntimacy(string partner, string captionKey, uint intimacy, TierTexts texts)
    {
        var tiers = BaseDataMgr.instance.GetDataListByType<SysIntimateTargetVo>().Select(row => (row.att, row.att_sum, row.intimate));
        txtLoverName.text = partner;
        // Here the number goes into a text looked up by key, whereas ShowCharm appends it to a
        // caption that is already finished.
        txtIntimate.text = Word(captionKey, string.Format(Reached, $"{intimacy:#,0}"));
        (txtLoveAttrList.text, txtLoveAttrTotal.text) = Tiers(tiers, intimacy, texts);
    }

    /// <summary>The keys of a tier that is reached, of one that is not, of their sum, and of the sum of none.</summary>
    protected readonly record struct TierTexts(string Reached, string Ahead, string Sum, string None)
    {
        /// <summary>
        /// Used as a format string, so a replacement must keep the {0} where the line goes.
        /// </summary>
        public string AheadColor { get; init; } = "[FFFFFF]{0}[-]";
    }

    /// <summary>A line for each tier, and what the reached ones add together.</summary>
    static (string Lines, string Total) Tiers(IEnumerable<(string Adds, string Sum, int Needs)> tiers, uint have, TierTexts texts)
    {
        List<string> lines = [];
        // Stands until a reached tier replaces it, so someone below the first tier sees the text
        // for none.
        string total = Word(texts.None);
        foreach (var (adds, sum, needs) in tiers)
        {
            // A row whose bonus does not hold at least an attribute and a value is left out
            // entirely, its sum included.
            if (StringUtils.GetStringToInt(adds) is not [var attribute, var value, ..]) continue;
            string name = VoUtils.GetRoleAttr(attribute);
            bool reached = have >= needs;
            lines.Add(string.Format(reached ? Reached : texts.AheadColor, Word(reached ? texts.Reached : texts.Ahead, name, value, needs)));
            // Nothing is added up here: each reached row overwrites the total with its own sum, so
            // the rows must run from low to high. With needs of 100, 500 and 1000 and 600 in hand,
            // two lines are green and the total is that of the 500 row.
            if (reached && StringUtils.GetStringToInt(sum) is [var summed, var all, ..])
                total = Word(texts.Sum, VoUtils.GetRoleAttr(summed), all);
        }
        return (string.Join('\n', lines), string.Format(Total, total));
    }
}
