/*
 * Shows another player in one window, with the gear panel at the left and three pages at the
 * right. OpenView only asks the server; once the window is open, HandleAfterOpenView raises the
 * update codes of RoleMode, and the two handlers fill the window from the records kept there.
 * UpdatePlayerInfo keeps the inspected record in otherAttr, on which the sheet of attributes, the
 * chat button and the score button rely. OtherEquipList and OtherPropertyView are views of their
 * own, which this window opens inside itself and closes again.
 */
namespace Realm.Game.Modules.Roles.Inspection;

/// <summary>Another player: figure and gear at the left; at the right the sources of power, skills and pets, or the profile.</summary>
public sealed partial class OtherInfoView : BaseView<OtherInfoView>
{
    const string Info = "right/arrInfo/role_info", Fight = "right/arrInfo/role_fight";
    const int AttributesTab = 1;

    /// <summary>A row that one of these sources leads is not shown.</summary>
    static readonly uint[] HiddenSources = [26, 27];
    static readonly Vector3 TipsBesideRow = new(65, 0, 0);

    public override string url => "UI/Role/OtherInfoView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override bool isDestroy => true;

    [Child("left/title_name/head")]             HeadSpriteIcon head;
    [Child("left/title_name/name")]             UILabel playerName;
    [Child("left/title_name/liaotian")]         Button btn_liaotian;
    [Child("left/btn_info")]                    Button btn_info;
    [Child("left/btn_score")]                   Button btn_score;
    [Child("right/btn_arr")]                    Button btn_arr;
    [Child("right/btn_other")]                  Button btn_other;
    [Child("right/btn_profile")]                Button btn_profile;
    [Child("right/select")]                     SceneObject select;
    [Child("right/arrInfo")]                    SceneObject arrInfo;
    [Child(Info + "/lvl/num")]                  UILabel level;
    [Child(Info + "/id/num")]                   UILabel id;
    [Child(Info + "/guild/num")]                UILabel guild;
    [Child(Info + "/title_ch/num")]             UILabel wornTitle;
    [Child(Info + "/title_tx/num")]             UILabel noRank;
    [Child(Info + "/title_tx/medal")]           UISprite rank;
    [Child(Fight + "/AttrFight/grid")]          UIGrid fightGrid;
    [Child(Fight + "/attrTips")]                SceneObject attrTips;
    [Child(Fight + "/attrTips/me")]             UILabel tipsMe;
    [Child(Fight + "/attrTips/he")]             UILabel tipsHe;
    [Child(Fight + "/attrTips/bg/mask")]        Button tipsMask;
    [Child("right/otherInfo")]                  SceneObject otherInfo;
    [Child("right/profile")]                    SceneObject profile;
    [Child("detailedAttrTips")]                 SceneObject sheet;
    [Child("detailedAttrTips/mask")]            Button sheetMask;
    [Child("detailedAttrTips/btn_back")]        Button sheetCross;
    [Child("detailedAttrTips/_sc/ordinAttr")]   SceneObject ordinAttr;
    [Child("detailedAttrTips/_sc/advanceAttr")] SceneObject advanceAttr;
    [Child("detailedAttrTips/_sc/rareAttr")]    SceneObject rareAttr;

    /// <summary>
    /// The value labels of the three parts of the sheet, collected once in Init and written anew
    /// with each update.
    /// </summary>
    readonly List<UILabel> ordinAttrList = [], advanceAttrList = [], rareAttrList = [];
    /// <summary>
    /// Null until the first record has been shown; what depends on it does nothing until then.
    /// </summary>
    PRoleAttr? otherAttr;

    /// <summary>Who was asked for last.</summary>
    public ulong playerId { get; private set; }

    /// <summary>The window opens when the server has answered.</summary>
    public void OpenView(ulong playerId)
    {
        // The player's own id leads to the own window, without a request and without a change of
        // playerId.
        if (playerId == MeVo.instance.Id) RoleView.Instance.OpenProView(AttributesTab, 1);
        else RoleControl.Instance.RequestOtherInfo(this.playerId = playerId);
    }

    // ---- opening

    public override void Init()
    {
        (btn_arr.onClick, btn_other.onClick, btn_profile.onClick) = (OnArr, OnOther, OnProfile);
        (btn_liaotian.onClick, btn_score.onClick) = (OnLiaoTianClick, _ => OnSearchScoreBtnClick());
        btn_info.onClick = _ => sheet.Active = true;
        sheetMask.onClick = sheetCross.onClick = _ => sheet.Active = false;
        tipsMask.onClick = _ => attrTips.Active = false;
        sheet.ClosesOnEscape(() => sheet.Active = false);
        attrTips.ClosesOnEscape(() => attrTips.Active = false);
        AttributeSheet.Collect(ordinAttr, ordinAttrList);
        AttributeSheet.Collect(advanceAttr, advanceAttrList);
        AttributeSheet.Collect(rareAttr, rareAttrList);
        InitSkills();
    }

