/*
 * Shows the inspected player's profile and fighting values on two pages switched by one toggle,
 * with a button that follows the relation to that player. Role reads RoleMode.Inspected afresh at
 * each use, so nothing here is passed in by a caller. On opening, updatePanel converts the role's
 * attributes into roleVo, from which ShowProperty writes its columns. Later events from FriendMode
 * reach only updateRelation, so they change the relation button and leave the rest as drawn.
 */
namespace Realm.Game.Modules.Roles.Inspection;

/// <summary>Another player's profile and fighting values, as a page of <see cref="OtherInfoView"/>.</summary>
public sealed class OtherPropertyView : BaseView<OtherPropertyView>
{
    /// <summary>
    /// Levels are counted in blocks of 150, and the row of fame stars stops at 14 however high the
    /// fame level is.
    /// </summary>
    const int LevelsOfRebirth = 150, FirstCamp = 1, MostFameStars = 14;
    /// <summary>The width of the bar of elements, and how far its icons stand aside.</summary>
    const int bgCount = 345, cutCount = 2;
    const string Colon = ": ";

    /// <summary>
    /// The same three element icons exist in the bar on the page and in the one in the tips, so
    /// both sets are placed alike.
    /// </summary>
    static readonly string[] ElementIcons = ["right/property/bg/icon/", "elementTips/sliderBg/icon/"];

    public override ViewLayer layerType => ViewLayer.NoneLayer;
    public override ViewType viewType => ViewType.CityView;
    public override bool isDestroy => true;

    [Child("right/function/left")]            UIToggle togInfo;
    [Child("right/info")]                     SceneObject info;
    [Child("right/info/RoleAvatarImg")]       HeadSpriteIcon head;
    [Child("right/info/name")]                UILabel playerName;
    [Child("right/info/name/lvl")]            UILabel level;
    [Child("right/info/side")]                UILabel camp;
    [Child("right/info/side/icon")]           UISprite campIcon;
    [Child("right/info/lover")]               UILabel lover;
    [Child("right/info/fight")]               UILabel power;
    [Child("right/info/charm")]               UILabel charm;
    [Child("right/info/achieveLvl")]          UILabel achievements;
    [Child("right/info/fameLvl/grid")]        UIGrid fameStars;
    [Child("right/info/fameLvl/labfml/none")] UILabel noFame;
    [Child("right/info/fml")]                 UILabel guild;
    [Child("right/info/fml/btn")]             Button btn_guild;
    [Child("right/info/btn_ly")]              Button btn_ly;
    [Child("right/info/btn_flower")]          Button btn_flower;
    [Child("right/property")]                 SceneObject property;
    [Child("right/property/baseAttr/1")]      UILabel firstColumn;
    [Child("right/property/baseAttr/2")]      UILabel secondColumn;
    [Child("right/property/elementAttr/1")]   UILabel elements;
    [Child("right/property/ice")]             UISlider ice;
    [Child("right/property/thunder")]         UISlider thunder;
    [Child("right/property/showFiveViewBtn")] Button showFiveViewBtn;
    [Child("elementTips")]                    SceneObject elementTips;
    [Child("elementTips/mask")]               Button tipsMask;
    [Child("elementTips/btn_close")]          Button tipsCross;

    /// <summary>
    /// Attributes converted from the role's attr; updatePanel replaces the object on each run, and
    /// RoleVoAttrFormat reads whichever is current.
    /// </summary>
    BaseRoleVo roleVo = new();
    /// <summary>
    /// Set by updateRelation. isFriend is not looked up while isBlock is true, so test isBlock
    /// first, as the button text and the click do.
    /// </summary>
    bool isBlock, isFriend;

    static PRoleAttr? Role => RoleMode.Instance.Inspected;

    public override void Init()
    {
        // One toggle serves two pages: when the info tab goes off, the property page comes on.
        togInfo.onChange = on => (info.Active, property.Active) = (on, !on);
        showFiveViewBtn.onClick = _ => elementTips.Active = true;
        tipsMask.onClick = tipsCross.onClick = _ => elementTips.Active = false;
        elementTips.ClosesOnEscape(() => elementTips.Active = false);
        btn_guild.onClick = _ => GuildJoinView.Instance.OpenViewById(Role?.guildId ?? 0);
        btn_flower.onClick = _ => FlowerView.Instance.OpenView(Role?.id ?? 0);
        btn_ly.onClick = onAddOrDeleteClick;
    }

    public override void RegisterUpdateHandler() => Listen(FriendMode.Instance, DataUpdated);
    public override void HandleAfterOpenView() => updatePanel();
    public override void DataUpdated(object sender, int code) => updateRelation();

