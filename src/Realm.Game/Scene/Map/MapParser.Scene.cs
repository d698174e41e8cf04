using System.Globalization;

namespace Realm.Game.Scene.Map;

// The loaded scenery and what the map itself puts into it.
public sealed partial class MapParser
{
    readonly Dictionary<string, string[]> dependDic = [];
    /// <summary>Who stands on the map to be talked to.</summary>
    public readonly List<MapElementVo> npcs = [];
    readonly List<SceneObject> sceneEffectList = [];

    /// <summary>The loaded scenery.</summary>
    public SceneObject? MapGameObject { get; private set; }
    /// <summary>The far layer of the scenery, and the two in it that lag behind the camera.</summary>
    public SceneObject? FarLayer1 { get; private set; }
    public SceneObject? CameraTransform { get; private set; }
    public SceneObject? MidTransform { get; private set; }
    /// <summary>Width and height of the map in hundredths of a world unit.</summary>
    public Vector2 MapWh { get; private set; }

    /// <summary>Looks up the layers of the scenery that stands now.</summary>
    public void ResetLayer()
    {
        MapControl.Instance.curMapId = MapId;
        if (mapDataVo is { } data) MapWh = new(data.width, data.height);
        if (!MapGameObject.Alive()) MapGameObject = Platform.Scene.FindAnywhere("Map");
        FarLayer1 = CameraTransform = MidTransform = null;
        if (!MapGameObject.Alive()) return;
        MapGameObject.Active = true;
        ModelEffectManager.ReloadShader(MapGameObject);
        FarLayer1 = MapGameObject.Find("Stages")?.Child(0);
        CameraTransform = FarLayer1?.Find("bg");
        MidTransform = FarLayer1?.Find("mid");
    }

    public void HideMap()
    {
        if (MapGameObject.Alive()) MapGameObject.Active = false;
    }

    public void ShowMap()
    {
        if (MapGameObject.Alive()) MapGameObject.Active = true;
    }

    public void SetDependMapAssets(string fileName, string[] assets) => dependDic.TryAdd(fileName, assets);
    public string[]? GetDependMapAssets(string fileName) => dependDic.GetValueOrDefault(fileName);

    /// <summary>Those near the player come first.</summary>
    public void ShowNpc()
    {
        npcs.Clear();
        foreach (var element in mapDataVo!.elements)
            if (element.itemType == ItemTypeConstant.NPC && TaskPeople.IsHere((uint)element.id)) npcs.Add(element);
        SortNpcByDis(npcs);
        foreach (var npc in npcs) NpcMgr.Instance.CreateNpc((uint)npc.id, npc.x, npc.z);
    }

    /// <summary>The story has gone on: some may have come, and others left.</summary>
    public void UpdateNpcs()
    {
        if (MapMode.Instance.IsChangingScene || mapDataVo == null) return;
        foreach (var element in mapDataVo.elements)
        {
            uint id = (uint)element.id;
            if (element.itemType != ItemTypeConstant.NPC || TaskPeople.IsHere(id) == npcs.Contains(element)) continue;
            if (npcs.Remove(element)) AppMap.Instance.GetNpcDisplay(id)?.Dispose();
            else
            {
                npcs.Add(element);
                NpcMgr.Instance.CreateNpc(id, element.x, element.z);
            }
        }
    }

    public void ShowTrap()
    {
        foreach (var element in mapDataVo!.getMapBackGroundVos() ?? [])
            if (element.id != 0)
                DisplayCreater.CreateTrap(new() { Id = (ulong)element.id, TrapId = (uint)element.id, X = element.x, Y = element.z }, true, null, false);
    }

    // ---- effects that belong to the scenery

    public void LoadMapEffect()
    {
        ClearMapEffect();
        uint mapId = MapId;
        int mine = load;
        AssetManager.Instance.LoadAsset<FileData>($"Scene/{mapDataVo!.name}_mes.assetbundle", list =>
        {
            // The same map may have been entered anew meanwhile, which asked for them again.
            if (mine == load) LoadMesTextCallBack(list?.Text, mapId);
        });
    }

    /// <summary>Each line names an effect and where it stands: place, angles and scale, then 9 or 1 for one of the layers that lag behind.</summary>
    public void LoadMesTextCallBack(string? text, uint mapId)
    {
        if (text == null || mapId != MapId) return;
        int mine = load;
        foreach (string line in GameUtils.GetLineString(text))
        {
            int colon = line.IndexOf(':');
            if (line.Length <= 3 || colon < 1) continue;
            float[] numbers = [.. Fields(line[(colon + 1)..])
                .Select(field => float.TryParse(field, CultureInfo.InvariantCulture, out float number) ? number : float.NaN)];
            if (numbers.Length < 9 || !Array.TrueForAll(numbers, float.IsFinite))
            {
                MyDebug.LogError($"the effects of scenery {mapDataVo?.name}: \"{line}\" does not say where");
                continue;
            }
            string url = $"Effect/Map/{line[..colon]}.assetbundle";
            AssetManager.Instance.LoadAsset<SceneObject>(url, effect =>
            {
                if (effect != null && mine == load) PlaceEffect(effect, url, numbers);
            });
        }
    }

    void PlaceEffect(SceneObject template, string url, float[] at)
    {
        var effect = template.Clone((at.Length > 9 ? at[9] : 0) switch { 9 => CameraTransform, 1 => MidTransform, _ => FarLayer1 });
        CommonEffectControler.DoGameObject(effect, url);
        // Effects are made for windows; the camera of the map would not see it.
        effect.SetLayer(Layers.Default);
        effect.LocalPosition = new(at[0], at[1], at[2]);
        effect.LocalAngles = new(at[3], at[4], at[5]);
        effect.LocalScale = new(at[6], at[7], at[8]);
        effect.Active = !SystemSettingMode.Instance.sysScreenSceneEffect;
        sceneEffectList.Add(effect);
    }

    public void ShowMapEffect()
    {
        sceneEffectList.RemoveAll(effect => !effect.Alive());
        foreach (var effect in sceneEffectList) effect.Active = !SystemSettingMode.Instance.sysScreenSceneEffect;
    }

    public void UpdateMapEffectScreen() => ShowMapEffect();

    public void ClearMapEffect()
    {
        foreach (var effect in sceneEffectList) effect.Destroy();
        sceneEffectList.Clear();
    }
}
