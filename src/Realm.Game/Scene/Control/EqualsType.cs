namespace Realm.Game.Scene.Control;

/// <summary>How a rule compares the action that was asked for.</summary>
public enum EqualsType
{
    Equals = 0,
    NotEqual = 1,
    Greater = 2,
    Less = 3,
}
