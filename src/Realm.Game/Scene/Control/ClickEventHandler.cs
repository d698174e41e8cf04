/*
 * Handles taps on actors and the transfer point on which the player stands. SaveClicker remembers
 * the tapped actor, IsHit tells whether the player is near enough, and Call forgets the actor and
 * acts by its type; Call does not test the distance, so IsHit has to be asked first. Update works
 * apart from the taps: it follows the point underfoot and tries to enter it. Both ways meet in
 * HitCopyMapPoint, which decides whether the player may pass. The state is static, so all callers
 * share it.
 */
namespace Realm.Game.Scene.Control;

/// <summary>
/// What a tap on an actor does, as soon as the player stands near enough, and the transfer point under the player's feet.
/// </summary>
public static class ClickEventHandler
{
    public delegate void MapPointHitCallback();

    const int Reach = 3, NpcReach = 7, RowReach = 4;
    const int EnterablePoint = 1;
    const int StatueGuide = 215;

    static BaseDisplay? _display;
    static MapTransferVo? curTransferVO;
    static string? curTransterMapName;
    static SysTransPosVo? currHitTransferPosVO;
    static MapPointHitCallback? mapPointHitCallBack;
    /// <summary>That monsters are left may be said once more.</summary>
    static bool canBeTriggered = true;
    static float time;

    /// <summary>The point under the player was entered already; leaving it arms it again.</summary>
    public static bool HitMapPoint { get; set; }

    /// <summary>
    /// Null keeps the actor remembered before; forgetting takes RemoveClicker.
    /// </summary>
    public static void SaveClicker(BaseDisplay? clicker) => _display = clicker ?? _display;
    public static BaseDisplay? GetClicker() => _display;
    public static void RemoveClicker() => _display = null;

    /// <summary>Whether the player is near enough to this actor, or to the one that was tapped last.</summary>
    public static bool IsHit(BaseDisplay? display)
    {
        if ((display ?? _display) is not { HasObject: true } actor || AppMap.Instance.me is not { HasObject: true } me) return false;
        me.GetTilePos(out ushort px, out ushort py);
        actor.GetTilePos(out ushort ax, out ushort ay);
        // Columns count up to and including the reach, rows only below it: 3 columns and 3 rows
        // away is near enough, a fourth row is not. An NPC may be 7 columns away.
        return Math.Abs(ax - px) <= (actor is NpcDisplay ? NpcReach : Reach) && Math.Abs(ay - py) < RowReach;
    }

    /// <summary>Does what the tap on the remembered actor was for.</summary>
    public static void Call()
    {
        if (_display is not { } display) return;
        AutoRoad.intance.StopLeading();
        Call(display);
    }

    public static void Call(BaseDisplay bd)
    {
        // Forgets before the action runs, so that an actor remembered during the action is kept.
        RemoveClicker();
        hitCallback(bd);
    }

    /// <summary>
    /// A type without a case, or a guard that fails, does nothing. The local player's case comes
    /// first, or a tap on oneself could open the view meant for others.
    /// </summary>
    public static void hitCallback(BaseDisplay display)
    {
        switch (display.Type)
        {
            case DisplayType.ROLE when display == AppMap.Instance.me:
                MyDebug.Log("click me");
                break;
            case DisplayType.ROLE when display.PlayerVo is { } player:
                SeeOtherInfoAlert.Instance.OpenView(player);
                break;
            case DisplayType.NPC:
                NpcDialogModel.Instance.SetCurNpc((uint)display.ID, 0, DisplayType.NPC);
                (display as NpcDisplay)?.SetTaskInfo(false);
                NpcDialogView.Instance.OpenView();
                break;
            case DisplayType.SERVER_NPC when AppMap.Instance.GetServerNpc(display.ID.ToString()) is { } npc:
                TalkTo(npc);
                break;
            case DisplayType.MONSTER when display.MonsterVo is { monsterId: MonsterConst.GoldTree }:
                DiggerModle.Instance.Request67_3((uint)display.ID);
                break;
            case DisplayType.MONSTER when display.MonsterVo is { monsterId: MonsterConst.DIGGER_BOX }:
                DiggerModle.Instance.Request67_6((uint)display.ID);
                break;
            case DisplayType.MAP_POINT:
                DamageCheck.Instance.ShowOtherHead = false;
                // The tap alone does not carry the player through: HitCopyMapPoint still wants the
                // player to steer up, except in a team's dungeon.
                if (MapParser.Instance.mapDataVo?.getTransferVoById((int)display.ID) is { } transfer
                    && BaseDataMgr.instance.GetDataById<SysTransPosVo>((uint)display.ID) is { type: MapTypeConst.COPY_POINT }) HitCopyMapPoint(transfer, null);
                break;
            case DisplayType.GuildTemperance:
                UIGuideConst.openByUIGuideID(StatueGuide, null);
                break;
        }
    }

