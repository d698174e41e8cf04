namespace Realm.Engine.Motion;

// What tweens can move apart from an object's place. Widgets, models and sprites implement these.

/// <summary>A component that can fade: a widget, a panel with all that is on it, a model, a sprite.</summary>
public interface IAlpha
{
    /// <summary>0 to 1. Tweens that overshoot are clamped before they write it.</summary>
    float Alpha { get; set; }
}

/// <summary>A component with one value from 0 to 1: a slider, a bar, a scroll bar.</summary>
public interface IValue
{
    float Value { get; set; }
}

/// <summary>A component whose picture can be shifted and repeated: a model, a sprite in the scene.</summary>
public interface IShiftsPicture
{
    /// <summary>Scale of the texture coordinates in x and y, then their offset.</summary>
    Vector4 PictureShift { get; set; }
}
