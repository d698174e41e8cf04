namespace Realm.Content.Building;

/// <summary>The room that a model takes at rest, with every mesh where its node or its bones put it.</summary>
static class ModelBounds
{
    public static (Vector3 Low, Vector3 High) Of(BoneData[] nodes, ModelPart[] parts)
    {
        var (low, high) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        foreach (var (_, mesh, _, node, bones, rest) in parts)
        {
            Matrix4x4[] places = bones.Length == 0 ? [Place(node)] : [.. bones.Select((bone, i) => rest[i] * Place(bone))];
            for (int i = 0; i < mesh.Positions.Length; i++)
            {
                // The heaviest bone is near enough.
                var point = Vector3.Transform(mesh.Positions[i], places[bones.Length == 0 ? 0 : mesh.BoneIndices[i * 4]]);
                (low, high) = (Vector3.Min(low, point), Vector3.Max(high, point));
            }
        }
        return (low, high);

        Matrix4x4 Place(int index) => index < 0 ? Matrix4x4.Identity
            : Matrix4x4.CreateScale(nodes[index].Scale) * Matrix4x4.CreateFromQuaternion(nodes[index].Rotation)
                * Matrix4x4.CreateTranslation(nodes[index].Position) * Place(nodes[index].Parent);
    }
}
