/*
 * Builds and updates what hangs above a player: name plate, title, bars and marks. The Init
 * methods make an item once; the Set and Update methods then fill it, and mostly do nothing while
 * it is missing, so the Init call has to come first. Guild, partner and medal are parts of the
 * name plate, looked up on first use and kept in fields. Lines depend on each other's size: a
 * changed name moves the medal, and a changed guild or partner moves the title. Values come from
 * the player's record, whose update flags say when a bar must be drawn again.
 */
namespace Realm.Game.Scene.Display;

// What a player shows above its head: name, guild, partner, title, medal and bars.
public partial class RoleDisplay
{
    const uint BossOwnerBuff = 70003;
    const int HiddenBarsMapType = 8;
    // The HP bar counts as so wide, with its left end here; the shield lies over its right part.
    const float BarWidth = 110, ShieldWidth = 40, BarLeft = -55, ShieldLeft = 15, BarHeight = -22;

    public uint CurTitleId;
    public SceneObject? GoTitle;
    /// <summary>Carries the mark of a boss's owner.</summary>
    public bool isBossOwner;

    /// <summary>
    /// The last list given to SetTitleId; HideInfo uses it to tell whether there is a title to
    /// bring back.
    /// </summary>
    List<uint>? titleList;
    UISlider? _forceSlider, _shieldSlider;
    UISprite? _shieldIcon;
    UILabel? GoGuildName, GoLoveName;
    protected UISprite? GoFightTitle;
    SceneObject? _headTips, go_collectFlag, GoAutoRole, AutoRoadEffect;
    /// <summary>
    /// While true the title stays hidden, whatever its id.
    /// </summary>
    bool screenTitleState;
    /// <summary>
    /// Real time of the last refresh of the collecting flag.
    /// </summary>
    double timer;

    public override SceneObject? InitPivot()
    {
        // Without body or collider there is no pivot. InitGoAutoRoad takes the null as a sign to
        // stop.
        if (!body.Alive() || BoxCollider == null) return null;
        base.InitPivot();
        AdjustPivotPos();
        return pivot;
    }

    // Name plate

    public override void InitGoName()
    {
        // Figures in windows have their names in the window.
        if (isSence && body.Alive() && !GoName.Alive())
        {
            GoName = AddToPlate("", HudView.Type.Player, 14);
            ShowName();
        }
        base.InitGoName();
    }

    /// <summary>Names come from other people: they are shown letter by letter.</summary>
    protected void ShowName()
    {
        if (!GoName.Alive()) return;
        string realm = WorldServerModel.Instance.GetRoleServerName(this);
        // With realm "S3" and name "Ann" the label reads "S3 Ann"; without a realm just "Ann".
        GoName.Find("obj/label")?.Get<UILabel>()?.SetLiteral(realm == "" ? vo?.Name ?? "" : $"{realm} {vo?.Name}");
        // Kept for UpdateCollectFlag, which then need not search the plate.
        go_collectFlag = GoName.Find("obj/collectFlag");
        go_collectFlag?.SetActive_EX(BaseRoleVo is { IsCollecting: true });
        // The medal stands beside the text, so it must be placed again whenever the width of the
        // name changes.
        SetTitlePos();
    }

    public void ResetName(string name)
    {
        if (!GoName.Alive()) return;
        // Replaces the whole label, the realm in front of the name included; the record is left as
        // it is.
        GoName.Find("obj/label")?.Get<UILabel>()?.SetLiteral(name);
        SetTitlePos();
    }

    public void ResetNameColor(bool isMe, bool isEmeny, bool isTeamer)
    {
        if (GoName.Alive() && GoName.Find("obj/label")?.Get<UILabel>() is { } label)
            label.color = isMe ? ColorConst.MY_NAME_COLOR : isEmeny ? ColorConst.RED_NAME_COLOR
                : isTeamer ? ColorConst.TEAM_NAME_COLOR : ColorConst.OTHER_NAME_COLOR;
    }

    public void SetGuildName(string name, byte pos, ulong id, bool isEmeny)
    {
        if (!gameObject.Alive() || !GoName.Alive()) return;
        if (!GoGuildName.Alive()) GoGuildName = GoName.Find("obj/guildName")?.Get<UILabel>();
        if (GoGuildName == null) return;
        // Position 0 stands for no guild line: it is switched off and its old text left in place.
        GoGuildName.Owner.SetActive_EX(pos != 0);
        if (pos != 0) GoGuildName.SetLiteral($"{GuildMode.GetGuildNameIcon(name).name} [{GuildMode.GetJobName(pos)}]");
        // The local player is told by id before enmity is looked at; an enemy from the same guild
        // is shown as an enemy.
        GoGuildName.color = id == MeVo.instance.Id ? ColorConst.MY_GUILD_NAME_COLOR : isEmeny ? ColorConst.RED_NAME_COLOR
            : name == MeVo.instance.guildName ? ColorConst.MY_GUILD_NAME_COLOR : ColorConst.OTHER_GUILD_NAME_COLOR;
        StackLines();
    }