    static void TalkTo(ServerNpcDisplay npc)
    {
        // An invasion NPC is dealt with entirely here and never reaches the dialog below. State 1
        // is tested before the cooldown, so its message wins when both apply.
        if (npc.isInvasionNpc)
        {
            if (npc.Invasionstate == 1) MessageManager.Show(Word("ClickEventHandler_300"));
            else if (ServerTime.Instance.Timestamp < npc.cdEndTime) MessageManager.Show(Word("ClickEventHandler_400"));
            else VoidInvasionMode.Instance.FindTeam();
            return;
        }
        if (MapParser.Instance.IsGuildMap && GuildMode.Instance.RobberIsOpen && npc.Invasionstate == 1)
        {
            MessageManager.Show(Word("ClickEventHandler_500"));
            return;
        }
        int npcId = (int)(npc.NpcVo?.NpcId ?? 0);
        if (DiggerModle.list_NpcId.Contains(npcId))
        {
            MysticalFBView.Instance.OpenView(npc);
            return;
        }
        NpcDialogModel.Instance.SetCurNpc((uint)npcId, (uint)npc.ID, DisplayType.SERVER_NPC);
        NpcDialogView.Instance.ServerNpcId = (uint)npc.ID;
        NpcDialogView.Instance.OpenView();
    }

    /// <summary>The pointer is over a widget.</summary>
    public static bool monseClickEnable() => UIEvents.hoveredObject != null;

    // Transfer points

    /// <summary>Once a frame: is there a way out under the player's feet?</summary>
    public static void Update()
    {
        if (MapMode.Instance.IsChangingScene || AppMap.Instance.me is not { } me) return;
        var transfer = AppMap.Instance.CheckTransformPos(me.Position);
        // The map's name is looked up only when the point changes, not in every frame.
        if (transfer != curTransferVO)
        {
            curTransferVO = transfer;
            curTransterMapName = transfer == null ? null : BaseDataMgr.instance.GetMapVo((uint)transfer.tar_Map)?.name;
        }
        if (transfer == null)
        {
            if (currHitTransferPosVO != null)
            {
                time = 0;
                if (TeleportView.Instance.IsOpened) TeleportView.Instance.CloseView();
            }
            currHitTransferPosVO = null;
            HitMapPoint = false;
            return;
        }
        // Runs at twice the clock: a tip set to 3000 shows once Delta has added up to 1.5.
        time += Platform.Clocks.Delta * 2;
        if (MapParser.Instance.MapVo is { scene_tips: [1, var after, ..] tips } && after <= time * 1000) TeleportView.Instance.ShowGuide(tips);
        // Without a data row nothing is entered, and HitMapPoint keeps its value.
        if (BaseDataMgr.instance.GetDataById<SysTransPosVo>(transfer.id) is not { } point) return;
        currHitTransferPosVO = point;
        if (point.type is EnterablePoint or MapTypeConst.COPY_POINT)
        {
            // Once entered, a point is not tried again until the player leaves it, or the scene
            // change would be asked for in every frame. After a refusal the next frame tries
            // again.
            if (!HitMapPoint) HitMapPoint = HitCopyMapPoint(transfer, null);
            return;
        }
        HitMapPoint = false;
        currHitTransferPosVO = null;
    }

    /// <summary>Goes through a transfer point if the player steers up; a team's dungeon is left when all its monsters are dead.</summary>
    public static bool HitCopyMapPoint(MapTransferVo transferVo, MapPointHitCallback? callBack)
    {
        bool teamDungeon = MapParser.Instance.IsDungeonTeamMap;
        if (!teamDungeon && AppMap.Instance.me?.GetOperateDirect() != Directions.Top)
        {
            canBeTriggered = true;
            return false;
        }
        time = 0;
        // The kills must equal the map's number exactly. The message comes once, and is allowed
        // again only by a call outside a team's dungeon that finds the player not steering up.
        if (teamDungeon && MapMode.Instance.killNum != MapParser.Instance.MonsterNum)
        {
            if (canBeTriggered) MessageManager.Show(Word("ClickEventHandler_200"));
            canBeTriggered = false;
            return false;
        }
        // Stored first because openCopyPoint invokes it, after asking for the scene change. A
        // direct call of openCopyPoint uses whatever was stored last.
        mapPointHitCallBack = callBack;
        openCopyPoint(transferVo);
        return true;
    }

    public static void openCopyPoint(MapTransferVo transferVo)
    {
        MapControl.Instance.changeSceneByTransPoint(transferVo);
        mapPointHitCallBack?.Invoke();
    }

    /// <summary>
    /// Null away from any point, and also when the target map has no data row.
    /// </summary>
    public static string? TransferMapName() => curTransterMapName;
}