    public override void RegisterUpdateHandler()
    {
        // Both handlers hear all codes of RoleMode, and each picks out its own.
        Listen(RoleMode.Instance, UpdateEquipHandler);
        Listen(RoleMode.Instance, UpdatePlayerInfoHandler);
    }

    public override void HandleAfterOpenView()
    {
        // The window starts on the page of power, whichever page was open before.
        OnArr(btn_arr.Owner);
        // The records are already in RoleMode, so raising the codes again is enough to fill the
        // window by the same handlers that serve later news. They must be registered by now.
        RoleMode.Instance.DataUpdate(RoleMode.UPDATE_OTHER_INFO);
        RoleMode.Instance.DataUpdate(RoleMode.UPDATE_OTHER_EQUIP);
    }

    public void UpdatePlayerInfoHandler(object sender, int code)
    {
        // This comes first, since it sets the otherAttr that UpdateDetailedAttr reads.
        // UPDATE_ROLE_ATTR writes just the sheet again, from the record already held.
        if (code == RoleMode.UPDATE_OTHER_INFO) UpdatePlayerInfo();
        if (code is RoleMode.UPDATE_OTHER_INFO or RoleMode.UPDATE_ROLE_ATTR) UpdateDetailedAttr();
    }

    public void UpdateEquipHandler(object sender, int code)
    {
        if (code != RoleMode.UPDATE_OTHER_EQUIP) return;
        // This redraws a panel that is already open and does nothing to a closed one; the next
        // line then opens it with this window as host.
        OtherEquipList.Instance.updatePanel();
        OtherEquipList.Instance.OpenView(gameObject!);
    }

    // ---- what it shows

    void UpdatePlayerInfo()
    {
        // Without a record the window keeps what it shows.
        if (RoleMode.Instance.Inspected is not { } role) return;
        otherAttr = role;
        UpdateOtherInfo(role);
        UpdatePetInfo();
        UpdateFightInfo(role);
        UpdateSkillInfo(role);
        OtherPropertyView.Instance.updatePanel();
    }

    void UpdateOtherInfo(PRoleAttr role)
    {
        head.SetInfo(role.id, role.job, role.turnLvl, role.customIcon, sex: role.sex);
        playerName.text = ChatText.Name(role.name);
        // Chat is offered only with a player of the same server.
        btn_liaotian.SetActive(GameUtils.IsSameServer(role.id));
        (level.text, id.text) = (role.level + Word("OtherInfoView_800"), role.id.ToString());
        guild.text = role.guildId != 0 ? ChatText.Name(GuildMode.GetGuildNameIcon(role.guildName).name) : Word("OtherInfoView_900");
        // The first title of the list counts as the worn one. An empty list, an unknown title and
        // a title without a name all end in the same word.
        wornTitle.text = (role.titleList is [var worn, ..] ? BaseDataMgr.instance.GetDataById<SysTitleVo>(worn)?.name : null)
            ?? Word("OtherInfoView_1000");
        // The word for no rank and the medal exclude each other: a title number of 0, or one
        // without a step, gives the word.
        var step = role.fightPointTitle != 0 ? RoleTitleMode.Step(role.fightPointTitle) : null;
        (noRank.text, rank.Owner.Active) = (step == null ? Word("OtherInfoView_1100") : "", step != null);
        if (step != null) rank.SetTitleIcon(step.title);
    }

    void UpdateFightInfo(PRoleAttr role)
    {
        attrTips.Active = false;
        // Sources whose first pos is the same share a row, and those with an empty pos or a first
        // pos of 0 are left out. Sources with 1, 1 and 3 make two rows, the first of them summing
        // two sources.
        var groups = BaseDataMgr.instance.GetDataListByType<SysInforOthers>().Where(source => source.pos is [not 0, ..])
            .GroupBy(source => source.pos[0]).OrderBy(group => group.Key).ToList();
        // The grid is not laid out yet, because the loop still names the rows and hides some;
        // Reposition follows after it.
        var nodes = VoUtils.GetGameObjList(fightGrid, groups.Count, reposition: false)!;
        for (int i = 0; i < groups.Count; i++)
        {
            // The row gets its running number, not its key, so that a gap in the keys does not
            // upset the stripes: keys 1 and 3 become rows 1 and 2.
            new FightItem().setInfo(nodes[i], [.. groups[i]], i + 1, role.fightPointList);
            (nodes[i].Name, nodes[i].Active) = (groups[i].Key.ToString(), !HiddenSources.Contains(groups[i].First().unikey));
        }
        fightGrid.Reposition();
    }