    public void updatePanel()
    {
        // The panel is left as it is while the view is closed, not yet initialised, or without an
        // inspected role.
        if (!IsOpened || !isInited || Role is not { } role) return;
        // AttType comes from the job; ShowProperty later uses it to choose between physical and
        // magical rows.
        roleVo = new() { AttType = VoUtils.getAttType(role.job) };
        roleVo.setAttrByPBase(role.attr, true);
        // A server tells either two defences, or the one that counts against everything.
        if (roleVo is { DefP: 0, DefM: 0 }) roleVo.DefP = roleVo.DefM = roleVo.DefMin;
        head.SetInfo(role.id, role.job, 0, role.customIcon, isRect: true, sex: role.sex);
        playerName.text = ChatText.Name(role.name);
        level.text = LevelText(role.level);
        camp.text = Word(role.campGroup == FirstCamp ? "OtherPropertyView_2600" : "OtherPropertyView_2700");
        (campIcon.Owner.Active, campIcon.spriteName) = (role.campGroup != 0, role.campGroup == FirstCamp ? "LT_tangpai" : "LT_yanpai");
        lover.text = string.IsNullOrEmpty(role.loveName) ? Word("OtherPropertyView.NoPartner") : ChatText.Name(role.loveName);
        (power.text, charm.text) = (CommonPart.Amount(RoleMode.PowerOf(role)), role.charm.ToString());
        // Level 0 is not looked up at all; it and a level without a table row both end in the same
        // fallback word.
        achievements.text = (role.achieveLvl == 0 ? null : BaseDataMgr.instance.GetDataById<SysAchievementTitleVo>(role.achieveLvl))
            ?.title_name ?? Word("OtherPropertyView_2900");
        (fameStars.Owner.Active, noFame.text) = (role.fameLvl != 0, role.fameLvl == 0 ? Word("OtherPropertyView_3000") : "");
        VoUtils.GetGameObjList(fameStars, Math.Min((int)role.fameLvl, MostFameStars));
        ShowElements();
        ShowProperty(role);
        updateRelation();
    }

    /// <summary>
    /// The last level of a block still belongs to that block, so an exact multiple is counted one
    /// lower. 150 is written plainly, 151 gives 1 and 1, 299 gives 1 and 149, 300 gives 1 with the
    /// word for a full block, and 301 gives 2 and 1.
    /// </summary>
    public static string LevelText(int level) => (level / LevelsOfRebirth, level % LevelsOfRebirth) switch
    {
        _ when level <= LevelsOfRebirth => level + Word("OtherPropertyView_2500"),
        (var rebirths, 0) => rebirths - 1 + Word("OtherPropertyView_2400"),
        var (rebirths, rest) => rebirths + Word("OtherPropertyView_2200") + rest + Word("OtherPropertyView_2300"),
    };

    /// <summary>The server tells no leaning to ice or thunder: all of the bar is fire.</summary>
    void ShowElements()
    {
        // Both sliders go to zero, and the icons below are placed to match an undivided bar.
        ice.value = thunder.value = 0;
        foreach (string icons in ElementIcons)
        {
            // With a width of 345 and a gap of 2, ice stands at -4, just left of the bar, fire at
            // 170.5, near its middle, and thunder at 347, just past its right end.
            FindChild(icons + "ice")!.LocalPosition = new(-2 * cutCount, 0, 0);
            FindChild(icons + "fire")!.LocalPosition = new(bgCount * 0.5f - cutCount, 0, 0);
            FindChild(icons + "thunder")!.LocalPosition = new(bgCount + cutCount, 0, 0);
        }
    }

