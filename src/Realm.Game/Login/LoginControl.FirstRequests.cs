/*
 * Brings a player whose role was let in from the login screens into the world. Fun_1_2 calls
 * LoginSuccess, which works through firstRequests, asks for the first map, closes the login
 * windows and tells the remaining features. The features' calls go through Run, which logs an
 * exception and goes on with the next.
 */
namespace Realm.Game.Login;

public partial class LoginControl
{
    /// <summary>The role is in: every feature asks for its data, and then comes the first map.</summary>
    public void LoginSuccess()
    {
        // Runs in the order of the array and before the first map is asked for, so the features'
        // requests go out ahead of it.
        foreach (var request in firstRequests) Run(request);
        // A new role has not bought anything yet.
        if (!_isCreateRole) Run(PayUtils.CheckTencentConfirmOrder);
        // Cleared only after the check above has read it, so that the next login on this object,
        // perhaps with an older role, checks its orders again.
        _isCreateRole = false;
        // Does its work only because Fun_1_2 has just set awaitsFirstScene; a later call for the
        // same role does nothing.
        ChangeToFirstScene();

        WaitingView.Instance.CloseView();
        RoleCreateView.Instance.CloseView();
        LoginMode.Instance.loginSuc = true;
        ChangeJobBattleModel.Instance.isAutoCallBoss = false;
        // The stored text is read, passed through GetLoginNumOnDate and written back under the
        // same key, so each login builds on the one before.
        LocalVarManager.SetString(LocalVarConst.LOGIN_NUMONDATE, LoginMode.Instance.GetLoginNumOnDate(LocalVarManager.GetString(LocalVarConst.LOGIN_NUMONDATE)));
        LoginView.Instance.CloseView();
        SelectServerView.Instance.CloseView();
        Run(FuncRecommendModel.Instance.OnHeroLoginSucc);
        Run(GuildControl.Instance.Init);
        AppFacde.ReConnect();
    }

    /// <summary>A feature that fails holds up no other one, and does not keep the player out of the world.</summary>
    static void Run(Action request)
    {
        // Catches only what is thrown during the call itself. A failure in a later answer from the
        // server does not come through here.
        try { request(); }
        catch (Exception error) { Log.Exception(error, "first requests of a login"); }
    }

    static void AskForGoods()
    {
        // One request for each store, in this order.
        foreach (byte store in (ReadOnlySpan<byte>)[4, 21, 10, 27, 23, 1, 3, 12, 13, 25, 26, 28]) GoodsControl.Instance.RequestGoodsInfo(store);
        // The first map asks for the element souls, and comes only once: not after a cut line.
        if (!MapMode.Instance.IsFirstInToScene) GoodsControl.Instance.RequestGoodsInfo(GoodsConst.REPOS_YULING);
    }

    /// <summary>
    /// Each Instance stands inside a lambda, so it is looked up when the request runs and not when
    /// this class is initialised. An exception from the lookup thus also lands in Run. A new
    /// feature is added as an entry of its own, since entries that share a lambda would fail
    /// together.
    /// </summary>
    static readonly Action[] firstRequests =
    [
        () => GoodsControl.Instance.Sen_5_56(0),
        AskForGoods,
        () => ChangeJobTaskControl.Instance.Send_8_101(),
        () => GoodsControl.Instance.Sen_5_63(0),
        () => PrivateChatMode.Instance.clearList(),
        () => ForgeControl.Instance.Init(),
        () => BloodControl.Instance.Request_14_55(),
        () => BossRemindControl.Instance.Init(),
        () => MysteriousPlacesControl.Instance.Init(),
        () => MagicExchangeControl.Instance.Init(),
        () => LimitActFastModel.Instance.Init(),
        () => GuildMode.Instance.Init(),
        () => TeilTreasureControl.Instance.Init(),
        () => HookHelperControl.Instance.Init(),
        () => BraveChallengeControl.Instance.Init(),
        () => TeilTavernControl.Instance.Init(),
        () => GuildSecretAreaNewControl.Instance.Sen177_1(),
        () => LoginAwardMode.Instance.ApplySignInfo(),
        () => WingControl.Instance.request1(),
        () => ChallengeTheLordsControl.Instance.Init(),
        () => ChangeJobTaskControl.Instance.Request144_5(),
        () => ChangeJobTaskControl.Instance.Request144_6(),
        () => ChatMode.Instance.SendStrangerInfo(),
        () => SystemSettingMode.Instance.GetAllSystemSetting(),
        () => ZazeDoorBossControl.Instance.Send_156_1(),
        () => PayUtils.GetOrderList(),
        () => TaskControl.Instance.RequestDoneTaskList(),
        () => FriendControl.Instance.SendRequestForAskListInfo(),
        () => MountControl.Instance.request1(),
        () => ChatMode.Instance.RequestBlockList(),
        () => ActivityMode.Instance.CheckAndSendInviteUsers(),
        () => FamilyWarControl.Instance.Request_55_1(),
        () => ExperienceControl.Instance.GetInfo(),
        () => ExperienceControl.Instance.Request53_8(),
        () => GuildMode.Instance.RequestSkillInfo(),
        () => TaskModel.Instance.GetTaskInfo(),
        () => SkillMode.Instance.GetRecoverInfo(),
        () => MallMode.Instance.ApplyPlayerPayInfo(),
        () => WorldServerControl.Instance.Init(),
        () => FuncOpenNoticeControl.Instance.Init(),
        () => SpriteDeedControl.Instance.Request_153_1(),
        () => NewYearActivityControl.Instance.Request_NewYearActivityInfo(),
        () => NewServerActivityControl.Instance.Init(),
        () => FightElfControl.Instance.OnConnected(),
    ];
}
