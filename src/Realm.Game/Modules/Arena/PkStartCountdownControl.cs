namespace Realm.Game.Modules.Arena;

[Unbuilt]
public static class PkStartCountdownControl
{
    /// <summary>Takes the touches on interface and map away from the player, or gives them back.</summary>
    public static void SetGameControl(bool isEnable)
    {
        MapControl.Instance.doUICamera(isEnable);
        MapMode.DisableInput = !isEnable;
    }
}
