/*
 * Runs the tabs, the choice of page and the saving for the followed goods. The first opening loads
 * the tables, builds the menus and then the tabs; switching on a tab sets curType, and
 * UpdateViewInfo shows the matching page and runs its update method. Together curType, curFilter
 * and curJob pick the saved entry that FetchFocus puts into CurFocus. Ticks change CurFocus only,
 * Send passes it to the server, and the UPDATE_FOCUSON notice draws the page anew from what is
 * saved.
 */
namespace Realm.Game.Modules.Auction;

/// <summary>
/// What the player follows: slots of equipment by job and set, slots of wing gear by grade, or single goods. It edits copies, and the
/// server tells what has become of them.
/// </summary>
public sealed partial class SubFocusOnView : BaseView<SubFocusOnView>
{
    public override bool IsLazyUI => true;

    [Child("itemKindView")] UIGrid itemKindView;
    [Child("1")]            SceneObject equipmentPage;
    [Child("2")]            SceneObject wingPage;
    [Child("3")]            SceneObject goodsPage;
    [Child("4")]            SceneObject groupPage;
    [Child("btn_ok")]       Button btn_ok;
    [Child("btn_reset")]    Button btn_reset;

    /// <summary>Copies of what is saved for the present choice; the first one is edited.</summary>
    public List<PAuctionHouseFocus> CurFocus = [];
    /// <summary>
    /// The choice by which entries are fetched and created. A filter or job of 0 is not chosen:
    /// UpdateView1 replaces it with a default, while the goods pages leave it at 0.
    /// </summary>
    public int curType, curFilter, curJob;
    public List<ScreeningInfo> curgradeList = [];
    List<SceneObject> SubView = [];
    /// <summary>
    /// Null until the first opening; the properties below then give empty lists.
    /// </summary>
    AuctionTypes? types;
    bool isFirst = true;

    public List<SysAuctionVo> listVo => types?.listVo ?? [];
    public List<TypeInfo> typeInfo => types?.typeInfo ?? [];
    public List<ScreeningInfo> gradeScreeningInfo => types?.gradeScreeningInfo ?? [];

    public override void Init()
    {
        SubView = [equipmentPage, wingPage, goodsPage, groupPage];
        foreach (var page in SubView) page.Active = false;
        (btn_ok.onClick, btn_reset.onClick) = (OnClickSave, OnClickReset);
    }

    public override void RegisterUpdateHandler() => Listen(AuctionMode.Instance, DataUpdated);

