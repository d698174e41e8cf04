using Realm.Engine.Effects;

namespace Realm.Game.Scene.Control;

/// <summary>Part of an effect whose particles are to grow and shrink with whoever wears it, beginning anew at each change.</summary>
public sealed class GuardEffectControler : Component
{
    /// <summary>Size and speed that each system was made with.</summary>
    [OwnState] Dictionary<ParticleSystem, float[]>? Particles;
    [OwnState] float scale;
    bool visible = true;

    protected override void Started()
    {
        if (Particles != null) return;
        Particles = [];
        foreach (var system in Owner.AllBelow<ParticleSystem>(includeInactive: true))
        {
            system.Stop(withChildren: false);
            Particles[system] = [system.startSize, system.startSpeed];
        }
        SetVisible(visible);
    }

    public void SetVisible(bool val)
    {
        visible = val;
        if (Particles == null) return;
        foreach (var system in Particles.Keys) system.Owner.Active = val;
    }

    protected override void Step()
    {
        float now = MathF.Round(MathF.Abs(Owner.WorldScale.X), 2);
        if (now == scale || Particles == null) return;
        scale = now;
        foreach (var (system, made) in Particles)
        {
            (system.startSize, system.startSpeed) = (made[0] * scale, made[1] * scale);
            system.Restart(withChildren: false);
        }
    }
}
