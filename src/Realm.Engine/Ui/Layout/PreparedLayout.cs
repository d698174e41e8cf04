using System.Xml.Linq;

namespace Realm.Engine.Ui.Layout;

/// <summary>A layout that has been read, but of which there are no objects yet.</summary>
public sealed class PreparedLayout
{
    readonly XElement root;
    readonly Blocks blocks;
    readonly string name;

    internal PreparedLayout(XElement root, Blocks blocks, string name) => (this.root, this.blocks, this.name) = (root, blocks, name);

    /// <summary>The layout as a template. Only on the main thread.</summary>
    /// <exception cref="LayoutException">The layout is faulty; the message names file and line.</exception>
    public SceneObject Make() => MakeInSteps().Last()!;

    /// <summary>The same for a large layout that should hold up no frame: answers nothing after each step, and the template at last.</summary>
    public IEnumerable<SceneObject?> MakeInSteps() => new LayoutReader(blocks).Read(root, name);
}
