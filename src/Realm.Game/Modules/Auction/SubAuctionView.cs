/*
 * Leads the player from job to type to kind and on to the lots, and keeps each choice in fields
 * that the requests read. HandleAfterOpenView builds the tabs once and then opens the page by
 * calling onJobClick itself, so an opening and a click take the same path. A type leads to
 * RequestKinds, and a kind, or a job on its own, leads to Reload and so to RequestPage. The
 * answers come back through DataUpdated, which shows either the kinds or the lots. One list of
 * types serves all job tabs and is moved below the one that is open.
 */
namespace Realm.Game.Modules.Auction;

/// <summary>
/// The market: a job, a type of goods, a kind of them, and then their lots. The types stand below the tab of the job that is chosen.
/// </summary>
public sealed partial class SubAuctionView : LotListPage<SubAuctionView>
{
    public const byte NO_TYPE = 0, NO_JOB = 0, NO_GRADE = 0;
    internal const int Jobs = 3;
    /// <summary>An arrow that points down, and one to the right.</summary>
    const float Unfolded = 90, Folded = -90;

    [Child("toggles")]                     SceneObject toggles;
    [Child("toggles/jobToggles/tab")]      UITable jobTable;
    [Child("toggles/auctionToggles")]      UIWidget typeList;
    [Child("toggles/auctionToggles/grid")] UIGrid typeGrid;
    [Child("itemToggles")]                 UIScrollView itemToggles;
    [Child("itemToggles/items")]           UIGrid itemGrid;

    /// <summary>
    /// Made on the first opening. Until then the three lists below are empty and not null.
    /// </summary>
    AuctionTypes? types;
    public List<SysAuctionVo> listVo => types?.listVo ?? [];
    public List<TypeInfo> typeInfo => types?.typeInfo ?? [];
    public List<ScreeningInfo> gradeScreeningInfo => types?.gradeScreeningInfo ?? [];

    // What is chosen; 0 is everything.
    public int curType;
    public new sbyte curSubType = -2;
    public byte job, grade;

    /// <summary>The goods that the page opens on.</summary>
    public ulong buyGoodsId;
    /// <summary>
    /// AutoSelect is true only while the page opens itself on given goods. OpenJobToggle tells that
    /// the types stand open below the tab of job. isFirst asks for the tabs to be built, and Clear
    /// sets it again.
    /// </summary>
    bool AutoSelect, OpenJobToggle, isFirst = true;
    /// <summary>The page shows kinds, or waits for them.</summary>
    bool choosesKind;

    protected override AuctionMode.ItemType RowType => AuctionMode.ItemType.auction;

    public void OpenView(int curType, ulong goodsid)
    {
        (this.curType, buyGoodsId) = (curType, goodsid);
        OpenView();
    }

    public override void Init()
    {
        base.Init();
        InitHeader();
    }

    public override void HandleAfterOpenView()
    {
        // OpenJobToggle is cleared here so that the page's own click on the player's job opens the
        // types and is not taken for a second click, which would fold them.
        AuctionItemlist = Mode.listAuction;
        (OpenJobToggle, curPage, job) = (false, 1, MeVo.instance.job);
        if (isFirst)
        {
            isFirst = false;
            // The type tabs are made from typeInfo, so the types have to be read first.
            GetlistVoInfo();
            InitAuctionTog();
            InitJobTog();
        }
        GetAutoSelectTog();
    }

    public override void HandleBeforeCloseView()
    {
        // Brings the type list back from the job tab it was moved to, so that it does not stay
        // there when the page closes.
        PutTypesAway();
        base.HandleBeforeCloseView();
    }

    public override void Clear()
    {
        base.Clear();
        isFirst = true;
    }

    public override void DataUpdated(object sender, int code)
    {
        // The answer that arrives decides what is seen: lots hide the kinds, and kinds hide the
        // lots.
        switch (code)
        {
            case AuctionMode.UPDATE_AUCTION_INFO:
                itemToggles.Owner.Active = false;
                updateInfo(Mode.listAuction);
                break;
            case AuctionMode.UPDATE_BUY_SUCCESS: OnBought(); break;
            case AuctionMode.UPDATE_SUBTYPE_INFO: SetSubTypeInfo(); break;
        }
    }

