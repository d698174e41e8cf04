/*
 * Keeps the guild's calls for help and the three flags that point the player to them. Both server
 * messages end here: UpdateGuildAssist takes in new or changed calls, UpdateGuildAssistState
 * changes the state of calls already held. Each first lowers the two tip flags, then raises them
 * again through Announce if a call counts as new, and finally tells listeners with DataUpdate. The
 * mark on the main screen is handled apart: it falls after SecondsOfTip, or sooner when nothing
 * new remains or the list is opened.
 */
namespace Realm.Game.Modules.Guild.Calls;

/// <summary>What a member needs help with.</summary>
public enum GuildAssistType
{
    /// <summary>
    /// The numbers are matched against the byte type in a call, from dig as 1 to secretArea as 6,
    /// so a new kind belongs at the end.
    /// </summary>
    dig = 1, maya, miners, adventure, crossServer, secretArea,
}

/// <summary>The latest calls for help in the player's guild, and what tells of new ones.</summary>
public sealed class GuildAssistMode : BaseMode<GuildAssistMode>
{
    public const int UPDATE_GUILDASSIST = 1, UPDATE_GUILDASSIST_STATE = 2, UPDATE_HHHD_STATE = 3;

    /// <summary>States of a call. Of others one is told only that they are under way.</summary>
    public const byte Open = 1, Finished = 2, UnderWay = 3;

    const int MostCalls = 30;
    const float SecondsOfTip = 10;

    /// <summary>The newest stand first.</summary>
    public List<PGuildAssist> list = [];
    bool isHasNewAssist, showTips, showGuildSecretAreaTips;
    int tipEnds;

    /// <summary>The mark over the button on the main screen.</summary>
    public bool IsHasNewAssist
    {
        get => isHasNewAssist;
        set
        {
            isHasNewAssist = value;
            MainBottomView.Instance.ShowGuildAssistTips(value);
        }
    }

    public override bool ShowTips
    {
        get => showTips;
        set
        {
            showTips = value;
            DataUpdate(UPDATE_HHHD_STATE);
        }
    }

    public bool ShowGuildSecretAreaTips
    {
        get => showGuildSecretAreaTips;
        set
        {
            showGuildSecretAreaTips = value;
            DataUpdate(UPDATE_HHHD_STATE);
        }
    }

    /// <summary>How often the player can still be rewarded for such help today.</summary>
    public int GetAssistTime(GuildAssistType type) => type switch
    {
        GuildAssistType.dig => MiningWarMode.Instance.msg?.count ?? 0,
        GuildAssistType.maya => DarkBossModel.Instance.GetAssistCount(),
        GuildAssistType.miners => (int)GoldMinerModel.Instance.HelpRewardTimes,
        GuildAssistType.adventure => (int)GuildMode.Instance.SAreaAssistRemainTimes(),
        GuildAssistType.crossServer or GuildAssistType.secretArea => 1,
        _ => 0,
    };

    bool IsNew(PGuildAssist call) => call.state == Open && call.roleId != MeVo.instance.Id && GetAssistTime((GuildAssistType)call.type) > 0;

    public void CheckHasNewAssist(bool showNewTips)
    {
        foreach (var call in list) Announce(call, showNewTips);
    }

    void Announce(PGuildAssist call, bool showNewTips)
    {
        if (IsNew(call)) SetHasNewAssistState(showNewTips, call.type == (byte)GuildAssistType.secretArea);
    }

    public void SetHasNewAssistState(bool showNewTips, bool secretArea)
    {
        if (!IsHasNewAssist && showNewTips)
        {
            IsHasNewAssist = true;
            // That of a tip which was looked at would hide this one too soon.
            Platform.Timers.Cancel(tipEnds);
            tipEnds = Main.Session.After(SecondsOfTip, () => IsHasNewAssist = false);
        }
        // Each write to ShowTips sends an update, even of the same value; the check spares
        // listeners one for every further new call.
        if (!ShowTips) ShowTips = true;
        if (secretArea) ShowGuildSecretAreaTips = true;
    }

    public void UpdateGuildAssist(GuildAssistListMsg_31_75 msg)
    {
        ShowTips = ShowGuildSecretAreaTips = false;
        if (msg.list.Count == 0) list = [];
        else if (list.Count == 0)
        {
            list = msg.list;
            CheckHasNewAssist(true);
        }
        else
            foreach (var call in msg.list)
            {
                Merge(call);
                Announce(call, true);
            }
        DataUpdate(UPDATE_GUILDASSIST);
    }

    void Merge(PGuildAssist call)
    {
        int known = list.FindIndex(other => other.id == call.id);
        // A call not yet finished is replaced where it stands. One that had finished moves to the
        // front like a new call.
        if (known >= 0 && list[known].state != Finished)
        {
            list[known] = call;
            return;
        }
        if (known >= 0) list.RemoveAt(known);
        list.Insert(0, call);
        // Only a call not held before makes the list longer: the 31st entry, at index 30, stands
        // last and goes.
        if (known < 0 && list.Count > MostCalls) list.RemoveAt(MostCalls);
    }

    public void UpdateGuildAssistState(GuildAssistUpdateMsg_31_76 msg)
    {
        ShowTips = ShowGuildSecretAreaTips = false;
        foreach (var call in list)
            if (msg.idList.Contains(call.id)) call.state = msg.type;
        // With false the tip flags may rise again, but the mark on the main screen does not.
        CheckHasNewAssist(false);
        if (IsHasNewAssist && !list.Exists(IsNew)) IsHasNewAssist = false;
        DataUpdate(UPDATE_GUILDASSIST_STATE);
    }
}
