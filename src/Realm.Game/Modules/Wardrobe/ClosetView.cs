/*
 * Shows the looks of one body part and lets the player try them on, save them as a suit or switch
 * suits. Turning on a suit's toggle leads through OnSelect and UpdateSuit, which copies the saved
 * suit into tmp, to SelectByType, which picks the look to show. Clicks on looks and parts then
 * change only tmp and selectItem, and Draw rebuilds the page from those and from ClosetMode.
 * OnSave sends what ToSave makes of tmp, and the answers come back through DataUpdated.
 */
namespace Realm.Game.Modules.Wardrobe;

/// <summary>
/// The wardrobe of the role window: all looks of a part, owned or not, and four suits. What is tried on shows on the hero; only what is owned
/// is saved.
/// </summary>
public sealed class ClosetView : BaseView<ClosetView>
{
    /// <summary>In the order of their cells. The face is no part of these suits.</summary>
    static readonly int[] Slots =
    [
        ClosetPartType.hair, ClosetPartType.body, ClosetPartType.weapon, ClosetPartType.glasses, ClosetPartType.facepiece, ClosetPartType.bubble,
    ];

    const byte FirstSuit = 1, LastSuit = 4;
    const string ActivateEffect = "10500";

    public override bool IsLazyUI => true;
    public override int panelID => Function.Wardrobe;

    [Child("left/top/grid")]            SceneObject suits;
    [Child("left/bottom/grid")]         UIGrid parts;
    [Child("left/btn_save")]            Button save;
    [Child("left/btn_revert")]          Button revert;
    [Child("mid/model")]                TurningModel role;
    [Child("mid/bubble")]               SceneObject talk;
    [Child("mid/bubble/head/icon")]     UISprite head;
    [Child("mid/bubble/picture")]       UISprite bubble;
    [Child("right/top/1")]              UIToggle tog1;
    [Child("right/top/2")]              UIToggle tog2;
    [Child("right/bottom1")]            SceneObject right1;
    [Child("right/bottom1/scrollView")] UIScrollView looks;
    [Child("right/bottom1/scrollView/grid")] UIGrid grid;
    [Child("right/bottom1/prop")]       AttributeList propers;
    [Child("right/bottom1/btn_get")]    Button btnGet;
    [Child("right/bottom1/btn_get/effect")] EffectSlot effect;
    [Child("right/bottom2")]            SceneObject right2;
    [Child("right/bottom2/scrollView/grid")] UIGrid grid2;
    [Child("right/bottom2/none")]       EmptyNote noAttr;

    /// <summary>What each part shows, also what is only tried on.</summary>
    readonly PWardrobeSuit tmp = new();
    /// <summary>
    /// The suit on the page, which may differ from Mode.CurSuitType, the suit in use.
    /// </summary>
    byte curSuitType;
    /// <summary>
    /// The part whose looks are listed; Listed and UpdateModel depend on it.
    /// </summary>
    int curType;
    /// <summary>The look that the page was opened for.</summary>
    uint guideGoodsId;
    /// <summary>
    /// The look whose attributes and main action are shown. SelectByType puts it on again when its
    /// part is listed, so it must be cleared when the look is to stay off.
    /// </summary>
    SysWardrobe? selectItem;
    /// <summary>The main button wears the suit instead of saving it.</summary>
    bool isWearState;

    static ClosetMode Mode => ClosetMode.Instance;
    /// <summary>
    /// Looked up at each use, because ClosetMode replaces the suit objects when an answer arrives.
    /// It is null for a suit that was never saved, and before the first answer.
    /// </summary>
    PWardrobeSuit? Saved => Mode.GetSuitById(curSuitType);

    /// <summary>
    /// This hands out the live object, so it changes with every look tried on.
    /// </summary>
    public PWardrobeSuit GetPreSaveSuit() => tmp;

    /// <param name="goodsId">A look.</param>
    /// <param name="togType">Its part of the body.</param>
    public void OpenView(uint goodsId, int togType)
    {
        (guideGoodsId, curType, curSuitType) = (goodsId, togType, Mode.CurSuitType);
        OpenView();
    }

    // ---- opening

