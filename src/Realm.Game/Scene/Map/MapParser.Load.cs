using System.Collections;
using System.Globalization;

namespace Realm.Game.Scene.Map;

// The road from a map's number to a scene in which the player stands. Only the newest load counts: an older one ends at its next
// step, and nothing that it asked for reaches the scene.
public sealed partial class MapParser
{
    /// <summary>Every so many loads all packages are let go.</summary>
    const int changeInterval = 5;

    MapCallback? _callback;
    /// <summary>Scene loads begun; one that may not let packages go takes its count back.</summary>
    int changeCount;
    int load;
    /// <summary>The layout whose scenery stands.</summary>
    uint standing;
    /// <summary>The scenery that was asked for last.</summary>
    string? sceneryUrl;

    /// <summary>The scenery's address without its number's package ending.</summary>
    public uint SceneId => uint.TryParse(mapDataVo?.name, CultureInfo.InvariantCulture, out uint id) ? id : 0;

    public string GetSceneUrl(uint resourceId) => $"Scene/{resourceId}.assetbundle";

    /// <summary>Switches to a map and phase, loads its scenery when another one stands, and tells when all is there.</summary>
    public void LoadMap(uint mapId, uint phase, MapCallback? callback)
    {
        load++;
        _callback = callback;
        IsChange = true;
        IsSpecialChangeMapType = false;
        var (lastMap, lastPhase) = (MapId, Phase);
        // Tiles that changed during the last visit are as they were.
        ResetTiles();
        // The server may leave the phase open; they count from 1.
        phase = Math.Max(1, phase);
        if (GetMapDataVo(mapId, phase) == null)
        {
            MyDebug.LogError($"the tables have no phase {phase} of map {mapId}");
            Fail();
            return;
        }
        MapId = mapId;
        Phase = phase;
        // Before anything stands on the map: what closes ways later must find the grid that it closes them on.
        AutoRoad.intance.InitAStar();
        ResetBarriers();
        MapSteps.Run("the kind of the map", () =>
        {
            CacheMapTypes(false);
            ReadClearData();
        });
        MapSteps.Run("clearing the last map", () =>
        {
            _map?.stopRender();
            _map?.dispose();
            MonsterMgr.Instance.ClearMonCache();
            StartLoadingView.Instance.loaderList.Clear();
        });

        if (lastMap == mapId && lastPhase == Phase && standing == MapResouceId && MapGameObject.Alive())
        {
            MapControl.Instance.InitMePos();
            LoadSceneBack(false);
            return;
        }
        MapSteps.Run("the loading view", () =>
        {
            Platform.SceneEnds();
            if (!StartLoadingView.Instance.IsOpened) StartLoadingView.Instance.OpenView();
            MapControl.Instance.TestLog("4");
        });
        CoroutineManager.StartCoroutineNoManager(LoadMapAssets(SceneId, () => LoadSceneCallBack(null)));
    }

    void ReadClearData()
    {
        ClearData.Clear();
        ClearType = MapVo!.through_con;
        foreach (string group in Groups(MapVo.through_data))
            switch (Fields(group))
            {
                case [var num]: ClearData.Add(new() { num = int.Parse(num, CultureInfo.InvariantCulture) }); break;
                case [var id, var num]: ClearData.Add(new() { id = int.Parse(id, CultureInfo.InvariantCulture), num = int.Parse(num, CultureInfo.InvariantCulture) }); break;
            }
        // Also before an early phase: the monsters of a new map must not rest on the last one's victory.
        CopyClearManager.Instance.clearCopyClearData();
        if (Phase != TotalPhase)
        {
            CopyClearManager.Instance.NotComputeData = true;
            return;
        }
        MonsterNum = ClearType switch
        {
            1 or 14 => mapDataVo!.getMonstersInMap(false),
            3 => mapDataVo!.getMonstersInMap(true),
            _ => MonsterNum,
        };
    }

    /// <summary>Nobody is left in front of a loading view that never ends.</summary>
    void Fail()
    {
        load++;
        standing = 0;
        IsChange = false;
        MapControl.Instance.LoadFailed();
    }