    public void SetLoveName(string name)
    {
        if (!GoLoveName.Alive() && GoName.Alive()) GoLoveName = GoName.Find("obj/loveName")?.Get<UILabel>();
        // An empty name empties the label, and StackLines then leaves no room for it.
        GoLoveName?.SetLiteral(name.Length == 0 ? "" : string.Format(Word("RoleDisplay.Partner"), name));
        StackLines();
    }

    public void InitFightTitle()
    {
        if (!GoFightTitle.Alive() && GoName.Alive()) GoFightTitle = GoName.Find("obj/xunZhang")?.Get<UISprite>();
    }

    /// <summary>The medal for strength: tens say the order, ones the rank.</summary>
    public void SetFightPointTitle(uint fightTitle)
    {
        InitFightTitle();
        if (!GoFightTitle.Alive()) return;
        GoFightTitle.Owner.SetActive_EX(fightTitle != 0);
        // A value of 32 looks up order 3, rank 2.
        if (fightTitle == 0 || BaseDataMgr.instance.GetDataById<SysFightPointTitleVo>(fightTitle / 10, fightTitle % 10) is not { } row) return;
        GoFightTitle.SetTitleIcon(row.title.ToString());
        // Has to follow the icon, whose width decides the place, and the switching on above, since
        // SetTitlePos skips an inactive medal.
        SetTitlePos();
    }

    /// <summary>Puts the medal to the left of the name, once the name has its width.</summary>
    public void SetTitlePos()
    {
        if (!GoFightTitle.Alive() || !GoFightTitle.Owner.Active || !GoName.Alive() || GoName.Find("obj/label")?.Get<UILabel>() is not { } label) return;
        // Gives the medal the size of its sprite before its width is read.
        GoFightTitle.MakePixelPerfect();
        // Half of each width: a name 80 wide and a medal 30 wide put the medal 55 to the left of
        // the name.
        GoFightTitle.Owner.LocalPosition = label.Owner.LocalPosition - new Vector3(label.width * 0.5f + GoFightTitle.width * 0.5f, 0, 0);
    }

    public void HideInfo(bool b)
    {
        if (GoName.Alive()) GoName.SetActive_EX(b);
        // Showing again brings the title back just when there is one and the screen state does not
        // hold it down.
        if (GoTitle.Alive()) GoTitle.SetActive_EX(b && titleList is { Count: > 0 } && !screenTitleState);
    }

    // Titles

    public void InitGoTitle()
    {
        // Without a plate nothing is made, and a later call can still do it.
        if (Plate is not { } plate || GoTitle.Alive()) return;
        GoTitle = HudView.Instance.AddTitleHead(plate.Owner);
        plate.Carry(GoTitle);
        StackLines();
    }

    /// <summary>Over the name: guild, partner and title, as far as there are any.</summary>
    void StackLines()
    {
        const float Line = 21, TitleHeight = 24;
        // With guild and partner the partner line sits at 42 and the title at 66; with the guild
        // alone the title is at 45, with neither at 24. A guild id in the record takes up room
        // even before its label has been looked up.
        float height = BaseRoleVo is { guildId: not 0 } || GoGuildName is { Owner.Active: true } ? Line : 0;
        if (GoLoveName.Alive() && GoLoveName.text.Length > 0) GoLoveName.Owner.LocalPosition = new(0, height += Line, 0);
        if (GoTitle.Alive()) GoTitle.Find("0")?.LocalPosition = new(0, height + TitleHeight, 0);
    }

    public void SetTitleId(List<uint> titleList)
    {
        // The list is not stored without a holder, so InitGoTitle has to come first.
        if (!GoTitle.Alive()) return;
        this.titleList = titleList;
        // Of several titles the first is shown.
        if (titleList.Count > 0) SetTitleInfo(GoTitle, titleList[0]);
        else CurTitleId = 0;
        SetTitleScreen();
    }

    void SetTitleInfo(SceneObject holder, uint titleId)
    {
        // The same title is not built a second time.
        if (titleId == CurTitleId) return;
        CurTitleId = titleId;
        // An id without a row goes back to 0, and SetTitleScreen then keeps the holder hidden.
        if (BaseDataMgr.instance.GetDataById<SysTitleVo>(titleId) is { } row) RoleMode.SetTitleTools(holder, row, null, true);
        else CurTitleId = 0;
    }

    void SetTitleScreen()
    {
        if (GoTitle.Alive()) GoTitle.SetActive_EX(CurTitleId != 0 && !screenTitleState);
    }

