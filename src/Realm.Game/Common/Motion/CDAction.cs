namespace Realm.Game.Common.Motion;

/// <summary>A cooldown in milliseconds. Its owner lets it run by calling <see cref="Loop"/> once a frame.</summary>
public sealed class CDAction
{
    public float CDTime;
    public float progressTime;
    public object? parm;
    public Action<CDAction>? CDHandler;

    public CDAction() { }
    public CDAction(float cdTime) => CDTime = cdTime;

    public bool IsCD { get; private set; }

    /// <summary>What is left, from 1 down to 0.</summary>
    public float CDRate => CDTime > 0 && progressTime <= CDTime ? 1 - progressTime / CDTime : 0;

    public void Start()
    {
        IsCD = true;
        progressTime = 0;
    }

    public void Loop()
    {
        if (!IsCD)
            return;
        progressTime += Platform.Clocks.Delta * 1000;
        if (progressTime < CDTime)
            return;
        IsCD = false;
        CDHandler?.Invoke(this);
    }
}