    public override void HandleAfterOpenView()
    {
        // The order below matters: the menus and slots read the tables, and the tabs come last
        // because showing a type uses the menus. Later openings keep the choice made before.
        if (!isFirst) return;
        isFirst = false;
        GetlistVoInfo();
        InitView1();
        InitView2();
        updateType();
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code == AuctionMode.UPDATE_FOCUSON) UpdateViewInfo();
    }

    public override void HandleBeforeCloseView()
    {
        // A menu is null if the view closes before it was built.
        foreach (var menu in (ReadOnlySpan<FocusMenu?>)[jobMenu, stageMenu, gradeMenu]) menu?.TurnBack();
        base.HandleBeforeCloseView();
    }

    void GetlistVoInfo() => types = new();

    // ---- types

    void updateType()
    {
        var template = itemKindView.Owner.Find("0")!;
        foreach (var info in typeInfo)
        {
            // The tab is named after its type, and onTypeChange parses that name back: tab "3"
            // sets curType to 3. A tab that exists already is used again.
            var tab = itemKindView.Owner.Find($"{info.type}") ?? template.Clone(itemKindView.Owner);
            (tab.Name, tab.Active) = ($"{info.type}", true);
            tab.Find("select/name")!.Get<UILabel>()!.text = tab.Find("Sprite/name")!.Get<UILabel>()!.text = info.type_name;
            var toggle = tab.Get<UIToggle>()!;
            toggle.onChange = onTypeChange;
            if (info.type == AuctionTypes.Equipment) toggle.ForceOn();
        }
        template.Active = false;
        itemKindView.Reposition();
    }

    void onTypeChange(bool state)
    {
        // The handler is shared by the tabs and gets only the state, so the toggle that is
        // reporting must be asked for its node.
        var tab = UIToggle.current!.Owner;
        tab.Find("arrow")?.LocalAngles = new(0, 0, state ? 0 : 180);
        (tab.Find("select")!.Active, tab.Find("Sprite")!.Active) = (state, !state);
        // The tab being left only changes its look. The one switched on starts without filter and
        // job, so a set chosen for equipment is not carried into another type.
        if (!state) return;
        (curType, curFilter, curJob) = (int.Parse(tab.Name), 0, 0);
        UpdateViewInfo();
    }

    public void resetTypeState()
    {
        foreach (var tab in itemKindView.Owner.Children) tab.Get<UIToggle>()?.value = tab.Name == $"{AuctionTypes.Treasures}";
    }

    /// <summary>Shows what is saved for the present type. What was ticked and not saved is gone.</summary>
    public void UpdateViewInfo()
    {
        // Must be set before the update runs: FollowGoods takes the subtypes of a new entry from
        // this list.
        curgradeList = gradeScreeningInfo.FindAll(grades => grades.type == curType);
        var (page, update) = (uint)curType switch
        {
            AuctionTypes.WingGear => (wingPage, UpdateView2),
            AuctionTypes.Materials or AuctionTypes.Gems or AuctionTypes.Treasures => (goodsPage, UpdateView3),
            AuctionTypes.Books or AuctionTypes.Companions or AuctionTypes.Alchemy => (groupPage, UpdateView4),
            _ => (equipmentPage, (Action)UpdateView1),
        };
        foreach (var other in SubView) other.Active = other == page;
        update();
    }

    void FetchFocus() => CurFocus = AuctionMode.Instance.GetPAuctionHouseFocusData(curType, curFilter, curJob);

    // ---- ticks

    PAuctionHouseFocus? Saved => CurFocus.FirstOrDefault();

    /// <summary>
    /// Called only when Saved is null, so the new entry becomes the first one and later ticks edit
    /// it.
    /// </summary>
    void Follow(List<byte> subtypes, List<uint> goods) =>
        CurFocus.Add(new() { type = (byte)curType, filter = (byte)curFilter, job = (byte)curJob, subtypeList = subtypes, goodsList = goods });

    void FollowSlot(byte slot, bool on)
    {
        // Unticking the last slot leaves an entry with an empty list, which is still sent on
        // saving. Without an entry, unticking does nothing.
        if (!on) Saved?.subtypeList.Remove(slot);
        else if (Saved is not { } saved) Follow([slot], []);
        else if (!saved.subtypeList.Contains(slot)) saved.subtypeList.Add(slot);
    }

    // ---- saving

    void OnClickSave(SceneObject go) => Send(isReset: false);

    void OnClickReset(SceneObject go)
    {
        // An entry made by a tick that is not saved yet counts too.
        if (Saved == null)
        {
            MessageManager.Show(Word("SubFocusOnView_200"));
            return;
        }
        ConfirmMgr.Instance.ShowCommonAlert2(Word("SubFocusOnView_100"), ConfirmCommands.AUCTIONFOCUS, () =>
        {
            // Saved is read again here, because a notice may have replaced CurFocus while the
            // question was open. The lists are emptied and the entry stays, so the server still
            // gets its type, filter and job.
            Saved?.goodsList.Clear();
            Saved?.subtypeList.Clear();
            Send(isReset: true);
        });
    }

    void Send(bool isReset)
    {
        // Set before the request leaves, so that it already holds when the answer arrives.
        AuctionMode.Instance.IsReset = isReset;
        AuctionControl.Instance.Focus(CurFocus);
    }
}
