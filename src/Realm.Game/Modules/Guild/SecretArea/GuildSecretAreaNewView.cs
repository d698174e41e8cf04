/*
 * Presents exploration, its cooldown and the list of finds, all drawn from the state in
 * GuildSecretAreaNewMode. Buttons send requests through the control; the answers change the mode,
 * whose events lead back to UpdateInfo, which redraws the page. Whether the event is open sets
 * curType, and with it the visible buttons, the permitted list and the meaning of the filter's
 * choices. The page keeps only the chosen list and filter, and a timer refreshes the countdown
 * between messages.
 */
namespace Realm.Game.Modules.Guild.SecretArea;

/// <summary>
/// The page of the guild's secret area: the player explores it, and below stands what was found. While the event runs, the guild shares its finds
/// and collects points.
/// </summary>
public sealed class GuildSecretAreaNewView : BaseView<GuildSecretAreaNewView>
{
    /// <summary>Outside the event the player is by itself.</summary>
    public enum GuildAdventureType { personal = 1, guild }

    /// <summary>
    /// Me lists new finds and the personal ones; Shared lists the guild's, preceded by new finds
    /// not yet among them.
    /// </summary>
    public enum GuildAdventureListType { Me = 1, Shared }

    const int Always = int.MaxValue, KindsOfOne = 3;

    public override ViewLayer layerType => ViewLayer.NoneLayer;
    public override int panelID => Function.GuildSecretAreaPage;

    [Child("go_Info/lab_time")]                     UILabel lab_time;
    [Child("go_Info/lab_num")]                      UILabel lab_num;
    [Child("go_Info/btn_rank")]                     Button btn_rank;
    [Child("go_Info/btn_get")]                      Button btn_get;
    [Child("go_event/lab_desc")]                    UILabel lab_desc;
    [Child("go_event/lab_num")]                     UILabel lab_fights;
    [Child("go_event/btn_help")]                    Button btn_help;
    [Child("go_event/btn_help1")]                   Button btn_help1;
    [Child("go_event/screening")]                   DropDown screening;
    [Child("go_event/none")]                        SceneObject none;
    [Child("go_event/eventList/sv_")]               UIScrollView sv_;
    [Child("go_event/eventList/sv_/grid_")]         UIGrid grid_;
    [Child("go_event/go_guildBtns")]                SceneObject go_guildBtns;
    [Child("go_event/go_guildBtns/select")]         SceneObject select;
    [Child("go_event/go_guildBtns/btn_log")]        Button btn_log;
    [Child("go_event/go_guildBtns/btn_refresh")]    Button btn_refresh;
    [Child("go_event/go_guildBtns/btn_my")]         Button btn_my;
    [Child("go_event/go_guildBtns/btn_guile")]      Button btn_guile;
    [Child("go_event/btn_forHelp")]                 Button btn_forHelp;
    [Child("go_event/btn_forHelp/hhhd")]            SceneObject hhhd;

    GuildAdventureType curType = GuildAdventureType.personal;
    GuildAdventureListType curListType = GuildAdventureListType.Me;
    /// <summary>Only such finds are listed; 0 for all.</summary>
    byte curAdventureType;
    /// <summary>The mode for which the choices of the filter were written.</summary>
    GuildAdventureType screeningType;
    /// <summary>
    /// Built anew at each update, so filtering it leaves the mode's own lists whole.
    /// </summary>
    List<PGuildAdventure> AdventureList = [];

    static GuildSecretAreaNewMode Mode => GuildSecretAreaNewMode.Instance;
    static GuildSecretAreaNewControl Control => GuildSecretAreaNewControl.Instance;

    /// <summary>Where the head of a monster flies for which the guild was called.</summary>
    public SceneObject? HelpButton => IsOpened && btn_forHelp.Owner.ActiveInTree ? btn_forHelp.Owner : null;

    // ---- opening

    public override void Init()
    {
        btn_get.onClick = OnExplore;
        btn_rank.onClick = static _ => GuildSecretArea_RankAwardView.Instance.OpenView();
        btn_help.onClick = btn_help1.onClick = _ => RulesView.instance.ShowWindow(panelID);
        btn_forHelp.onClick = static _ => GuildAssistView.Instance.OpenView();
        btn_log.onClick = static _ => GuildSecretAreaLogView.Instance.OpenView();
        // The answer replaces both stored lists and empties the new finds, which the server's
        // lists are then expected to contain.
        btn_refresh.onClick = static _ => Control.Sen177_1();
        btn_my.onClick = _ =>
        {
            // The choice comes first because UpdateInfo reads it to pick the list and the
            // description.
            Choose(GuildAdventureListType.Me);
            UpdateInfo();
        };
        // Its list follows with the answer.
        btn_guile.onClick = _ =>
        {
            Choose(GuildAdventureListType.Shared);
            Control.Sen177_1();
        };
        screening.onChange = OnFilter;
    }

    public override void RegisterUpdateHandler()
    {
        Listen(Mode, DataUpdated);
        Listen(GuildAssistMode.Instance, DataUpdated);
    }

    public override void HandleAfterOpenView()
    {
        // The answer comes later; until then the page shows what the mode already holds.
        Control.Sen177_1();
        // The filter is cleared before UpdateInfo builds the list, and UpdateScreening follows it
        // because it needs the curType set there.
        curAdventureType = 0;
        Choose(GuildAdventureListType.Me);
        UpdateInfo();
        UpdateScreening();
        UpdateHHHd();
        Opening.Repeat(1, 1, Always, UpdateCd);
    }

