namespace Realm.Game.Resources;

/// <summary>Small things that many actors carry: copy what this hands out.</summary>
public class CommonModelAssetManager
{
    public const string Url = "Common/Model/ModelCommon.assetbundle";

    public static CommonModelAssetManager Instance { get; } = new();

    SceneObject? common;

    public void Init()
    {
        AssetManager.Instance.AddUnDestoryList(Url, true);
        AssetManager.Instance.LoadAsset<SceneObject>(Url, loaded => common = loaded, Priority.res);
    }

    // Each is nothing until the package has come.
    public SceneObject? GetFootShadowGameObject() => common?.Find("FootShadow");
    public SceneObject? GetSightGameObject() => common?.Find("sightRange");
    public SceneObject? GetZhuiJiGameObject() => common?.Find("zhuiji");
    public SceneObject? GetFootArrowGameObject() => common?.Find("FootArrow");
    public SceneObject? GetGuideEffectGameObject() => common?.Find("GuideEffect");
}
