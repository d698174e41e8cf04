namespace Realm.Game.Modules.Quests.Tracker;

/// <summary>Keeps a quest mark over the head of the NPC that it is added to.</summary>
public sealed class TaskNpcEffect : Component
{
    /// <summary>Room for the name.</summary>
    const float AboveHead = 1;

    [OwnState] SceneObject? effect;
    [OwnState] bool needUpdate;
    float boxHeight;

    [field: OwnState] public BaseDisplay? Display { get; set; }

    /// <summary>0 is no mark.</summary>
    public int EffectId
    {
        get;
        set
        {
            if (value == field) return;
            (field, needUpdate) = (value, value != 0);
            DestroyEffect();
        }
    }

    protected override void Step()
    {
        // Like names and health bars, it has no place in a scene of the story.
        if (StoryMode.ClearsStage)
        {
            needUpdate = EffectId != 0;
            DestroyEffect();
            return;
        }
        // Its body may still be loading.
        if (needUpdate && (boxHeight > 0 || Measure())) Create(EffectId);
        // The name may have moved up, out of the way of others.
        if (effect.Alive() && effect.Get<EffectControler>()?.Effect is { } mark) mark.Offset.Y = boxHeight + (Display?.Plate?.Raised ?? 0);
    }

    void Create(int wanted)
    {
        needUpdate = false;
        EffectMgr.Instance.CreateMainFollowEffect(wanted.ToString(), Owner, new(0, boxHeight, 0), true, null, made => Created(made, wanted),
            rotationForMain: true);
    }

    bool Measure()
    {
        if (Display?.body == null || Owner.GetBelow<BoxCollider>() is not { } box) return false;
        boxHeight = box.WorldBounds.Max.Y - Owner.Position.Y + AboveHead;
        return boxHeight > 0;
    }

    void Created(SceneObject? made, int id)
    {
        if (this.Alive() && id == EffectId) (made, effect) = (effect, made);
        Discard(made);
    }

    void DestroyEffect()
    {
        Discard(effect);
        effect = null;
    }

    static void Discard(SceneObject? mark)
    {
        if (!mark.Alive()) return;
        mark.Get<EffectControler>()?.Clear(true);
        mark.Destroy();
    }

    protected override void Destroyed() => DestroyEffect();
}
