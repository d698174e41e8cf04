/*
 * Runs the life of one effect copy, which serves many requests in turn. Remember records the
 * copy's first state, and SetVo takes a request and begins it through StartUse, either at once or
 * later by StartWhenDue. Step then handles, in this order, pace, spreading, bullet hits,
 * following, the end of time and movement. Clear undoes what the request changed and reports the
 * end. The field effect tells whether the copy is busy, and it is emptied before callbacks run.
 */
using Realm.Engine.Effects;
using Realm.Engine.Motion;

namespace Realm.Game.Combat.Visual;

/// <summary>
/// Plays one request after the other on a copy of an effect: starts it, keeps it on its target, ends it. What bullets do is in
/// the other file.
/// </summary>
public sealed partial class EffectControler : Component
{
    public const float EFFECT_FULL_SCREEN_HEIGHT = 540;
    public const float EFFECT_FULL_SCREEN_WIDTH = 960;

    /// <summary>Where one waits that begins later.</summary>
    static readonly Vector3 hiddenPos = new(10000);

    /// <summary>
    /// Size and speed as first made; FitLayer multiplies the live values in place, so they could
    /// not be regained otherwise.
    /// </summary>
    readonly record struct Original(ParticleSystem System, float Size, float Speed);

    [OwnState] Effect? effect;
    [OwnState] EffectTime? effectTime;
    [OwnState] Original[] particles = [];
    [OwnState] Tween[] tweens = [];
    [OwnState] int original_layer;
    [OwnState] Vector3 original_localScale = Vector3.One;
    [OwnState] bool particleSystemBeChanged, isLoop, canPlay, isWaiting;
    [OwnState] bool showParticle = true;
    /// <summary>
    /// The pace now applied to particles and clips, against which ChangeSpeed works out its factor.
    /// </summary>
    [OwnState] float speed = 1;
    [OwnState] Vector3 orgPos;
    // Game time
    [OwnState] double startAt, deltaTime, checkTime, nextCheckTime;
    /// <summary>
    /// A waitTime of 0 or less means the length is not known yet, and Step then asks effectTime.
    /// runTime adds up frames only while the copy plays, so a delay is not part of it.
    /// </summary>
    [OwnState] float waitTime = -1, runTime;

    /// <summary>None while the copy is idle.</summary>
    public Effect? Effect => effect;

    /// <summary>It goes on when its time is over; the copy keeps this for its next request.</summary>
    public void SetLoop(bool value) => isLoop = value;
    /// <summary>
    /// While false, Step still counts runTime and spreads, but does not hit, follow, end or move.
    /// StartUse sets it and Clear takes it back.
    /// </summary>
    public void SetCanPlay(bool value) => canPlay = value;

    static double Now => Platform.Clocks.Game;

    /// <summary>What the copy was like when it was made.</summary>
    internal void Remember()
    {
        // Has to run before any request touches the copy, or changed values would be kept as the
        // first ones.
        particles = [.. Owner.AllBelow<ParticleSystem>(includeInactive: true).Select(system => new Original(system, system.startSize, system.startSpeed))];
        tweens = [.. Owner.AllBelow<Tween>(includeInactive: true).Where(tween => tween.Enabled)];
        original_layer = Owner.Layer;
        original_localScale = Owner.LocalScale;
        // An effect has one root; without a time of its own it lasts a second.
        effectTime = Owner.Child(0)?.GetOrAdd<EffectTime>();
    }

    /// <summary>Lets everything in the copy begin anew.</summary>
    internal void Restart()
    {
        foreach (var tween in tweens) tween.Begin();
        // Nested systems are in the list themselves, so restarting children too would do them
        // twice.
        foreach (var original in particles) original.System.Restart(withChildren: false);
    }

    // ---- start

    public void SetVo(Effect vo)
    {
        runTime = 0;
        if (vo.playSpeed != 0) ChangeSpeed(vo.playSpeed);
        rotateAngle = 0;
        waitTime = vo.LastTime > 0 ? vo.LastTime : 0;
        effect = vo;
        _curTravelDistance = _curTravelx = 0;
        // The caller must have placed the copy before SetVo, as this position is where it will
        // start, even after a wait in hiding.
        orgPos = Owner.Position;
        EffectMgr.Instance.Started(this);
        isWaiting = vo.DelayTime > 0;
        if (isWaiting)
        {
            Owner.Position = hiddenPos;
            startAt = Now + vo.DelayTime;
        }
        else StartUse();
        if (vo.isFullScreen)
        {
            // 1 at 16:9, and in step with the window's shape otherwise: 2400 by 1080 gives 2400 *
            // 540 / (1080 * 960) = 1.25. The lower bound of 1 avoids dividing by a height of 0.
            float scale = Platform.Window.Width * EFFECT_FULL_SCREEN_HEIGHT / (Math.Max(1, Platform.Window.Height) * EFFECT_FULL_SCREEN_WIDTH);
            Owner.LocalScale = new(scale, scale, 1);
        }
        if (vo.IsSpreadEffect)
        {
            var scale = Owner.LocalScale;
            // The absolute value makes the side independent of a sign the scale already had.
            Owner.LocalScale = scale with { Z = vo.spreadEffect.type == SpreadType.Left ? -MathF.Abs(scale.Z) : MathF.Abs(scale.Z) };
        }
    }

