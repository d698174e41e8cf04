/*
 * Leads from a Function id to a guild page, a view or a scene: methods marked with Jump name the
 * ids that they answer to. Tabs of the main guild window go through Page, while other targets open
 * their own view or change the scene. Where membership or level matters, InGuild or Level is asked
 * first, with the key of a text, and the jump goes on if the answer is true.
 */
namespace Realm.Game.Modules.Guild;

/// <summary>The ways into the guild's pages and places.</summary>
public sealed class GuildJumps : Jumps
{
    [Jump(Function.Guild)]
    void Guild()
    {
        // A guildId of 0 means that the player has no guild, so the join view opens in place of
        // the info tab.
        if (MeVo.instance.guildId == 0) GuildJoinView.Instance.OpenView();
        else Page(GuildView.ToggleIndex.IndexInfo);
    }

    [Jump(Function.GuildSalary)]
    void Salary() => Page(GuildView.ToggleIndex.IndexSalary);

    [Jump(Function.GuildBenefits)]
    void Benefits()
    {
        if (InGuild("UIGuideConst_900")) Page(GuildView.ToggleIndex.IndexBenefit);
    }

    /// <summary>
    /// Passes OtherData on with the tab, so whatever came with the jump reaches the guild window.
    /// </summary>
    void Page(GuildView.ToggleIndex page) => GuildView.Instance.OpenView(page, OtherData);

    [Jump(Function.GuildActivities)]
    void Activities()
    {
        // Without a guild this jump asks a question instead of just refusing, and the dialog's
        // callback opens the join view.
        if (MeVo.instance.guildId != 0) Page(GuildView.ToggleIndex.IndexActivity);
        else ConfirmMgr.Instance.ShowOkCancelAlert(Word("UIGuideConst_2800"), ConfirmCommands.OK_CANCEL, static () => GuildJoinView.Instance.OpenView());
    }

    [Jump(Function.GuildWar)]
    void War()
    {
        // The closing has to come before Page, since afterwards it would take the guild window
        // away again.
        ViewManager.CloseAllView();
        if (InGuild("UIGuideConst_2600")) Page(GuildView.ToggleIndex.War);
    }

    [Jump(Function.GuildBoss)]
    void Boss()
    {
        if (Level(Id, "UIGuideConst_4100")) Page(GuildView.ToggleIndex.Boss);
    }

    [Jump(Function.GuildSecretAreaPage)]
    void SecretAreaPage()
    {
        // Closed first for the same reason as in War: the page opened below must outlast it.
        ViewManager.CloseAllView();
        if (InGuild("UIGuideConst_2700")) Page(GuildView.ToggleIndex.SecretArea);
    }

    [Jump(Function.GuildShop)]
    void Shop()
    {
        if (InGuild("UIGuideConst_3000")) Page(GuildView.ToggleIndex.IndexMall);
    }

    [Jump(Function.GuildSkills)]
    void Skills() => GuildSkillView.Instance.OpenView();

    [Jump(Function.GuildGifts)]
    void Gifts()
    {
        if (InGuild("UIGuideConst_900")) GuildGiftView.Instance.OpenView();
    }

    [Jump(Function.GuildDepot)]
    void Depot() => GuildDepotView.Instance.OpenView();

    [Jump(Function.GuildPrayer)]
    void Prayer()
    {
        if (InGuild("UIGuideConst_900")) GuildQifuView.Instance.OpenView();
    }

    [Jump(Function.GuildTaskSubmit)]
    void TaskSubmit() => GuildTaskSubmitView.Instance.OpenView();

    [Jump(Function.GuildTaskOver)]
    void TaskOver() => GuildTaskOverView.Instance.OpenView();

    /// <summary>
    /// Both ids end in the same view, so the call for help and the plain entry behave alike here.
    /// </summary>
    [Jump(Function.GuildAssist, Function.GuildAssistCall)]
    void Assist()
    {
        if (InGuild("UIGuideConst_1600")) GuildAssistView.Instance.OpenView();
    }

    [Jump(Function.GuildSecretArea)]
    void SecretArea()
    {
        if (InGuild("UIGuideConst_1300")) GuildSecretAreaView.Instance.OpenView();
    }

    [Jump(Function.GuildMap)]
    void Map() => MapMode.Instance.changeScene(MapTypeConst.Guild_MAP);

    [Jump(Function.GuildMapForMembers)]
    void MapForMembers()
    {
        if (InGuild("UIGuideConst_2000")) Map();
    }

    [Jump(Function.GuildMapActivity)]
    void MapActivity()
    {
        // The tests stop at the first that fails, so Level is not asked about a player without a
        // guild.
        if (!InGuild("UIGuideConst_2100") || !Level(Id, "UIGuideConst_2200")) return;
        // Id serves twice: as the function jumped to and as the key of the daily activity, both
        // for its opening time and for its row.
        if (ExperienceMode.CheckTimeBykey((uint)Id)) Map();
        else
        {
            // A missing row gives null, which adds nothing to the joined message.
            string? hours = BaseDataMgr.instance.GetDataById<SysDailyActivityVo>((uint)Id)?.info;
            MessageManager.Show(Word("UIGuideConst_2300") + hours + Word("UIGuideConst_2400"));
        }
    }
}
