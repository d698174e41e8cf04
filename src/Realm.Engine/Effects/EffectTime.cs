namespace Realm.Engine.Effects;

/// <summary>
/// Tells how long an effect lasts, and whether it goes on for ever. What its author wrote counts; otherwise the clip that plays
/// on it or below it; otherwise it lasts one second.
/// </summary>
public sealed class EffectTime : Component
{
    /// <summary>Seconds; 0 = as long as its clip.</summary>
    public float authoredTime;
    public bool authoredLoop;
    /// <summary>What stands upright in it is drawn before all actors.</summary>
    public bool front;

    public bool isInit { get; private set; }
    public float time { get; private set; } = 1;
    public bool loop { get; private set; }

    protected internal override void Started() => Measure();

    /// <summary>Works it out now; by itself this happens in the first frame.</summary>
    public void Measure()
    {
        isInit = true;
        (time, loop) = (authoredTime > 0 ? authoredTime : 1, authoredLoop);
        if (authoredTime > 0 || Owner.GetBelow<ClipPlayer>(includeInactive: true) is not { } player) return;
        var clip = player.Current?.Clip ?? (player.Clips.Count > 0 ? player.Clips[0] : null);
        if (clip != null) (time, loop) = (clip.Length, clip.Loop || authoredLoop);
    }
}
