namespace Realm.Game.Modules.Guild;

/// <summary>What the player decided in the pop-up of an application.</summary>
public enum VerifyOperActionType { None, Accept, DisAccept, NoDoOper }

// Finding a guild, and deciding who joins one's own.
public sealed partial class GuildMode
{
    const byte Automatic = 1;
    const string ApplicationSound = "131114";

    /// <summary>A guild that was asked, and for how many seconds it is not asked again.</summary>
    public sealed class GuildApplyCD
    {
        public ulong guildId;
        public float timer;

        public GuildApplyCD Build(ulong guildId, float timer)
        {
            (this.guildId, this.timer) = (guildId, timer);
            return this;
        }

        public void ResetTime(float timer) => this.timer = timer;
        public void Update(float time) => timer -= time;
        public bool IsCanRemove() => timer <= 0;
    }

    /// <summary>The page of the finder that came last.</summary>
    public GuildOtherListMsg_31_8? GuildOtherList;
    public PGuildBase? findGuild;
    /// <summary>How many guilds there are.</summary>
    public uint GuildCount;

    public readonly List<GuildApplyCD> inAppCDGuildList = [];
    public int ApplyCD, OneKeyApplyCD, ApplySettingHHHDDays;

    /// <summary>Who asks to join, the oldest first; nothing before the server has told.</summary>
    public List<PGuildApplyMember>? VerifyList { get; set; }
    public VerifyOperActionType operationtype;
    /// <summary>Somebody has asked since the player last looked.</summary>
    public bool havNewApply;
    public bool NeedCheckApplySetting = true, clickApplySettinged;
    bool applySettingHHHD;

    // ---- finding one

    public List<PGuildBase> FindGuildList => findGuild == null ? [] : [findGuild];

    public void SetOtherList(GuildOtherListMsg_31_8 list)
    {
        GuildOtherList = list;
        DataUpdate(UPDATE_OTHERGUILD_LIST);
    }

    public void NextPage()
    {
        WaitingView.Instance.CloseView();
        if (GuildOtherList is { } list) list.page = list.sum = 2;
        DataUpdate(UPDATE_OTHERGUILD_LIST);
    }

    public void SetFindGuild(PGuildBase? info)
    {
        findGuild = info;
        DataUpdate(UPDATE_FIND_GUILD);
    }

    public void UpdateGuildNum(uint num)
    {
        GuildCount = num;
        DataUpdate(UPDATE_GUILD_COUNT);
    }

    public void AddApplyCD(ulong guildId)
    {
        if (inAppCDGuildList.Find(entry => entry.guildId == guildId) is { } known) known.ResetTime(ApplyCD);
        else inAppCDGuildList.Add(new GuildApplyCD().Build(guildId, ApplyCD));
        DataUpdate(UPDATE_APPLY_CD);
    }

    public bool IsInApplyCD(ulong guildId) => inAppCDGuildList.Exists(entry => entry.guildId == guildId);

    /// <summary>Runs every second.</summary>
    public void Update()
    {
        if (inAppCDGuildList.Count == 0) return;
        foreach (var entry in inAppCDGuildList) entry.Update(1);
        if (inAppCDGuildList.RemoveAll(static entry => entry.IsCanRemove()) > 0) DataUpdate(UPDATE_APPLY_CD);
    }

    public void GuildApplySucc(ulong guildId)
    {
        AddApplyCD(guildId);
        GuildOtherList?.list.Find(guild => guild.id == guildId)?.isApply = true;
        DataUpdate(UPDATE_APPLY_STATE);
    }

    public void UpdateOnekeyApply(List<uint> guildIds)
    {
        foreach (var guild in GuildOtherList?.list ?? [])
            if (guildIds.Exists(id => id == guild.id)) guild.isApply = true;
        DataUpdate(UPDATE_ONEKEY_APPLY);
    }

    // ---- who wants to join

    public bool ShowApplyTips => CheckPermissionNoneElder() && VerifyList is { Count: > 0 };

    public void SetVerifyList(List<PGuildApplyMember> list)
    {
        VerifyList = [.. list.OrderBy(static applicant => applicant.time)];
        DataUpdate(UPDATE_VERIFY_LIST);
    }

    public void UpdateClearVerifyList()
    {
        VerifyList?.Clear();
        DataUpdate(UPDATE_VERIFY_LIST);
    }

    /// <summary>Somebody was accepted or refused. Whom the pop-up refuses stays in the list, so that its window can show them.</summary>
    public void VerifyFinish(ulong roleId, bool result)
    {
        if (VerifyList == null) return;
        if ((result || GuildApplyView.Instance.IsOpened) && VerifyList.FindIndex(applicant => applicant.id == roleId) is >= 0 and var at)
            VerifyList.RemoveAt(at);
        if (VerifyList.Count == 0) GuildApplyShortCutMenuView.Instance.CloseView();
        if (result) GetGuildMembersInfo(MeVo.instance.guildId, true);
        else if (operationtype != VerifyOperActionType.NoDoOper) MessageManager.Show(Word("GuildMode_1100"));
        DataUpdate(UPDATE_VERIFY_LIST);
    }

    public void OperActionToDo(VerifyOperActionType type) => operationtype = type;

    public void NewApply(bool isNew)
    {
        havNewApply = isNew;
        if (!isNew) return;
        SoundMgr.Instance.PlayUIAudio(ApplicationSound);
        VerifyGuildList();
    }

    // ---- letting the strong in by themselves

    /// <param name="data">The least power; it is kept when the guild stops letting people in by themselves.</param>
    public void UpdateMsg_31_74(uint data, byte flag)
    {
        if (MyGuildInfo is not { other: { } other }) return;
        if (flag == Automatic) other.applyAutoData = data;
        other.applyAutoFlag = flag;
    }

    /// <summary>For some days a young guild reminds its leaders that this can be set.</summary>
    public bool ApplySettingHHHD()
    {
        if (!NeedCheckApplySetting) return applySettingHHHD;
        NeedCheckApplySetting = false;
        return applySettingHHHD = !clickApplySettinged && CheckPermissionNoneElder()
            && MyGuildInfo is { } guild && TimeUtil.GetDays(guild.info.createTime) <= ApplySettingHHHDDays;
    }

    public void SetClickApplySettingTrue()
    {
        clickApplySettinged = NeedCheckApplySetting = true;
        DataUpdate(UPDATE_APPLY_SETTING);
    }
}
