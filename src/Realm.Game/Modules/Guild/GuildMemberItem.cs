namespace Realm.Game.Modules.Guild;

/// <summary>A member in the guild's roll. A tap tells what one can do with them.</summary>
public sealed class GuildMemberItem : UIEntry<PGuildMember>
{
    const int Minute = 60, Hour = 3600, Day = 86400, LongAgo = 3;
    static readonly Color32 away = new(142, 138, 138, 255);

    [Child("")]             Button bg;
    [Child("head")]         HeadSpriteIcon head;
    [Child("level")]        UILabel labLevel;
    [Child("rolename")]     UILabel labName;
    [Child("office")]       UILabel labOffice;
    [Child("job")]          UILabel labJob;
    [Child("touxian")]      UILabel m_touxian;
    [Child("titleIcon")]    UISprite touxianSpr;
    [Child("fight")]        UILabel lab_fight;
    [Child("offtime")]      UILabel labOffline;
    [Child("hiscontri")]    UILabel labHisContri;
    [Child("chosen")]       SceneObject? chosen;

    protected override void Init() => bg.onClick = MemberOnClick;

    protected override void Show()
    {
        ShowWho(data, head, labName);
        labLevel.text = $"{data.lvl}";
        labOffice.text = GuildMode.GetJobName(data.position);
        labJob.text = PlayerConst.GetJobName(data.job, data.turnLvl);
        ShowTitle(data.fightPointTitle, m_touxian, touxianSpr);
        lab_fight.text = $"{data.fightPoint:N0}";
        labOffline.text = GetOfflineInfo(data.lastLogoutTime);
        labHisContri.text = $"{data.liveness}";
        chosen?.Active = GuildView.Instance.m_memberView.Chosen == data.id;
        bool isOnline = data.lastLogoutTime == 0;
        touxianSpr.grey = !isOnline;
        foreach (var label in (UILabel[])[labLevel, labName, labOffice, labJob, m_touxian, lab_fight, labOffline, labHisContri])
            label.color = isOnline ? ColorConst.Color2_color_1 : away;
    }

    /// <summary>Head and name, as every list of members has them.</summary>
    public static void ShowWho(PGuildMember member, HeadSpriteIcon head, UILabel name)
    {
        head.SetInfo(member.id, member.job, member.turnLvl, member.customIcon, sex: member.sex);
        name.SetLiteral(member.name);
    }

    /// <summary>The medal of somebody's strength, or the word that there is none yet.</summary>
    public static void ShowTitle(uint title, UILabel none, UISprite medal)
    {
        var step = title != 0 ? RoleTitleMode.Step(title) : null;
        (none.Owner.Active, medal.Owner.Active) = (title == 0, step != null);
        if (step != null) medal.SetTitleIcon(step.title);
    }

    /// <summary>When somebody was last here. Nobody was away for more than three days: that would only make the guild look deserted.</summary>
    public static string GetOfflineInfo(uint lastLogoutTime)
    {
        if (lastLogoutTime == 0) return Word("GuildMemberItem_100");
        long elapsed = ServerTime.Instance.Timestamp - (long)lastLogoutTime;
        if (elapsed >= Day) return Math.Min(LongAgo, elapsed / Day) + Word("GuildMemberItem_200");
        // A full hour still counts in minutes.
        return elapsed > Hour ? elapsed / Hour + Word("GuildMemberItem_300") : Math.Max(1, elapsed / Minute) + Word("GuildMemberItem_400");
    }

    public void MemberOnClick(SceneObject go)
    {
        if (data.id != 0 && data.id != MeVo.instance.Id) GuildRuleView.Instance.ShowWindow(data);
    }

    /// <summary>For scripts: expels the member, after a question.</summary>
    public void DelOnClick(SceneObject go)
    {
        ulong id = data.id;
        ConfirmMgr.Instance.ShowCommonAlert2(Word("GuildMemberItem_500", ColorUtils.GetColorText("[00aeee]", UILabel.Literal(data.name))),
            "DelGuildDepotItem", () => GuildMode.Instance.ManageGuild(2, id, 0), "", null, "");
    }
}

/// <summary>A member in a narrow list.</summary>
public sealed class GuildMemberSimgleItem : UIEntry<PGuildMember>
{
    [Child("xinxi")]            Button goTotal;
    [Child("xinxi/bg")]         UISprite bgSprite;
    [Child("xinxi/level")]      UILabel labLevel;
    [Child("xinxi/rolename")]   UILabel labName;
    [Child("xinxi/office")]     UILabel labOffice;
    [Child("xinxi/job")]        UILabel labJob;
    [Child("xinxi/ctr")]        UILabel labCtr;
    [Child("xinxi/vip")]        UISprite sprVip;

    protected override void Init() => goTotal.onClick = DetalOnClick;

    protected override void Show()
    {
        labLevel.text = $"{data.lvl}";
        labName.SetLiteral(data.name);
        labOffice.text = GuildMode.GetJobName(data.position);
        // The guild that takes everybody does not sort its members by what they are.
        labJob.text = MeVo.instance.guildId == GuildMode.Instance.systemGuildId ? "" : PlayerConst.GetJobName(data.job, data.turnLvl);
        labCtr.text = $"{data.totalDevotion}";
        sprVip.spriteName = UIUtils.GetVipSpriteName(data.vip) ?? "";
        bgSprite.spriteName = index % 2 == 1 ? "liebiaobt1" : "wenzi_diban2";
    }

    public void DetalOnClick(SceneObject go)
    {
        if (data.id != 0 && data.id != MeVo.instance.Id) GuildRuleView.Instance.ShowWindow(data);
    }
}