    public IEnumerator LoadMapAssets(uint resourceId, Action? call)
    {
        int mine = load;
        uint layout = MapResouceId;
        var view = StartLoadingView.Instance;
        view.SetProgress(1, 10);
        changeCount++;
        bool unloadAll = false, effect = MapMode.Instance.NeedShowEnterEffect(), story = false, loaded = false;

        if (IsFirstMap)
        {
            if (MeVo.instance.Level == 1) PreLoadFirstGuide();
            if (!LocalVarManager.GetBool(GameConst.FIRST_ENTER_STORY_NAME))
            {
                view.SetProgress(10, 99);
                yield return CGManager.LoadCGAssets();
                view.SetProgress(100, 100, true);
                yield return null;
                view.ResetProgress();
                story = true;
                StoryView.Instance.ShowIntroduce(() =>
                {
                    story = false;
                    AppStart.StepLog(GameConst.LOAD_STEP_URL, GameConst.START_STEP_CGEND_ENTER);
                    CGManager.ReleaseCGAssets();
                    if (loaded) view.CloseView();
                });
                LocalVarManager.SetBool(GameConst.FIRST_ENTER_STORY_NAME, true);
            }
        }
        if (effect) yield return new WaitSeconds(0.5f);
        if (mine != load) yield break;

        if (changeCount % changeInterval == 0)
        {
            // While an effect shows, nothing may stall it: the next load does it.
            if (effect) changeCount--;
            else unloadAll = true;
        }
        MapGameObject?.Destroy();
        MapGameObject = null;
        standing = 0;
        string url = GetSceneUrl(resourceId);
        // By far the largest of all that is let go below, where a busy machine may find no time for it.
        if (url != sceneryUrl) AssetManager.Instance.ReleaseCachedAssets(sceneryUrl);
        sceneryUrl = url;
        view.SetProgress(2, 50);
        if (!MapMode.Instance.IsFirstInToScene)
        {
            if (unloadAll) view.SetProgress(2, 80);
            yield return AssetManager.Instance.ClearOnChangeMap(unloadAll);
        }
        else AssetManager.Instance.ForgetPictures();
        yield return null;
        if (mine != load) yield break;

        while (!HudView.Instance.IsLoaded)
        {
            yield return null;
            if (mine != load) yield break;
        }
        bool created = false;
        MapControl.Instance.CreateMe(() => created = true);
        while (!created)
        {
            yield return null;
            if (mine != load) yield break;
        }

        view.SetProgress(1, 80);
        yield return null;
        yield return FetchScenery(url, mine);
        if (mine != load) yield break;

        view.SetProgress(1, 98);
        SceneObject? scenery = null;
        bool answered = false;
        AssetManager.Instance.LoadAsset<SceneObject>(url, found => (scenery, answered) = (found, true), Priority.scene);
        while (!answered)
        {
            yield return null;
            if (mine != load) yield break;
        }
        if (scenery == null)
        {
            MyDebug.LogError($"{url} holds no scenery for map {MapId}");
            Fail();
            yield break;
        }
        MapGameObject = scenery.Clone();
        GameScene.Instance.Enter(SceneNodeType.Map, MapGameObject, true, Vector3.One, Vector3.Zero, Vector3.Zero);
        standing = layout;
        ResetLayer();
        MapSteps.Run("memory of the last map", () => Platform.SceneChanged(scenery));
        view.SetProgress(99, 99, true);
        loaded = true;
        while (story)
        {
            MapControl.Instance.InitMyCamera();
            yield return null;
            if (mine != load) yield break;
        }
        ViewManager.OnChangeMapOver();
        yield return null;
        if (mine == load) call?.Invoke();
    }

    /// <summary>A small install may lack it until now.</summary>
    IEnumerator FetchScenery(string url, int mine)
    {
        var (view, files) = (StartLoadingView.Instance, GameDownLoadingManager.instance);
        files.FetchAgain(url);
        if (!files.CheckNeedDownLoad(url)) yield break;
        view.SetLoadText(LanguageManager.GetWord(AppStart.IsWiFi ? "MapParser_100" : "MapParser_200"));
        while (files.CheckNeedDownLoad(url))
        {
            // The last tenth before the map itself belongs to the download.
            if (files.isLoading && files.GetCurrentItemUrl().Equals(url, StringComparison.OrdinalIgnoreCase))
                view.SetProgress(1, 80 + (int)(10 * files.GetCurrentProgress()));
            yield return null;
            if (mine != load) yield break;
        }
        view.SetProgress(90, 90, true);
        yield return null;
    }

    public void LoadSceneCallBack(object? obj) => LoadSceneBack(true);

    /// <summary>The scenery stands: puts the map's own people and things into it.</summary>
    public void LoadSceneBack(bool showMapEffect)
    {
        MapControl.Instance.TestLog("5");
        IsChange = false;
        MapControl.Instance.TestLog("6");
        MapSteps.Run("people of the map", ShowNpc);
        MapSteps.Run("traps of the map", ShowTrap);
        MapSteps.Run("barriers of the map", ShowBarrier);
        MapSteps.Run("effects of the map", LoadMapEffect);
        _callback?.Invoke(MapId);
    }

    /// <summary>The first lesson is at hand before the player asks for it.</summary>
    public void PreLoadFirstGuide()
    {
        AssetManager.Instance.LoadAsset<FileData>("Xml/Story/first_create.assetbundle", null, Priority.res);
        AssetManager.Instance.LoadAsset<FileData>("Xml/Story/first_move.assetbundle", null, Priority.res);
        AssetManager.Instance.AddUnDestoryList("GuideView", true);
        if (GuideView.Instance.url is { } layout) AssetManager.Instance.LoadAsset<SceneObject>(layout, null, Priority.res);
    }
}
