/*
 * Lets the leader change the team's target and level range and sends both together through
 * ChangeMap. TargetPicker reports a map to OnMapToggle, or a difficulty to OnDifficulty, and both
 * end in Choose. The level columns move lowLvl and hightLvl freely; LvlListClose tests them and
 * either accepts them into lowCur and hightCur or restores the old range. ShowTarget writes the
 * team's data back into the window and must run after InitPickers, which fills the label arrays.
 */
namespace Realm.Game.Modules.Teams.Windows;

// The leader's choice of the target and of the levels that may join.
public sealed partial class TeamInfoView
{
    const int LowestLevel = 1, HighestLevel = 3150, ProposedHighest = 1050;
    /// <summary>From these levels on, a column steps by fifties and by hundreds.</summary>
    const int Fifties = 150, Hundreds = 500;

    [Child("superMapList")]  SceneObject superMapList;
    [Child("lvlList")]       SceneObject lvlList;
    [Child("lvlList/min")]   SceneObject minColumn;
    [Child("lvlList/max")]   SceneObject maxColumn;
    [Child("lvlList/close")] Button lvlClose;

    TargetPicker picker = null!;
    UILabel[] min = [], max = [];
    /// <summary>Where the two columns stand, and the range that was last accepted.</summary>
    float lowLvl, hightLvl, lowCur, hightCur;
    uint selectMapID;
    TeampMap? curMap;
    /// <summary>The one whose difficulties are offered.</summary>
    TeampMap? dungeon;

    void InitPickers()
    {
        picker = new(superMapList, OnMapToggle, OnDifficulty);
        btn_pick.onClick = _ => picker.Show();
        btn_lvl.onClick = _ => lvlList.Active = meIsLeader;
        lvlClose.onClick = _ => LvlListClose();
        lvlList.ClosesOnEscape(LvlListClose);
        // The handler reads min when the column is moved, by which time this assignment has filled
        // it.
        min = InitColumn(minColumn, way => OnItem(minColumn, way, min, ref lowLvl, LowestLevel, HighestLevel));
        max = InitColumn(maxColumn, way => OnItem(maxColumn, way, max, ref hightLvl, LowestLevel, HighestLevel));
    }

    static UILabel[] InitColumn(SceneObject column, Action<Vector2> step)
    {
        var hand = column.GetOrAdd<UIWidgetContainer>();
        hand.onDrag = (_, way) => step(way);
        // The wheel turned towards the player moves what is below into the middle, as in a list.
        hand.onScroll = (_, lines) => step(new(0, -lines));
        return [.. column.Children.Select(child => child.Get<UILabel>()).OfType<UILabel>()];
    }

    void ShowTarget(PTeam team)
    {
        var targets = TeamMode.Instance.GetTeampMapList();
        // An entry with matching is preferred where several share the map, then any with that map.
        // Last comes a harder difficulty: an entry at map 500 with diff 2 covers 500 to 502, and
        // On makes a copy for 502 so the listed entry stays unchanged.
        curMap = targets.Find(one => one.mapId == team.mapId && one.is_match) ?? targets.Find(one => one.mapId == team.mapId)
            ?? targets.Find(one => team.mapId >= one.mapId && team.mapId <= one.mapId + one.diff)?.On(team.mapId);
        (selectMapID, target.text) = (team.mapId, TeamMode.Instance.GetMapIdTarget(team.mapId));
        // An activity with a single place bears its name already.
        place.text = TeamMode.MapName(team.mapId) is var name && name != target.text ? name
            : BaseDataMgr.instance.GetMapVo(team.mapId) is { } map ? Word("DungeonTeamView.Level", map.lvl) : "";
        btn_lvl.text = TeamMode.Levels(team.minLvl, team.maxLvl);
        // While the leader is setting the levels, an update of the team must not move the columns.
        if (!lvlList.Active) SetRange(team.minLvl, team.maxLvl);
        ShowMatchButton();
    }

    void ShowMatchButton()
    {
        btn_match.SetActive(meIsLeader && curMap is { is_match: true } && !TeamMode.Instance.IsTeamFull());
        btn_match.text = Word(teamInfo.state == Matching ? "TeamInfoView.StopMatching" : "TeamInfoView.Match");
    }

    // ---- levels

    void SetRange(float low, float high)
    {
        (lowLvl, lowCur, hightLvl, hightCur) = (low, low, high, high);
        InstantiateData(min, (int)low, LowestLevel, HighestLevel);
        InstantiateData(max, (int)high, LowestLevel, HighestLevel);
    }

