namespace Realm.Game.Modules.Bag;

/// <summary>Lights for the frames of precious goods, kept ready. When all of a colour are out, the oldest is taken back.</summary>
public sealed class ItemEffectPool
{
    const string pathRoot = "Effect/UI/", ext = ".assetbundle", Suffix = "_eff_1";
    const int Size = 15;

    /// <summary>White and green have no light.</summary>
    static readonly string[] frames = ["frame_item_B", "frame_item_P", "frame_item_O", "frame_item_R", "frame_item_Y"];
    static readonly Vector3 _swapPos = new(0, -2000, 0);

    readonly Dictionary<string, ObjectPool> pools = [];

    public static ItemEffectPool Instance { get; } = new();

    public void Init()
    {
        foreach (string frame in frames)
            AssetManager.Instance.LoadAsset<SceneObject>(pathRoot + frame + Suffix + ext, go => AssetLoadCB(frame, go), Priority.defalt);
    }

    // Several addresses may show one effect, so its own name does not say which was asked for.
    void AssetLoadCB(string frame, SceneObject? go)
    {
        if (go != null && !pools.ContainsKey(frame)) CreatePool(frame, go);
    }

    void CreatePool(string poolName, SceneObject obj) => pools[poolName] = new(poolName + Suffix, obj, Size, Size);

    /// <summary>A light for a frame such as "frame_item_B", out of sight; none for a frame without one.</summary>
    public SceneObject? Pop(string poolName)
    {
        if (pools.GetValueOrDefault(poolName)?.Take() is not { } light) return null;
        (light.Name, light.LocalPosition, light.LocalAngles) = (poolName, _swapPos, Vector3.Zero);
        return light;
    }

    public void Push(SceneObject item) => pools.GetValueOrDefault(item.Name)?.Return(item);
}