    public override void HandleBeforeCloseView()
    {
        // Choose has moved the marker under one of the two list buttons; here it goes back to the
        // parent named in its Child path.
        UtilsHelper.AddChild(go_guildBtns, select, false);
        base.HandleBeforeCloseView();
    }

    public override void DataUpdated(object sender, int code)
    {
        switch (sender, code)
        {
            case (GuildSecretAreaNewMode, GuildSecretAreaNewMode.UPDATE_INFO or GuildSecretAreaNewMode.UPDATE_LISTINFO): UpdateInfo(); break;
            case (GuildSecretAreaNewMode, GuildSecretAreaNewMode.UPDATE_ADDLISTINFO):
                UpdateInfo();
                UpdateHHHd();
                break;
            case (GuildAssistMode, GuildAssistMode.UPDATE_HHHD_STATE): UpdateHHHd(); break;
        }
    }

    void Choose(GuildAdventureListType list)
    {
        curListType = list;
        // The marker is a single object that is moved under the button of the chosen list.
        UtilsHelper.AddChild(list == GuildAdventureListType.Me ? btn_my.Owner : btn_guile.Owner, select, true);
    }

    void OnExplore(SceneObject go)
    {
        Control.Sen177_2();
        // Set without waiting for the answer, so the button's effect ends at once. The next
        // general info message overwrites it with the server's value.
        Mode.isExplore = true;
        ShowExploreEffect();
    }

    void ShowExploreEffect() => GameUtils.SetBtnEffectVisible3(btn_get.Owner.GetOrAdd<UIButton>(), !Mode.isExplore);

    // ---- what shows

    void UpdateInfo()
    {
        bool runs = Mode.ActivityIsOpen;
        curType = runs ? GuildAdventureType.guild : GuildAdventureType.personal;
        // The event has begun or ended under the player's eyes.
        if (!runs && curListType == GuildAdventureListType.Shared) Choose(GuildAdventureListType.Me);
        // The same choice stands for different kinds in and out of the event, so a change of mode
        // drops the filter before the list is built. A screeningType of 0 means that no choices
        // have been written yet, as on the first opening, where HandleAfterOpenView writes them.
        if (curType != screeningType && screeningType != 0)
        {
            curAdventureType = 0;
            UpdateScreening();
        }
        UpdateEventList();
        btn_rank.Owner.Active = runs;
        GameUtils.SetBtnEffectVisible3(btn_rank.Owner.GetOrAdd<UIButton>(), runs);
        btn_rank.text = Word("GuildSecretAreaNewView_900", Mode.personalScore);
        lab_num.text = Word("GuildSecretAreaNewView_1000", Mode.remainTimes);
        ShowExploreEffect();
        lab_fights.text = runs ? Word("GuildSecretAreaNewView_1100", Mode.fightTimes) : "";
        (btn_help.Owner.Active, btn_help1.Owner.Active) = (runs, !runs);
        lab_desc.text = Word(curListType == GuildAdventureListType.Shared ? "GuildSecretAreaNewView_1200" : "GuildSecretAreaNewView_1300");
        (go_guildBtns.Active, btn_forHelp.Owner.Active) = (runs, !runs);
        UpdateCd();
    }

    void UpdateEventList()
    {
        bool isShared = curListType == GuildAdventureListType.Shared;
        // What was shared since it was found stands in the guild's list already.
        AdventureList = isShared
            ? [.. Mode.newAdventure.Where(static found => !Mode.guildAdventure.Exists(one => one.id == found.id)), .. Mode.guildAdventure]
            : [.. Mode.newAdventure, .. Mode.personalAdventure];
        // Kind 0 skips this step and keeps everything.
        if (curAdventureType != 0) AdventureList.RemoveAll(one => one.type != curAdventureType);
        none.Active = AdventureList.Count == 0;
        sv_.ResetPosition();
        grid_.Fill<AdventureItem, PGuildAdventure>(AdventureList);
    }

    void UpdateCd()
    {
        // Widened to long because cd is unsigned and may lie in the past: with cd 100 and the
        // clock at 130, left is -30, the label is empty and exploring depends only on the
        // remaining times.
        long left = Mode.cd - (long)ServerTime.Instance.Timestamp;
        lab_time.text = left > 0 ? Word("GuildSecretAreaNewView_1400", TimeUtil.GetTimeHHMMSS((int)left)) : "";
        btn_get.isEnabled = left <= 0 && Mode.remainTimes > 0;
    }

    void UpdateHHHd() => hhhd.Active = GuildAssistMode.Instance.ShowGuildSecretAreaTips;

    // ---- the filter

    void UpdateScreening()
    {
        // Remembered so that OnFilter reads a choice by the texts on display, and UpdateInfo
        // notices when they no longer fit.
        screeningType = curType;
        // The order of the texts matters: the first stands for all, the others are turned into
        // kinds by their position.
        screening.Show(curType == GuildAdventureType.personal
            ? [Word("GuildSecretAreaNewView_100"), Word("GuildSecretAreaNewView_200"), Word("GuildSecretAreaNewView_300"), Word("GuildSecretAreaNewView_400")]
            : [Word("GuildSecretAreaNewView_500"), Word("GuildSecretAreaNewView_600"), Word("GuildSecretAreaNewView_700"), Word("GuildSecretAreaNewView_800")]);
    }

    void OnFilter(int choice)
    {
        // Choice 0 stays 0 in both modes. Choice 2 means kind 2 outside the event, but 2 + 3 = 5
        // while it runs.
        curAdventureType = (byte)(choice == 0 || screeningType == GuildAdventureType.personal ? choice : choice + KindsOfOne);
        UpdateEventList();
    }
}