    public override void Init()
    {
        foreach (var suit in suits.Children)
        {
            // The cells must be named by their suit numbers; HandleAfterOpenView finds them by the
            // same names.
            byte number = byte.Parse(suit.Name);
            suit.Get<UIToggle>()!.onChange = on => { if (on) OnSelect(number); };
        }
        (save.onClick, revert.onClick, btnGet.onClick) = (OnSave, OnRevert, OnShowGet);
        tog1.onChange = on => { if (on) (right1.Active, right2.Active) = (true, false); };
        tog2.onChange = on => { if (on) (right1.Active, right2.Active) = (false, true); };
    }

    public override void RegisterUpdateHandler() => Listen(Mode, DataUpdated);

    public override void HandleAfterOpenView()
    {
        tog1.ForceOn();
        role.ShowMe();
        (role.Display as RoleDisplay)?.PlayShowAnimation();
        // The clamp guarantees a number within the four cells: 0 opens suit 1, and 7 would open
        // suit 4.
        suits.Find(Math.Clamp(curSuitType, FirstSuit, LastSuit).ToString())!.Get<UIToggle>()!.ForceOn();
        // The page is drawn first from what is already known, and the answer refreshes it through
        // ON_UPDATE_INFO.
        ClosetControl.Instance.RequestInfo();
    }

    public override void DataUpdated(object sender, int code)
    {
        switch (code)
        {
            // UpdateSuit is called rather than OnSelect so that selectItem survives and is tried
            // on again. Other looks that were only tried on are dropped, as tmp is copied afresh.
            case ClosetMode.ON_UPDATE_INFO: UpdateSuit(curSuitType); break;
            // The parts in tmp stay as they are; drawing again compares them with the new saved
            // suit and the suit in use.
            case ClosetMode.ON_SAVE_SUIT or ClosetMode.UPDATE_CUR_SUIT: Draw(); break;
            case ClosetMode.ACTIVE_FASHION:
                Draw();
                // This has to follow Draw, which sets the button's text by the look's state; the
                // next Draw replaces it again.
                btnGet.text = Word("ClosetView_4300");
                break;
        }
    }

    // ---- suits and parts

    void OnSelect(byte suit)
    {
        // Otherwise the look chosen for the previous suit would be tried on over this one.
        selectItem = null;
        UpdateSuit(suit);
    }

    /// <summary>Shows a suit as it was saved.</summary>
    public void UpdateSuit(byte type)
    {
        curSuitType = type;
        // A suit that was never saved empties the slots.
        foreach (int part in Slots) ClosetMode.SetPart(tmp, part, Saved == null ? 0 : ClosetMode.PartOf(Saved, part));
        SelectByType(curType);
    }

    /// <summary>Lists the looks of a part, and tries on the one that was asked for; else the chosen one, the worn one, or what can be activated.</summary>
    public void SelectByType(int type)
    {
        if (curType != type) looks.ResetPosition();
        // Listed filters by curType, so this comes before it.
        curType = type;
        var listed = Listed();
        uint worn = ClosetMode.PartOf(tmp, type);
        // If the part wears something, only that look is sought: with 205 worn, a look ready to be
        // activated is passed over, even when 205 is not listed. With 0 worn, the first one ready
        // to be activated is taken.
        var wanted = listed.Find(row => row.id == guideGoodsId) ?? (selectItem?.type == type ? selectItem : null)
            ?? listed.Find(row => worn != 0 ? row.id == worn : StateOf(row.id) == WardrobeState.canActive);
        // The request counts once; kept, it would override the player's later choices.
        guideGoodsId = 0;
        if (wanted != null) PreWear(wanted);
        else
        {
            selectItem = null;
            Draw();
        }
    }

    List<SysWardrobe> Listed() => Mode.WardrobeList.FindAll(row => row.type == curType);
    /// <summary>
    /// Judged against tmp, not the saved suit, so an owned look counts as worn as soon as it is
    /// tried on.
    /// </summary>
    WardrobeState StateOf(uint id) => Mode.GetState(id, tmp);

    /// <summary>
    /// Ownership is not asked here; Counts and ToSave sort that out when saving.
    /// </summary>
    public void PreWear(SysWardrobe look)
    {
        selectItem = look;
        ClosetMode.SetPart(tmp, (int)look.type, look.id);
        Draw();
    }

