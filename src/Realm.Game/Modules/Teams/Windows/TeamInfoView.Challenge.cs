/*
 * Starts the activity that the team has as its target, and calls for members. OnBeginChallenge
 * tests general obstacles first, then finds the kind of target and passes control to one Begin
 * method, which opens a window, travels or starts the team's confirmation. SetBtnInfo keeps the
 * buttons and a secret area target in line with the guild's state. Recruiting for the secret area
 * starts a wait, held in inverterSASendTime and showCD, that ShowInv2Timer turns into the button's
 * text.
 */
namespace Realm.Game.Modules.Teams.Windows;

// Setting out for the target, and calling for members.
public sealed partial class TeamInfoView
{
    const int WorldBosses = 117, DreamBosses = 497, HuntingGround = 9;
    const float RecruitSeconds = 30;

    /// <summary>
    /// The real clock's reading at the last call to the guild; it means something only once showCD
    /// is set.
    /// </summary>
    double inverterSASendTime;
    bool showCD;

    bool IsForSecretArea => GuildMode.Instance.IsSAreaMap(teamInfo.mapId);
    bool IsForTeamDungeon => DungeonTeamMode.Instance.DungeonTeamDic.Values.Any(rows => rows.Exists(row => row.map == teamInfo.mapId))
        || VoidInvasionMode.Instance.VoidInvasionList.Exists(row => row.copy == teamInfo.mapId);

    public void SetBtnInfo()
    {
        var guild = GuildMode.Instance;
        if (IsForSecretArea && meIsLeader)
        {
            uint floor = guild.GetSAreaCurMapId();
            // The target follows the guild's current floor while attempts remain and either it is
            // already that floor or no cooldown runs. Otherwise it falls back to the map where the
            // leader stands.
            bool stays = guild.SAreaRemainTimes() != 0 && (teamInfo.mapId == floor || guild.SAreaCD() == 0);
            uint wanted = stays ? floor : MapParser.Instance.MapId;
            // Sent only on a difference, so that repeated refreshes do not repeat the request.
            if (wanted != teamInfo.mapId) TeamControl.Instance.ChangeMap(wanted, teamInfo.minLvl, teamInfo.maxLvl);
        }
        btn_beginChallenge.Owner.Active = btn_Inv2.Owner.Active = meIsLeader;
        (btn_Inv2.text, btn_Inv2.isEnabled) = (Word("TeamInfoView_3700"), true);
        if (showCD) ShowInv2Timer();
    }

    public void OnRecruit(SceneObject go)
    {
        // A secret area calls the guild, any other target the world. Only a leader's call to the
        // guild starts the wait below.
        TeamControl.Instance.Invite(IsForSecretArea ? TeamControl.ToGuild : TeamControl.ToWorld, 0, false);
        if (!IsForSecretArea || !meIsLeader) return;
        (inverterSASendTime, showCD) = (Platform.Clocks.Real, true);
        ShowInv2Timer();
    }

    public void ShowInv2Timer()
    {
        // Worked out from the clock at each call, so the countdown moves only when this is called
        // again. 12.5 seconds after the call 17.5 are left, shown as 18; from 30 seconds on the
        // button works again.
        double left = inverterSASendTime + RecruitSeconds - Platform.Clocks.Real;
        btn_Inv2.isEnabled = left <= 0;
        btn_Inv2.text = left > 0 ? Word("TeamInfoView_3400", Math.Ceiling(left)) : Word("TeamInfoView_3500");
    }

