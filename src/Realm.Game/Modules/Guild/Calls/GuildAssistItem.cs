/*
 * Draws one row of the list of calls and decides what happens when the player follows a call. Show
 * words the row through Describe, which reads the call's data by position; what a position means
 * depends on the kind of call, and GuildAssistEntries turns missing or unreadable ones into empty
 * values. Go is static and takes the call as an argument, so GuildAssistView can use it without a
 * row. It asks Hindrance for a reason to refuse, then lets the player confirm an unrewarded
 * adventure or passes on to Help.
 */
namespace Realm.Game.Modules.Guild.Calls;

/// <summary>A call for help: who calls, what for, and the way there.</summary>
public sealed class GuildAssistItem : UIEntry<PGuildAssist>
{
    /// <summary>Places on maps are kept in fifths.</summary>
    const float Fifth = 5;

    [Child("title")]        UILabel title;
    [Child("desc")]         UILabel desc;
    [Child("name")]         UILabel labName;
    [Child("lvl")]          UILabel lvl;
    [Child("lab_num")]      UILabel lab_num;
    [Child("btn_go")]       Button btn_go;
    [Child("item/icon")]    HeadSpriteIcon headSprite;

    protected override void Init() => btn_go.onClick = _ => Go(data);

    protected override void Show()
    {
        (title.text, desc.text) = Describe(data);
        btn_go.isEnabled = data.state != GuildAssistMode.Finished;
        labName.SetLiteral(data.roleName);
        lvl.text = $"Lv. {data.roleLvl}";
        headSprite.SetInfo(data.roleId, data.roleJob, 0, data.roleIcon, sex: data.roleSex);
        // Only an unfinished secretArea call has its entry 3 read as a share; 0 means none and
        // leaves the label blank.
        ulong share = data.type == (byte)GuildAssistType.secretArea && data.state != GuildAssistMode.Finished ? data.Number(3) : 0;
        lab_num.text = share != 0 ? "[00cc2d]" + Word("GuildAssistView_1500", share) : "";
    }

    static (string Title, string Text) Describe(PGuildAssist call)
    {
        ulong mine = MeVo.instance.FightPoint;
        switch ((GuildAssistType)call.type)
        {
            case GuildAssistType.dig:
                // The guild is worked into the sentence only when entry 0 is filled; otherwise an
                // empty string takes its place.
                string guild = call.Text(0) is { Length: > 0 } flagAndName
                    ? Word("GuildAssistView.OfGuild", UILabel.Literal(GuildMode.GetGuildNameIcon(flagAndName).name)) : "";
                return (Word("GuildAssistView_100"), Word(mine < call.Number(3) ? "GuildAssistView_200" : "GuildAssistView_300", guild,
                    UILabel.Literal(call.Text(2)), call.Number(3), BaseDataMgr.instance.GetDataById<SysItemVo>((uint)call.Number(4))?.name ?? "", call.Number(5)));
            case GuildAssistType.maya:
                return (Word("GuildAssistView_400"), call.Monster(0) is { } boss ? Word("GuildAssistView_500", boss.lvl, boss.name) : "");
            case GuildAssistType.miners:
                return (Word("GuildAssistView_600"), Word("GuildAssistView_700"));
            case GuildAssistType.adventure:
                return (Word("GuildAssistView_800"),
                    Word("GuildAssistView_900", BaseDataMgr.instance.GetDataById<SysMapVo>((uint)call.Number(0))?.name ?? "", UILabel.Literal(call.Text(2))));
            case GuildAssistType.crossServer:
                // Entry 0 is looked up twice, as a SysCrossBoss for the name and as a monster for
                // the level.
                return (Word("GuildAssistView_1000"),
                    CrossBoss(call) is { } far ? Word("GuildAssistView_1100", far.name, call.Monster(0)?.lvl ?? 0) : "");
            case GuildAssistType.secretArea:
                if (call.Monster(1) is not { } guardian) return (Word("GuildAssistView_1200"), "");
                uint power = guardian.recommend_power.FirstOrDefault();
                return (Word("GuildAssistView_1200"), Word(mine < power ? "GuildAssistView_1300" : "GuildAssistView_1400", guardian.name, guardian.lvl, power));
            default: return ("", "");
        }
    }

