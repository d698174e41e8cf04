namespace Realm.Engine.Ui.Layout;

/// <summary>A fault in a layout file, with its place.</summary>
public sealed class LayoutException(string file, int line, string fault, Exception? inner = null)
    : Exception($"{file}({line}): {fault}", inner)
{
    public string File { get; } = file;
    public int Line { get; } = line;
    public string Fault { get; } = fault;
}
