namespace Realm.Game.Modules.Teams.Dungeon;

// The teammates that the client plays.
public partial class TeamCopyMode
{
    const byte Lost = 0;

    /// <summary>They come with each record of the team, and onto every map that admits them.</summary>
    public readonly List<PlayerVo> ListTeammate = [];
    /// <summary>Those who have died, by name.</summary>
    public readonly Dictionary<string, bool> dicRobotDeathState = [];
    public readonly Dictionary<ulong, BaseDisplay> dicRobotDisplay = [];
    /// <summary>Whose damage is reported: the player and the robots.</summary>
    public readonly List<CacheDamageVo> ListDamages = [];
    /// <summary>What the server has told, the highest first.</summary>
    public List<PMemberDamage> damageList = [];
    /// <summary>What the server is told.</summary>
    readonly List<PMemberDamage> list = [];

    public bool IsTeammateRobot() => ListTeammate.Count > 0;
    bool HasRobotsAlong => IsTeammateRobot() && (IsTeamCopyMap() || IsXiaoLingShi());

    /// <summary>Forgets deaths and damage, unless the robots are the same.</summary>
    public void UpdateRobot(List<PRobot>? list)
    {
        if (list is [var first, ..] && list.Count == ListTeammate.Count && first.teamId == TeamMode.Instance.MyTeamInfo?.teamId) return;
        dicRobotDeathState.Clear();
        dicRobotDisplay.Clear();
        ListDamages.Clear();
        this.list.Clear();
    }

    public void UpdateRobotMaster(TeamDungeonUpdateMirrorOwerMsg_49_32 msg)
    {
        if (AppMap.Instance.GetPlayer($"{msg.owerId}") is not { } master) return;
        foreach (var player in AppMap.Instance.playerList)
            if (player.IsRobot) player.MyFollowTarget = master;
    }

    public void PlayerDeath(BaseDisplay baseDisplay)
    {
        dicRobotDeathState[baseDisplay.BaseRoleVo?.Name ?? ""] = true;
        SendDeath();
    }

    public void SendDeath() { }

    /// <summary>The first blow enlists the whole side, as the first report has to name all of it.</summary>
    public void CountDamage(ulong attackerId, ulong hurt)
    {
        if (!HasRobotsAlong) return;
        if (ListDamages.Count == 0)
            foreach (var one in ListTeammate.Prepend(MeVo.instance)) ListDamages.Add(new() { Id = one.Id, Name = one.Name });
        foreach (var dealt in ListDamages)
            if (dealt.Id == attackerId) dealt.DamageReal += hurt;
    }

    /// <summary>The first report says who takes part; later ones only bring their numbers up to date.</summary>
    public void SendDamageList()
    {
        if (!HasRobotsAlong) return;
        if (list.Count == 0) list.AddRange(ListDamages.Select(dealt => new PMemberDamage { id = dealt.Id, name = dealt.Name ?? "" }));
        foreach (var entry in list)
            if (ListDamages.Find(dealt => dealt.Id == entry.id) is { } sum) entry.damage = (uint)Math.Max(0, sum.DamageReal);
        Send(Module_49.write_49_21(list));
    }

    public void UpdateMemberDamage(List<PMemberDamage> list)
    {
        damageList = list;
        list.StableSort(static (left, right) => right.damage.CompareTo(left.damage));
        DataUpdate(UPDATE_MEMBER_DAMAGE);
    }

    public void robotCopyFail() => Send(Module_49.write_49_20(Lost));
}
