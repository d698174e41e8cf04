namespace Realm.Game.Scene.Control;

/// <summary>A rule: when the action asked for compares so, another one is played.</summary>
public sealed class AEventStateCheckVo
{
    public EqualsType eqType;
    public int value;
    public string actionId = "";

    public bool Passes(int state) => eqType switch
    {
        EqualsType.Equals => state == value,
        EqualsType.NotEqual => state != value,
        EqualsType.Greater => state > value,
        EqualsType.Less => state < value,
        _ => false,
    };
}