    /// <summary>The lots of what is chosen.</summary>
    public void getAuctionInfo() => AuctionControl.Instance.GetAuctionInfo((byte)curType, (byte)curSubType, grade, job, curPage);

    protected override void RequestPage()
    {
        choosesKind = false;
        getAuctionInfo();
    }

    /// <summary>The kinds of the chosen type, with the numbers of their lots.</summary>
    void RequestKinds()
    {
        // Set with the request and not with its answer, so that a reconnect repeats the right one
        // even if the answer was lost. Type 3 with job 2 is sent as 32.
        choosesKind = true;
        AuctionControl.Instance.GetSubtypeInfo((byte)(curType * 10 + job));
    }

    // The player goes on where the link broke: among the kinds, or among the lots.
    public override void OnReConnect()
    {
        if (choosesKind) RequestKinds();
        else base.OnReConnect();
    }

    /// <summary>Called after every choice of a type or kind. Only scripts do something here.</summary>
    public void UpdateTypeTable() { }

    // ---- the tabs

    /// <summary>Alchemy has no tab here, and the treasures go first.</summary>
    void GetlistVoInfo() => types = new(without: AuctionTypes.Alchemy, all: Word("SubBuyView_600"), first: AuctionTypes.Treasures);

    void InitAuctionTog()
    {
        const int gap = 4;
        (typeList.width, typeList.height) = ((int)typeGrid.cellWidth, (int)(typeInfo.Count * typeGrid.cellHeight) - gap);
        var template = typeGrid.Owner.Find("0")!;
        // The template only serves for copying. SetUp switches each tab on, as a copy of a hidden
        // node would stay hidden.
        template.Active = false;
        foreach (var info in typeInfo) SetUp(Named(typeGrid.Owner, template, $"{info.type}"), info.type_name, onTypeClick);
        typeGrid.Reposition();
    }

    void InitJobTog()
    {
        var template = jobTable.Owner.Find("0")!;
        // Job 0 finds the template itself under the name "0" and takes it as its tab; 1 to 3 get
        // copies. The names matter, since onJobClick reads the job from them.
        for (byte i = 0; i <= Jobs; i++)
            SetUp(Named(jobTable.Owner, template, $"{i}"), i == NO_JOB ? Word("SubAuctionView_300") : VoUtils.GetJobName(i), onJobClick);
        jobTable.Reposition();
    }

    static SceneObject Named(SceneObject parent, SceneObject template, string name)
    {
        // A tab that is already there is used again, so building twice adds no duplicates.
        if (parent.Find(name) is { } there) return there;
        var copy = template.Clone(parent);
        copy.Name = name;
        return copy;
    }

    static void SetUp(SceneObject tab, string name, UIWidgetContainer.VoidDelegate onClick)
    {
        tab.Active = true;
        tab.Find("select/name")!.Get<UILabel>()!.text = tab.Find("Sprite/name")!.Get<UILabel>()!.text = name;
        tab.GetOrAdd<Button>().onClick = onClick;
        Select(tab, false);
    }

    static void Select(SceneObject tab, bool on)
    {
        (tab.Find("select")!.Active, tab.Find("Sprite")!.Active) = (on, !on);
        tab.Find("arrow")?.LocalAngles = new(0, 0, on ? Unfolded : Folded);
    }

    /// <summary>
    /// With null for the chosen tab, all of them are shown as not selected.
    /// </summary>
    static void SelectOnly(SceneObject parent, SceneObject? chosen)
    {
        foreach (var tab in parent.Children) Select(tab, tab == chosen);
    }

    void PutTypesAway()
    {
        if (typeList.Alive()) UtilsHelper.AddChild(toggles, typeList.Owner, false);
    }

    /// <summary>Opens on the goods that were asked for, or on everything for the player's job.</summary>
    void GetAutoSelectTog()
    {
        // Goods without a table row are treated like none. A row whose jobs is 0 leaves the
        // player's own job in place.
        if (buyGoodsId != 0 && LotPrices.RowOf((uint)buyGoodsId) is { } vo)
        {
            AutoSelect = true;
            (curType, curSubType) = ((int)vo.type, (sbyte)vo.subtype);
            if (vo.jobs != 0) job = (byte)vo.jobs;
        }
        onJobClick(jobTable.Owner.Find($"{job}") ?? jobTable.Owner.Find("0")!);
        (buyGoodsId, AutoSelect) = (0, false);
    }