    static SysCrossBoss? CrossBoss(PGuildAssist call) => BaseDataMgr.instance.GetDataById<SysCrossBoss>((uint)call.Number(0));

    /// <summary>Goes to help, or says why not.</summary>
    public static void Go(PGuildAssist call)
    {
        var type = (GuildAssistType)call.type;
        if (Hindrance(call, type) is { } key) MessageManager.Show(Word(key));
        else if (type == GuildAssistType.adventure && GuildAssistMode.Instance.GetAssistTime(type) <= 0)
            ConfirmMgr.Instance.ShowSelectOneAlert(Word("GuildAssistView_1900"), ConfirmCommands.SELECT_ONE, () => JoinTeam(call), "", null, "");
        else Help(call, type);
    }

    /// <summary>
    /// Gives the key of the message that refuses the help, or null when nothing stands in the way.
    /// The first check that applies wins.
    /// </summary>
    static string? Hindrance(PGuildAssist call, GuildAssistType type)
    {
        if (call.roleId == MeVo.instance.Id) return "GuildAssistView_1600";
        if (type == GuildAssistType.dig && call.Number(1) == MeVo.instance.Id) return "GuildAssistView_1700";
        // Inside the tower this answer is final: miners may be helped even with no rewarded help
        // left or with the call under way, since neither is looked at.
        if (MapParser.Instance.IsBabelTower) return type == GuildAssistType.miners ? null : "GuildAssistView_1800";
        bool spent = GuildAssistMode.Instance.GetAssistTime(type) <= 0;
        // The arms for spent help stand before the one for the state, so an adventure with 0 left
        // passes even while it is under way.
        return type switch
        {
            // The player is asked instead.
            GuildAssistType.adventure when spent => null,
            _ when spent => "GuildAssistView_2000",
            _ => call.state == GuildAssistMode.UnderWay ? "GuildAssistView_2100" : null,
        };
    }

    static void JoinTeam(PGuildAssist call) => TeamControl.Instance.ApplyTeam((uint)call.Number(1));

    static void Help(PGuildAssist call, GuildAssistType type)
    {
        switch (type)
        {
            case GuildAssistType.dig or GuildAssistType.maya or GuildAssistType.secretArea:
                if (TransPowerMode.Instance.IsHook) MessageManager.Show(Word("GuildAssistView_2200"));
                else GuildAssistChallengeView.Instance.OpenView(type, call);
                break;
            case GuildAssistType.miners: GoldMinerControl.Instance.HelpOther(call.roleId); break;
            case GuildAssistType.adventure: JoinTeam(call); break;
            // Without a row for the boss this case does not match and nothing happens.
            case GuildAssistType.crossServer when CrossBoss(call) is { } boss: Travel(boss); break;
        }
    }

    static void Travel(SysCrossBoss boss)
    {
        if (MeVo.instance.Level < boss.open_lvl) MessageManager.Show(Word("GuildAssistView_2300"));
        else if (MeVo.instance.mapId != boss.map_id)
        {
            // The boss is noted before the scene changes; the walk below is only taken when the
            // player is already on its map.
            WorldServerModel.Instance.curSelectMonsterId = (uint)boss.id;
            MapMode.Instance.changeScene((uint)boss.map_id);
        }
        else if (AppMap.Instance.me is { } me && boss.pos is [[var x, var y, ..], ..])
        {
            // Only the first point of pos is used, and its numbers are fifths: [23, 40] leads to
            // 4.6 and 8.
            me.SetHalfAi(false);
            me.MoveTo(x / Fifth, y / Fifth, null);
        }
    }
}

/// <summary>Each kind of call has entries of its own; those that are missing are empty.</summary>
static class GuildAssistEntries
{
    public static string Text(this PGuildAssist call, int entry) => call.data.ElementAtOrDefault(entry) ?? "";

    /// <summary>
    /// Text that is no unsigned number, such as "" or "-3", gives 0, so callers cannot tell a
    /// missing entry from a real 0.
    /// </summary>
    public static ulong Number(this PGuildAssist call, int entry) =>
        ulong.TryParse(call.Text(entry), System.Globalization.CultureInfo.InvariantCulture, out ulong number) ? number : 0;

    public static SysMonsterVo? Monster(this PGuildAssist call, int entry) => BaseDataMgr.instance.GetDataById<SysMonsterVo>((uint)call.Number(entry));
}
