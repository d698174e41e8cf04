/*
 * Keeps the red dots on the guild window's tabs up to date. The dots for war, boss and secret area
 * are set on opening by UpdateActivityDots and then by messages in DataUpdated. Update works out
 * the combined dots once per interval through UpdateTips, and the members' dot each frame. It also
 * passes the frame on to three of the pages that the window owns.
 */
namespace Realm.Game.Modules.Guild;

// The red dots of the tabs.
public sealed partial class GuildView
{
    /// <summary>
    /// The kinds of entry in GuildMode.RedPoints that light the benefit tab.
    /// </summary>
    const ushort GiftDot = 1, BoxDot = 2;
    const double EverySecond = 1;

    [Child("function/ckb_benefit/hhhd")]        SceneObject hhhd_benefit;
    [Child("function/ckb_activity/hhhd")]       SceneObject hhhd_activity;
    [Child("togWeal/ckb_salary/hhhd")]          SceneObject hhhd_salary;
    [Child("function/ckb_weal/hhhd")]           SceneObject hhhd_weal;
    [Child("togInfo/ckb_main/hhhd")]            SceneObject hhhd_main;
    [Child("function/ckb_home/hhhd")]           SceneObject hhhd_info;
    [Child("togActivity/ckb_devote/hhhd")]      SceneObject hhhd_devote;
    [Child("togActivity/ckb_war/hhhd")]         SceneObject hhhd_war;
    [Child("togActivity/ckb_boss/hhhd")]        SceneObject hhhd_boss;
    [Child("togActivity/ckb_secretArea/hhhd")]  SceneObject hhh_secretArea;
    [Child("togInfo/ckb_member/hhhd")]          SceneObject hhh_member;

    /// <summary>
    /// The game clock's value after which UpdateTips runs again.
    /// </summary>
    double nextShowTipsTime;

    /// <summary>
    /// No dot calls to the war while the player is already on its map.
    /// </summary>
    static bool WarWaits => FamilyWarModel.Instance.Calls && !MapParser.Instance.IsGuildWar;

    /// <summary>Stays as it is while the window is open: what the server reports then is for the next time.</summary>
    public void UpdateRedPointState() =>
        hhhd_benefit.Active = GuildMode.Instance.CanPray || GuildMode.Instance.RedPoints.Exists(static dot => dot is GiftDot or BoxDot);

    /// <summary>
    /// The sender is tested along with the code, because each model numbers its own codes. Anything
    /// else changes no dot here.
    /// </summary>
    public override void DataUpdated(object sender, int code)
    {
        switch (sender)
        {
            case FamilyWarModel when code == FamilyWarModel.Update_55_1: hhhd_war.Active = WarWaits; break;
            case GuildBossMode when code == GuildBossMode.UPDATE_BOSS_INFO: hhhd_boss.Active = GuildBossMode.Instance.ShowTips; break;
            case GuildSecretAreaNewMode when code is GuildSecretAreaNewMode.UPDATE_INFO or GuildSecretAreaNewMode.UPDATE_ADDLISTINFO: hhh_secretArea.Active = GuildSecretAreaNewMode.Instance.ShowTips; break;
        }
    }

    /// <summary>
    /// Needed on opening, since these three dots otherwise wait for a message from their models.
    /// </summary>
    void UpdateActivityDots()
    {
        hhhd_war.Active = WarWaits;
        hhhd_boss.Active = GuildBossMode.Instance.ShowTips;
        hhh_secretArea.Active = GuildSecretAreaNewMode.Instance.ShowTips;
    }

    public override void Update()
    {
        base.Update();
        if (Platform.Clocks.Game > nextShowTipsTime)
        {
            // Counted from now and not from the last due time, so a long pause leads to one run
            // and not to several.
            nextShowTipsTime = Platform.Clocks.Game + EverySecond;
            UpdateTips();
        }
        hhh_member.Active = GuildMode.Instance.ShowApplyTips;
        // These pages get their frames from here, whichever tab is on.
        m_memberView.Update();
        m_salary.Update();
        m_guildInfoView.Update();
    }

    void UpdateTips()
    {
        var mode = GuildMode.Instance;
        // Must come first, because the dot of the activity group below reads it.
        hhhd_devote.Active = mode.canSign || mode.CanPray;
        // The group's tab lights up when any of its pages has something, so that it is seen from
        // outside the group.
        hhhd_activity.Active = hhhd_devote.Active || CampfireMode.Instance.ShowTips || mode.SAreaHHHD || GuildBossMode.Instance.ShowTips || WarWaits
            || GuildSecretAreaNewMode.Instance.ShowTips;
        // A dot on the page's own tab and one on the main tab that leads to it share one value;
        // the line below does the same.
        hhhd_salary.Active = hhhd_weal.Active = mode.CheckSalaryHhhd() || mode.CheckCanGetSalary(MeVo.instance.guildPosition);
        hhhd_main.Active = hhhd_info.Active = mode.ApplySettingHHHD() || mode.canApplay || mode.CanBless;
    }
}