    void ShowProperty(PRoleAttr role)
    {
        // Guild number 0 means no guild: the button is hidden and a fixed word takes the name's
        // place.
        btn_guild.SetActive(role.guildId != 0);
        guild.text = role.guildId == 0 ? Word("RolePropView.NoAssist")
            : $"{ChatText.Name(GuildMode.GetGuildNameIcon(role.guildName).name)} ({role.guildId})";
        // Decides both the caption of the attack row and which of the two damage attributes is
        // listed, so that the two agree.
        bool physical = roleVo.AttType == AttType.phy;
        // Attack is a range from two values, which RoleVoAttrFormat cannot write, so the row is
        // put together here with the same separator and colours.
        string attack = ColorUtils.SetTextColor(Word(physical ? "RoleView.AttrP" : "RoleView.AttrM") + Colon,
            $"{VoUtils.GetStringValue(roleVo.AttMin).Grouped()}-{VoUtils.GetStringValue(roleVo.AttMax).Grouped()}",
            ColorConst.Color4_format, ColorConst.Color1_format);
        // The attack row stands between two blocks of formatted rows. This column and the next
        // hold seven attributes each; keep them level when adding one.
        firstColumn.text = string.Join('\n', Lines(PropertyConst.hp, PropertyConst.mp), attack,
            Lines(PropertyConst.def_p, PropertyConst.def_m, physical ? PropertyConst.hurt_p : PropertyConst.hurt_m,
                PropertyConst.hurt_final));
        secondColumn.text = Lines(PropertyConst.luck, PropertyConst.hit, PropertyConst.dodge, PropertyConst.crit, PropertyConst.flex,
            PropertyConst.hurt_re_p, PropertyConst.hurt_re_m);
        elements.text = Lines(PropertyConst.wing_att, PropertyConst.wing_def, PropertyConst.fire_att, PropertyConst.fire_def,
            PropertyConst.thunder_att, PropertyConst.thunder_def);
    }

    /// <summary>
    /// Writes one attribute per row in the order given, from the current roleVo.
    /// </summary>
    string Lines(params PropertyConst[] attributes) => string.Join('\n', attributes.Select(RoleVoAttrFormat));

    /// <summary>The chance to hit is written as the other windows write it, without a base on top.</summary>
    public string RoleVoAttrFormat(PropertyConst type) => VoUtils.RoleAttrFormat((int)type, roleVo.GetAttrValueById((int)type),
        separator: Colon, color1: ColorConst.Color4_format, color2: ColorConst.Color1_format);

    /// <summary>
    /// Works out the relation anew from the block list and the friend list, and names the button
    /// after what a click will do. Being blocked outranks being a friend. Without an inspected role
    /// the button is hidden and the flags keep their last values.
    /// </summary>
    void updateRelation()
    {
        btn_ly.SetActive(Role != null);
        if (Role is not { } role) return;
        updateBlockState(role);
        if (!isBlock) isFriend = FriendMode.Instance.findFriend(role.id) != null;
        btn_ly.text = Word(isBlock ? "ChatView_5000" : isFriend ? "FriendMode_300" : "FriendMode_200");
    }

    /// <summary>
    /// Must run before the friend lookup, which depends on isBlock.
    /// </summary>
    void updateBlockState(PRoleAttr role) => isBlock = ChatMode.Instance.FindBlockListById(role.id) != null;

    // ---- clicks

    public void onAddOrDeleteClick(SceneObject go)
    {
        // The role is held in a local, so the confirmation below deletes the player who was shown
        // at the click, even if another is inspected by then.
        if (Role is not { } role) return;
        // The view listens to FriendMode but not to ChatMode, so the block list may have changed
        // since the button was last written.
        updateRelation();
        // A click does one of three things: it lifts a block, asks for friendship, or offers to
        // end one. Only the last needs a confirmation.
        if (isBlock) ChatView.Instance.RemoveBlock(role.id);
        else if (!isFriend) FriendControl.Instance.SendFriendAskInfo(role.id);
        else
            ConfirmMgr.Instance.ShowSelectOneAlert(Word("OtherPropertyView_1900", ChatText.Name(role.name)), ConfirmCommands.SELECT_ONE,
                () =>
                {
                    // Runs only when the player confirms; the surrounding window closes after the
                    // request has been sent.
                    FriendControl.Instance.SendDeleteFriendInfo(role.id);
                    OtherInfoView.Instance.CloseView();
                });
    }

    /// <summary>For scripts: flowers, with nothing else on the screen.</summary>
    public void OnFlowerClick(SceneObject go)
    {
        // Taken before the views close, so that the number for the flower window does not depend
        // on what closing does to the inspected role.
        if (Role is not { } role) return;
        OtherInfoView.Instance.CloseView();
        ViewManager.CloseAllView();
        FlowerView.Instance.OpenView(role.id);
    }

    /// <summary>For scripts: leads to a function that is open.</summary>
    public void openOtherView(int panelId, bool closeSlefView)
    {
        // The check comes first: when the function is still locked, the hint is asked for and no
        // window closes.
        if (!OpenLevelLimitManager.CheckOpenState(panelId, isShowTips: true)) return;
        if (closeSlefView) OtherInfoView.Instance.CloseView();
        UIGuideConst.openByUIGuideID(panelId);
    }

    public override void HandleBeforeCloseView()
    {
        // The tips are switched off ahead of the base class's closing steps, so they do not depend
        // on the player having closed them.
        elementTips.Active = false;
        base.HandleBeforeCloseView();
    }
}