    void TakeOff(int part)
    {
        ClosetMode.SetPart(tmp, part, 0);
        // Without this, the next SelectByType for the part would put the look straight back on.
        if (selectItem?.type == part) selectItem = null;
        Draw();
    }

    // ---- drawing

    void Draw()
    {
        parts.Fill<PartItem, PartSlot>([.. Slots.Select(part =>
        {
            uint id = ClosetMode.PartOf(tmp, part);
            return new PartSlot(part, BaseDataMgr.instance.GetDataById<SysWardrobe>(id), Counts(part), part == curType, Mode.activeHHHD.Contains((byte)part), TakeOff);
        })], slot => SelectByType(slot.Part));
        // For a part with a button, GetState tests ownership before wear, so IsWorn needs an owned
        // look, while IsShown is also true of one that is only tried on.
        grid.Fill<LookCell, Look>([.. Listed().Select(row => Look.Of(row) with
        {
            IsOwned = Mode.IsInWardrobe(row.id), IsWorn = StateOf(row.id) == WardrobeState.worn, IsShown = ClosetMode.PartOf(tmp, curType) == row.id,
            IsChosen = row == selectItem, IsDue = StateOf(row.id) == WardrobeState.canActive,
        })], look => PreWear(BaseDataMgr.instance.GetDataById<SysWardrobe>(look.Id)!));
        propers.Show(selectItem?.attribute);
        ShowGetButton();
        CheckSuit();
        UpdateTotalProp();
        UpdateModel();
    }

    void ShowGetButton()
    {
        btnGet.Owner.Active = selectItem != null;
        if (selectItem == null) return;
        var state = StateOf(selectItem.id);
        btnGet.text = Word(state == WardrobeState.canActive ? "ClosetView_4000" : state == WardrobeState.none ? "ClosetView_4100" : "ClosetView_4200");
        effect.Show(ActivateEffect, state == WardrobeState.canActive);
    }

    void UpdateTotalProp()
    {
        // Before the first answer there is no sum, which shows the same empty note as a collection
        // without attributes.
        var sum = Mode.GetTotalProp() ?? [];
        noAttr.Show(sum.Count == 0);
        AttrRow.Fill(grid2, sum.Select(pair => ((int)pair.Key, (long)pair.Value, 0L)));
    }

    void UpdateModel()
    {
        bool talks = curType == ClosetPartType.bubble;
        // With no bubble worn, the first listed one serves as a preview without entering tmp. If
        // none is listed either, shown is 0 and the talk area stays hidden.
        uint shown = tmp.bubble != 0 ? tmp.bubble : Listed().FirstOrDefault()?.id ?? 0;
        (role.Owner.Active, talk.Active) = (!talks, talks && shown != 0);
        if (talks)
        {
            head.SetHeadIcon(MeVo.instance.custom_icon ?? "", MeVo.instance.job, MeVo.instance.sex);
            bubble.SetCommon(shown.ToString());
        }
        else Dressing.Wear(role.Display as RoleDisplay, [.. Slots.Select(part => ClosetMode.PartOf(tmp, part)).Where(id => id != 0)]);
    }

    // ---- saving

    /// <summary>An empty part counts, and a look that is owned. What is only tried on changes nothing.</summary>
    bool Counts(int part) => ClosetMode.PartOf(tmp, part) is var id && (id == 0 || Mode.IsInWardrobe(id));

    /// <summary>
    /// With 301 saved, trying on 305 gives 305 if it is owned and 301 if not, while taking the part
    /// off gives 0. In a suit never saved, a look that is not owned gives 0.
    /// </summary>
    uint ToSave(int part) => Counts(part) ? ClosetMode.PartOf(tmp, part) : Saved == null ? 0 : ClosetMode.PartOf(Saved, part);

