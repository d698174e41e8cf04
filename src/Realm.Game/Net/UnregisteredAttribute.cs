namespace Realm.Game.Net;

/// <summary>A handler <c>Fun_m_c</c> that does not hear message m/c, on purpose. The check of all handlers asks for every other one.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class UnregisteredAttribute(string reason) : Attribute
{
    public string Reason => reason;
}
