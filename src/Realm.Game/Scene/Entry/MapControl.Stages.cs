/*
 * Takes a dungeon through its stages, with room for a story at each turn. PlayEnterSceneStory
 * leads to StartBattle, then PlayStartStageStory and StartStage, which lets the waiting monsters
 * in and opens the views. Each link hands the next method to the story as its callback, or calls
 * it directly when no story plays. Where a story pauses the dungeon, its own flag is raised, so
 * that the callback knows to resume through PostSortStoryStop.
 */
namespace Realm.Game.Scene.Entry;

// The stages of a dungeon and the stories that may play at their turns, and which of the main and the battle view shows.
public partial class MapControl
{
    public bool endStageStoryPlaying, enterSceneStoryPlaying, fightStageStoryPlaying, startStageStoryPlaying;

    /// <summary>Lets the monsters in that waited for the player's skills.</summary>
    public void RefreshMonster()
    {
        // If the skills are not ready, WaitRefreshMonster stays set and a later call has to let
        // the monsters in. Without a skill view there is nothing to wait for.
        if (MainView.Instance.skillView is { } skills && !skills.CanRefreshMonster()) return;
        MapMode.WaitRefreshMonster = false;
        var waiting = MapMode.Instance.waitMonList;
        if (waiting.Count == 0) return;
        // The list is swapped before the monsters are added, so any that are queued meanwhile land
        // in the new list and not in the one being worked through.
        MapMode.Instance.waitMonList = [];
        MapMode.Instance.AddMonInMap(waiting);
    }

    public void PlayEnterSceneStory()
    {
        EndPhaseTask();
        doUICamera(true);
        ResetDataBeforeChangeScene();
        uint mapId = MapParser.Instance.MapId;
        if (!CanPlayCopyStory(mapId) || !StoryControl.Instance.PlayEnterSceneStory(MapParser.Instance.MapResouceId, StartBattle))
        {
            StartBattle();
            return;
        }
        // Only the arena raises the flag and pauses. On other maps the story runs without either,
        // and StartBattle then has nothing to undo.
        if (mapId != MapTypeConst.ARENA_MAP) return;
        PVPStartDownTime.Instance.Pause();
        if (Misc.Num(1105) == 1) MainView.Instance.ShowBattleHideMain();
        if (Misc.Row(1105, 1) is [var x, var y, ..])
            MyCamera?.MoveToPosition(new(x * TileConstant.TILE_SIZE, y * TileConstant.TILE_SIZE, 0), 2147483648);
        // A value of 0 means no zoom and also keeps the division from failing; 80 gives a factor
        // of 1.25.
        if (Misc.Num(1105, 2) is not 0 and var zoom) MyCamera?.ZoomCamera(100f / zoom, -1);
        enterSceneStoryPlaying = true;
        PreSortStoryPlay();
    }

    public void StartBattle()
    {
        if (enterSceneStoryPlaying)
        {
            enterSceneStoryPlaying = false;
            PostSortStoryStop();
            GuideSkillOpen.Instance.CheckStartStage();
        }
        PlayStartStageStory();
    }

    public void PlayStartStageStory()
    {
        if (CanPlayCopyStory(curMapId) && StoryControl.Instance.PlayStartStageStory(curMapId, MapParser.Instance.MapResouceId, StartStage))
        {
            startStageStoryPlaying = true;
            PreSortStoryPlay();
        }
        else StartStage();
    }

    public void StartStage()
    {
        if (startStageStoryPlaying)
        {
            startStageStoryPlaying = false;
            PostSortStoryStop();
        }
        // Needed without a story too, as the dungeon may still be paused when its stage begins.
        if (BaseDataMgr.instance.GetMapVo(MeVo.instance.mapId)?.type == MapTypeConst.COPY_MAP)
        {
            CopyMode.Instance.ResumeCopy();
            MapElemsMgr.Instance.DoBarriersLogic();
        }
        RefreshMonster();
        OpenMainView();
        CheckBattleView();
    }

    public void PlayFightStageStory(uint MonsterID)
    {
        if (!CanPlayCopyStory(MapParser.Instance.MapId)
            || !StoryControl.Instance.PlayFightStageStory(curMapId, MapParser.Instance.MapResouceId, MonsterID, FightStage)) return;
        fightStageStoryPlaying = true;
        // Monsters stand still during the story; FightStage, its callback, gives them their
        // behaviour back.
        MonsterMgr.CanSetAi = false;
        PreSortStoryPlay();
    }

    public void FightStage()
    {
        if (!fightStageStoryPlaying) return;
        fightStageStoryPlaying = false;
        MonsterMgr.CanSetAi = true;
        PostSortStoryStop();
    }

    /// <summary>A story has ended: the dungeon goes on.</summary>
    public void PostSortStoryStop()
    {
        // Has to be lowered before the caller goes on: StartBattle tries the start story next, and
        // CanPlayCopyStory would refuse it.
        MapMode.InStory = false;
        CopyMode.Instance.ResumeCopy();
        OpenMainView();
        CheckBattleView();
    }

    public void PlayMonsterDeadStory(int monsterId, Action? callBack)
    {
        // A hero who is on the way out would see it on the next map.
        if (!MapMode.Instance.IsChangingScene && CanPlayCopyStory(curMapId)) BattleView.Instance.PlayMonsterDeadStory(monsterId, callBack);
        else callBack?.Invoke();
    }

    public void PlayMonsterBornStory(int monsterId, Action? callBack)
    {
        // Without a story the callback runs at once, so the caller's next step happens either way.
        if (CanPlayCopyStory(curMapId)) BattleView.Instance.PlayMonsterBornStory(monsterId, callBack);
        else callBack?.Invoke();
    }

    public static bool isBeginnersCopy(uint mapId) => mapId == 99999 || IsMirrorCopy(mapId) || MapParser.Instance.IsStoryCopy();
    public static bool IsMirrorCopy(uint mapId) => BaseDataMgr.instance.GetMapVo(mapId) is { mirror_mapid: not 0 };

    public void OpenMainView() => MainView.Instance.OpenView();
    public void CloseMainView() => MainView.Instance.CloseView();

    /// <summary>The battle view belongs to maps on which one fights by appointment.</summary>
    public void CheckBattleView()
    {
        var parser = MapParser.Instance;
        bool city = BaseDataMgr.instance.GetMapVo(MeVo.instance.mapId)?.type == MapTypeConst.CITY_MAP;
        // The negated pair binds first, then either flag alone suffices: a city with
        // isHangUpOnline opens the view, a plain wild boss map closes it. A missing map row counts
        // as not a city.
        if (!city && !parser.IsWildBoss || parser.IsGuildWar || parser.isHangUpOnline) BattleView.Instance.OpenView();
        else BattleView.Instance.CloseView();
    }
}
