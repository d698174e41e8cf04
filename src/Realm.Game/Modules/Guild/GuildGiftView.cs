/*
 * Shows the gift boxes and a list of members, loaded page by page, without those who have had a
 * box. Opening the page clears the members kept in GuildMode and asks for the gift info;
 * UpdateBoxInfo asks for members if none are held. UPDATE_GUILD_MEMBERS2 then fills the grid, and
 * scrolling to its end asks for the next page. GuildBoxItem draws one member, and its button hands
 * over a box through GuildMode.
 */
namespace Realm.Game.Modules.Guild;

/// <summary>The guild's gift boxes, and the members who have had none yet. The leader hands them out.</summary>
public sealed class GuildGiftView : BaseView<GuildGiftView>
{
    /// <summary>
    /// Picks one of the member lists in GuildMode. Clearing, reading and requesting have to use the
    /// same value, or the page would wait for a list that it never reads.
    /// </summary>
    const byte MemberBoxes = 1;

    public override string url => "UI/Guild/GuildGiftBox.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override bool isDestroy => true;
    public override int panelID => Function.GuildGifts;

    [Child("num")]                      UILabel labNum;
    [Child("memberlist/ScrolView")]     UIScrollView memberScrollView;
    [Child("memberlist/ScrolView/grid")] UIGrid memberGrid;
    [Child("memberlist/none")]          EmptyNote nobody;

    static GuildMode Mode => GuildMode.Instance;

    /// <summary>The page after those that have come was asked for.</summary>
    bool asksForMore;

    public override void Init() => memberScrollView.onReachedEnd = MemberAddMoreOnClick;
    public override void RegisterUpdateHandler() => Listen(Mode, DataUpdated);

    public override void HandleAfterOpenView()
    {
        // A flag left up from an earlier request would make RequestMore return at once.
        asksForMore = false;
        // Who has had one may be another list by now.
        Mode.ClearMemberList(MemberBoxes);
        Mode.GetGuildGiftInfo();
        UpdateBoxInfo();
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code == GuildMode.UPDATE_GIFT_INFO)
        {
            ShowBoxes();
            // The number of boxes decides whether the buttons in the rows are enabled, so the rows
            // are refreshed. The members are not filtered again here.
            memberGrid.Owner.Get<UIList>()?.Refresh();
        }
        if (code != GuildMode.UPDATE_GUILD_MEMBERS2) return;
        // Lowered before UpdateBoxInfo, which may itself have to ask.
        asksForMore = false;
        UpdateBoxInfo();
    }

    void ShowBoxes()
    {
        if (Mode.GiftInfo is { } gifts) labNum.text = Word("GuildGiftView_100", gifts.boxCount, gifts.boxCountMax);
    }

    public void UpdateBoxInfo()
    {
        ShowBoxes();
        if (Mode.GetGuildMembers(MemberBoxes) is not { } pages)
        {
            RequestMore();
            return;
        }
        // With 10 members loaded and 3 of them in GrantRoles, 7 rows are shown. The filter sees
        // only the pages that have come so far.
        var waiting = pages.list.FindAll(static member => !Mode.GrantRoles.Contains(member.id));
        nobody.Show(waiting.Count == 0);
        memberGrid.Fill<GuildBoxItem, PGuildMember>(waiting);
    }

    void MemberAddMoreOnClick()
    {
        // On page 2 of 3 the next one is asked for; on page 3 of 3 nothing happens.
        if (Mode.GetGuildMembers(MemberBoxes) is { } pages && pages.page < pages.sum) RequestMore();
    }

    void RequestMore()
    {
        if (asksForMore) return;
        asksForMore = true;
        Mode.GetMemberList(MemberBoxes);
    }
}

/// <summary>A member who can still get a box today.</summary>
public sealed class GuildBoxItem : UIEntry<PGuildMember>
{
    [Child("head")]         HeadSpriteIcon head;
    [Child("level")]        UILabel labLevel;
    [Child("fmlname")]      UILabel labName;
    [Child("office")]       UILabel labOffice;
    [Child("contri")]       UILabel labContri;
    [Child("hiscontri")]    UILabel labHisContri;
    [Child("btn_grant")]    Button btnPresent;

    protected override void Init() => btnPresent.onClick = PresentOnClick;

    protected override void Show()
    {
        GuildMemberItem.ShowWho(data, head, labName);
        labLevel.text = Word("GuildItem.Level", data.lvl);
        labOffice.text = GuildMode.GetJobName(data.position);
        (labContri.text, labHisContri.text) = ($"{data.devotion:N0}", $"{data.totalDevotion:N0}");
        // Only a known count of 0 disables the button: while GiftInfo is still null, the pattern
        // lets the president press it.
        btnPresent.isEnabled = GuildMode.Instance.CheckPresident() && GuildMode.Instance.GiftInfo is not { boxCount: 0 };
    }

    public void PresentOnClick(SceneObject go) => GuildMode.Instance.PresentBox(data.id);
}