    void onJobClick(SceneObject go)
    {
        byte chosen = byte.Parse(go.Name);
        // A second click on the open job only folds the types away. The chosen type and the
        // request stay as they are. Job 0 has no types to fold, so each click on it loads again.
        if (chosen != NO_JOB && chosen == job && OpenJobToggle)
        {
            OpenJobToggle = false;
            SelectOnly(jobTable.Owner, null);
            PutTypesAway();
            jobTable.Reposition();
            return;
        }
        OpenJobToggle = chosen != NO_JOB;
        job = chosen;
        HideLots();
        if (OpenJobToggle)
        {
            // The list becomes a child of the clicked tab and not of the table, so SelectOnly on
            // the table still meets nothing but job tabs.
            UtilsHelper.AddChild(go, typeList.Owner, true, Vector3.One, new(0, -40, 0), Vector3.Zero);
            SelectOnly(typeGrid.Owner, null);
            SetTypeTogValue();
        }
        else
        {
            PutTypesAway();
            (curSubType, curType, grade) = (0, NO_TYPE, NO_GRADE);
        }
        UpdateTypeTable();
        // When the page opens on goods, onTypeClick may just have asked for kinds. This asks for
        // the lots after that and sets choosesKind to false, so a reconnect repeats the lots.
        Reload();
        SelectOnly(jobTable.Owner, go);
        jobTable.Reposition();
    }

    void SetTypeTogValue()
    {
        // A click by the player starts from everything of the job. Only an automatic opening keeps
        // the type and kind taken from the goods.
        if (!AutoSelect) (curSubType, curType, grade) = (0, NO_TYPE, NO_GRADE);
        // A type without a tab shows its lots all the same.
        else if (typeGrid.Owner.Find($"{curType}") is { } tab) onTypeClick(tab);
    }

    void onTypeClick(SceneObject go)
    {
        HideLots();
        SelectOnly(typeGrid.Owner, go);
        curType = int.Parse(go.Name);
        // Everything is shown for the player's own job, whichever job tab was open, and no kinds
        // are asked for.
        if (curType == NO_TYPE)
        {
            (curSubType, job, grade) = (0, MeVo.instance.job, NO_GRADE);
            UpdateTypeTable();
            Reload();
            return;
        }
        // Equipment drops the kind and grade chosen before, even when the page opens on goods.
        // Other types keep theirs until a kind is clicked.
        if (curType == AuctionTypes.Equipment) (curSubType, grade) = (0, NO_GRADE);
        // The note may still stand from an empty list of lots and would show beside the kinds.
        goNoItem.Show(false);
        RequestKinds();
        UpdateTypeTable();
    }

    void HideLots()
    {
        header.Active = false;
        ShowLots(false);
    }

    // ---- the kinds of a type

    void SetSubTypeInfo()
    {
        HideLots();
        itemToggles.Owner.Active = true;
        itemGrid.Fill<KindTile, PAuctionHouseSubtype>(Mode.subtypeInfo ?? [], OnClickKind);
        itemToggles.ResetPosition();
    }

    void OnClickKind(PAuctionHouseSubtype kind)
    {
        // Set before Reload, which sends it with the request for the first page.
        curSubType = (sbyte)kind.subtype;
        UpdateTypeTable();
        Reload();
    }
}

/// <summary>A kind of goods with the number of its lots.</summary>
public sealed class KindTile : UIEntry<PAuctionHouseSubtype>
{
    const int NoIcon = 10000;

    [Child("name")] UILabel name;
    [Child("num")]  UILabel num;
    [Child("icon")] UISprite icon;

    protected override void Show()
    {
        var page = SubAuctionView.Instance;
        // The kind is looked up together with the type, as the data names only the subtype. It
        // relies on curType still being the type whose kinds were asked for.
        var vo = page.listVo.Find(row => row.type == page.curType && row.subtype == data.subtype);
        name.SetLiteral(data.name);
        num.text = $"{Word("SubAuctionView_400")}{data.count}";
        // NoIcon stands in both when the table has no such row and when the row's icon is 0.
        icon.SetItemIcon(vo is { subtype_icon: not 0 } ? vo.subtype_icon : NoIcon);
    }
}
