/*
 * Runs one trap on the client: the constructor takes its row and type, and Update then calls the
 * one check that belongs to the type, each frame, as long as there is a row and a player.
 * Gathering and buffs share _lastCheckCollide to test less often than that. A story on tiles also
 * makes its tiles walkable and remembers their former values, which ChangeTiles puts back when the
 * trap is hidden or disabled. Clicks come in through OnBeClick and only open the prompt; the
 * gathering itself starts in CheckCollect.
 */
using static Realm.Game.Scene.Control.TrapVoIdType;

namespace Realm.Game.Scene.Control;

/// <summary>What a trap does when the player comes near; its row chooses that once. Hazards have a file of their own.</summary>
public partial class TrapAIController : BaseControler
{
    const float Reach = 1, CollectEvery = 0.3f, BuffEvery = 0.5f, WaveEvery = 1;
    /// <summary>
    /// How a gathering begins, where it does not on contact: by the prompt, or by a click on the point and then the prompt.
    /// </summary>
    const uint ByPrompt = 1, ByClick = 2;
    /// <summary>
    /// GoldArrived is compared with a squared distance, so 0.04 means 0.2 units from the target
    /// point.
    /// </summary>
    const float GoldHeight = 1.3f, GoldArrived = 0.04f;
    const string GoldEffect = "998";

    /// <summary>
    /// Three entries for each changed tile: column, row and former value. They hold only for the
    /// map in changedGround.
    /// </summary>
    readonly List<int> changeTileValues = [];
    MapDataVo? changedGround;
    SysTrapVo? row;
    TrapVoIdType type;
    TrapSubType subType;
    double _lastCheckCollide, lastRefreshTime;
    /// <summary>
    /// Both ends count as inside. Data of 7, 10, 14, 3, 5 gives columns 10 to 14 and rows 3 to 5;
    /// with fewer than five numbers the ranges become 1 to 0, which no tile can meet.
    /// </summary>
    uint minTx, maxTx, minTy, maxTy;
    bool canChangeTile, haveTriggeRefreshMonster, startPick, isCollider;
    float speed = 4, lastDistance;

    public TrapAIController(ActionDisplay display) : base(display) => InitData();

    uint[] Data => (display as TrapDisplay)?.data ?? [];

    void InitData()
    {
        if ((row = display.TrapVo?.SysTrapVo) == null) return;
        (type, subType) = ((TrapVoIdType)row.type, (TrapSubType)row.subType);
        if (type == TYPE_HP_PERCENT) InitHazard(row);
        else if (type == TYPE_TITLE_TRIGGER_STORY)
            (minTx, maxTx, minTy, maxTy) =
                Data is [_, var left, var right, var low, var high, ..] ? (left, right, low, high) : (1, 0, 1, 0);
    }

    public override bool IsEnabled
    {
        get => base.IsEnabled;
        set
        {
            // The base value must be set first, because ChangeTiles reads IsEnabled. Disabling
            // restores the tiles at once without waiting for another Update; enabling leaves the
            // change to the next CheckStoryTiles.
            base.IsEnabled = value;
            if (!value) ChangeTiles();
        }
    }

    public override void Update(float deltaTime)
    {
        base.Update(deltaTime);
        if (row == null || AppMap.Instance.me is not { } me) return;
        switch (type)
        {
            case TYPE_BUFF: CheckBuff(row, me); break;
            // The hazard's value, 14, lies between those of the gathered kinds, 5 to 17, so its
            // case has to stand before the range.
            case TYPE_HP_PERCENT: CheckHazard(); break;
            case >= TYPE_CANDY and <= TYPE_WILDBOX_COLLECT: CheckCollect(row, me); break;
            case TYPE_TRIGGER_STORY: CheckStory(row, me); break;
            case TYPE_TITLE_TRIGGER_STORY: CheckStoryTiles(row, me); break;
            case TYPE_GOODS: FlyToPlayer(row, me, deltaTime); break;
            case TYPE_REFRESH_MONSTER: CheckWave(row, me); break;
        }
    }

