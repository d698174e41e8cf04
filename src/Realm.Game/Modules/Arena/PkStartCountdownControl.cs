namespace Realm.Game.Modules.Arena;

/// <summary>Holds the player and everybody who fights like one, until a duel begins.</summary>
public static class PkStartCountdownControl
{
    const uint LongestWait = 3;

    /// <summary>For scripts, which may show the wait.</summary>
    [OutlivesLogout]
    public static EffectControler? TimeEffect;

    /// <summary>Takes the touches on interface and map away from the player, or gives them back. Locks are not counted.</summary>
    public static void SetGameControl(bool isEnable)
    {
        MapControl.Instance.doUICamera(isEnable);
        MapMode.DisableInput = MapMode.AIPause = !isEnable;
    }

    public static void StartCountdown(uint time, Action? callback)
    {
        SetGameControl(false);
        if (time == 0) Begin();
        else Platform.Timers.After(Math.Min(time, LongestWait), Begin);

        void Begin()
        {
            ClearTimeEffect();
            callback?.Invoke();
        }
    }

    public static void ClearTimeEffect()
    {
        TimeEffect?.Clear();
        TimeEffect = null;
        SetGameControl(true);
    }
}
