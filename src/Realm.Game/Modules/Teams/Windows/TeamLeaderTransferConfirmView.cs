/*
 * Puts a leader's offer of the lead before the player and returns the answer. OpenView keeps the
 * message, whose applyId is the offering leader; both buttons end in Answer, which sends yes or no
 * with that id and closes. Meanwhile each UPDATE_MYTEAM checks IsPointless again, so an offer that
 * has lost its sense goes away unanswered.
 */
namespace Realm.Game.Modules.Teams.Windows;

/// <summary>The leader offers the player the lead.</summary>
public sealed class TeamLeaderTransferConfirmView : BaseView<TeamLeaderTransferConfirmView>
{
    public override string url => "UI/Confirm/TeamLeaderTransferConfirmView.assetbundle";
    public override Kind Kind => Kind.Call;
    /// <summary>One of them has left the team, or somebody else leads it by now.</summary>
    public override bool IsPointless => msg == null || TeamMode.LeaderOf(TeamMode.Instance.MyTeamInfo?.list)?.id != msg.applyId;
    public override ViewLayer layerType => ViewLayer.TopLayer;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;
    public override bool isDestroy => true;

    [Child("tanchuang1/lab_tip")]     UILabel lab_tip;
    [Child("tanchuang1/btn_queding")] Button btn_queding;
    [Child("tanchuang1/btn_quxiao")]  Button btn_quxiao;

    TeamTransferLeaderMsg_50_32? msg;

    public override void OpenView(object? param)
    {
        // Anything but this message becomes null, and HandleAfterOpenView then closes the window
        // at once, so Answer can count on msg.
        msg = param as TeamTransferLeaderMsg_50_32;
        base.OpenView(param);
    }

    public override void Init() => (btn_queding.onClick, btn_quxiao.onClick) = (OnOKBtnClick, OnCancelBtnClick);

    public override void RegisterUpdateHandler() => Listen(TeamMode.Instance, DataUpdatedWithParam);

    void DataUpdatedWithParam(object sender, int code, object? param)
    {
        // An offer from player 7 closes when the team's leader has become player 9.
        if (code == TeamMode.UPDATE_MYTEAM && IsPointless) CloseView();
    }

    public override void HandleAfterOpenView()
    {
        if (msg == null) CloseView();
        else
            lab_tip.text = ColorConst.Color2Text(
                Word("TeamLeaderTransferConfirmView_100", ChatText.Name(TeamMode.Instance.Member(msg.applyId)?.name ?? "")));
    }

    public override void OnReturn() => btn_queding.PressByKey();
    public override void OnEscape() => btn_quxiao.PressByKey();

    public void OnOKBtnClick(SceneObject go) => Answer(TeamControl.Yes);
    public void OnCancelBtnClick(SceneObject go) => Answer(TeamControl.No);

    void Answer(byte isAgree)
    {
        TeamControl.Instance.Request_50_35(isAgree, msg!.applyId);
        // Closes after either answer, without waiting for a reply.
        CloseView();
    }
}