    float DistanceTo(MeDisplay me) => Vector3.Distance(display.Position, me.Position);

    // ---- gathering

    bool CanCollect(SysTrapVo row, MeDisplay me) =>
        !me.IsDie && (type is not (TYPE_CANDY or TYPE_COLLECTION) || TaskModel.Instance.IsCollection(row.id));

    void CheckCollect(SysTrapVo row, MeDisplay me)
    {
        if (Platform.Clocks.Game - _lastCheckCollide <= CollectEvery || !CanCollect(row, me)) return;
        _lastCheckCollide = Platform.Clocks.Game;
        var (mode, prompt, id, distance) = (CollectMode.Instance, CollectTrapView.Instance, (uint)display.ID, DistanceTo(me));
        // Any change of distance since the last check means that one of the two has moved, which
        // breaks off a gathering under way at this trap.
        if (distance != lastDistance && CollectView.Instance.collectId == id) mode.CollectOut(id);
        lastDistance = distance;
        if (distance > Reach)
        {
            // Leaving is handled once, and only by a trap that was in reach. collectClick is
            // shared by all traps, so a distant one must not reset it for the one the player
            // stands at.
            if (!isCollider) return;
            mode.CollectOut(id);
            isCollider = mode.collectClick = false;
            if (prompt.IsOpened) prompt.CloseView();
            return;
        }
        isCollider = true;
        // A row that needs neither prompt nor click gathers on contact, and so does one whose
        // collectClick has been set. ByPrompt opens the prompt by itself, except at the player's
        // own trap, while ByClick waits for OnBeClick.
        if (mode.collectClick || row.active is not (ByPrompt or ByClick)) mode.CollectIn(display.TrapVo!, CollectType.Trap);
        else if (row.active == ByPrompt && !prompt.IsOpened && !IsPlayersOwn) prompt.InitOpenView(display);
    }

    bool IsPlayersOwn => type is not (TYPE_SUBSKILL_COLLECT or TYPE_WILDBOX_COLLECT) && display.TrapVo!.tag == MeVo.instance.Name;

    public void OnBeClick()
    {
        if (row is { active: ByClick } && AppMap.Instance.me is { } me && CanCollect(row, me) && DistanceTo(me) <= Reach
            && !CollectTrapView.Instance.IsOpened) CollectTrapView.Instance.InitOpenView(display);
    }

    // ---- what is picked up

    void CheckBuff(SysTrapVo row, MeDisplay me)
    {
        if (Platform.Clocks.Game - _lastCheckCollide <= BuffEvery) return;
        _lastCheckCollide = Platform.Clocks.Game;
        // The range is in thousandths of a unit: 1500 reaches 1.5 units.
        if (me.IsDie || DistanceTo(me) * 1000 > row.range) return;
        MapControl.Instance.PickElemBuff(display.ID);
        MessageManager.Show(row.name);
    }

    void FlyToPlayer(SysTrapVo row, MeDisplay me, float deltaTime)
    {
        if (!display.IsVisible || transform is not { } gold) return;
        // Here the squared distance is scaled, so a range of 4000 reaches 2 units, not 4. Once
        // set, startPick stays set, and the gold follows a player who runs away.
        startPick |= Vector3.DistanceSquared(gold.Position, me.Position) * 1000 <= row.range;
        if (!startPick) return;
        speed += deltaTime;
        var target = me.Position + new Vector3(0, GoldHeight, 0);
        var way = target - gold.Position;
        // A step that would reach or pass the target ends on it, which also keeps a way of length
        // zero from being normalized.
        gold.Position = way.Length() <= speed * deltaTime ? target : gold.Position + Vector3.Normalize(way) * (speed * deltaTime);
        if (Vector3.DistanceSquared(gold.Position, target) <= GoldArrived) Eat(me);
    }