    public void OnBeginChallenge(SceneObject go)
    {
        // The first match wins, so the order matters: obstacles come before targets, and the
        // secret area takes whatever no earlier test has claimed.
        var map = MapParser.Instance;
        if (teamInfo.mapId == map.MapId) MessageManager.Show(Word("TeamInfoView_1600"));
        else if (!TeamMode.Instance.IsLeader()) MessageManager.Show(Word("TeamInfoView_1700"));
        else if (IsFor("TeamInfoView_1800")) MessageManager.Show(Word("TeamInfoView_1900"));
        else if (map.Is2_42) MessageManager.Show(Word("TeamInfoView_2000"));
        else if (IsFor("TeamInfoView_2100")) GoOnTo(HangUpMode.Instance.time != 0 ? HangUpMainView.Instance : HangUpTipsView.Instance);
        else if (IsFor("TeamInfoView_2200")) BeginBosses(WorldBosses);
        else if (IsFor("TeamInfoView_2300")) BeginBosses(DreamBosses);
        else if (map.isSecondChangeJobMainMap) BeginTrial();
        else if (IsFor("TeamInfoView_2400")) BeginHunt();
        else if (IsForTeamDungeon) BeginDungeon();
        else BeginSecretArea();

        // Compares the text on display, so the words under these keys must equal the target names
        // that ShowTarget writes. A differing name falls through to the later branches.
        bool IsFor(string key) => target.text == Word(key);
    }

    void GoOnTo(IView next)
    {
        next.OpenView(null);
        CloseView();
    }

    /// <summary>Dungeon and difficulty were chosen with the target.</summary>
    void BeginDungeon()
    {
        // If the map has no row, the comparison with null is false and the check begins.
        if (teamInfo.list.Count < BaseDataMgr.instance.GetMapVo(teamInfo.mapId)?.team_num_min) MessageManager.Show(Word("DungeonTeamView_500"));
        else TeamConfirmControl.Instance.BeginCheck(teamInfo.mapId);
    }

    void BeginBosses(int page)
    {
        DungeonBossView.Instance.OpenView(page, null);
        CloseView();
    }

    /// <summary>The dungeon of whoever the player last talked to.</summary>
    static void BeginTrial()
    {
        var tables = BaseDataMgr.instance;
        // Only the first number of the NPC's function is used, as the key of the row that names
        // the dungeon. Without a number or a row nothing happens.
        if (StringUtils.GetStringToInt(tables.GetNpcVoById(NpcDialogModel.Instance.CurrentNpcId)?.function) is [var function, ..]
            && tables.GetDataById<SysGuideLimitVo>((uint)function) is { } row)
            TeamConfirmControl.Instance.SendConfirmMsg((uint)row.jump_id, TeamControl.Yes);
    }

    void BeginHunt()
    {
        // Takes the last fitting row in table order, which is the highest ground open to the
        // player only if the rows rise by level.
        var ground = BaseDataMgr.instance.GetDataListByType<SysMapVo>()
            .FindLast(map => map is { type: MapTypeConst.WILD_BOSS_MAP, subtype: HuntingGround } && map.lvl <= MeVo.instance.Level);
        // If no ground fits, or the player is already in the hunt, the level test is passed over.
        if (ground != null && !MapParser.Instance.isHangUpOnline && minLvl < ground.lvl)
        {
            MessageManager.Show(Word("TeamInfoView_2500"));
            return;
        }
        MapMode.Instance.GotoHangUpOnlineMap();
        CloseView();
    }

    void BeginSecretArea()
    {
        var (guild, me) = (GuildMode.Instance, MeVo.instance);
        // An end time other than 0 means that the area is running; only then can the team be asked
        // to confirm entry.
        bool runs = guild.SAreaEndTime() != 0;
        var strangers = teamInfo.list.FindAll(member => member.id != me.Id && member.guildId != me.guildId);
        // Attempts and cooldown are tested first, then the floor: an outdated target leads to the
        // guild's window. Members of other guilds are looked at only once the floor is right, and
        // are named in the refusal.
        if (guild.SAreaRemainTimes() == 0) MessageManager.ShowError(Word("TeamInfoView_2800"));
        else if (guild.SAreaCD() > 0) MessageManager.ShowError(Word("TeamInfoView_2600"));
        else if (teamInfo.mapId != guild.GetSAreaCurMapId()) GoOnTo(runs ? GuildSecretAreaView.Instance : GuildSecretAreaTipsView.Instance);
        else if (strangers.Count > 0)
            MessageManager.Show(Word("TeamInfoView_2700", string.Join(",", strangers.Select(member => ChatText.Name(member.name)))));
        else if (runs) TeamConfirmControl.Instance.SendConfirmMsg(teamInfo.mapId, TeamControl.Yes);
        else GoOnTo(GuildSecretAreaTipsView.Instance);
    }
}
