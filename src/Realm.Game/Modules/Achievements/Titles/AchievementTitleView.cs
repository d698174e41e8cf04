/*
 * Lists the titles of the open tab and shows what the chosen one looks like, gives and how long it
 * lasts, with a button that puts it on or takes it off. Opening forces the current tab on, and its
 * toggle handler sets CurTitleType and fills the list; the titles are also requested from
 * RoleMode, whose update event draws the list again. UpdateTitleList settles the choice and passes
 * it to UpdateCurTitle, which sets ExpireTime. Update counts that down until it is 0.
 */
namespace Realm.Game.Modules.Achievements.Titles;

/// <summary>The titles page: the titles of one type, and what the chosen one gives. <see cref="RoleMode"/> owns and wears them.</summary>
public sealed class AchievementTitleView : BaseView<AchievementTitleView>
{
    /// <summary>Types of titles that have a name.</summary>
    public enum SubViewType { rank = 3, timeLimit = 4, consume = 7 }

    /// <summary>Titles of this type are listed only when they are owned.</summary>
    const int HideType = 99;
    const int WhileRankIsHeld = 0, ForEver = -1;
    /// <summary>The parts that tell of the chosen title.</summary>
    static readonly string[] Details = ["title", "desc", "prop", "get", "time"];

    public override bool IsLazyUI => true;
    public override int panelID => Function.Titles;

    [Child("left/grid")]          UIGrid tabs;
    [Child("tog")]                UIToggle ownedOnly;
    [Child("hideRight")]          SceneObject hideRight;
    [Child("hideRight/note")]     EmptyNote noSecrets;
    [Child("right")]              SceneObject right;
    [Child("right/rightbg2")]     SceneObject band;
    [Child("right/subType")]      UIScrollView list;
    [Child("right/subType/grid")] UIGrid grid;
    [Child("right/nothing")]      EmptyNote nothingChosen;
    [Child("right/title")]        SceneObject look;
    [Child("right/title/bg")]     UIWidget ground;
    [Child("right/desc/label")]   UILabel desc;
    [Child("right/prop/grid")]    UIGrid attributes;
    [Child("right/get/label")]    UILabel howToGet;
    [Child("right/time/label")]   UILabel time;
    [Child("right/btn_ok")]       Button btn_ok;
    [Child("right/btn_rule")]     Button btn_rule;

    public int CurTitleType;
    public UIToggle? curTog;
    public SysTitleVo? curTitleVo;
    /// <summary>When the chosen title runs out, by the server's clock; 0 while nothing counts down.</summary>
    public uint ExpireTime;
    /// <summary>
    /// The seconds last written to the time label; null makes the next CountDown write whatever is
    /// left.
    /// </summary>
    long? shownSeconds;

    /// <summary>The middle of the list in the world.</summary>
    public Vector3 containerPos => band.Position;
    public bool ListsOwnedOnly => ownedOnly.value;

    static List<SysTitleVo> Titles => BaseDataMgr.instance.GetDataListByType<SysTitleVo>();

    public override void Init()
    {
        foreach (var tab in tabs.Owner.Children)
        {
            // Looks at the table, not at what is owned, so the tab of HideType stays even while
            // its list is empty. A tab's name must be a number, or the parse throws.
            tab.Active = Titles.Exists(title => title.type == TypeOf(tab));
            tab.Get<UIToggle>()?.onChange = OnStateChange;
        }
        tabs.Reposition();
        // Null when no tab is active; opening the page then forces none on.
        curTog = tabs.Owner.Children.FirstOrDefault(tab => tab.Active)?.Get<UIToggle>();
        noSecrets.Show(true);
        ownedOnly.onChange = OnCheck;
        btn_ok.onClick = OnOk;
        btn_rule.onClick = OnRule;
    }

    /// <summary>The layout names each tab by the type that it shows.</summary>
    static int TypeOf(SceneObject tab) => int.Parse(tab.Name);

    public override void RegisterUpdateHandler() => Listen(RoleMode.Instance, DataUpdated);

    public override void HandleAfterOpenView()
    {
        curTog?.ForceOn();
        RoleMode.Instance.RequestTitleList();
    }

    public override void DataUpdated(object sender, int code)
    {
        // Without a reset the chosen title and the scroll position survive an update.
        if (code == RoleMode.UPDATE_TITLE_LIST) UpdateTitleList(reset: false);
    }

    public override void Update()
    {
        if (ExpireTime != 0) CountDown();
        // The list does not cut effects off at its edge.
        float reach = list.panel.GetViewSize().Y / 2 * band.WorldScale.Y;
        // The reach is half the visible height in world units: a height of 400 at a scale of 0.5
        // gives 100 to either side of the middle.
        for (int i = 0; i < grid.Owner.ChildCount; i++)
            grid.Owner.Children[i].Entry<TitleItem, SysTitleVo>()?.KeepEffectNear(containerPos, reach);
    }

    public override void HandleBeforeCloseView()
    {
        ExpireTime = 0;
        base.HandleBeforeCloseView();
    }

