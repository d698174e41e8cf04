using Realm.Engine.Motion;

namespace Realm.Game.Ui.Helpers;

public enum PlayDirection { Reverse = -1, Toggle = 0, Forward = 1 }

/// <summary>
/// Plays the tweens of an object as one sequence: those of a group together, group after group in order of their number, backwards
/// in reverse. Tweens with a negative group are left alone.
/// </summary>
public sealed class TweenPlay : Component, Realm.Engine.Motion.IPlay
{
    /// <summary>None: the tweens of this object.</summary>
    public SceneObject? tweenTarget;
    public PlayDirection playDirection = PlayDirection.Forward;
    public bool includeChildren;
    public float delay;
    [OwnState] public List<Tween> mTweens = [];
    [OwnState] public int index;
    /// <summary>Tweens of the current group that still run.</summary>
    [OwnState] public int count;

    public TweenStyle style { get; set; }

    /// <summary>Run when a sequence that plays once has ended.</summary>
    public Callbacks onFinished { get; } = new();
    public Callbacks OnEnd => onFinished;

    protected override void Created()
    {
        // Somebody may have started it before the object was shown.
        if (mTweens.Count > 0) return;
        UpdateTween();
        ResetToBeginning();
    }

    public void PlayForward() => Play(PlayDirection.Forward);
    public void PlayReverse() => Play(PlayDirection.Reverse);

    public void Play(PlayDirection direction)
    {
        playDirection = direction;
        Begin();
    }

    public void Begin()
    {
        UpdateTween();
        ResetToBeginning();
        Play();
    }

    /// <summary>Plays the group at <see cref="index"/>.</summary>
    public void Play()
    {
        if (mTweens.Count == 0) return;
        if (playDirection == PlayDirection.Toggle)
        {
            Toggle();
            return;
        }
        var group = GetTweenerByGroup(mTweens[index].tweenGroup);
        count = group.Count;
        index = Math.Clamp(index + (playDirection == PlayDirection.Forward ? count - 1 : 1 - count), 0, mTweens.Count - 1);
        foreach (var tween in group) Play(tween, playDirection);
    }

    /// <summary>Shows where the tweens lead, without the way there.</summary>
    public void ShowEnd()
    {
        foreach (var tween in mTweens)
        {
            tween.Enabled = false;
            tween.Sample(1, true);
        }
    }

    /// <summary>Restarts one tween.</summary>
    public static void Play(Tween tween, PlayDirection direction) => tween.Restart(direction == PlayDirection.Forward);

    public void Toggle()
    {
        foreach (var tween in CurrentGroup()) tween.Enabled = !tween.Enabled;
    }

    public void Pause()
    {
        foreach (var tween in CurrentGroup()) tween.Enabled = false;
    }

    /// <summary>Plays the current group from its beginning.</summary>
    public void Resume()
    {
        if (mTweens.Count == 0) return;
        // The place stands at the far end of a group that has begun.
        int group = mTweens[index].tweenGroup;
        index = playDirection == PlayDirection.Reverse ? mTweens.FindLastIndex(tween => tween.tweenGroup == group) : mTweens.FindIndex(tween => tween.tweenGroup == group);
        foreach (var tween in CurrentGroup()) tween.Enabled = true;
        Play();
    }

    public void SetStartToCurrentValue()
    {
        foreach (var tween in mTweens) tween.SetStartToCurrentValue();
    }

    public void SetEndToCurrentValue()
    {
        foreach (var tween in mTweens) tween.SetEndToCurrentValue();
    }

    public void AddTweenEvent(Tween tween, Action callback)
    {
        if (mTweens.Contains(tween)) tween.onFinished.Add(callback);
    }

    /// <summary>Takes the tweens that are there now.</summary>
    public void UpdateTween()
    {
        foreach (var old in mTweens)
            if (old.Alive()) old.onFinished.Remove(PlayNext);
        mTweens.Clear();
        var target = tweenTarget.Alive() ? tweenTarget : Owner;
        if (includeChildren) target.AllBelow(true, mTweens);
        else
            foreach (var component in target.Components)
                if (component is Tween tween) mTweens.Add(tween);
        mTweens.RemoveAll(static tween => tween.tweenGroup < 0);
        mTweens.StableSort(CompareByGropFunc);
        for (int i = 0; i < mTweens.Count; i++) InitTween(i, PlayNext);
    }

    public void InitTween(int index, Action callback)
    {
        var tween = mTweens[index];
        tween.ResetToBeginning();
        tween.style = TweenStyle.Once;
        tween.Enabled = false;
        tween.onFinished.Add(callback);
    }

    public void ResetToBeginning()
    {
        if (mTweens.Count == 0) return;
        index = Math.Clamp(index, 0, mTweens.Count - 1);
        foreach (var tween in CurrentGroup()) tween.ResetToBeginning();
        index = playDirection switch { PlayDirection.Reverse => mTweens.Count - 1, PlayDirection.Forward => 0, _ => index };
    }

    public List<Tween> GetTweenerByGroup(int group) => mTweens.FindAll(tween => tween.tweenGroup == group);

    List<Tween> CurrentGroup() => mTweens.Count == 0 ? mTweens : GetTweenerByGroup(mTweens[Math.Clamp(index, 0, mTweens.Count - 1)].tweenGroup);

    /// <summary>A tween of the current group has ended.</summary>
    public void PlayNext()
    {
        if (--count > 0) return;
        bool forward = playDirection == PlayDirection.Forward;
        int next = index + (forward ? 1 : -1);
        if (next >= 0 && next < mTweens.Count) index = next;
        else if (style == TweenStyle.Loop) index = forward ? 0 : mTweens.Count - 1;
        else if (style == TweenStyle.PingPong) playDirection = forward ? PlayDirection.Reverse : PlayDirection.Forward;
        else
        {
            onFinished.Run("end of a sequence");
            return;
        }
        Play();
    }

    public static int CompareByGropFunc(Tween a, Tween b) => a.tweenGroup.CompareTo(b.tweenGroup);
}
