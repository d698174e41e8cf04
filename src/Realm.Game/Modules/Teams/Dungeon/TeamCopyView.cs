/*
 * Runs the window where a player picks a team dungeon and then either matches alone or gathers a
 * team. Opening it draws the tip and the count and calls GetTeamCopyInfo; the list is drawn when
 * TeamCopyMode reports UPDATE_TEAMCOPY_INFO to UpdateTeamCopyView. From there UpdateItemList,
 * ChangeGroup, AutoSelectItem and ChangeSelectItem settle the group, the tabs and the selection in
 * that order. Group and selection are stored in TeamCopyMode, not in the view, so entries and tabs
 * read them from there. Both match buttons pass CheckPower before their Confirm method acts.
 */
using Realm.Engine.Ui.Layout;

namespace Realm.Game.Modules.Teams.Dungeon;

/// <summary>Each dungeon's difficulties side by side: who lives there, what they give, and who cleared them first.</summary>
public sealed class TeamCopyView : BaseView<TeamCopyView>
{
    /// <summary>A team for a dungeon takes players of up to so many levels above its leader.</summary>
    const int LevelsAbove = 750;

    public override string url => "UI/TeamCopy/TeamCopyView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override bool isDestroy => true;
    public override int panelID => Function.TeamDungeons;

    [Child("rule")]            Button rule;
    [Child("left/panel/grid")] UIGrid tabList;
    [Child("scrollView/grid")] UIGrid _itemList;
    [Child("num")]             UILabel labTime;
    [Child("tip")]             UILabel labTip;
    [Child("zan")]             UILabel zanNum;
    [Child("btn_MultiMatch")]  Button btnMultiMatch;
    [Child("btn_SingleMatch")] Button btnSingleMatch;

    static TeamCopyMode Mode => TeamCopyMode.Instance;

    /// <summary>The chosen dungeon; it is chosen again at the next opening.</summary>
    public int selectCopyId { get => Mode.selectCopyId; set => Mode.selectCopyId = value; }

    /// <summary>
    /// Gives an empty list while the group has no entry, so that callers can search and fill
    /// without a null check.
    /// </summary>
    List<PTeamDungeon> Shown => Mode.dungeonDic.GetValueOrDefault(Mode.group) ?? [];
    /// <summary>
    /// A dungeon's id is also its map id. A selection that is not in the shown group gives null,
    /// and the match buttons then do nothing.
    /// </summary>
    SysMapVo? Chosen => Shown.Exists(dungeon => dungeon.id == selectCopyId) ? BaseDataMgr.instance.GetMapVo((uint)selectCopyId) : null;

    public override void Init()
    {
        rule.onClick = _ => RulesView.instance.ShowWindow(panelID);
        (btnSingleMatch.onClick, btnMultiMatch.onClick) = (SingleMatchOnClick, MultiMatchOnClick);
        btnSingleMatch.text = Word("TeamCopyView_800");
    }

    public override void RegisterUpdateHandler() => Listen(Mode, UpdateTeamCopyView);

    public override void HandleAfterOpenView()
    {
        UpdateTip();
        showZanNum();
        // Called last because the list waits for its update code; the tip and the count can be
        // drawn at once from what the mode already holds.
        Mode.GetTeamCopyInfo();
    }

    public void UpdateTeamCopyView(object sender, int code)
    {
        switch (code)
        {
            case TeamCopyMode.UPDATE_TEAMCOPY_INFO: UpdateItemList(); break;
            case TeamCopyMode.UPDATE_MATCH_SINGLE:
                // The callback cancels the match and closes the window itself, without waiting for
                // UPDATE_MATCH_CANCEL.
                MatchingView.Instance.OpenView(() =>
                {
                    Mode.CancelMatch();
                    MatchingView.Instance.CloseView();
                });
                MatchingView.content = Word("TeamCopyView_700");
                break;
            case TeamCopyMode.UPDATE_MATCH_CANCEL: MatchingView.Instance.CloseView(); break;
            case TeamCopyMode.UPDATE_STATE: UpdateTip(); break;
            case TeamCopyMode.UPDATE_ZAN or TeamCopyMode.UPDATE_RECEIVEZAN: showZanNum(); break;
        }
    }

    public override void OnReturn() => btnSingleMatch.PressByKey();

    // ---- drawing

    public void UpdateTip() => labTip.text = Mode.IsDoubleTime
        ? $"[675446]{DifferentManager.instance.GetTeamCopyDoubleText()}[-]" : DifferentManager.instance.GetTeamCopyDoubleText2();

    public void showZanNum()
    {
        if (Mode.zanNum != 0) (zanNum.Owner.Active, zanNum.text) = (true, $"[FFFFFF]{Mode.zanNum}[-]{Word("TeamCopyView_600")}");
    }

    public void UpdateItemList()
    {
        // Chooses a group only while none is chosen, so a refresh keeps the player's tab.
        // TakeWhile stops at the first group not reached: with groups 1, 2 and 4, of which 1 and 2
        // are reached, the result is 2. If even the lowest is not reached, LastOrDefault gives 0.
        if (Mode.group == TeamCopyMode.NoGroup && Mode.dungeonDic.Count > 0)
            Mode.group = Mode.dungeonDic.Keys.Order().TakeWhile(IsReached).LastOrDefault();
        ChangeGroup(Mode.group);
    }

