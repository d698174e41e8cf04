/*
 * Offers three ways to a team fight with the robber the player is talking to: start with the
 * present team, look for members by matching, or invite them. The map comes from RobberMap, which
 * reads the current npc anew at each use, so it can change once the player talks to another one.
 * Rewards are drawn on opening; the number of rewarded fights left is drawn again when GuildMode
 * reports it.
 */
namespace Realm.Game.Modules.Guild.Robbers;

/// <summary>A robber on the guild's land: what driving it off brings, and the ways to do so, which all take a team.</summary>
public sealed class GuildRobberView : BaseView<GuildRobberView>
{
    /// <summary>
    /// MapsOfRobbers is the id of the SysMiscClient row whose num holds lists that begin with an
    /// npc id and a map id. RobberMap takes the first list of at least two numbers that starts with
    /// the current npc: with [7, 300] and [8, 301], npc 8 gives 301. If the row or a match is
    /// missing, it gives MapTypeConst.Guild_Robber_MAP.
    /// </summary>
    const uint MapsOfRobbers = 1010, Raid = 1;

    public override string url => "UI/Guild/GuildRobberView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopLayer;
    public override int panelID => NpcFunctions.GuildRobber;
    public override bool isDestroy => true;

    [Child("btn_close")]                UIWidgetContainer btn_close;
    [Child("title")]                    UILabel lab_title;
    [Child("btn_start")]                Button btn_start;
    [Child("btn_invite")]               Button btn_invite;
    [Child("btn_help")]                 Button btn_help;
    [Child("btn_match")]                Button btn_autoMatch;
    [Child("go_awardRoot/lab_awardKey")] UILabel lab_awardKey;
    [Child("go_awardRoot/go_list")]     RewardRow awards;
    [Child("go_times/lab_timesKey")]    UILabel lab_timesKey;
    [Child("go_times/lab_timesV")]      UILabel lab_timesV;
    [Child("lab_CaptainReward")]        UILabel lab_CaptainReward;

    public override void Init()
    {
        btn_close.onClick = _ => CloseView();
        (btn_start.onClick, btn_invite.onClick, btn_autoMatch.onClick) = (OnStartBtnClick, OnInviteBtnClick, OnAutoMatchClick);
        btn_help.onClick = _ => RulesView.instance.ShowWindow(panelID);
        LangText();
    }

    void LangText()
    {
        lab_title.text = Word("GuildRobberView_Title");
        btn_start.text = Word("GuildRobberView_BtnKey_Start");
        btn_invite.text = Word("GuildRobberView_BtnKey_Invite");
        lab_awardKey.text = Word("GuildRobberView_Key_Award");
        lab_timesKey.text = Word("GuildRobberView_Key_times");
        lab_CaptainReward.text = Word("GuildRobberView_Key_CaptainReward");
    }

    public override void RegisterUpdateHandler() => Listen(GuildMode.Instance, DataUpdated);

    public override void HandleAfterOpenView()
    {
        ShowAward();
        ShowTimes();
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code == GuildMode.UPDATE_GUILD_ROBBERREMAINAWARDTIMES) ShowTimes();
    }

    public void ShowAward()
    {
        var raid = BaseDataMgr.instance.GetGuideRobberVoList(Raid);
        // Without a row for the raid the list is empty, and the window still opens.
        awards.Show((raid == null ? [] : BaseDataMgr.instance.GetDropItems([raid.reward, raid.reward_1, raid.reward_2], true)).Select(static goods => (goods, 1ul)));
    }

    public void ShowTimes() => lab_timesV.text = Word("GuildRobberView_Award_NoTimes", GuildMode.Instance.RobberRemainAwardTimes);

    /// <summary>The map behind the robber whom the player talks to.</summary>
    static uint RobberMap =>
        (BaseDataMgr.instance.GetDataById<SysMiscClient>(MapsOfRobbers)?.num ?? []).FirstOrDefault(static row => row is [var npc, _, ..] && npc == NpcDialogModel.Instance.CurrentNpcId)?[1]
            ?? MapTypeConst.Guild_Robber_MAP;

    /// <summary>
    /// A team of one is refused for its size before its maps are compared; with two or more, the
    /// members must be on the same map. Only the first reason is shown.
    /// </summary>
    public void OnStartBtnClick(SceneObject go)
    {
        if (TeamMode.Instance.Members.Count < 2) MessageManager.ShowError(Word("GuildRobberView_Condition_MemberNum"));
        else if (!TeamMode.Instance.IsTeamMemberInTheSameMap()) MessageManager.ShowError(Word("GuildRobberView_Condition_MemberMapId"));
        else TeamControl.Instance.IntoMap(RobberMap, NpcDialogModel.Instance.Id);
    }

    public void OnAutoMatchClick(SceneObject go)
    {
        if (TeamMode.Instance.IsTeamFull())
        {
            MessageManager.Show(Word("GuildRobberView_100"));
            return;
        }
        TeamCopyMode.Instance.StartMatch(RobberMap);
        CloseView();
    }

    /// <summary>No ready check follows on the guild's land, so the way into the thicket is shown again.</summary>
    public void OnMatched()
    {
        // The window returns only if the player is still on the guild's map, the match was for
        // this robber's map, and at least two are in the team, which is what a start requires
        // first.
        if (!MapParser.Instance.IsGuildMap || TeamCopyMode.Instance.mapId != RobberMap || TeamMode.Instance.Members.Count < 2) return;
        MessageManager.Show(Word("GuildRobberView.Matched"));
        OpenView();
    }

    public void OnInviteBtnClick(SceneObject go)
    {
        CloseView();
        TeamSelectView.Instance.OpenView(true, 0);
    }
}
