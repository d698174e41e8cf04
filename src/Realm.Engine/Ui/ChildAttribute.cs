namespace Realm.Engine.Ui;

/// <summary>
/// Binds a field of a window or list entry to the node at this path of its layout. The field's type tells what is wanted
/// there; a field that may be null may be missing in the layout.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ChildAttribute(string path) : Attribute
{
    public string Path { get; } = path;
}
