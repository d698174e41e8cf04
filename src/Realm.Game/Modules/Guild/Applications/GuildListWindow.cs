/*
 * Keeps a growing copy of the guild pages and shows either it or the search results, with details
 * of the selected guild beside the list. Opening asks for page 1, and reaching the end of the
 * scroll view asks for the next. Replies arrive through DataUpdated and end in
 * UpdateOtherGuildList, which picks the source, filters it, settles the selection, fills the grid
 * and calls SetButtonState. Subclasses supply wording and extend SetButtonState for their own
 * buttons.
 */
namespace Realm.Game.Modules.Guild.Applications;

/// <summary>The guilds of this world, page after page or found by their number, and what the chosen one says about itself.</summary>
public abstract class GuildListWindow<T> : BaseView<T> where T : class, new()
{
    [Child("guildlist/ScrolView")]              UIScrollView applyListScrollView;
    [Child("guildlist/ScrolView/grid")]         UIGrid applyListGrid;
    [Child("guildlist/none")]                   EmptyNote none;
    [Child("search/inp_zongpaimingcheng")]      UIInput inpFind;
    [Child("search/btn_ss")]                    Button btnFind;
    [Child("tog")]                              UIToggle tog;
    [Child("flag")]                             UISprite flag;
    [Child("name_bg/name")]                     UILabel labName;
    [Child("name_bg/presidentname")]            UILabel labPresident;
    [Child("name_bg/id")]                       UILabel labId;
    [Child("menxun/content")]                   UILabel labNotice;
    [Child("menxun/none")]                      SceneObject noNotice;
    [Child("btn_contact_owner")]                Button btnContact;

    /// <summary>
    /// Null until a list has been drawn, and again when the list drawn is empty.
    /// </summary>
    protected PGuildBase? selectItem;
    /// <summary>All pages that have come, as one.</summary>
    protected GuildOtherListMsg_31_8? guildListData;
    /// <summary>The list shows what was searched for.</summary>
    protected bool bSearching;
    /// <summary>The guild to find once the window is there; its layout may still be on its way.</summary>
    ulong wantedId;

    /// <summary>What the leader is called here.</summary>
    protected abstract string OwnerWord { get; }
    protected abstract string NothingChosen { get; }

    public override void OpenView()
    {
        base.OpenView();
        GuildView.NoteFirstOpening();
    }

    /// <summary>Shows one guild alone.</summary>
    public void OpenViewById(ulong id)
    {
        // Must be stored before opening, because HandleAfterOpenView reads it and may run during
        // that call.
        wantedId = id;
        OpenView();
    }

    public override void Init()
    {
        tog.onChange = _ => UpdateOtherGuildList();
        btnFind.onClick = FindOnClick;
        btnContact.onClick = ContactOwnerOnClick;
        inpFind.onChange = OnInputValueChanaged;
        inpFind.onSubmit = _ => btnFind.PressByKey();
        applyListScrollView.onReachedEnd = LoadMore;
    }

    public override void RegisterUpdateHandler() => Listen(GuildMode.Instance, DataUpdated);

    public override void HandleAfterOpenView()
    {
        (selectItem, guildListData, bSearching) = (null, null, false);
        // Full guilds are shown at first; notify is off so that this does not trigger a redraw of
        // its own.
        tog.Set(true, notify: false);
        SetButtonState();
        // The held pages were cleared above, so this asks for page 1.
        RequestMore();
        // Asked after the page, because an accepted page ends searching. If the replies keep this
        // order, the wanted guild is what remains on view.
        if (wantedId != 0) GuildMode.Instance.FindGuildByGuildId(wantedId);
        // Cleared so that the next plain opening does not search again.
        wantedId = 0;
    }

    public override void DataUpdated(object sender, int code)
    {
        switch (code)
        {
            case GuildMode.UPDATE_OTHERGUILD_LIST: UpdateOtherGuildListHandle(); break;
            case GuildMode.UPDATE_FIND_GUILD: UpdateFindGuildHandle(); break;
            case GuildMode.UPDATE_ONEKEY_APPLY or GuildMode.UPDATE_APPLY_STATE or GuildMode.UPDATE_APPLY_CD: UpdateOtherGuildList(); break;
        }
    }

    // ---- pages

    void LoadMore()
    {
        // sum is the number of the last page. Search results are not paged, so reaching their end
        // loads nothing.
        if (!bSearching && guildListData is { } list && list.page < list.sum) RequestMore();
    }

    /// <summary>
    /// Nothing held counts as page 0 and asks for page 1; with page 3 held it asks for page 4.
    /// </summary>
    public void RequestMore() => GuildMode.Instance.GetOtherGuildInfo((ushort)((guildListData?.page ?? 0) + 1), false);

    void UpdateOtherGuildListHandle()
    {
        if (GuildMode.Instance.GuildOtherList is not { } reply) return;
        // A page that was asked for twice, or by another window.
        if (reply.page != (guildListData?.page ?? 0) + 1) return;
        // Just the page that follows the held ones gets this far. The first is copied into a list
        // of this window's own, so that AddRange below does not grow the reply that GuildMode
        // holds.
        if (guildListData == null) guildListData = new() { page = reply.page, sum = reply.sum, list = [.. reply.list] };
        else
        {
            (guildListData.page, guildListData.sum) = (reply.page, reply.sum);
            guildListData.list.AddRange(reply.list);
        }
        bSearching = false;
        UpdateOtherGuildList();
    }