    void Eat(MeDisplay me)
    {
        // Read before Dispose, while the display is still whole, as AddEatedGold needs it
        // afterwards.
        ulong id = display.ID;
        display.Dispose();
        RoleControl.Instance.Send_3_69();
        MapElemsMgr.Instance.AddEatedGold(id);
        if (me.transform is { } hero)
            EffectMgr.Instance.CreateMainFollowEffect(GoldEffect, hero, new(0, GoldHeight, 0), rotationForMain: true);
    }

    // ---- stories and waves

    bool MayTell(SysTrapVo row) => display.IsVisible && !MapMode.InStory && !StoryActionMgr.Instance.HavePlayedScript(row.name);

    void CheckStory(SysTrapVo row, MeDisplay me)
    {
        if (!MayTell(row)) return;
        _lastCheckCollide = Platform.Clocks.Game;
        // Being to the right of the trap is enough, so a player who got past it without entering
        // its range still sets off the story.
        if (DistanceTo(me) * 1000 <= row.range || me.Position.X > display.Position.X) StoryControl.Instance.PlayStory(row.name);
    }

    void CheckStoryTiles(SysTrapVo row, MeDisplay me)
    {
        // Comes before the tests below, so that the tiles are also put back when the trap is no
        // longer visible.
        ChangeTiles();
        if (!MayTell(row) || me.IsJumping) return;
        me.GetTilePos(out ushort tx, out ushort ty);
        if (tx >= minTx && tx <= maxTx && ty >= minTy && ty <= maxTy) StoryControl.Instance.PlayStory(row.name);
    }

    /// <summary>The tiles of a story can be walked to for as long as it waits there.</summary>
    void ChangeTiles()
    {
        bool on = type == TYPE_TITLE_TRIGGER_STORY && display.IsVisible && IsEnabled;
        if (on == canChangeTile) return;
        canChangeTile = on;
        var map = MapParser.Instance;
        // A trap that goes with its map finds the next one in place; leaving has put the old one's tiles back.
        if (map.mapDataVo != changedGround) changeTileValues.Clear();
        changedGround = map.mapDataVo;
        for (int i = 0; i < changeTileValues.Count; i += 3)
            RestoreTile(changeTileValues[i], changeTileValues[i + 1], (byte)changeTileValues[i + 2]);
        changeTileValues.Clear();
        if (!on || map.mapDataVo is not { } ground) return;
        for (int tx = (int)minTx; tx <= maxTx && tx < ground.tileCol; tx++)
            for (int ty = (int)minTy; ty <= maxTy && ty < ground.tileRow; ty++)
            {
                // The old value has to be read before the tile is overwritten, or there would be
                // nothing to restore.
                changeTileValues.AddRange(tx, ty, map.GetTileVal(tx, ty, 0));
                map.ChangeTileVal(tx, ty, TileConstant.walk);
            }
    }

    static void RestoreTile(int tx, int ty, byte val)
    {
        MapParser.Instance.ChangeTileVal(tx, ty, val);
        // That leaves only plain ground to the path finder, which had safe ground and stairs too.
        if (MapParser.Instance.IsCanMoveByVal(val)) AutoRoad.intance.GetAstar().grid?.ChangeGridNode(tx, ty, new Node(tx, ty));
    }

    void CheckWave(SysTrapVo row, MeDisplay me)
    {
        if (!display.IsVisible || !IsEnabled || MapMode.InStory) return;
        // The first pass only notes that the player has come level with the trap and may start a
        // story. Waves are asked for from a later frame on, not while a story runs, and then again
        // whenever more than WaveEvery seconds have gone by.
        if (!haveTriggeRefreshMonster)
        {
            haveTriggeRefreshMonster = me.Position.X >= display.Position.X;
            if (haveTriggeRefreshMonster && row.name.Length > 0) StoryControl.Instance.PlayStory(row.name);
        }
        else if (Platform.Clocks.Real - lastRefreshTime > WaveEvery && Data is [_, var wave, ..])
        {
            MapControl.Instance.RefreshMonsterByTrigger((ushort)wave);
            lastRefreshTime = Platform.Clocks.Real;
        }
    }
}
