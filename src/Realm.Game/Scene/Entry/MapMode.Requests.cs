/*
 * Sends the server the player's requests for maps and phases, and reports positions, paths, deaths
 * and quest fights. changeScene is the guarded way to another map: it goes through its refusals,
 * tells listeners and hands over to write_4_1, which stores the callback, raises IsChangingScene
 * and sends. While that flag is up, changeScene refuses further requests, SendRoleMovePath stays
 * silent, and SendRolePoint sends only when forced. The stored callback is called by
 * OnChangeMapOver.
 */
namespace Realm.Game.Scene.Entry;

// What the player's client tells the server about maps and those who are on them.
public partial class MapMode
{
    /// <summary>Asks for another map unless something speaks against it, which the player is told.</summary>
    /// <param name="func">Called once when the player has arrived.</param>
    public bool changeScene(uint mapId, bool isBornPlace = true, float toX = 0, float toY = 0, uint npcId = 0, Action? func = null,
        bool forceRefresh = false, bool showEffect = false, bool needCheckDie = true)
    {
        // The first refusal that fits decides what the player reads, so the order of the checks
        // matters. True means that the request was sent, not that the player has arrived.
        var parser = MapParser.Instance;
        var me = AppMap.Instance.me;
        if (mapId == 99999) return false;
        // Where the tables have no first city, asking for it means "back to town", and the server says where that is.
        var target = BaseDataMgr.instance.GetMapVo(mapId)
            ?? (mapId == MapTypeConst.FirstCityMap ? BaseDataMgr.instance.GetMapVo(mapId + 1) : null);
        if (me?.CanOperate(false) == false) return No("MapMode_1100");
        if (parser.isSecondChangeJobFightMap || parser.isChangeJobStageOne) return No("MapMode_1200");
        if (MeVo.instance.IsMarryCruise) return No("MapMode_1300");
        // From a cross-server boss map the only way on is to a different map of type CROSS and
        // subtype 4.
        if (parser.IsCrossBoss && (mapId == parser.MapId || target is not { type: MapTypeConst.CROSS, subtype: 4 })) return No("MapMode_1400");
        if (parser.IsExpCopy || parser.Is2_42)
        {
            // The request is refused, but it still switches the automatic fight on if it was off.
            if (!BattleMode.Instance.IsHalfAutoSystem) me?.SetHalfAi(true);
            return No(parser.IsExpCopy ? "MapMode_1500" : "MapMode_1600");
        }
        if (TransPowerMode.Instance.IsHook) return No("MapMode_1700");
        if (mapId == parser.MapId && !forceRefresh) return No("MapMode_1800");
        if (IsChangingScene)
        {
            MyDebug.LogError("正在切换场景");
            return false;
        }
        if (target == null)
        {
            MyDebug.LogError($"there is no map {mapId}");
            return false;
        }
        DamageCheck.Instance.ShowOtherHead = false;
        if (MainTopLeftView.Instance.btn_othershead is { } head && head.Alive()) head.Owner.Active = false;
        // Reaching the level is enough: a map with lvl 30 refuses level 29 and admits 30.
        if (MeVo.instance.Level < target.lvl)
        {
            MessageManager.Show(string.Format(Word("MapMode_400"), target.lvl));
            return false;
        }
        if (needCheckDie && me?.IsDie == true) return No("MapMode_1900");
        MonAdaptRatioList.Clear();
        if (TeamCopyMode.Instance.isMatching && target.type != MapTypeConst.WILD_BOSS_MAP)
        {
            // Confirming only cancels the matching. This call has returned false by then, so the
            // player has to ask for the map again.
            ConfirmMgr.Instance.ShowOkCancelAlert(Word("MapMode_2000"), "Ok_CANCEL", () => TeamCopyMode.Instance.CancelMatch());
            return false;
        }
        // Listeners hear of the change before write_4_1 raises IsChangingScene, so they still find
        // it false.
        DataUpdate(UPDATE_START_CHANGE_MAP);
        ShowChangeSceneEffect = showEffect;
        // Sends mapId as it was asked for, even where target is the row after it; target serves
        // the checks alone.
        write_4_1(mapId, isBornPlace, toX, toY, npcId, func);
        return true;

        static bool No(string key)
        {
            MessageManager.Show(LanguageManager.GetWord(key));
            return false;
        }
    }

    public void write_4_1(uint mapId, bool isBornPlace, float toX, float toY, uint npcId, Action? func)
    {
        // Replaces a callback that is still waiting, also with null.
        changeMapFunc = func;
        IsChangingScene = true;
        // The casts cut off fractions: 34.9 is sent as 34.
        Send(Module_4.write_4_1(mapId, (ushort)toX, (ushort)toY, npcId));
    }

    /// <summary>Asks where the player is.</summary>
    public void ApplySceneInfo()
    {
        IsChangingScene = true;
        Send(Module_4.write_4_2());
    }

    public void changePhase(byte phase)
    {
        RoleControl.Instance.SendHpMpChange();
        IsChangingScene = true;
        Send(Module_4.write_4_19(phase));
    }

    public void SendRolePoint(ushort x, ushort y, bool force)
    {
        // Ordinary reports are held back during a change of maps; force sends them even then.
        if (force || !IsChangingScene) Send(Module_4.write_4_6(x, y));
    }

    public void SendRoleMovePath(PPath path, uint type, ulong id)
    {
        if (IsChangingScene) return;
        // The list is reused for each call, so it has to be emptied first or old paths would be
        // sent again.
        pathList.Clear();
        pathList.Add(path);
        SendDisplayMovePath(pathList, type, id);
    }

    public void SendDisplayMovePath(List<PPath>? paths, uint type, ulong id)
    {
        // Null or empty paths send nothing. Unlike SendRoleMovePath, this does not look at
        // IsChangingScene.
        if (paths is { Count: > 0 }) Send(Module_4.write_4_18(paths, type, id));
    }

    public void MonsterDeath(uint id, byte dieType, ushort posX, ushort posY, List<PGoodsSimple> goods, List<PKeyValue64> petHp)
    {
        TeamCopyMode.Instance.SendDamageList();
        // The player's own tile, which stays 0, 0 when there is no player; posX and posY come from
        // the caller.
        ushort x = 0, y = 0;
        AppMap.Instance.me?.GetTilePos(out x, out y);
        Send(Module_4.write_4_12(id, dieType, 0, MeVo.instance.CurHp, MeVo.instance.CurMp, posX, posY, x, y, goods, petHp));
    }

    public void RoleDeath(ulong id) => Send(Module_4.write_4_13(id));
    public void SendPetDeath(ulong id) => Send(Module_4.write_4_22(id));

    /// <summary>Fights somebody for a quest, and calls the guild for help when asked to.</summary>
    public void FightNpc(ulong roleId, uint taskId, bool help)
    {
        // A player without a guild who asks for help gets neither help nor the fight. Without help
        // no guild is needed.
        if (help && MeVo.instance.guildId == 0)
        {
            MessageManager.Show(Word("MapMode_600"));
            return;
        }
        // The call for help goes out ahead of the fight itself.
        if (help)
        {
            MessageManager.Show(Word("MapMode_800"));
            Send(Module_6.write_6_23(taskId));
        }
        Send(Module_6.write_6_22(roleId, taskId));
    }
}
