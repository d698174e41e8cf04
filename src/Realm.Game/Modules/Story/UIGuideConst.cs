using System.Reflection;

namespace Realm.Game.Modules.Story;

/// <summary>Turns a jump id into the action that opens its function. Features bring their actions as <see cref="Jumps"/>.</summary>
public static class UIGuideConst
{
    public static IReadOnlyDictionary<int, MethodInfo> Actions { get; } = Jumps.Table(typeof(Jumps).Assembly.GetTypes());

    /// <summary>Opens a function. One that belongs to an NPC opens when the player has walked there, and then without the data.</summary>
    public static void openByUIGuideID(int id, object? otherData = null)
    {
        if (BaseDataMgr.instance.GetDataById<SysGuideLimitVo>(id) is not { start_npc: not 0 } function)
        {
            openByUIGuideID2(id, otherData);
            return;
        }
        if (MeVo.instance.CheckTeamFollowState(true)) return;
        if (BaseDataMgr.instance.GetNpcVoById(function.start_npc) is not { } npc)
        {
            MyDebug.LogError($"jump {id} starts at NPC {function.start_npc}, who has no record");
            return;
        }
        ViewManager.CloseAllView();
        if (MeVo.instance.mapId == npc.mapid) WalkAndOpen(function, npc, closeWindows: true);
        else MapMode.Instance.changeScene(npc.mapid, func: () => WalkAndOpen(function, npc, closeWindows: false));
    }

    static void WalkAndOpen(SysGuideLimitVo function, SysNpcVo npc, bool closeWindows)
    {
        if (AppMap.Instance.GetNpc(npc.npcId.ToString()) is not { } display)
        {
            MyDebug.LogError($"jump {function.ID} starts at NPC {npc.npcId}, who is not on map {MeVo.instance.mapId}");
            return;
        }
        AutoRoad.intance.WalkUpTo(display, _ =>
        {
            if (closeWindows) ViewManager.CloseAllView();
            openByUIGuideID2(function.ID);
        });
    }

    /// <summary>Opens a function at once, wherever the player stands.</summary>
    public static void openByUIGuideID2(int id, object? otherData = null)
    {
        if (OpenByUIGuideHook(id, otherData)) return;
        if (Actions.TryGetValue(id, out var action)) Jumps.Run(action, id, otherData);
        else MyDebug.LogError("没有逻辑处理的跳转ID=>" + id);
    }

    /// <summary>For scripts: a replacement that answers true takes the jump over.</summary>
    public static bool OpenByUIGuideHook(int id, object? otherData) => false;
}
