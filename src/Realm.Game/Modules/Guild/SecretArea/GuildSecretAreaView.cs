/*
 * Puts the next guardian, its drops and a countdown on screen, and lets the player set out alone
 * or with a team. HandleAfterOpenView tests the remaining time before it reads the monster, and
 * UpdateTimer then repeats every second and closes the view when the time is up. OnGo chooses by
 * the player's team: GoAsTeam checks an existing one, while FoundTeam creates a new one. The
 * branches that only show a message leave the view open; those that lead on to a team or a
 * departure close it.
 */
namespace Realm.Game.Modules.Guild.SecretArea;

/// <summary>The open way to the floors below the guild's hall: who guards the next one, what it leaves behind, and how long the way stays open.</summary>
public sealed class GuildSecretAreaView : BaseView<GuildSecretAreaView>
{
    /// <summary>
    /// LevelRow is the id of a SysGuideLimitVo row. The other two are zero-based positions in
    /// goods_normal: with [[1, 2, 3], [4, 5, 777]] the drop is 777, from the second row's third
    /// value.
    /// </summary>
    const int LevelRow = 580, Drops = 1, DropId = 2;

    public override string url => "UI/Guild/GuildSecretAreaView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;
    public override bool isDestroy => true;
    public override int panelID => GuildMode.SAreaFunction;

    [Child("btn_close")]                Button btn_close;
    [Child("root/btn_return")]          SceneObject btn_return;
    [Child("root/btn_go")]              Button btn_go;
    [Child("root/lab_fightV")]          UILabel lab_fightV;
    [Child("root/go_title/lab_title")]  UILabel lab_title;
    [Child("root/go_desc/lab_desc_1")]  UILabel lab_desc_1;
    [Child("root/go_drop/lab_drop_v")]  UILabel lab_drop_v;
    [Child("root/go_drop/lab_drop_v_1")] UILabel lab_drop_v_1;
    [Child("root/go_timer")]            SceneObject go_timer;
    [Child("root/go_timer/lab_timer")]  UILabel lab_timer;
    [Child("root/go_award/list")]       RewardRow awards;
    [Child("root/go_model")]            TurningModel go_model;

    static GuildMode Mode => GuildMode.Instance;
    static TeamMode Team => TeamMode.Instance;

    public override void Init()
    {
        btn_close.onClick = OnClickClose;
        btn_go.onClick = OnGo;
        btn_return.Active = false;
        lab_desc_1.text = Word("GuildSecretAreaView_100");
        lab_drop_v_1.text = Word("GuildSecretAreaView_200", BaseDataMgr.instance.GetDataById<SysGuideLimitVo>(LevelRow)?.lvl ?? 0);
        lab_drop_v_1.Owner.Active = false;
    }

    public override void HandleAfterOpenView()
    {
        // The first call fills the label and also decides whether to go on: once it has closed the
        // view, no repeating timer may be started.
        if (!UpdateTimer()) return;
        // The result can be dropped here, because UpdateTimer closes the view itself when the time
        // runs out.
        Opening.Repeat(1, 1, int.MaxValue, () => UpdateTimer());
        uint id = Mode.GetSAreaCurMonsterId();
        var cfg = BaseDataMgr.instance.getSysMonsterVo(id);
        lab_title.text = cfg?.name ?? "";
        lab_drop_v.text = cfg == null ? "" : Word("GuildSecretAreaView_1200", cfg.burst_rate.FirstOrDefault());
        lab_fightV.text = cfg == null ? "" : Word("GuildSecretAreaView_1300", cfg.Power());
        // A missing config, a missing second row or a row of fewer than three values all end as 0
        // instead of an exception.
        uint drop = cfg?.goods_normal.ElementAtOrDefault(Drops)?.ElementAtOrDefault(DropId) ?? 0;
        awards.Show(DropGoods.Of(drop));
        if (cfg == null) go_model.Clear();
        else go_model.Show(DisplayCreater.CreateMonster(new MonsterVo { monsterId = id, Type = DisplayType.MONSTER, Name = "monster", CurHp = 1 }));
    }

    /// <summary>When the way has closed, the window gives its place to the one in which it is opened again, unless the player must wait for that.</summary>
    bool UpdateTimer()
    {
        int left = Mode.SAreaEndTime();
        // The time is in whole seconds, so 1 is the last value that keeps the view open; 0 and
        // negative values both count as closed.
        if (left < 1)
        {
            // Both conditions must hold for the other window to open: the 8_85 message has been
            // cached and the cooldown is below 1. With 30 seconds of cooldown left this view just
            // closes.
            if (Mode.msgCache_8_85 != null && Mode.SAreaCD() < 1) GuildSecretAreaTipsView.Instance.OpenView();
            CloseView();
            return false;
        }
        go_timer.Active = true;
        lab_timer.text = TimeUtil.GetTimeHhmmss(left);
        return true;
    }

    // ---- setting out

    void OnGo(SceneObject go)
    {
        if (MapParser.Instance.Is2_42) MessageManager.Show(Word("GuildSecretAreaView_300"));
        else if (Team.MyTeamInfo is { } team) GoAsTeam(team.list);
        else
            ConfirmMgr.Instance.ShowSelectOneAlert(Word("GuildSecretAreaView_900"), ConfirmCommands.SELECT_ONE, () => FoundTeam(alone: false),
                Word("GuildSecretAreaView_1000"), () => FoundTeam(alone: true), Word("GuildSecretAreaView_1100"));
    }

    /// <summary>
    /// The checks run in order and the first that applies wins: not being leader, then members from
    /// other guilds, then size. A leader with one guild mate goes straight to the team window; a
    /// leader alone in the team is asked first.
    /// </summary>
    void GoAsTeam(List<PTeamMember> members)
    {
        var me = MeVo.instance;
        // The player is left out by id, so only other members can block the start. One member
        // whose guildId differs is enough, and the message lists the names of all such members.
        var strangers = members.FindAll(member => member.id != me.Id && member.guildId != me.guildId);
        if (!Team.IsLeader()) MessageManager.Show(Word("GuildSecretAreaView_800"));
        else if (strangers.Count > 0)
            MessageManager.Show(Word("GuildSecretAreaView_400", string.Join(",", strangers.Select(static member => ChatText.Name(member.name)))));
        else if (members.Count > 1) ShowTeam();
        else
            ConfirmMgr.Instance.ShowSelectOneAlert(Word("GuildSecretAreaView_500"), ConfirmCommands.SELECT_ONE, ShowTeam, Word("GuildSecretAreaView_600"), () =>
            {
                // A team already exists here, so going alone sends the confirmation for the
                // current map instead of creating a team as FoundTeam does.
                TeamConfirmControl.Instance.SendConfirmMsg(Mode.GetSAreaCurMapId(), TeamControl.Yes);
                CloseView();
            }, Word("GuildSecretAreaView_700"));
    }

    void ShowTeam()
    {
        TeamInfoView.Instance.OpenView();
        CloseView();
    }

    /// <summary>The guild hears of a new team; whoever goes alone sets out as soon as there is one.</summary>
    void FoundTeam(bool alone)
    {
        // Set before the request, so that the flag is in place whenever the new team arrives.
        // Writing false matters too: it clears what an earlier start alone may have left.
        Team.isSAreaWaitCreateOk = alone;
        TeamControl.Instance.CreateTeam(Mode.GetSAreaCurMapId(), false);
        CloseView();
    }
}
