namespace Realm.Engine.Models;

public static class ModelTemplate
{
    /// <summary>The node that says what of a model can be pointed at: its place is the middle of the box, its scale the size.</summary>
    const string Box = "box";

    /// <summary>An object to copy: the model with its clips and, if it has one, its box. Its bones can be found below it by path.</summary>
    public static SceneObject ToTemplate(this ModelData model, string? name = null)
    {
        var template = SceneObject.Template(name ?? model.Name);
        template.Add(new ModelRenderer { Model = model });
        if (model.Clips.Length > 0) template.Add<ClipPlayer>();
        if (Array.Find(model.Nodes, node => node.Name == Box) is { } box) template.Add(new BoxCollider { center = box.Position, size = box.Scale });
        return template;
    }
}
