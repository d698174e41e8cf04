namespace Realm.Content.Modelling;

static class Merge
{
    /// <summary>Puts the parts of other models on the bones of the same names. Movements are those of the first.</summary>
    public static ModelData Onto(ModelData body, params ModelData[] others)
    {
        var nodes = body.Nodes.ToList();
        var parts = body.Parts.ToList();
        foreach (var other in others)
            foreach (var part in other.Parts)
                parts.Add(part with
                {
                    Node = nodes.FindIndex(node => node.Name == other.Nodes[part.Node].Name),
                    Bones = Array.ConvertAll(part.Bones, bone => nodes.FindIndex(node => node.Name == other.Nodes[bone].Name)),
                });
        return new() { Name = body.Name, Nodes = body.Nodes, Parts = [.. parts], Clips = body.Clips };
    }
}
