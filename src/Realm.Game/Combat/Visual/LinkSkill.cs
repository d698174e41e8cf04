namespace Realm.Game.Combat.Visual;

/// <summary>One actor tied by a link, with the effect that shows it.</summary>
public sealed class LinkData
{
    public SceneObject? effectObj;
    public required ActionDisplay actionDisplay;
    public bool hasShowAttackedSound;
    public string? lastAttackedSoundId;
}

/// <summary>A skill's effect that ties actors together, each by an effect of its own.</summary>
public sealed class LinkSkill : Component
{
    [OwnState] public int curNum;
    [OwnState] public List<LinkData> linkActionDisplays = [];
    [OwnState] public int maxNum;
    [OwnState] public Effect? effect;

    /// <summary>Ties an actor; the effect that is being made will show it.</summary>
    public void SetCreateCallback(Effect effect, ActionDisplay ad)
    {
        var data = new LinkData { actionDisplay = ad };
        linkActionDisplays.Add(data);
        effect.CreatedCallback = made => Made(data, made);
    }

    void Made(LinkData data, SceneObject? made)
    {
        if (made == null)
        {
            curNum--;
            linkActionDisplays.Remove(data);
        }
        else if (linkActionDisplays.Contains(data)) data.effectObj = made;
        else
        {
            Release(made);
            curNum--;
        }
    }

    static void Release(SceneObject made)
    {
        if (made.Get<EffectControler>() is { } controler) controler.Clear();
        else made.Destroy();
    }

    /// <summary>Measures the hit from the last actor that is tied.</summary>
    public bool CheckDamage(Damage damage, int index, bool isBullet)
    {
        foreach (var data in linkActionDisplays)
        {
            if (!data.actionDisplay.HasObject) continue;
            damage.transform = data.actionDisplay.transform;
            damage.LockEnemy = null;
        }
        return false;
    }

    public void Clear()
    {
        foreach (var data in linkActionDisplays)
        {
            if (data.effectObj.Alive())
            {
                Release(data.effectObj);
                curNum--;
            }
            if (data.lastAttackedSoundId is { } sound) SoundMgr.Instance.Stop(sound, false, 0);
        }
        linkActionDisplays.Clear();
    }

    protected override void Destroyed() => Clear();
}