    internal void StartWhenDue()
    {
        // Step passes over a waiting copy, so the start depends on this being called until the
        // time has come.
        if (!isWaiting || Now < startAt) return;
        isWaiting = false;
        if (effect != null) StartUse();
    }

    void StartUse()
    {
        if (effect is not { } vo) return;
        if (vo.SkillController is { IsEnabled: false })
        {
            // The skill was switched off during the wait; it ends without PlayedCallback, since it
            // did not play.
            Clear(false);
            return;
        }
        UpdateQuality();
        // Built from orgPos because a delayed copy still stands at hiddenPos. Only the X shift
        // follows the owner's mirroring.
        var start = orgPos;
        if (vo.BulletX != 0 && vo.SkillController is { } owner) start.X += owner.GetDisplay().IsMirror ? -vo.BulletX : vo.BulletX;
        start.Y += vo.BulletY;
        Owner.Position = start;
        Owner.Active = true;
        checkTime = nextCheckTime = Now + vo.Check_delay;
        // LastTime counts from here and not from the request: a delay of 1 and a LastTime of 2 end
        // three seconds after SetVo.
        deltaTime = Now + waitTime;
        if (vo.IsBullet) StartBullet(vo);
        canPlay = true;
    }

    // ---- each frame

    protected override void Step()
    {
        if (effect is not { } vo || isWaiting) return;
        // Losing the skill or the target is no natural end, so the callback is left out.
        if (vo.SkillController is { IsEnabled: false } || vo.IsFollowEffect && !vo.Target.Alive())
        {
            Clear(false);
            return;
        }
        float frame = Platform.Clocks.Delta;
        runTime += frame;
        if (vo.playSpeed != 0 && runTime >= vo.playSpeedTime) ChangeSpeed(1);
        if (vo.IsSpreadEffect && (runTime >= vo.spreadEffect.frequency || vo.spreadEffect.num == 0)) Spread(vo);
        if (!canPlay || effectTime == null) return;
        if (!effectTime.isInit) effectTime.Measure();
        // Without a LastTime the effect's own measured length is used, counted from now. One that
        // loops gets no end time and goes on until something else clears it.
        if (waitTime <= 0 && !effectTime.loop)
        {
            waitTime = effectTime.time;
            deltaTime = Now + waitTime;
        }
        // False means the request is over, and the copy may already be at rest or serve another
        // one, so nothing more may be done with vo.
        if (vo.IsBullet && vo.damage != null && !StepBullet(vo, vo.damage, frame)) return;
        if (vo.Target.Alive()) Follow(vo, vo.Target);
        if (waitTime > 0 && Now >= deltaTime && !isLoop)
        {
            Clear();
            return;
        }
        // Comes after Follow, which sets the position anew each frame; with a living target the
        // steps therefore do not add up.
        if (vo.Speed != 0) Move(vo, frame);
    }

    void Follow(Effect vo, SceneObject target)
    {
        // Rotation and scale come first, because the offset at the end is laid along the holder's
        // own axes.
        if (!vo.NeedRotationForMain && !vo.NeedRotationZero) Owner.Rotation = target.Rotation;
        Owner.Position = target.Position;
        if (vo.needCheckIsMirror) Owner.LocalScale = target.LocalScale;
        // Only a layer that some camera shows is taken over. Once the layers agree this is
        // skipped, which keeps the particles from being multiplied frame after frame.
        if (target.Layer != Owner.Layer && Camera.Of(target.Layer) != null) FitLayer(target);
        Owner.MoveAlong(vo.Offset);
    }

    /// <summary>Follows its target into a window, where everything is larger.</summary>
    void FitLayer(SceneObject target)
    {
        Owner.SetLayer(target.Layer);
        float scale = target.WorldScale.X;
        Owner.LocalScale = new(scale);
        // A size of 0.5 under a target scaled by 100 becomes 50. Clear sees the flag set below and
        // has Reset write the first values back.
        foreach (var original in particles)
        {
            original.System.startSize *= scale;
            original.System.startSpeed *= scale;
            original.System.Restart(withChildren: false);
        }
        particleSystemBeChanged = true;
    }

