namespace Realm.Game.Resources;

/// <summary>Loads a model together with its texture.</summary>
public static class BatchLoader
{
    public delegate void BatchLoadCallback();
    /// <param name="go">A copy in the scene; nothing when there is no such model.</param>
    /// <param name="texture">What was put on it.</param>
    /// <param name="textureIsReplace">The real texture is still to be downloaded.</param>
    public delegate void CallModelObject(SceneObject? go, Picture? texture, bool textureIsReplace);

    public static void LoadUnit(string? modelUrl, string? mapUrl, CallModelObject callback, Priority priority = Priority.defalt, bool delayUnload = false) =>
        new Unit(modelUrl, mapUrl, callback, priority).Load();

    sealed class Unit(string? modelUrl, string? mapUrl, CallModelObject callback, Priority priority)
    {
        SceneObject? model;
        Picture? map;
        int missing;
        string? texture;

        public void Load()
        {
            texture = mapUrl != null && ModelContainMap(modelUrl, mapUrl) ? null : mapUrl;
            // Both are counted before either can answer.
            missing = (string.IsNullOrEmpty(modelUrl) ? 0 : 1) + (string.IsNullOrEmpty(texture) ? 0 : 1);
            if (!string.IsNullOrEmpty(modelUrl)) AssetManager.Instance.LoadAsset<SceneObject>(modelUrl, ModelLoaded, priority);
            if (!string.IsNullOrEmpty(texture)) AssetManager.Instance.LoadAsset<Picture>(texture, MapLoaded, priority);
        }

        void ModelLoaded(SceneObject? loaded)
        {
            model = loaded;
            if (--missing == 0) Complete();
        }

        void MapLoaded(Picture? loaded)
        {
            map = loaded;
            if (--missing == 0) Complete();
        }

        void Complete()
        {
            bool standsIn = AssetManager.IsReplaceObj(model);
            bool textureWaits = !string.IsNullOrEmpty(texture) && map == null && GameDownLoadingManager.instance.FindItemFromSubPackage(texture) != null;
            if (!standsIn && !textureWaits)
            {
                var go = ConnectModelAndMap(model, map, out bool useTexture);
                callback(go, useTexture ? map : null, false);
                return;
            }
            if (!standsIn && LoadRepModel(modelUrl, callback, true, priority)) return;
            var bare = ConnectModelAndMap(model, null, out _);
            AssetManager.TagReplaceObj(bare);
            callback(bare, null, textureWaits);
        }
    }

    /// <summary>Loads what stands in for a model. False when nothing does: then no answer comes.</summary>
    public static bool LoadRepModel(string? modelUrl, CallModelObject callback, bool repTexture, Priority priority = Priority.defalt)
    {
        if (AssetManager.Instance.GetReplaceUrl(modelUrl) is not { Length: > 0 } replacement) return false;
        AssetManager.Instance.LoadAsset<SceneObject>(replacement, model =>
        {
            var go = ConnectModelAndMap(model, null, out _);
            AssetManager.TagReplaceObj(go);
            callback(go, null, repTexture);
        }, priority);
        return true;
    }

    /// <summary>A copy of the model with the texture on it.</summary>
    public static SceneObject? ConnectModelAndMap(SceneObject? model, Picture? map, out bool useTexture)
    {
        var copy = model?.Clone();
        useTexture = copy != null && setModelTexture(copy, map);
        return copy;
    }

    /// <summary>Puts a texture on this copy of a model alone.</summary>
    public static bool setModelTexture(SceneObject? modelInstance, Picture? map)
    {
        if (map == null || modelInstance?.GetBelow<ModelRenderer>(includeInactive: true) is not { } renderer) return false;
        renderer.Texture = map;
        return true;
    }

    /// <summary>The model brings this texture along: there is none, or it is called like the model.</summary>
    public static bool ModelContainMap(string? modelUrl, string? textureUrl)
    {
        if (textureUrl == "0") return true;
        string? texture = GameUtils.GetFileName(textureUrl), model = GameUtils.GetFileName(modelUrl);
        return texture == "0" || !string.IsNullOrEmpty(texture) && !string.IsNullOrEmpty(model) && (texture == model || texture == model + "00");
    }

    /// <summary>Loads models ahead; calls back once when all have come, or failed.</summary>
    public static void Load(IReadOnlyList<string> urls, BatchLoadCallback callback, Priority priority = Priority.defalt)
    {
        int missing = urls.Count;
        foreach (string url in urls)
            AssetManager.Instance.LoadAsset<SceneObject>(url, _ => { if (--missing == 0) callback(); }, priority);
    }

    /// <summary>Loads a texture for a model, as long as that exists.</summary>
    public static void loadModelTexture(SceneObject model, string texUrl, LoadAssetFinish<Picture> callback, Priority priority = Priority.defalt) =>
        AssetManager.Instance.LoadAsset<Picture>(texUrl, texture => { if (model.Alive()) callback(texture); }, priority);
}
