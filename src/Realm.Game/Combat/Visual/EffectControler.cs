namespace Realm.Game.Combat.Visual;

/// <summary>Plays one request after the other on a copy of an effect.</summary>
public sealed partial class EffectControler : Component
{
    [OwnState] bool isLoop;

    /// <summary>None while the copy is idle.</summary>
    public Effect? Effect => null; // TODO

    /// <summary>It goes on when its time is over; the copy keeps this for its next request.</summary>
    public void SetLoop(bool value) => isLoop = value;
    public void SetCanPlay(bool value) { } // TODO
    public void Clear(bool callback = true) { } // TODO
    public void ChangeSpeed(float speed) { } // TODO
    public void ResetSpeed() => ChangeSpeed(1);
    public void Show() { } // TODO
    public void Reset(bool isResetParticlesSpeed = true) { } // TODO
    public void UpdateBuffQuality(bool isMe) { } // TODO
    public bool IsLoop => isLoop;
}
