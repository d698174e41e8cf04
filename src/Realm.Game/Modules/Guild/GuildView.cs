/*
 * Runs the guild window: it picks the page to open, switches between pages and asks the server for
 * their data. OpenView stores the wanted page in toggleIndex, then HandleAfterOpenView switches on
 * the main tab that leads there. TabViewOnClick looks the tab up in pages and runs its open or
 * close action. For a tab with a group, OpenGroup shows the inner tabs and switches one on, which
 * opens the page itself. Init must have filled pages before a tab can be used.
 */
namespace Realm.Game.Modules.Guild;

/// <summary>
/// The hall of the player's guild. Five tabs lead to its pages, three of them by way of tabs of their own; each page is a class of its
/// own that stands on a part of this window's layout, and is made when it is first wanted.
/// </summary>
public sealed partial class GuildView : BaseView<GuildView>
{
    /// <summary>
    /// Counts up from 1, so IndexMember is 2 and SecretArea 11; a name put in the middle would
    /// shift those after it.
    /// </summary>
    public enum ToggleIndex
    {
        IndexInfo = 1, IndexMember, IndexBenefit, IndexActivity, IndexApply, IndexMall, War, GuildList, IndexSalary, Boss, SecretArea,
    }

    /// <summary>
    /// The first is a distance, by which the window moves to the right; the other two are delays
    /// after opening.
    /// </summary>
    const float ShiftedBy = 30, UntilApplications = 0.1f, UntilDevotion = 1;

    public override string url => "UI/Guild/GuildView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override bool IsShowMoney => true;
    public override bool IsHideMainView => true;
    public override int panelID => Function.Guild;
    public override bool isDestroy => true;

    [Child("banner")]                   UISprite banner;
    [Child("guildname")]                UILabel guildName;
    [Child("guildlevel")]               UILabel guildLevel;
    [Child("function/ckb_home")]        UIToggle togInfo;
    [Child("function/ckb_benefit")]     UIToggle togBenefit;
    [Child("function/ckb_weal")]        UIToggle togWeal;
    [Child("function/ckb_activity")]    UIToggle togActivity;
    [Child("function/ckb_depot")]       UIToggle togStorage;
    [Child("togInfo")]                  SceneObject go_togInfo;
    [Child("togInfo/ckb_main")]         UIToggle togMain;
    [Child("togInfo/ckb_member")]       UIToggle togMember;
    [Child("togInfo/ckb_list")]         UIToggle togList;
    [Child("togWeal")]                  SceneObject go_togWeal;
    [Child("togWeal/ckb_mall")]         UIToggle togMall;
    [Child("togWeal/ckb_salary")]       UIToggle togSalary;
    [Child("togWeal/ckb_redPackage")]   UIToggle togRedPackage;
    [Child("togActivity")]              SceneObject go_togActivity;
    [Child("togActivity/ckb_devote")]   UIToggle togDevote;
    [Child("togActivity/ckb_war")]      UIToggle togWar;
    [Child("togActivity/ckb_boss")]     UIToggle togBoss;
    [Child("togActivity/ckb_secretArea")] UIToggle togSecretArea;

    /// <summary>
    /// These four belong to the window and get their part of the layout when their tab is first
    /// opened. The other pages are reached through their Instance.
    /// </summary>
    public readonly GuildInfoView m_guildInfoView = new();
    public readonly GuildMenberView m_memberView = new();
    public readonly GuildSalaryView m_salary = new();
    public readonly GuildStorageView m_storageView = new();

    /// <summary>The page that was asked for.</summary>
    ToggleIndex toggleIndex = ToggleIndex.IndexInfo;
    /// <summary>Chosen in the shop when that is shown next; 0 for none.</summary>
    uint openGoodsId;
    /// <summary>The members are shown in order to share power with them.</summary>
    bool isPower;

    /// <summary>What a tab does when it is switched on and off.</summary>
    readonly Dictionary<UIToggle, (Action Open, Action Close)> pages = [];

    // ---- opening

    /// <param name="otherData">For the shop: the goods to choose there, a number or the first one of a list.</param>
    public void OpenView(ToggleIndex index, object? otherData)
    {
        // Leaves before anything is stored, so a refused opening does not change the wanted page
        // or goods.
        if (MeVo.instance.guildId == 0)
        {
            MessageManager.Show(Word("GuildView_4100"));
            return;
        }
        // The number 5 gives 5, a list of 7 and 9 gives 7; an empty list or anything else gives 0,
        // which chooses nothing.
        openGoodsId = otherData switch { uint goods => goods, List<uint> list => list.FirstOrDefault(), _ => 0 };
        toggleIndex = index;
        // The page and goods must be stored by now, since opening reads toggleIndex at once.
        OpenView();
        NoteFirstOpening();
    }

    /// <summary>For scripts: to share power with a member.</summary>
    public void OpenPowerView()
    {
        (isPower, toggleIndex) = (true, ToggleIndex.IndexInfo);
        OpenView();
        NoteFirstOpening();
    }

