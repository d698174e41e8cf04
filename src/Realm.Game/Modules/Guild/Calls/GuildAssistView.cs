/*
 * Lists the guild's calls for help, unfinished ones first, beside the rewards and the player's
 * reputation. HandleAfterOpenView fills the window once; after that DataUpdated redraws it when
 * GuildAssistMode reports a change, and RefshRepuNum follows the reputation. A caller can open it
 * with the id of a guardian: GuideId then waits through redraws until a matching call is in the
 * list, which is handed to GuildAssistItem.Go as if its button had been pressed.
 */
namespace Realm.Game.Modules.Guild.Calls;

/// <summary>Who in the guild calls for help, and what helping brings.</summary>
public sealed class GuildAssistView : BaseView<GuildAssistView>
{
    const uint ForMine = 1048, ForDarkBoss = 1049, ForGuild = 1146;
    const int MinersHelp = 7, DarkBossHelp = 8;

    public override string url => "UI/Guild/GuildAssistView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override bool IsHideMainView => true;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;
    public override int panelID => Function.GuildAssistCall;

    [Child("scrollView")]       UIScrollView _sc;
    [Child("scrollView/grid")]  UIGrid _grid;
    [Child("none")]             EmptyNote nobody;
    [Child("btn_team")]         Button btn_team;
    [Child("digNum")]           UILabel digNum;
    [Child("mayaNum")]          UILabel mayaNum;
    [Child("guildNum")]         UILabel guildNum;
    [Child("btn_role")]         Button btn_role;
    [Child("Limit/Icon")]       UISprite RepuIcon;
    [Child("Limit/num")]        UILabel LimitValue;

    /// <summary>The guardian whose call shall be followed as soon as it is there.</summary>
    uint GuideId;

    static GuildAssistMode Mode => GuildAssistMode.Instance;

    public void OpenView(uint GuideId)
    {
        this.GuideId = GuideId;
        OpenView();
    }

    public override void Init()
    {
        btn_role.onClick = _ => RulesView.instance.ShowWindow(panelID);
        btn_team.onClick = _ =>
        {
            CloseView();
            TeamSelectView.Instance.OpenView(true, 0);
        };
    }

    public override void RegisterUpdateHandler()
    {
        Listen(Mode, DataUpdated);
        Listen(GoldMinerModel.Instance, DataUpdated);
        Listen(DarkBossModel.Instance, DataUpdated);
        // This handler is added to the event directly and not through Listen, so
        // CancelUpdateHandler has to remove it by name; left in place, it would be called for a
        // closed window.
        MallMode.Instance.ReFshRepuNum += RefshRepuNum;
    }

    public override void CancelUpdateHandler()
    {
        base.CancelUpdateHandler();
        MallMode.Instance.ReFshRepuNum -= RefshRepuNum;
    }

    public override void HandleAfterOpenView()
    {
        MallMode.Instance.UpdateLimitRepuCount();
        DarkBossControl.Instance.RequestAssistCount();
        UpdateNum();
        // Opening the list counts as having seen the calls, so the mark and the tip flag go out.
        Mode.IsHasNewAssist = Mode.ShowTips = false;
        UpdateGuildAssist();
        RepuIcon.SetItemIcon(VoUtils.GetMoneyIcon(GoodsConst.REPU));
        RefshRepuNum(0);
    }

    public override void HandleBeforeCloseView()
    {
        // A call that never came must not be followed when the window is opened for another reason.
        GuideId = 0;
        base.HandleBeforeCloseView();
    }

    public override void DataUpdated(object sender, int code)
    {
        // && binds before ||: each update of GuildAssistMode passes, while the other two models
        // pass only with their one code.
        if (sender is GuildAssistMode || sender is GoldMinerModel && code == MinersHelp || sender is DarkBossModel && code == DarkBossHelp) UpdateNum();
        if (sender is GuildAssistMode) UpdateGuildAssist();
    }

    void RefshRepuNum(uint num) => LimitValue.text = $"{MallMode.Instance.RepuNum}/{MallMode.MostReputation}";

    void UpdateNum() => (digNum.text, mayaNum.text, guildNum.text) = (Reward(ForMine), Reward(ForDarkBoss), Reward(ForGuild));

    /// <summary>
    /// A row needs at least two numbers, goods and count: [5, 20] gives 20 and the name of item 5,
    /// a shorter one an empty text.
    /// </summary>
    static string Reward(uint setting) =>
        Misc.Row(setting) is [var goods, var count, ..] ? $"{count} {BaseDataMgr.instance.GetDataById<SysItemVo>(goods)?.name}" : "";

    void UpdateGuildAssist()
    {
        _sc.ResetPosition();
        nobody.Show(Mode.list.Count == 0);
        btn_team.Owner.Active = Mode.list.Count == 0;
        // False sorts before true, so finished calls go last and both groups keep their order: A
        // over, B, C over, D becomes B, D, A, C.
        _grid.Fill<GuildAssistItem, PGuildAssist>([.. Mode.list.StableOrder(static (a, b) => IsOver(a).CompareTo(IsOver(b)))]);
        if (GuideId == 0 || Mode.list.Find(IsGuided) is not { } guided) return;
        // Cleared before Go, so that a later redraw does not follow the same call again.
        GuideId = 0;
        GuildAssistItem.Go(guided);

        static bool IsOver(PGuildAssist call) => call.state == GuildAssistMode.Finished;
    }

    bool IsGuided(PGuildAssist call) =>
        call.type == (byte)GuildAssistType.secretArea && call.roleId != MeVo.instance.Id && call.Number(1) == GuideId;
}