    /// <summary>
    /// Steps up by 1 below 150, by 50 below 500 and by 100 from there: 149, 150, 200 and 450, 500,
    /// 600. A step past max wraps to min.
    /// </summary>
    static int Above(int level, int min, int max) =>
        level + (level < Fifties ? 1 : level < Hundreds ? 50 : 100) is var next && next > max ? min : next;

    /// <summary>
    /// The limits count as part of the lower band here, so that 200 goes to 150 and then 149,
    /// undoing Above. A step under min wraps to max: 1 goes to 3150.
    /// </summary>
    static int Below(int level, int min, int max) =>
        level - (level <= Fifties ? 1 : level <= Hundreds ? 50 : 100) is var next && next < min ? max : next;

    public void OnItem(SceneObject go, Vector2 delta, UILabel[] labels, ref float value, int min, int max)
    {
        // Only the direction counts: each event moves the column one step, however far the drag
        // went.
        value = delta.Y > 0 ? Above((int)value, min, max) : Below((int)value, min, max);
        InstantiateData(labels, (int)value, min, max);
    }

    public void InstantiateData(UILabel[] labels, int value, int min, int max)
    {
        // The labels run from one step below the value upwards. The second is set to the value
        // itself, because Above does not always undo Below: for 530 the first is 430, from which
        // Above would give 480.
        int shown = Below(value, min, max);
        for (int i = 0; i < labels.Length; i++)
        {
            labels[i].text = $"{shown}";
            shown = i == 0 ? value : Above(shown, min, max);
        }
    }

    public void LvlListClose()
    {
        int curMapLvl = curMap?.lvl ?? BaseDataMgr.instance.GetMapVo(teamInfo.mapId)?.lvl ?? 0;
        lvlList.Active = false;
        // The range must be a real one, start no lower than the target's level, and enclose minLvl
        // to maxLvl. Otherwise the columns return to the range last accepted.
        if (lowLvl >= hightLvl || lowLvl < curMapLvl || lowLvl > minLvl || hightLvl < maxLvl)
        {
            MessageManager.Show(Word("TeamInfoView_1400"));
            SetRange(lowCur, hightCur);
            return;
        }
        // Accepts the range first, since the request below reads lowCur and hightCur.
        SetRange(lowLvl, hightLvl);
        TeamControl.Instance.ChangeMap(selectMapID, (ushort)lowCur, (ushort)hightCur);
    }

    // ---- targets

    public void UpdateMapList(List<TeampMap> list, bool isInit)
    {
        selectMapID = teamInfo.mapId;
        // Removes the entry from the caller's own list, recognised by its displayed name.
        list.RemoveAll(entry => entry.mapName == Word("TeamInfoView_3000"));
        picker.Offer(list);
    }

    public void UpdateDiff(uint diff) => picker.ShowDifficulties(diff);

    public void OnMapToggle(TeampMap entry)
    {
        // A dungeon with difficulties is only remembered here; the target changes when
        // OnDifficulty gets the step.
        if (entry.diff != 0)
        {
            dungeon = entry;
            TeamControl.Instance.GetTeamList(entry.mapId);
            UpdateDiff(entry.diff);
            return;
        }
        // A map without a row counts as level 0 and so passes the test. Choosing what the team
        // already has sends nothing.
        int level = BaseDataMgr.instance.GetMapVo(entry.mapId)?.lvl ?? 0;
        if (level > minLvl) MessageManager.Show(Word("TeamInfoView_1500"));
        else if ((entry.mapId, lowCur, hightCur) != (teamInfo.mapId, teamInfo.minLvl, teamInfo.maxLvl)) Choose(entry, level);
    }

    public void OnDifficulty(uint step)
    {
        // Difficulties lie on consecutive map ids: step 2 from map 500 means 502, and step 0 the
        // dungeon itself. A step without a map is ignored.
        if (dungeon == null || BaseDataMgr.instance.GetMapVo(dungeon.mapId + step) is not { } map) return;
        TeamControl.Instance.GetTeamList((uint)map.id);
        Choose(dungeon.On((uint)map.id), map.lvl);
    }

    // The window shows the new target when the server has taken it.
    void Choose(TeampMap entry, int level)
    {
        // A target above the accepted lowest level brings its own range: with 50 to 200 accepted,
        // a map of level 120 proposes 120 to 1050. One of level 40 keeps 50 to 200.
        if (level > lowCur) TeamControl.Instance.ChangeMap(entry.mapId, (ushort)level, ProposedHighest);
        else TeamControl.Instance.ChangeMap(entry.mapId, (ushort)lowCur, (ushort)hightCur);
    }
}
