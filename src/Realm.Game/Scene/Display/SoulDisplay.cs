/*
 * Keeps a companion near a point above its master's head. Setting Master moves it into range at
 * once; Update then eases it after the master through FollowMaster.
 */
namespace Realm.Game.Scene.Display;

/// <summary>Floats beside its master's head and drifts after it.</summary>
public class SoulDisplay : ActionDisplay
{
    const float Rest = 0.1f;
    const float moveLerp = 2.8f;

    protected float dis = 0.6f;
    RoleDisplay? master;

    public RoleDisplay? Master
    {
        get => master;
        set
        {
            master = value;
            FollowMaster(false);
        }
    }

    public override float ScaleN
    {
        // The row's radio is a percentage: 80 scales by 0.8.
        get => base.ScaleN * (vo is SoulVo { SysBloodSoul: { } soul } ? soul.radio * 0.01f : 1);
        set => base.ScaleN = value;
    }

    public virtual float GetDis() => dis;

    public override void Update(float deltaTime)
    {
        base.Update(deltaTime);
        FollowMaster(true);
    }

    /// <summary>Keeps its distance from a point above the master, on whichever side it is.</summary>
    public virtual void FollowMaster(bool lerp)
    {
        if (master == null || !transform.Alive()) return;
        var point = master.Position + new Vector3(0, master.MountVisible && master.GoMount.Alive() ? 1.6f : 1.3f, 0);
        var at = Position;
        float distance = Vector3.Distance(point, at);
        // It rests up to 0.7 away but returns towards GetDis(), so small steps of the master do
        // not make it twitch.
        if (distance <= dis + Rest) return;
        LookAt(point);
        var goal = point + (at - point) / distance * GetDis();
        // At 0.02 s it covers 5.6% of the way; the cap stops a long frame from overshooting.
        if (lerp) goal = Vector3.Lerp(at, goal, Math.Min(1, moveLerp * Platform.Clocks.Delta));
        SetPos(goal.X, goal.Y);
    }
}
