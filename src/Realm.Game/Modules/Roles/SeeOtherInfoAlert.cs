namespace Realm.Game.Modules.Roles;

/// <summary>Tells who another player is.</summary>
[Unbuilt]
public class SeeOtherInfoAlert : BaseView<SeeOtherInfoAlert>
{
    public void OpenView(PlayerVo playerVo) => ConfirmMgr.Instance.ShowOkAlert(
        Word("SeeOtherInfoAlert.Who", playerVo.Name, playerVo.Level, PlayerConst.getJobNameById(playerVo.job)), "OTHER_INFO");

    public void UpdateRoleHead(ChatBasicInfoReqMsg_10_10 roleInfo) { }
}
