namespace Realm.Game.Scene.Map;

public delegate void OnComplete();

/// <summary>Lets its object tremble, less and less, until it stands still again.</summary>
public sealed class ShakeCamera : Component
{
    public OnComplete? call;
    public float stren = 0.03f;
    public float time = 0.8f;
    /// <summary>Radians a second.</summary>
    public float rotationSpeed = 700;
    /// <summary>Each frame divides the strength by it.</summary>
    public float n = 1.046839f;
    public float stopStren = 0.01f;
    public float runTime;
    public bool shakeSwitch;
    public float delay;
    public Vector3 originalPos;

    protected override void Created() => originalPos = Owner.LocalPosition;

    public void Shake(float delay, float stren, float time, OnComplete? call, float rotationSpeed)
    {
        Stop();
        this.delay = delay;
        this.stren = stren < stopStren ? stopStren + 0.01f : stren;
        (this.time, this.rotationSpeed, this.call) = (time, rotationSpeed, call);
        int frames = Math.Max(1, (int)(Clocks.FramesPerSecond * time));
        n = 1 / MathF.Pow(stopStren / this.stren, 1f / frames);
        shakeSwitch = true;
    }

    protected override void Step()
    {
        if (!shakeSwitch) return;
        runTime += Platform.Clocks.Delta;
        if (runTime < delay) return;
        var (sin, cos) = MathF.SinCos((runTime - delay) * rotationSpeed);
        Owner.LocalPosition = new(originalPos.X + sin * stren, originalPos.Y + cos * stren, 0);
        stren /= n;
        if (stren < stopStren) Stop();
    }

    /// <summary>Also ends one that still waits; whoever wants to know is told.</summary>
    public void Stop()
    {
        if (shakeSwitch) Owner.LocalPosition = originalPos;
        shakeSwitch = false;
        stren = runTime = 0;
        var told = call;
        call = null;
        told?.Invoke();
    }
}