    // ---- drawing

    /// <param name="reset">Begins at the top, with the first title chosen.</param>
    public void UpdateTitleList(bool reset)
    {
        var offered = Titles.FindAll(IsOffered);
        // Judged before the owned-only filter, so ticking that box cannot bring up this note;
        // other types keep the right side even with an empty list.
        hideRight.Active = CurTitleType == HideType && offered.Count == 0;
        right.Active = !hideRight.Active;

        var shown = offered.FindAll(title => RoleMode.HasLook(title) && (!ownedOnly.value || RoleMode.Instance.HaveTitle((uint)title.id)));
        // The old choice stays only while it is still listed; otherwise the first title takes
        // over, or null when the list is empty.
        var chosen = !reset && shown.Contains(curTitleVo!) ? curTitleVo : shown.FirstOrDefault();
        if (reset) list.ResetPosition();
        // Comes before the rows are filled, so curTitleVo already holds the new choice while they
        // are drawn.
        UpdateCurTitle(chosen);
        grid.Fill<TitleItem, SysTitleVo>(shown);
    }

    bool IsOffered(SysTitleVo title) => title.type == CurTitleType
        && !GameConfig.IsDisplayClose((uint)title.id, DisplayCloseType.Title)
        && (title.type != HideType || RoleMode.Instance.HaveTitle((uint)title.id));

    public void UpdateCurTitle(SysTitleVo? vo)
    {
        bool owned = vo != null && RoleMode.Instance.HaveTitle((uint)vo.id), worn = owned && RoleMode.Instance.IsCurTitle((uint)vo!.id);
        // Must be compared before curTitleVo is overwritten, or it would never be true and the
        // look would not change.
        bool another = vo != curTitleVo;
        curTitleVo = vo;
        btn_ok.isEnabled = owned;
        btn_ok.text = Word(worn ? "AchievementTitleView_200" : owned ? "AchievementTitleView_300" : "AchievementTitleView_400");
        foreach (string part in Details) right.Find(part)?.Active = vo != null;
        btn_ok.Owner.Active = vo != null;
        nothingChosen.Show(vo == null);
        // A title that is not owned gets 0, so its label shows the duration from the table instead
        // of a countdown.
        ExpireTime = owned ? RoleMode.Instance.GetExpireTime((uint)vo!.id) : 0;
        if (vo == null) return;

        if (another) RoleMode.SetTitleTools(look, vo, ground, on: true);
        desc.text = vo.desc;
        howToGet.text = vo.intro;
        var pairs = Array.FindAll(StringUtils.GetArrayStringToInt2(vo.attr), pair => pair.Length >= 2);
        // With no usable pair, one row is still filled, from an empty array.
        attributes.Fill<TitleAttributeItem, int[]>(pairs.Length > 0 ? pairs : [[]]);
        // Another title may have the same seconds left, and CountDown would then skip the label.
        shownSeconds = null;
        if (ExpireTime != 0) CountDown();
        else time.text = DurationOf(vo);
    }

    static string DurationOf(SysTitleVo vo) => vo.last_time switch
    {
        WhileRankIsHeld => Word("AchievementTitleView_500"),
        ForEver => Word("AchievementTitleView_600"),
        _ => TimeUtil.GetTimeDdHh(vo.last_time),
    };

    void CountDown()
    {
        // Widened to long so that a time already past goes negative instead of wrapping: 100
        // against 105 gives -5.
        long left = (long)ExpireTime - ServerTime.Instance.Timestamp;
        // Update calls this each frame, but the label is written only when the second changes.
        if (left == shownSeconds) return;
        shownSeconds = left;
        // At 1 second left it still counts; at 0 this stops Update from calling again, and the
        // text for a title that ran out stays.
        if (left < 1) ExpireTime = 0;
        time.text = left < 1 ? Word("AchievementTitleView_700") : Word("AchievementTitleView_800", TimeUtil.GetTimeDdHhmm3((int)left));
    }

    // ---- clicks

    public void OnStateChange(bool state)
    {
        // Ignores the call for a tab that goes off; only the one going on redraws the list.
        if (!state || UIToggle.current is not { } tab) return;
        (curTog, CurTitleType) = (tab, TypeOf(tab.Owner));
        UpdateTitleList(reset: true);
    }

    /// <summary>
    /// The state goes unused because UpdateTitleList reads the toggle itself.
    /// </summary>
    public void OnCheck(bool state) => UpdateTitleList(reset: true);

    public void OnOk(SceneObject go)
    {
        if (curTitleVo is not { id: var id }) return;
        // The same button takes off a worn title and puts on any other; the page is redrawn when
        // RoleMode reports UPDATE_TITLE_LIST.
        if (RoleMode.Instance.IsCurTitle((uint)id)) RoleMode.Instance.PutOffTitle((uint)id);
        else RoleMode.Instance.PutOnTitle((uint)id);
    }

    public void OnRule(SceneObject go) => RulesView.instance.ShowWindow(panelID);
}
