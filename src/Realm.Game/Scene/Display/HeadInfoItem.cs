using Realm.Engine.Motion;

namespace Realm.Game.Scene.Display;

/// <summary>One number on its way up: it pops, rises and fades in a few steps.</summary>
public sealed class HeadInfoItem : Component
{
    /// <summary>Where it grows to, in which part of the whole time, how fast it rises meanwhile, and whether it fades.</summary>
    readonly record struct Phase(float Scale, float Time, Ease Ease, float Rise, bool Fades = false);

    static readonly Phase[] Normal = [new(0.8f, 0.1f, Ease.QuadIn, 0.5f), new(1, 0.3f, Ease.QuadOut, 0.5f), new(1, 0.1f, Ease.QuadOut, 0.5f), new(1, 0.4f, Ease.QuadOut, 0.5f, true)];
    static readonly Phase[] Gain = [new(1, 0.1f, Ease.QuadIn, 0.3f), new(1, 0.3f, Ease.QuadOut, 0.3f), new(1, 0.1f, Ease.QuadOut, 0.3f), new(1, 0.4f, Ease.QuadOut, 0.1f, true)];
    static readonly Phase[] Crit = [new(1.5f, 0.02f, Ease.QuadIn, 0), new(0.8f, 0.5f, Ease.QuadOut, 0.1f), new(0.8f, 1, Ease.QuadOut, 0.7f)];

    /// <summary>Kinds that rise slowly.</summary>
    static readonly HeadInfoItemType[] UpInfoItemTypes = [HeadInfoItemType.TypePetTalentHp, HeadInfoItemType.TypePetTalentUnbeatable];

    static readonly Color32 quiet = new(0x8C, 0x97, 0xC0);

    // Experience always rises at the same place of the screen.
    static readonly Vector2 GainPlace = new(170, -170);

    UILabel? _label;
    Phase[] phases = Normal;
    int phase;
    float phaseTime, scale;
    float _totalShowTime, _ySpeedInit;
    Vector3 _startPosition;

    public HeadInfoItemType Type { get; private set; } = HeadInfoItemType.None;
    public string? baseVal { get; private set; }
    /// <summary>When it was last taken.</summary>
    internal long Turn { get; set; }

    public void Init() => _label = Owner.GetBelow<UILabel>(includeInactive: true);

    public void SetValue(HeadInfoItemVO parm)
    {
        baseVal = parm.baseVal;
        Type = parm.type;
        if (_label == null || !SetPosition(parm.startPosition, parm))
        {
            Dispose();
            return;
        }
        _label.text = parm.value;
        _label.color = parm.IsQuiet ? quiet : Color32.White;
        _label.alpha = 1;
        _label.spacingX = parm.spacingX;
        _label.fontSize = parm.labelSize;
        letters = new(_label.width, _label.height * LettersShare);
        _totalShowTime = parm.totalShowTime;
        InitSpeed();
        phases = Type == HeadInfoItemType.Exp ? Gain : parm.isCrit ? Crit : Normal;
        phase = 0;
        phaseTime = 0;
        scale = phases == Crit ? 1.5f : 1;
        Owner.LocalScale = new(scale, scale, 1);
        HeadInfoItemPool.Instance.LiftAbove(this);
    }

    /// <summary>False when the place is off the screen.</summary>
    public bool SetPosition(Vector3 startPosition, HeadInfoItemVO parm)
    {
        if (MapControl.Instance.MyCamera is not { MainCamera: { } scene, UiCamera: { } ui } || !HudView.Instance.Alive()) return false;
        var at = scene.WorldToViewport(startPosition);
        // Over a giant it begins where it can still be seen.
        if (at.X is not (> 0 and < 1) || at.Y is not (> 0 and < 1.3f)) return false;
        at.Y = MathF.Min(at.Y, 0.88f);
        Owner.SetParent(HudView.Instance.MountPoint, keepWorldPlace: false);
        Owner.Position = ui.ViewportToWorld(at);
        _startPosition = parm.type == HeadInfoItemType.Exp ? new(GainPlace, 0) : Owner.LocalPosition with { Z = 0 };
        Owner.LocalPosition = _startPosition;
        Owner.SetDown();
        return true;
    }

    public void InitSpeed() => _ySpeedInit = IsUpHead() ? 200 : 440 + Platform.Random.NextSingle() * 80;
    public bool IsUpHead() => UpInfoItemTypes.Contains(Type);

    // ---- its room among the others

    /// <summary>What letters fill of their line.</summary>
    const float LettersShare = 0.8f;

    Vector2 letters;
    Vector2 half => letters * Owner.LocalScale.X / 2;

    /// <summary>Whether it is in the way of a number that rises from below, or begins where it still stands.</summary>
    internal bool IsAbove(HeadInfoItem other) => Type != HeadInfoItemType.None && other != this && _startPosition.Y >= other._startPosition.Y
        && _startPosition.Y - other._startPosition.Y < half.Y + other.half.Y && MathF.Abs(_startPosition.X - other._startPosition.X) < half.X + other.half.X;

    internal bool IsLowerThan(HeadInfoItem other) => _startPosition.Y < other._startPosition.Y;

    /// <summary>Goes on from right above another.</summary>
    internal void StandOn(HeadInfoItem other)
    {
        _startPosition.Y = other._startPosition.Y + other.half.Y + half.Y;
        Owner.LocalPosition = _startPosition;
    }

    protected override void Step()
    {
        if (Type == HeadInfoItemType.None) return;
        float delta = Platform.Clocks.Delta;
        var step = phases[phase];
        float length = step.Time * _totalShowTime;
        phaseTime += delta;
        float now = phaseTime >= length ? step.Scale : scale + (step.Scale - scale) * Easing.At(step.Ease, phaseTime / length);
        Owner.LocalScale = new(now, now, 1);
        _startPosition.Y += delta * _ySpeedInit * step.Rise;
        Owner.LocalPosition = _startPosition;
        HeadInfoItemPool.Instance.LiftAbove(this);
        if (step.Fades && length > 0) _label!.alpha -= delta / length;

        if (phaseTime < length) return;
        phaseTime -= length;
        scale = step.Scale;
        if (++phase == phases.Length) Dispose();
    }

    public void Dispose()
    {
        Type = HeadInfoItemType.None;
        HeadInfoItemPool.Instance.DeSpawn(this);
    }
}