    public void UpdateTitleScreenState(bool state)
    {
        // Remembered even before there is a title; SetTitleId applies it later.
        screenTitleState = state;
        SetTitleScreen();
    }

    // Bars

    public override void InitHealthView()
    {
        // Parts are looked up and placed once; further calls go straight to refreshing the values
        // below.
        if (!healthView.Alive())
        {
            healthView = AddToPlate("health", HudView.Type.Player);
            if (healthView == null) return;
            _healthSlider = Bar("health", new(BarLeft, BarHeight, 0));
            _forceSlider = Bar("naili", new(BarLeft, -30, 0));
            _shieldSlider = Bar("shield", new(ShieldLeft, BarHeight, 0));
            _shieldIcon = healthView.Find("icon")?.Get<UISprite>();
            if (_shieldIcon != null) _shieldIcon.Owner.LocalPosition = new(-75, -20, 0);
        }
        if (_healthSlider != null) _healthSlider.value = HpShare.Of(BaseRoleVo);
        healthView.SetActive_EX(IsHealthSeen && !IsDie);
        // Forced, because a new view has to show the present values even when the record reports
        // no change.
        UpdateForce(true);
        UpdateShield(true);
        UpdateShieldType();
        // Without a player record the bars take the friend's colours.
        SetGoHealthStyle(PlayerVo is { } player && SkillMode.Instance.CheckEmenyByFightMode(MeVo.instance, player) ? 0 : 1);
    }

    UISlider? Bar(string name, Vector3 place)
    {
        // A missing part gives null, which the methods that use the bars accept.
        if (healthView!.Find(name)?.Get<UISlider>() is not { } bar) return null;
        bar.Owner.LocalPosition = place;
        return bar;
    }

    bool IsHealthSeen => !IsUnseen && !CheckHealthHide();
    bool IsUnseen => BaseRoleVo is { isHide: true } || NoBeFind;

    /// <summary>
    /// The local player keeps the bars on such a map, and an unknown map hides none.
    /// </summary>
    public bool CheckHealthHide() => this is not MeDisplay && MapParser.Instance.MapVo?.type == HiddenBarsMapType;

    /// <summary>1 friend, 0 enemy.</summary>
    public void SetGoHealthStyle(int style)
    {
        // Other styles leave the colours as they are.
        if (style is not (0 or 1) || !_healthSlider.Alive()) return;
        if (_healthSlider.Owner.Find("foreground")?.Get<UISprite>() is { } hp) hp.spriteName = style == 1 ? "npc_g" : "npc_1r";
        if (_shieldSlider?.Owner.Find("foreground")?.Get<UISprite>() is { } shield) shield.spriteName = style == 1 ? "npc_h" : "npc_1h";
    }

    public void ResetHealth(bool isEnemy) => SetGoHealthStyle(isEnemy ? 0 : 1);

    public void UpdateForce(bool force)
    {
        if (BaseRoleVo is not { } role || !force && !role.forceUpdated) return;
        // The flag is used up here, so one change leads to one redraw; force draws without waiting
        // for it.
        role.forceUpdated = false;
        // Shown when both Force and ForceExempt are above 0.
        ShowBar(_forceSlider, role.Force != 0 && role.ForceExempt != 0, role.CurForce, role.Force);
    }

    public void UpdateShield(bool force)
    {
        if (BaseRoleVo is not { } role || !force && !role.elementStrenUpdate) return;
        role.elementStrenUpdate = false;
        // A shield that is used up disappears, and is not left as an empty bar.
        ShowBar(_shieldSlider, role.ElementStren != 0 && role.CurElementStren != 0, role.CurElementStren, role.ElementStren);
        UpdateShieldPos();
    }

    static void ShowBar(UISlider? bar, bool shown, ulong current, ulong full)
    {
        if (!bar.Alive()) return;
        var scale = shown ? Vector3.One : Vector3.Zero;
        // Hides by scale, written just when it differs. The value of a hidden bar is left old,
        // since the next showing sets it.
        if (bar.Owner.LocalScale != scale) bar.Owner.LocalScale = scale;
        if (shown) bar.value = HpShare.Of(current, full);
    }

    /// <summary>The shield goes on where the HP end, as long as there is room; else it ends at the right edge.</summary>
    public void UpdateShieldPos()
    {
        if (!_shieldSlider.Alive() || BaseRoleVo is not { } role) return;
        // With HP at half and a full shield, 55 + 40 = 95 fits into 110, so the shield starts at
        // 55 - 55 = 0, right where the HP end. With HP at 80%, 88 + 40 = 128 does not fit: the
        // shield goes to 15, ends at the bar's right edge, 55, and fills from the other side.
        float hp = HpShare.Of(role) * BarWidth, shield = HpShare.Of(role.CurElementStren, role.ElementStren) * ShieldWidth;
        bool behindHp = role.Hp != 0 && role.ElementStren != 0 && hp + shield <= BarWidth;
        if (_shieldSlider.Owner.Find("foreground")?.Get<UISprite>() is { } fill) fill.invert = !behindHp;
        _shieldSlider.Owner.LocalPosition = new(behindHp ? hp + BarLeft : ShieldLeft, BarHeight, 0);
    }