    public void OpenAttrTips(SceneObject go, uint me, uint he)
    {
        // FightItem calls this on a click and passes both sums, the player's own and the other's,
        // taken over the same sources.
        tipsMe.text = Word("OtherInfoView_1200") + CommonPart.Amount(me);
        tipsHe.text = Word("OtherInfoView_1300") + CommonPart.Amount(he);
        // It stays outside the list, which would cut it off.
        attrTips.LocalPosition = attrTips.Parent!.ToLocal(go.Position) + TipsBesideRow;
        attrTips.Active = true;
    }

    void UpdateDetailedAttr()
    {
        UpdateTxtAttr(ordinAttrList);
        UpdateTxtAttr(advanceAttrList);
        UpdateTxtAttr(rareAttrList);
    }

    void UpdateTxtAttr(List<UILabel> values)
    {
        if (otherAttr is not { } role) return;
        // The order of the cases matters. The range and the defence are entries of the sheet with
        // a form of their own and must be caught before the general cases, which take the entry
        // itself as a property. If att_p_max is 0, the first case fails and the second writes
        // att_min and att_max.
        AttributeSheet.Write(values, attribute => attribute switch
        {
            // A server tells either the physical attack, or the one that counts for every job.
            AttributeSheet.AttackRange when Value(PropertyConst.att_p_max) != 0 =>
                AttributeSheet.Range(Value(PropertyConst.att_p_min), Value(PropertyConst.att_p_max)),
            AttributeSheet.AttackRange => AttributeSheet.Range(Value(PropertyConst.att_min), Value(PropertyConst.att_max)),
            AttributeSheet.Defence => Value(PropertyConst.def).ToString("N0"),
            _ when VoUtils.IsPercent(attribute) => VoUtils.GetPercentAttr(Value((PropertyConst)attribute)),
            _ => VoUtils.GetStringValue(Value((PropertyConst)attribute)).Grouped(),
        });

        ulong Value(PropertyConst attribute) => VoUtils.GetAttrById(role.attr, (uint)attribute);
    }

    // ---- clicks

    void OnArr(SceneObject button) => ShowPage(arrInfo, button);
    void OnOther(SceneObject button) => ShowPage(otherInfo, button);

    void OnProfile(SceneObject button)
    {
        ShowPage(profile, button);
        var page = OtherPropertyView.Instance;
        // An open page is left as it is; UpdatePlayerInfo keeps it up to date. Otherwise it must
        // get its node, the first child of profile, before it opens.
        if (page.IsOpened) return;
        page.gameObject = profile.Children[0];
        page.OpenView();
    }

    void ShowPage(SceneObject page, SceneObject button)
    {
        (arrInfo.Active, otherInfo.Active, profile.Active) = (page == arrInfo, page == otherInfo, page == profile);
        // The mark and the buttons lie under the same parent, so the local position can be copied
        // as it is.
        select.LocalPosition = button.LocalPosition;
    }

    void OnLiaoTianClick(SceneObject button)
    {
        // The id comes from the record on the screen, not from playerId, which may already be that
        // of a newer request.
        if (otherAttr != null) ChatMode.Instance.requestChatRoleInfo(otherAttr.id, ChatMode.ForTalk);
    }

    public void OnSearchScoreBtnClick()
    {
        if (otherAttr != null) OtherScoreInfo.Instance.InitOpenView(otherAttr);
    }

    // ---- closing

    public override void HandleBeforeCloseView()
    {
        // The gear panel and the profile are separate views and do not close with this one by
        // themselves.
        OtherEquipList.Instance.CloseView();
        OtherPropertyView.Instance.CloseView();
        // The shared records are emptied as well, so that the next opening does not start from
        // this player's attributes and pets.
        RoleMode.Instance.otherAttr?.Clear();
        RoleMode.Instance.petList.Clear();
        OtherStarEquipView.Instance.CloseView();
        base.HandleBeforeCloseView();
    }

    public override void Destroy()
    {
        base.Destroy();
        // The gear panel was opened with this window's object as its host, so it is cleared once
        // that is destroyed.
        OtherEquipList.Instance.Clear();
    }
}