    /// <summary>Until the player has looked at guilds, their button has a dot.</summary>
    public static void NoteFirstOpening()
    {
        // The flag is saved, so this does its work once and later openings end here.
        if (LocalVarManager.GetBool(GuildMode.HasOpened)) return;
        LocalVarManager.SetBool(GuildMode.HasOpened, true);
        // Has the dots reckoned again, now that the flag is set.
        GuildMode.Instance.NeedReCheckTips = true;
    }

    public override void Init()
    {
        // Init can run again for a new layout, whose tabs are new keys; the entries of the old one
        // must go.
        pages.Clear();
        Add(togMain, m_guildInfoView, "main", m_guildInfoView.Show);
        Add(togMember, m_memberView, "member", () => m_memberView.OpenTheView(isPower));
        Add(togSalary, m_salary, "salary", m_salary.Show);
        Add(togStorage, m_storageView, "depot", m_storageView.Show);
        Add(togMall, GuildMallView.Instance, "mall", OpenShop);
        Add(togBenefit, GuildBenefitView.Instance, "benefit", OpenBenefits);
        Add(togDevote, GuildActivityView.Instance, "activity");
        Add(togRedPackage, GuildRedPacketView.Instance, "redPackage");
        Add(togWar, FamilyWarView.Instance, "FamilyWarView");
        Add(togList, GuildListView.Instance, "guildList");
        Add(togBoss, GuildBossView.Instance, "GuildBossView");
        Add(togSecretArea, GuildSecretAreaNewView.Instance, "GuildSecretAreaNewView");
        // Opening one of these three main tabs opens no page directly but shows its inner tabs and
        // switches one on. The last argument is the usual one.
        pages.Add(togInfo, (() => OpenGroup(go_togInfo, togMain), () => CloseGroup(go_togInfo)));
        pages.Add(togWeal, (() => OpenGroup(go_togWeal, togMall), () => CloseGroup(go_togWeal)));
        pages.Add(togActivity, (() => OpenGroup(go_togActivity, togDevote), () => CloseGroup(go_togActivity)));
        // Wired once pages is complete, because the handler looks tabs up there without a
        // fallback.
        foreach (var tab in pages.Keys) tab.onChange = TabViewOnClick;
        // Rows of members open it, on whichever page they stand.
        GuildRuleView.Instance.gameObject = FindChild("menu");
        // It has no tab, so it is not in pages and HandleBeforeCloseView does not close it by that
        // way.
        SetSubViewInfo(GuildRuleView.Instance, UISubViewGroupType.None);
        UpdateRedPointState();
        // Hidden until the first Update works out its true state.
        hhh_member.Active = false;
        gameObject!.LocalPosition += new Vector3(ShiftedBy, 0, 0);
    }

    /// <summary>
    /// For pages without an Instance. The layout is built at the first opening. Closing the window
    /// runs the close action of every tab, also of those never opened, hence the test of isBuild
    /// before Hide.
    /// </summary>
    void Add(UIToggle tab, SimpleView page, string path, Action show) => pages.Add(tab, (() =>
    {
        if (!page.isBuild) page.buildView(FindChild(path));
        show();
    }, () => { if (page.isBuild) page.Hide(); }));

    /// <summary>
    /// For pages that are views of their own. The node is looked up when the page has none yet, and
    /// the page's own OpenView is used unless a special way to open it is given, as for the shop.
    /// </summary>
    void Add<V>(UIToggle tab, BaseView<V> page, string path, Action? open = null) where V : class, new()
    {
        SetSubViewInfo(page, UISubViewGroupType.None);
        pages.Add(tab, (() =>
        {
            page.gameObject ??= FindChild(path);
            (open ?? page.OpenView)();
        }, page.CloseView));
    }

    public override void RegisterUpdateHandler()
    {
        // GuildMode has a handler of its own for the banner and for leaving the guild; the other
        // three models only concern the dots.
        Listen(GuildMode.Instance, UpdateGuildIdChangedHandle);
        Listen(FamilyWarModel.Instance, DataUpdated);
        Listen(GuildBossMode.Instance, DataUpdated);
        Listen(GuildSecretAreaNewMode.Instance, DataUpdated);
    }

    public override void HandleAfterOpenView()
    {
        ShowBanner();
        // Translates the wanted page into its main tab. IndexSalary gives togWeal, and OpenGroup
        // later picks togSalary within it. Pages not named here, such as GuildList, switch no tab
        // on.
        var first = toggleIndex switch
        {
            ToggleIndex.IndexInfo or ToggleIndex.IndexMember => togInfo,
            ToggleIndex.IndexBenefit or ToggleIndex.IndexMall or ToggleIndex.IndexSalary => togWeal,
            ToggleIndex.IndexActivity or ToggleIndex.War or ToggleIndex.Boss or ToggleIndex.SecretArea => togActivity,
            _ => null,
        };
        first?.Set(true);
        if (toggleIndex == ToggleIndex.IndexApply)
        {
            // Applications open in a view of their own after a short delay, and the return below
            // skips the requests, dots and devotion.
            Opening.After(UntilApplications, static () => GuildApplyView.Instance.OpenView());
            return;
        }
        AskForAll();
        UpdateActivityDots();
        // Puts devotion on the money bar; CloseView brings the gold back.
        Opening.After(UntilDevotion, static () => MoneyView.Instance.ShowDevotion());
    }