    public void UpdateShieldType()
    {
        // Type 3 gives "zl_sx_3"; type 0 gives an empty sprite name.
        if (_shieldIcon.Alive() && PlayerVo is { } player) _shieldIcon.spriteName = player.shieldType == 0 ? "" : $"zl_sx_{player.shieldType}";
    }

    public override void DelayChangeHp()
    {
        base.DelayChangeHp();
        if (!_healthSlider.Alive() || PlayerVo is not { } player) return;
        _healthSlider.value = HpShare.Of(player);
        // The shield begins where the HP end, so it moves with them even when its own value is the
        // same.
        UpdateShieldPos();
        var head = MainTopLeftView.Instance;
        // The other player's head is updated if it is wanted and either the map mode shows it,
        // except on map 40001, or its button is already on the screen.
        if (DamageCheck.Instance.ShowOtherHead && (MeVo.instance.mapId != 40001 && MapMode.Instance.isShowHead != 0 || head.btn_othershead is { Owner.Active: true }))
            head.GetPlayerInfo(player);
        if (!healthView.Alive()) return;
        healthView.SetActive_EX(player.CurHp > 0 && IsHealthSeen);
        // Switched off after the call above, so the last change, down to 0, can still reach the
        // head view.
        if (player.CurHp == 0) DamageCheck.Instance.ShowOtherHead = false;
    }

    // Marks

    public void SetHeadTipsByBuff()
    {
        if (!MapParser.Instance.IsCrossBoss) return;
        // Follows the buff, so this has to be called when buffs come or go; a mark that already
        // hangs there is kept.
        isBossOwner = BaseRoleVo?.GetBuffForBuffId(BossOwnerBuff) != null;
        if (isBossOwner) InitHeadTips(Word("RoleDisplay_400"));
        else DestroyHeadTips();
    }

    public void InitHeadTips(string text)
    {
        // A living mark keeps its old text; to change it, DestroyHeadTips has to be called first.
        if (!_headTips.Alive()) _headTips = AddToPlate(text, HudView.Type.HeadTips, 14);
    }

    public void DestroyHeadTips() => Destroy(ref _headTips);

    /// <summary>The mark of the local player's automatic walk.</summary>
    public void InitGoAutoRoad(bool isMe)
    {
        if (!isMe || InitPivot() == null || GoAutoRole.Alive()) return;
        GoAutoRole = AddToPlate("", HudView.Type.AutoRoad);
        if (!GoAutoRole.Alive()) return;
        // Stays hidden until SetAutoRoadEffectState turns it on; the effect is loaded meanwhile
        // and hung on later.
        GoAutoRole.Active = false;
        AssetManager.Instance.LoadAsset<SceneObject>("Effect/UI/10302.assetbundle", AddAutoRoadEffect);
    }

    void AddAutoRoadEffect(SceneObject? asset)
    {
        // The plate may have been disposed during the load, and then the effect is dropped. A
        // failed load leaves the mark without effect.
        if (asset == null || !GoAutoRole.Alive()) return;
        AutoRoadEffect = asset.Clone(GoAutoRole.Find("label") ?? GoAutoRole);
        AutoRoadEffect.Name = "autoRoleEffect";
        AutoRoadEffect.SetLayer(GoAutoRole.Layer);
        AutoRoadEffect.LocalPosition = new(-60, -20, 0);
    }

    /// <summary>
    /// The height is worked out at the moment of switching on, from the plate's top at that time;
    /// further calls with true do not move the mark.
    /// </summary>
    public void SetAutoRoadEffectState(bool state)
    {
        if (!GoAutoRole.Alive()) return;
        // Over whatever else the plate shows.
        if (state && !GoAutoRole.Active && Plate is { } plate) GoAutoRole.Find("label")?.LocalPosition = new(0, plate.Top + 12, 0);
        GoAutoRole.SetActive_EX(state);
    }

    /// <summary>Hidden items do not follow anybody, so they would never notice that the player is gone.</summary>
    public override void DisposeHudview()
    {
        base.DisposeHudview();
        Destroy(ref GoTitle);
        Destroy(ref GoAutoRole);
    }

    void UpdateCollectFlag()
    {
        // Looks at the record at most once a second, however often it is called.
        if (Platform.Clocks.Real - timer < 1) return;
        timer = Platform.Clocks.Real;
        if (go_collectFlag.Alive()) go_collectFlag.SetActive_EX(BaseRoleVo is { IsCollecting: true });
    }
}
