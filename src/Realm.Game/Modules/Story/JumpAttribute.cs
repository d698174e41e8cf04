namespace Realm.Game.Modules.Story;

/// <summary>Makes a method of a <see cref="Jumps"/> class the action of these ids of <see cref="Function"/>.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class JumpAttribute(params int[] ids) : Attribute
{
    public int[] Ids => ids;
}
