namespace Realm.Game.Modules.Teams.Windows;

/// <summary>The oldest invitation, on the main screen and over open windows, until its time has run out.</summary>
public sealed class TeamBeInviteShortCutMenuView : BaseView<TeamBeInviteShortCutMenuView>
{
    const float StepSeconds = 0.1f;

    /// <summary>Over every window and under every question.</summary>
    const int Depth = 95000;
    /// <summary>Nearer than all layers, so that the main screen does not count its panel among its own.</summary>
    const float Front = 0.5f;
    const float Margin = 16;

    public override bool IsLazyUI => true;

    [Child("bg")]         UISprite bg;
    [Child("lab_name")]   UILabel lab_name;
    [Child("slider_")]    UISlider slider_;
    [Child("btn_cancel")] Button btn_cancel;
    [Child("btn_ok")]     Button btn_ok;

    /// <summary>The player leaves the team in order to follow an invitation.</summary>
    public bool twoSure;
    public uint curTeamId;
    double beginTime, timer;
    float atRest;
    /// <summary>The invitation on the prompt, and the one that the question about leaving names.</summary>
    TeamInviteMsg_50_4? shown, asked;

    public override void Init()
    {
        (btn_cancel.onClick, btn_ok.onClick) = (OnCancelBtnClick, OnOKBntClick);
        var prompt = gameObject!;
        atRest = prompt.LocalPosition.X;
        prompt.Position = prompt.Position with { Z = Front };
        prompt.Get<UIPanel>()!.depth = Depth;
    }

    public override void RegisterUpdateHandler() => Listen(TeamMode.Instance, DataUpdatedWithParam);
    public override void HandleAfterOpenView() => ShowFirstInvite();

    public void DataUpdatedWithParam(object sender, int code, object? param)
    {
        if (IsOpened && code is TeamMode.UPDATE_BE_INVITE or TeamMode.UPDATE_REMOVE_INVITE
            && TeamMode.Instance.InviteList.FirstOrDefault() != shown) ShowFirstInvite();
    }

    public override void Update()
    {
        KeepClear();
        double now = Platform.Clocks.Real, lifetime = TeamMode.Instance.BeInviteCD;
        if (now - timer < StepSeconds) return;
        timer = now;
        if (now - beginTime > lifetime) DropShown();
        else slider_.value = (float)(1 - (now - beginTime) / lifetime);
    }

    public void ShowFirstInvite()
    {
        shown = TeamMode.Instance.InviteList.FirstOrDefault();
        if (shown == null)
        {
            CloseView();
            return;
        }
        (timer, beginTime, slider_.value, curTeamId) = (0, Platform.Clocks.Real, 1, shown.teamId);
        lab_name.text = Word("TeamBeInviteShortCutMenuView.Inviter", UILabel.Literal(shown.name), shown.lvl);
    }

    /// <summary>At the left edge it covers least of an open window.</summary>
    void KeepClear()
    {
        var prompt = gameObject!;
        float x = !ViewManager.hasOpen ? atRest
            : Margin + (bg.width - prompt.Parent!.Get<UIWidget>()!.width) / 2f;
        if (prompt.LocalPosition.X != x) prompt.LocalPosition = prompt.LocalPosition with { X = x };
    }

    void DropShown() => TeamMode.Instance.DropInvites(invitation => invitation == shown);

    public void OnCancelBtnClick(SceneObject go)
    {
        if (shown != null && !TeamMode.Instance.IsTeamNull()) TeamControl.Instance.TeamRejectInvite(shown.teamId, shown.roleId);
        DropShown();
    }

    public void OnOKBntClick(SceneObject go)
    {
        if (shown == null) return;
        if (TeamMode.Instance.IsTeamNull())
        {
            TeamMode.Instance.isExit = true;
            TeamControl.Instance.AgreeInvite(shown.teamId, shown.mapId);
            return;
        }
        asked = shown;
        ConfirmMgr.Instance.ShowCommonAlert2(
            Word("TeamBeInviteShortCutMenuView_100") + ChatText.Name(shown.name) + Word("TeamBeInviteShortCutMenuView_200"),
            Word("TeamBeInviteShortCutMenuView_300"), DetermineInvit, Word("TeamBeInviteShortCutMenuView_400"),
            CancelInvit, Word("TeamBeInviteShortCutMenuView_500"));
    }

    public void DetermineInvit()
    {
        twoSure = true;
        TeamControl.Instance.QuitTeam();
    }

    public void CancelInvit()
    {
        if (asked != null) TeamControl.Instance.TeamRejectInvite(asked.teamId, asked.roleId);
        if (IsOpened) CloseView();
    }

    /// <summary>The invitation for which the player has left the team, once; also when it has left the prompt meanwhile.</summary>
    public TeamInviteMsg_50_4? TakeChosenInvite()
    {
        var chosen = twoSure ? asked : null;
        twoSure = false;
        return chosen;
    }
}
