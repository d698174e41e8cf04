using Realm.Engine.Effects;
using Realm.Engine.Motion;

namespace Realm.Game.Combat.Shows;

// The effects of the world, played in the window. They are the stage's own copies: those of the pool belong to the scene behind it.
public sealed partial class ShowStage
{
    const float Milli = 0.001f, ChestHeight = 0.6f;
    /// <summary>The cast stands closer than anybody in the world: a hit at its full size would hide the neighbours.</summary>
    const float SparkSize = 0.55f;
    const int BeforeActors = 4;

    [Child("effects")] SceneObject effects;

    /// <summary>The effect event of a skill: what shows at its caster, what flies from him, and the sparks of the strokes of the hero or its pet.</summary>
    public void Perform(ActionDisplay actor, SysSkillActionVo action)
    {
        if (action.use_eff is [not 0 and var own, ..]) PlayOnce(own, actor, 0, 1);
        if (actor is MonsterDisplay || action.action_id == 0) return;
        float from = XOf(actor), farthest = from, speed = action.bullet_speed * Milli * actor.ScaleN;
        bool flies = action.IsBullet && speed > 0;
        foreach (var foe in cast)
        {
            if (XOf(foe) <= from) continue;
            farthest = Math.Max(farthest, XOf(foe));
            Platform.Timers.After(flies ? (XOf(foe) - from) / speed : 0, () => Spark(foe, action), Owner.Scope);
        }
        if (!flies || action.process_eff is not [[var bullet, ..], ..]) return;
        Play(UrlUtils.GetSkillEffectUrl($"{bullet}"), actor, new(0, action.bullet_y * Milli, action.bullet_x * Milli), made =>
        {
            float seconds = Math.Max(0, farthest - made.LocalPosition.X) / speed;
            TweenPosition.Begin(made, seconds, made.LocalPosition with { X = farthest });
            Platform.Timers.After(seconds, made.Destroy, made.Scope);
        });
    }

    /// <summary>A skill lands on every monster.</summary>
    public void HitAll(uint skillId)
    {
        var tables = BaseDataMgr.instance;
        var action = tables.GetSysSkillBaseVo(skillId) is { } skill ? tables.GetSysSkillActionVo(skill.skill_group) : null;
        foreach (var monster in cast.OfType<MonsterDisplay>())
        {
            monster.StartShowModelBeAttackedEffect();
            if (action != null) Spark(monster, action);
        }
    }

    /// <summary>It stays until its actor takes it away.</summary>
    public void ShowBuff(ActionDisplay actor, long effectId, float height, Action<SceneObject> shown) =>
        Play(UrlUtils.GetMainEffectUrl($"{effectId}"), actor, new(0, height, 0), shown);

    static float XOf(ActionDisplay actor) => actor.gameObject.Alive() ? actor.gameObject.LocalPosition.X : 0;

    void Spark(ActionDisplay target, SysSkillActionVo action)
    {
        if (action.tar_eff is [var spark, ..]) PlayOnce(spark, target, ChestHeight, SparkSize);
    }

    void PlayOnce(long effectId, ActionDisplay actor, float height, float size) =>
        Play(UrlUtils.GetSkillEffectUrl($"{effectId}"), actor, new(0, height, 0), made =>
        {
            made.LocalScale *= size;
            var length = made.GetOrAdd<EffectTime>();
            length.Measure();
            Platform.Timers.After(length.time, made.Destroy, made.Scope);
        });

    /// <summary>Gives the effect its actor's place, size and side. One that arrives after the actor has gone is dropped.</summary>
    void Play(string url, ActionDisplay actor, Vector3 offset, Action<SceneObject> shown) =>
        AssetManager.Instance.LoadAsset<SceneObject>(url, template =>
        {
            if (!template.Alive() || !Owner.Alive() || actor.gameObject is not { Destroyed: false } body) return;
            var made = template.Clone(effects);
            made.Active = false;
            made.SetLayer(body.Layer);
            (made.Position, made.Rotation, made.LocalScale) = (Vector3.Transform(offset, body.World), body.Rotation, body.LocalScale);
            foreach (var system in made.AllBelow<ParticleSystem>(includeInactive: true))
                (system.scaleWithParents, system.rateOverDistance) = (true, system.rateOverDistance / MathF.Abs(body.WorldScale.X));
            UIDrawBinding.Bind(made, ground, BeforeActors);
            made.Active = true;
            shown(made);
        });
}