    // ---- searching

    public void FindOnClick(SceneObject go)
    {
        // Empty text, letters, a negative number or one too large for ulong all end in the
        // message.
        if (ulong.TryParse(inpFind.value, out ulong id)) GuildMode.Instance.FindGuildByGuildId(id);
        else MessageManager.Show(Word("GuildView_1300"));
    }

    /// <summary>
    /// Dropping the old selection lets the redraw select the first guild found.
    /// </summary>
    void UpdateFindGuildHandle()
    {
        (selectItem, bSearching) = (null, true);
        UpdateOtherGuildList();
    }

    public void OnInputValueChanaged(string text)
    {
        // Search results stay while the player edits the number; emptying the field brings the
        // pages back without a new request.
        if (text.Length > 0 || !bSearching) return;
        bSearching = false;
        UpdateOtherGuildList();
    }

    // ---- drawing

    public void UpdateOtherGuildList()
    {
        var list = bSearching ? GuildMode.Instance.FindGuildList : guildListData?.list;
        // No data has come yet, so the window is left as it is and the note about an empty list
        // does not appear too early.
        if (list == null) return;
        // With the toggle off, full guilds are left out: 30 of 30 goes, 29 of 30 stays. FindAll
        // builds a new list, so the held pages remain complete. Search results are not filtered.
        if (!tog.value && !bSearching) list = list.FindAll(static guild => guild.memberNum < guild.maxMemberNum);
        none.Show(list.Count == 0);
        // An existing selection survives the redraw; without one the first guild in the list is
        // taken.
        if (list.Count == 0) selectItem = null;
        else selectItem ??= list[0];
        // The chosen mark is part of each row, so a new selection means building all rows again.
        applyListGrid.Fill<GuildItem, GuildRow>(list.ConvertAll(guild => new GuildRow(guild, guild == selectItem)), SelectGuildItem);
        SetButtonState();
    }

    void SelectGuildItem(GuildRow row)
    {
        selectItem = row.Guild;
        UpdateOtherGuildList();
    }

    /// <summary>
    /// Runs on opening, before any guild is known, and after each redraw, so it has to cope with a
    /// null selection.
    /// </summary>
    protected virtual void SetButtonState()
    {
        var guild = selectItem;
        // The system guild takes everybody in. It therefore shows fixed wording in place of a
        // leader and notice, and has no contact button.
        bool takesEverybody = guild?.id == GuildMode.Instance.systemGuildId;
        btnContact.Owner.Active = guild != null && !takesEverybody && guild.ownerId != MeVo.instance.Id;
        flag.Owner.Active = labName.Owner.Active = guild != null;
        // The pattern also matches a null guild, so the empty mark shows when nothing is selected.
        noNotice.Active = guild is not { notice.Length: > 0 } && !takesEverybody;
        // The owner's name passes through Literal because it is joined to a translated word in a
        // label that reads markup.
        labPresident.text = guild == null ? NothingChosen : takesEverybody ? Word("GuildItem.TakesAll") : Word(OwnerWord) + UILabel.Literal(guild.ownerName);
        labId.text = guild == null ? "" : $"ID: {guild.id}";
        labNotice.text = "";
        if (guild == null) return;
        GuildMode.SetFlag(flag, guild.icon);
        labName.SetLiteral(GuildMode.GetGuildNameIcon(guild.name).name);
        if (takesEverybody) labNotice.text = Word("GuildInfoView_700");
        else labNotice.SetLiteral(ChatView.Instance.FilterContent(guild.notice));
    }

    public void ContactOwnerOnClick(SceneObject go)
    {
        // The owner's id is taken out before closing, and both windows are closed before the chat
        // is requested.
        if (selectItem is not { ownerId: var owner }) return;
        CloseView();
        GuildView.Instance.CloseView();
        ChatMode.Instance.requestChatRoleInfo(owner, ChatMode.ForTalk);
    }
}

/// <param name="Chosen">It is told about beside the list.</param>
public sealed record GuildRow(PGuildBase Guild, bool Chosen);

/// <summary>A guild in a list.</summary>
public sealed class GuildItem : UIEntry<GuildRow>
{
    [Child("flag")]     UISprite spFlag;
    [Child("fmlname")]  UILabel labName;
    [Child("num")]      UILabel labNum;
    [Child("owner")]    UILabel labOwner;
    [Child("level")]    UILabel labLevel;
    [Child("grade")]    UILabel labWarLvl;
    [Child("chosen")]   SceneObject chosen;

    protected override void Show()
    {
        var guild = data.Guild;
        GuildMode.SetFlag(spFlag, guild.icon);
        labName.SetLiteral(GuildMode.GetGuildNameIcon(guild.name).name);
        // Without a row for the level the maximum is null and prints as nothing, for example
        // "12/".
        labNum.text = $"{guild.memberNum}/{GuildMode.LevelRow(guild.lvl)?.max_member}";
        if (guild.id == GuildMode.Instance.systemGuildId) labOwner.text = Word("GuildItem.TakesAll");
        else labOwner.SetLiteral(guild.ownerName);
        labLevel.text = Word("GuildItem.Level", guild.lvl);
        labWarLvl.text = FamilyWarModel.GetDjstr((int)guild.fpGrade);
        chosen.Active = data.Chosen;
    }
}
