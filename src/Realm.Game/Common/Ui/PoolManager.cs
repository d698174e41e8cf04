namespace Realm.Game.Common.Ui;

public static class PoolManager
{
    static SceneObject? poolParent;

    /// <summary>Where the object pools keep what they hold; survives every change of scene.</summary>
    public static SceneObject PoolParent => poolParent.Alive() ? poolParent : poolParent = new SceneObject("PoolParent") { SurvivesSceneChange = true };
}