    /// <summary>
    /// Asks for the data of the pages anew at each opening that gets this far. The lists of
    /// applicants and stored goods are emptied first, so that old entries do not pass for new ones.
    /// </summary>
    static void AskForAll()
    {
        var mode = GuildMode.Instance;
        ulong guild = MeVo.instance.guildId;
        mode.RequestPrayInfo();
        mode.GetGuildBaseInfo(guild);
        mode.GetGuildMembersInfo(guild, true);
        mode.GetGuildGiftInfo();
        GuildControl.Instance.Request_31_81();
        mode.GetHiringInfo();
        (mode.VerifyList, mode.DepotItems) = (null, null);
        mode.ClearMemberList(1);
        // Must stay after VerifyList is emptied, so that the clearing cannot wipe out an answer.
        // Players without the permission do not ask.
        if (mode.CheckPermissionNoneElder()) mode.VerifyGuildList();
    }

    public override void CloseView()
    {
        // Undoes ShowDevotion, as the money bar is shared with other windows.
        MoneyView.Instance.ShowGold();
        base.CloseView();
    }

    public override void HandleBeforeCloseView()
    {
        // Pages within a group are closed twice, by their own entry and through CloseGroup, so a
        // close action must bear being repeated.
        foreach (var (_, close) in pages.Values) close();
        base.HandleBeforeCloseView();
    }

    // ---- what shows

    void UpdateGuildIdChangedHandle(object sender, int type)
    {
        // New guild data redraws the banner. The window closes if the player no longer has a
        // guild, but not on a change to another one.
        if (type == GuildMode.UPDATE_GUILD_INFO) ShowBanner();
        else if (type == GuildMode.UPDATE_GUILD_ID_CHANGED && MeVo.instance.guildId == 0) CloseView();
    }

    void ShowBanner()
    {
        // Before the first answer there is nothing to draw; UPDATE_GUILD_INFO calls this again.
        if (GuildMode.Instance.MyGuildInfo is not { info: { } guild }) return;
        GuildMode.SetFlag(banner, guild.icon);
        guildName.SetLiteral(GuildMode.GetGuildNameIcon(guild.name).name);
        guildLevel.text = Word("GuildView.Level", guild.lvl);
    }

    // ---- tabs

    public void TabViewOnClick(bool on)
    {
        // One handler serves all tabs, and UIToggle.current names the one whose change is being
        // reported. It is set during that callback, so this must not be called from elsewhere.
        var (open, close) = pages[UIToggle.current!];
        (on ? open : close)();
    }

    /// <param name="usual">Shown unless another page of the group was asked for, which counts once.</param>
    void OpenGroup(SceneObject tabs, UIToggle usual)
    {
        // Shown before an inner tab is switched on below.
        tabs.Active = true;
        var wanted = toggleIndex switch
        {
            ToggleIndex.IndexMember => togMember,
            ToggleIndex.IndexSalary => togSalary,
            ToggleIndex.War => togWar,
            ToggleIndex.Boss => togBoss,
            ToggleIndex.SecretArea => togSecretArea,
            _ => null,
        };
        // A wanted page counts if its tab stands in this group, and is then used up. After
        // SecretArea was asked for, the first visit to the activities shows it and the next one
        // shows togDevote. If the wish belongs to another group, it is kept and the usual page
        // opens here.
        if (wanted?.Owner.Parent == tabs) toggleIndex = ToggleIndex.IndexInfo;
        else wanted = usual;
        // CloseGroup shuts pages without switching their tabs off, so this tab may still be on
        // from last time, and its page has to open all the same.
        wanted.ForceOn();
    }

    void CloseGroup(SceneObject tabs)
    {
        // Hides the inner tabs, then closes the pages of those that are children of this node,
        // whichever of them was open.
        tabs.Active = false;
        foreach (var (tab, page) in pages)
            if (tab.Owner.Parent == tabs) page.Close();
    }

    void OpenShop()
    {
        // Copied and cleared before opening, so the goods are chosen once and a later visit to the
        // shop passes 0.
        uint goods = openGoodsId;
        openGoodsId = 0;
        GuildMallView.Instance.OpenView(goods);
    }

    static void OpenBenefits()
    {
        // Asks for the gifts at each visit, not just when the window opens.
        GuildMode.Instance.GetGuildGiftInfo();
        GuildBenefitView.Instance.OpenView();
    }
}