    /// <summary>Shows it where its target is now.</summary>
    public void Show()
    {
        Owner.Active = true;
        if (effect is not { Target: { } target } vo || !target.Alive()) return;
        if (!vo.NeedRotationForMain) Owner.Rotation = target.Rotation;
        Owner.Position = target.Position;
        Owner.MoveAlong(vo.Offset);
    }

    // ---- end

    /// <summary>Ends what it plays, and rests until the next request.</summary>
    public void Clear(bool callback = true)
    {
        if (!Owner.Alive()) return;
        // Done before the idle check, so a link goes even when no request is left.
        if (Get<LinkSkill>() is { } link)
        {
            link.Clear();
            link.Remove();
        }
        EffectMgr.Instance.Ended(this);
        canPlay = isWaiting = false;
        _speedx = 0;
        if (effect is not { } vo) return;
        // Emptied early, so that a second Clear stops above and a bullet check under way notices
        // the end.
        effect = null;
        Enabled = false;
        Owner.Active = false;
        if (vo.IsBullet) ResetBullet(vo);
        if (Owner.Layer != original_layer)
        {
            Owner.SetLayer(original_layer);
            Owner.LocalScale = original_localScale;
            if (particleSystemBeChanged) Reset();
        }
        // The pace belongs to the request, and the next one may bring none of its own.
        ChangeSpeed(1);
        // Last of all, so a callback that starts a new request finds the copy fully restored.
        if (callback) vo.PlayedCallback?.Invoke();
    }

    /// <summary>Hides it and gives its particles back what a window changed.</summary>
    public void Reset(bool isResetParticlesSpeed = true)
    {
        Owner.Active = false;
        foreach (var original in particles)
        {
            original.System.Stop(withChildren: false);
            // The switch covers size as well as speed; if it is false, the enlarged values and
            // their flag stay.
            if (isResetParticlesSpeed) (original.System.startSize, original.System.startSpeed) = (original.Size, original.Speed);
            original.System.Play(withChildren: false);
        }
        if (isResetParticlesSpeed) particleSystemBeChanged = false;
    }

    /// <summary>
    /// For a copy destroyed while it plays: it leaves the manager under its DictKey, and
    /// PlayedCallback is not called. An idle copy is only reported as ended.
    /// </summary>
    protected override void Destroyed()
    {
        EffectMgr.Instance.Ended(this);
        if (effect is not { } vo) return;
        effect = null;
        EffectMgr.Instance.RemoveEffectFromDic(vo.DictKey, false);
    }

    // ---- pace and quality

    public void ChangeSpeed(float speed)
    {
        // Multiplies by the ratio of new to old pace, so each system keeps its own: one at 1.5
        // goes to 3 for pace 2, and back to 1.5 for pace 1. A pace of 0 is refused, as the next
        // change would divide by it.
        if (speed == this.speed || speed <= 0) return;
        float factor = speed / this.speed;
        foreach (var original in particles) original.System.simulationSpeed *= factor;
        foreach (var player in Owner.AllBelow<Realm.Engine.Models.ClipPlayer>(includeInactive: true)) player.Speed *= factor;
        this.speed = speed;
    }

    public void ResetSpeed() => ChangeSpeed(1);

    /// <summary>Particles of skills go first when the machine is slow, those of others before one's own.</summary>
    public void UpdateQuality() =>
        ShowParticles(effect?.SkillController switch
        {
            null => true,
            MeSkillControler => ShowsMine,
            // The fastest picture does without the skills of other players; those of monsters must still be seen coming.
            RoleSkillControler when SystemSettingMode.Instance.GameQuality == SystemSettingMode.GAME_QUALITY_BAD => false,
            _ => ShowsOthers,
        });

    /// <summary>
    /// A buff is judged by whose it is, as told by the caller, and not by the request's skill
    /// controller.
    /// </summary>
    public void UpdateBuffQuality(bool isMe) => ShowParticles(isMe ? ShowsMine : ShowsOthers);

    static bool ShowsMine => QualityMgr.Q < Quality.all;
    static bool ShowsOthers => QualityMgr.Q < Quality.skill;

    void ShowParticles(bool show)
    {
        // showParticle describes the copy and outlives requests, so the quality is set only when
        // the answer changes.
        if (show == showParticle) return;
        showParticle = show;
        QualityMgr.SetQuality(Owner, show);
    }
}
