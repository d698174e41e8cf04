namespace Realm.Game.Modules.Guild;

/// <summary>The ways into the guild's pages and places.</summary>
public sealed class GuildJumps : Jumps
{
    [Jump(Function.Guild), Unbuilt]
    void Guild() => NotYet();

    [Jump(Function.GuildSalary), Unbuilt]
    void Salary() => NotYet();

    [Jump(Function.GuildBenefits), Unbuilt]
    void Benefits()
    {
        if (InGuild("UIGuideConst_900")) NotYet();
    }

    [Jump(Function.GuildActivities), Unbuilt]
    void Activities() => NotYet();

    [Jump(Function.GuildWar), Unbuilt]
    void War()
    {
        ViewManager.CloseAllView();
        if (InGuild("UIGuideConst_2600")) NotYet();
    }

    [Jump(Function.GuildBoss), Unbuilt]
    void Boss()
    {
        if (Level(Id, "UIGuideConst_4100")) NotYet();
    }

    [Jump(Function.GuildSecretAreaPage), Unbuilt]
    void SecretAreaPage()
    {
        ViewManager.CloseAllView();
        if (InGuild("UIGuideConst_2700")) NotYet();
    }

    [Jump(Function.GuildShop), Unbuilt]
    void Shop()
    {
        if (InGuild("UIGuideConst_3000")) NotYet();
    }

    [Jump(Function.GuildSkills), Unbuilt]
    void Skills() => NotYet();

    [Jump(Function.GuildGifts), Unbuilt]
    void Gifts() => NotYet();

    [Jump(Function.GuildDepot), Unbuilt]
    void Depot() => NotYet();

    [Jump(Function.GuildPrayer), Unbuilt]
    void Prayer() => NotYet();

    [Jump(Function.GuildTaskSubmit), Unbuilt]
    void TaskSubmit() => NotYet();

    [Jump(Function.GuildTaskOver), Unbuilt]
    void TaskOver() => NotYet();

    [Jump(Function.GuildAssist, Function.GuildAssistCall), Unbuilt]
    void Assist()
    {
        if (InGuild("UIGuideConst_1600")) NotYet();
    }

    [Jump(Function.GuildSecretArea), Unbuilt]
    void SecretArea()
    {
        if (InGuild("UIGuideConst_1300")) NotYet();
    }

    [Jump(Function.GuildMap), Unbuilt]
    void Map() => NotYet();

    [Jump(Function.GuildMapForMembers), Unbuilt]
    void MapForMembers()
    {
        if (InGuild("UIGuideConst_2000")) NotYet();
    }

    [Jump(Function.GuildMapActivity), Unbuilt]
    void MapActivity()
    {
        if (InGuild("UIGuideConst_2100") && Level(Id, "UIGuideConst_2200")) NotYet();
    }
}
