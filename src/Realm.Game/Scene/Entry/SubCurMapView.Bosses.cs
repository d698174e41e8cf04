/*
 * Marks the digging spots on the map page and shows the bosses and monsters from the world
 * server's lists, both as entries in a tab and as marks in the picture. Targets turns a server
 * list into rows with a usable first position, and one such list fills entries and marks alike. A
 * tap finds its target again through the id in the node's name, looks for a way to the first
 * position and sends the player along it. The way is kept in myPath, from which Update draws the
 * dots. ServerBossItem keeps the state of one head current.
 */
using System.Globalization;

namespace Realm.Game.Scene.Entry;

// What only some maps have: the bosses and monsters that servers fight over, and spots to dig at.
public sealed partial class SubCurMapView
{
    const float HeadScale = 0.8f;

    [Child("mapList/mapElement/diggers/diggerLow")]  SceneObject diggerLow;
    [Child("mapList/mapElement/diggers/diggerHigh")] SceneObject diggerHigh;
    [Child("mapList/mapElement/go_monster")]         SceneObject go_monster;
    [Child("temp_monster")]                          SceneObject temp_monster;

    void setDiggerInfo()
    {
        Show(diggerLow, DiggerModle.Instance.CurRunPathVo_low);
        Show(diggerHigh, DiggerModle.Instance.CurRunPathVo_High);

        void Show(SceneObject mark, RunPathVo? spot)
        {
            // Without a spot the comparison is false and the mark is hidden; a spot on another map
            // is hidden too, though its mark is still moved.
            mark.Active = spot?.MapId == MapParser.Instance.MapId;
            if (spot != null) mark.LocalPosition = ToPage(new Vector3(spot.x, spot.y, 0) * TileConstant.TILE_SIZE);
        }
    }

    /// <summary>
    /// Lets through only rows whose first position has at least two numbers, so callers may read
    /// pos[0] and give it to Place.
    /// </summary>
    static SysCrossBoss? Target(uint id) =>
        BaseDataMgr.instance.GetDataById<SysCrossBoss>(id) is { pos: [[_, _, ..], ..] } row ? row : null;
    /// <summary>
    /// Ids without a usable row are left out, so the result can be shorter than the server's list
    /// and its indexes may differ.
    /// </summary>
    static List<SysCrossBoss> Targets(List<PKeyValue> listed) => [.. listed.Select(entry => Target(entry.key)).OfType<SysCrossBoss>()];
    static Vector3 Place(int[] tile) => new Vector3(tile[0], tile[1], 0) * TileConstant.TILE_SIZE;

    void ShowEntries(SceneObject tab, List<SysCrossBoss> targets, UIWidgetContainer.VoidDelegate tapped)
    {
        Fill(tab.Find("grid_")!, temp_name, targets.Count, (entry, i) => ShowEntry(entry, targets[i].id, targets[i].name, tapped));
        // The grid is arranged after filling, when the entries it has to place are there.
        tab.Find("grid_")!.Get<UIGrid>()!.Reposition();
    }

    void ShowCrossBossInfo(SceneObject go)
    {
        var bosses = Targets(WorldServerModel.Instance.actBossList);
        ShowEntries(go, bosses, OnCrossBossNameBtnClick);
        Fill(go_monster, temp_monster, bosses.Count, (head, i) =>
        {
            // The name carries the id to the tap handler, which parses it back with the same
            // culture.
            head.Name = bosses[i].id.ToString(CultureInfo.InvariantCulture);
            (head.LocalPosition, head.LocalScale) = (ToPage(Place(bosses[i].pos[0])), new(HeadScale));
            head.Get<Button>()!.onClick = OnCrossBossHeadBtnClick;
            head.GetOrAdd<ServerBossItem>().SetData((uint)bosses[i].id);
        });
    }