    /// <summary>
    /// The first dungeon stands for its whole group, so a group's list must not be empty.
    /// </summary>
    static bool IsReached(int group) => Mode.lvEnough(Mode.dungeonDic[group][0].id, out _);

    public void ResetTab() => tabList.Fill<Tab, int>([.. Mode.dungeonDic.Keys.Order()], OnTabChange);

    public void ChangeGroup(int group)
    {
        // Stored before anything is drawn: Tab.Show compares itself with Mode.group, and Shown
        // reads the dungeons of that group.
        Mode.group = group;
        ResetTab();
        labTime.text = $"[9d7354]{Word("TeamCopyView_500")}[-][5b3818]{Mode.remainTime}/{Mode.maxTime}[-]";
        AutoSelectItem();
    }

    public void AutoSelectItem()
    {
        var open = Shown.FindAll(dungeon => Mode.IsOpen(dungeon.id, out _));
        // Keeps the selection if it is open in this group, else takes the first open dungeon, else
        // 0.
        ChangeSelectItem((open.Find(dungeon => dungeon.id == selectCopyId) ?? open.FirstOrDefault())?.id ?? 0);
    }

    public void ChangeSelectItem(uint dungeonId)
    {
        // Set before the list is filled, so that entries reading the selection while they draw see
        // the new one.
        selectCopyId = (int)dungeonId;
        _itemList.Fill<TeamCopyItem, PTeamDungeon>(Shown);
        // FindIndex gives -1 for an id that is not shown, such as the 0 from AutoSelectItem; Max
        // turns that into the top of the list.
        _itemList.Owner.Get<UIList>()?.ScrollTo(Math.Max(0, Shown.FindIndex(dungeon => dungeon.id == dungeonId)));
    }

    sealed class Tab : UIEntry<int>
    {
        [Child("label")]            UILabel label;
        [Child("lock")]             SceneObject locked;
        [Child("hightlight")]       SceneObject hightlight;
        [Child("hightlight/label")] UILabel lit;

        protected override void Show()
        {
            // Both labels carry the same name, because the line below shows the highlighted one
            // for the chosen group and the plain one for the others.
            label.text = lit.text = BaseDataMgr.instance.GetDataById<SysTeamDungeonVo>(Mode.dungeonDic[data][0].id)?.group_name ?? "";
            (hightlight.Active, label.Owner.Active, locked.Active) = (data == Mode.group, data != Mode.group, !IsReached(data));
            label.color = Layouts.Color(locked.Active ? "steel" : "white");
        }
    }

    // ---- clicks

    public void OnTabChange(int group)
    {
        // A tab that is not reached leaves the group as it is and shows the reason that lvEnough
        // hands out.
        if (Mode.lvEnough(Mode.dungeonDic[group][0].id, out string tip)) ChangeGroup(group);
        else MessageManager.ShowError(tip);
    }

    public void ClickSelectItem(TeamCopyItem item) => ChangeSelectItem(item.data.id);
    public void CloseOnClick(SceneObject go) => CloseView();
    public void TrumpChoiceCallBack() { }

    public void SingleMatchOnClick(SceneObject go)
    {
        // When CheckShowQuitTips returns true, Match is not called here; it was handed over as the
        // callback.
        if (Chosen != null && !ExperienceMode.CheckShowQuitTips(Match)) Match();

        void Match() => CheckPower("TeamCopyView_100", ConfirmSingleMatch);
    }

    public void MultiMatchOnClick(SceneObject go) => CheckPower("TeamCopyView_200", ConfirmMultiMatch);

    void CheckPower(string warning, Action goOn)
    {
        if (Chosen is not { } map) return;
        // Enough power goes on at once. Too little is a warning, not a bar: OK goes on all the
        // same, and Cancel has no action.
        if ((long)MeVo.instance.FightPoint >= map.fight_capacity) goOn();
        else ConfirmMgr.Instance.ShowCommonAlert(Word(warning), "OK_CANCEL", () => goOn(), Word("ConfirmView.Ok"), null,
            Word("ConfirmView.Cancel"));
    }

    public void ConfirmSingleMatch()
    {
        // Copied now, because Match may run only after a map change, when the selection may be
        // another.
        uint dungeon = (uint)selectCopyId;
        if (!MapParser.Instance.IsShowQuitTips) Match();
        else
        {
            // The current dungeon has to be left first, so the match request is parked in
            // changeMapFunc instead of being sent here.
            CopyMode.Instance.ApplyQuitCopy();
            MapMode.Instance.changeMapFunc = Match;
        }

        void Match() => Mode.StartMatch(dungeon);
    }

    public void ConfirmMultiMatch()
    {
        // Read again, since the power warning may have stood open while the selection changed.
        if (Chosen is not { } map) return;
        if (!TeamMode.Instance.IsLeader()) TeamView.Instance.OpenView((uint)map.id);
        else
            ConfirmMgr.Instance.ShowOkCancelAlert2(Word("TeamCopyView_900") + map.name, "CHANGE_TEAM_TARGET", () =>
            {
                // The player is the leader on this path, so the upper bound counts from their own
                // level: a leader of level 200 takes players up to 950.
                TeamControl.Instance.ChangeMap((uint)map.id, (ushort)map.lvl, (ushort)(MeVo.instance.Level + LevelsAbove));
                TeamView.Instance.OpenView((uint)map.id);
            });
    }
}
