namespace Realm.Game.Hud;

/// <summary>Knows since when the player is on this map.</summary>
[Unbuilt]
public class PingView : BaseView<PingView>
{
    /// <summary>In seconds of the game's clock.</summary>
    public double EnterSceneTime { get; private set; }

    public void ResetEnterScene() => EnterSceneTime = Platform.Clocks.Real;

    public void OpenViewByObject(SceneObject? obj) => gameObject = obj;

    public void SetCurrentBattery(string value) { }
}
