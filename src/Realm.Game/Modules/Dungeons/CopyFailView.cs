/*
 * Shows the window of a lost dungeon and sends the request that takes the player out of it. The
 * reason is stored before the window opens, because HandleAfterOpenView reads it to decide whether
 * the dungeon is paused. The ways to grow stronger record the panel to open afterwards and then
 * ask to leave; closing asks as well, in HandleBeforeCloseView, and then resumes the dungeon if it
 * was paused. ExitCopy chooses between quitting and a revival in town by the player's CurHp.
 */
namespace Realm.Game.Modules.Dungeons;

/// <summary>A dungeon is lost: ways to grow stronger. However it is closed, the player leaves, or is revived in town.</summary>
public sealed class CopyFailView : BaseView<CopyFailView>
{
    /// <summary>The server has ended the dungeon; with any other reason its clock still runs.</summary>
    const int Ended = 1;
    /// <summary>
    /// The first two are asked of CheckOpenState, the third is a jump id. btn_lianbaolu is
    /// therefore tested with 408 but leads to 2, and btn_fabao is tested with 4 but leads to
    /// Function.Pets.
    /// </summary>
    const int EquipmentWay = 408, TreasureWay = 4, StrengthenPanel = 2;
    const uint InTown = 3;

    public override string url => "UI/Copy/CopyFailView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override bool isDestroy => true;
    public override bool IsShowMoney => true;

    [Child("window/body/mapName")]            UILabel mapName;
    [Child("window/body/advice")]             UILabel advice;
    [Child("window/body/grid")]               UIGrid grid;
    [Child("window/body/grid/btn_lianbaolu")] Button btn_lianbaolu;
    [Child("window/body/grid/btn_jineng")]    Button btn_jineng;
    [Child("window/body/grid/btn_mount")]     Button btn_mount;
    [Child("window/body/grid/btn_fabao")]     Button btn_fabao;
    [Child("window/body/btn_guildInv")]       Button btn_guildInv;
    [Child("window/body/btn_leave")]          Button btn_leave;

    int _failReason;
    public int _remaindReliveCount;

    public void show(int failReason, int remaindReliveCount)
    {
        (_failReason, _remaindReliveCount) = (failReason, remaindReliveCount);
        OpenView();
    }

    public override void Init()
    {
        (btn_lianbaolu.onClick, btn_jineng.onClick) = (onBtnEquipClick, onBtnSkillClick);
        (btn_mount.onClick, btn_fabao.onClick) = (onBtnMountClick, onBtnTrumpClick);
        btn_leave.onClick = OnClickClose;
        Offer(btn_lianbaolu, EquipmentWay);
        Offer(btn_jineng, Function.Skills);
        Offer(btn_mount, Function.MountsEntry2);
        Offer(btn_fabao, TreasureWay);
        grid.arrangement = GridArrangement.HorizontalCentered;
        grid.Reposition();

        static void Offer(Button way, int function) => way.Owner.Active = OpenLevelLimitManager.CheckOpenState(function);
    }

    public override void AfterInit()
    {
        base.AfterInit();
        btn_guildInv.onClick = OnGuildInvBtnClick;
    }

    public override void RegisterUpdateHandler() => Listen(RoleMode.Instance, UpdateRoleState);

    public override void HandleAfterOpenView()
    {
        ShowCopyFailView(_failReason);
        // HandleBeforeCloseView makes the same test to resume, so _failReason must not change
        // while the window is open.
        if (_failReason != Ended) GamePause();
        mapName.text = $"[i]{MapParser.Instance.MapVo?.name}[-]";
        advice.text = Word(MayReturn ? "CopyFailView.Return" : MapParser.Instance.IsYearMonsterMap ? "CopyFailView.Paid" : "CopyFailView.Advice");
        OfferHelp(MapParser.Instance.Is2_42);
        btn_leave.text = Word(MeVo.instance.CurHp == 0 ? "CopyFailView.Revive" : "CopyFailView.Leave");
    }

    /// <summary>The guild's beast still stands, and whoever has fallen may strike on.</summary>
    static bool MayReturn => MapParser.Instance.IsGuildBoss && MeVo.instance.CurHp == 0;

    /// <summary>The way out stands in the middle while it is the only one.</summary>
    void OfferHelp(bool isOffered)
    {
        const float Beside = 120;
        btn_guildInv.Owner.Active = isOffered;
        // Only X moves: -120 beside the help button, 0 without it. Y and Z keep the values of the
        // layout.
        btn_leave.Owner.LocalPosition = btn_leave.Owner.LocalPosition with { X = isOffered ? -Beside : 0 };
    }

    /// <summary>For scripts.</summary>
    public void ShowCopyFailView(int failReason) { }

    void UpdateRoleState(object sender, int code)
    {
        if (code == RoleMode.UPDATE_ROLE_RELIFE) CloseView();
    }

    static void GamePause()
    {
        MapMode.Instance.StopLeftTime();
        CopyMode.Instance.PauseCopy();
    }

    static void GameResume() => CopyMode.Instance.ResumeCopy();

    // ---- the ways out

    void onBtnEquipClick(SceneObject go) => LeaveFor(StrengthenPanel);
    void onBtnTrumpClick(SceneObject go) => LeaveFor(Function.Pets);
    void onBtnMountClick(SceneObject go) => LeaveFor(Function.MountsEntry2);
    void onBtnSkillClick(SceneObject go) => LeaveFor(Function.Skills);

    void LeaveFor(int panel)
    {
        // The target is recorded before the request goes out, so that it is in place when the map
        // changes.
        CopyMode.Instance.SetAfterExitCopyOpenPanel(panel, null);
        ExitCopy();
    }

    void OnGuildInvBtnClick(SceneObject go)
    {
        // Without a team the press does nothing and the window stays. With one, no request is
        // needed here: closing reaches ExitCopy through HandleBeforeCloseView.
        if (TeamMode.Instance.MyTeamInfo == null) return;
        CopyMode.Instance.SetAfterExitCopyOpenPanel(Function.MyTeam, null);
        CloseView();
    }

    public void ExitCopy()
    {
        // Quitting is for the living; at 0 CurHp the revival in town takes its place. The text of
        // btn_leave comes from the same test, made when the window opened.
        if (MeVo.instance.CurHp != 0) CopyMode.Instance.ApplyQuitCopy();
        else ReviveReturnCity();
    }

    public void ReviveReturnCity() => RoleMode.Instance.ReLife(InTown);
    public void ReviveReturnMainCity(SceneObject? go) => ReviveReturnCity();

    public void TimeOver(SceneObject? go)
    {
        CloseView();
        CopyControl.Instance.CopyEnd(false, false);
    }

    public override void OnReturn() => btn_leave.PressByKey();

    public override void HandleBeforeCloseView()
    {
        // Whoever has fallen at a guild boss is led back to its panel, unless a button has already
        // recorded a target, whose id is then not 0. This stands before ExitCopy so that the
        // request finds the target set.
        if (MayReturn && CopyMode.Instance.AfterExitCopyOpenPanelStruct.PanelId == 0) CopyMode.Instance.SetAfterExitCopyOpenPanel(Function.GuildBoss, null);
        ExitCopy();
        base.HandleBeforeCloseView();
        if (_failReason != Ended) GameResume();
    }
}