    void ShowCrossMonsterInfo(SceneObject go)
    {
        var monsters = Targets(WorldServerModel.Instance.actMonsterList);
        ShowEntries(go, monsters, OnCrossMonsterNameBtnClick);
        // Each tile gets its own mark: two kinds with 3 and 2 tiles give 5. Target has checked the
        // first tile only, so the length of the others is tested here.
        var spots = (from kind in monsters from tile in kind.pos where tile.Length >= 2 select (kind, tile)).ToList();
        Fill(names, names.Child(0)!, spots.Count, (mark, i) => ShowMark(mark, spots[i].kind.id, spots[i].kind.name, Place(spots[i].tile),
            $"{BaseDataMgr.instance.getSysMonsterVo((uint)spots[i].kind.id)?.icon}"));
    }

    void HideNameNodes() => Fill(names, names.Child(0)!, 0, static (_, _) => { });
    void HideCrossBossNameNodes() => Fill(go_monster, temp_monster, 0, static (_, _) => { });

    void OnCrossBossHeadBtnClick(SceneObject go)
    {
        // Nothing happens if the name is not a number, the target has no usable row or there is no
        // player.
        if (!uint.TryParse(go.Name, CultureInfo.InvariantCulture, out uint id) || Target(id) is not { } boss
            || AppMap.Instance.me is not { } me)
            return;
        myPath = AutoRoad.intance.FindPath(me.Position, Place(boss.pos[0]), 0);
        // If no way is found the player goes on as before.
        if (myPath == null) return;
        AutoRoad.intance.StopLeading();
        // The walk gets a copy, so changes to its list leave myPath as it is for drawing.
        me.StopAIAndMove([.. myPath], null);
    }

    void OnCrossBossNameBtnClick(SceneObject go)
    {
        Mark(go);
        // This finds its target by the entry's name too, so the entry must be named with the id,
        // as the heads are.
        OnCrossBossHeadBtnClick(go);
    }

    void OnCrossMonsterNameBtnClick(SceneObject go) => OnCrossBossNameBtnClick(go);

    /// <summary>The head of a boss in the picture, and when it comes back.</summary>
    public sealed class ServerBossItem : Component
    {
        [Child("sp_icon")]   UISprite sp_icon;
        [Child("go_die")]    SceneObject go_die;
        [Child("lab_name")]  UILabel lab_name;
        [Child("lab_timer")] UILabel lab_timer;

        [OwnState] readonly SecondBeat timer = new(byRealTime: true);
        SysCrossBoss? curCfg;
        uint id;

        public void Init() => Binder.Bind(this, Owner, nameof(ServerBossItem));

        public void SetData(uint bossId)
        {
            // The fields are bound on first use, because data may be set before anything else has
            // called Init.
            if (sp_icon == null) Init();
            (id, curCfg) = (bossId, Target(bossId));
            var monster = BaseDataMgr.instance.getSysMonsterVo(bossId);
            (sp_icon!.atlas, sp_icon.spriteName) = (AtlasManager.Instance.GetAtlas("MonsterHeadAtlas"), $"{monster?.icon}");
            lab_name.text = monster != null ? Word("SubCurMapView.monster", monster.name, monster.lvl) : "";
            go_die.Active = WorldServerModel.Instance.GetFightBOSSCD(id) > 0;
        }

        protected override void Step()
        {
            if (timer.IsDue()) ShowTimer();
        }

        public void ShowTimer()
        {
            // A boss without a usable row keeps what SetData has shown.
            if (curCfg == null) return;
            var war = WorldServerModel.Instance;
            int today = TimeUtil.GetCurWeekDay();
            bool open = war.IsOpenWeekDay(curCfg.ref_data, today);
            // On a closed day the countdown counts as 0, so the icon is not grey.
            int cd = open ? war.GetFightBOSSCD(id) : 0;
            if (open) go_die.Active = cd > 0;
            sp_icon.grey = cd > 0;
            // Three cases: closed today names the next open weekday, a countdown above 0 shows the
            // time left, and an open day with 0 shows no text.
            lab_timer.text = !open ? Word("SubCurMapView_400", war.GetWeekDayStr(war.GetNextWeekDay(curCfg.ref_data, today)))
                : cd > 0 ? Word("SubCurMapView_300", TimeUtil.GetTimeHhmmss(cd)) : "";
        }
    }
}