    void CheckSuit()
    {
        // The comparison uses what would be sent, so trying on looks that are not owned never
        // counts as a change.
        bool differs = Array.Exists(Slots, part => ToSave(part) != (Saved == null ? 0 : ClosetMode.PartOf(Saved, part)));
        isWearState = Saved != null && !differs;
        // The button appears for changes to save, or for an unchanged saved suit that is not in
        // use yet. An empty suit that was never saved offers neither.
        save.Owner.Active = differs || isWearState && curSuitType != Mode.CurSuitType;
        revert.Owner.Active = differs;
        save.text = Word(isWearState ? "ClosetView_4500" : Saved == null ? "ClosetView_4600" : "ClosetView_4400");
    }

    void OnSave(SceneObject go)
    {
        // CheckSuit set this flag at the last Draw, together with the button's text, so the click
        // does what the button says. The head is sent as 0, which SaveSuit turns into the hero's
        // own face.
        if (isWearState) ClosetControl.Instance.UseSuit(curSuitType);
        else
            ClosetControl.Instance.SaveSuit(curSuitType, 0, ToSave(ClosetPartType.body), ToSave(ClosetPartType.weapon), ToSave(ClosetPartType.glasses),
                ToSave(ClosetPartType.facepiece), ToSave(ClosetPartType.bubble), ToSave(ClosetPartType.hair));
    }

    /// <summary>
    /// Going through OnSelect also clears selectItem, so the look being tried on does not return.
    /// </summary>
    void OnRevert(SceneObject go) => OnSelect(curSuitType);

    void OnShowGet(SceneObject go)
    {
        if (selectItem == null) return;
        // A look that is already owned also leads to the guide. For one ready to be activated, its
        // item in the bag is used, and nothing happens if no such item is found.
        if (StateOf(selectItem.id) != WardrobeState.canActive) GoodsGuideToGetView.Instance.OpenTheView(selectItem.goods);
        else if (GoodsMode.Instance.GetFashionGoodsId(selectItem.id) is not 0 and var item) GoodsControl.Instance.UseGoods(item, "");
    }

    public override void OnReturn()
    {
        // Saving or wearing goes before getting a look when both buttons are shown.
        if (save.Owner.Active) save.PressByKey();
        else if (btnGet.Owner.Active) btnGet.PressByKey();
    }

    public override void HandleBeforeCloseView()
    {
        (guideGoodsId, selectItem) = (0, null);
        // The toggles are left off without running their handlers, and the next opening turns on
        // the one it needs.
        foreach (var suit in suits.Children) suit.Get<UIToggle>()!.Set(false, notify: false);
        base.HandleBeforeCloseView();
    }
}

/// <summary>What a part of the suit shows.</summary>
/// <param name="IsActived">It is empty, or owned.</param>
public sealed record PartSlot(int Part, SysWardrobe? Look, bool IsActived, bool IsChosen, bool IsDue, Action<int> TakeOff);

public sealed class PartItem : UIEntry<PartSlot>
{
    [Child("diban")] UISprite bgEff;
    [Child("bg")]    UISprite bg;
    [Child("icon")]  UISprite icon;
    [Child("empty")] UISprite empty;
    [Child("name")]  UILabel name;
    [Child("on")]    SceneObject on;
    [Child("off")]   Button off;
    [Child("hhhd")]  SceneObject hhhd;

    /// <summary>
    /// The part is read at the click, so the handler set once here follows whatever slot the cell
    /// shows by then.
    /// </summary>
    protected override void Init() => off.onClick = _ => data.TakeOff(data.Part);

    protected override void Show()
    {
        node.Name = data.Part.ToString();
        bool worn = data.Look != null;
        (icon.Owner.Active, empty.Owner.Active, off.Owner.Active, on.Active, hhhd.Active) = (worn, !worn, worn, data.IsChosen, data.IsDue);
        name.text = data.Look == null ? ClosetMode.GetPartName(data.Part) : Look.ShortName(data.Look.name);
        // An empty part takes the frame of quality 0.
        int quality = (int)(data.Look?.quality ?? 0);
        UIUtils.ShowFrame(bg, bgEff, quality);
        if (worn) icon.SetItemIcon(data.Look!.icon);
        else empty.SetCommon(ClosetMode.GetPartIcon(data.Part));
        // Grey marks a look that is tried on but not owned; an empty part keeps its colour.
        icon.grey = !data.IsActived;
    }
}
