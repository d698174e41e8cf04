/*
 * Wraps one upward-facing mesh in a single-node model, which Create gives to the renderer of each
 * new square.
 */
namespace Realm.Game.Common.Ui;

/// <summary>A flat square of one unit, for whatever marks a piece of ground.</summary>
static class UnitSquare
{
    /// <summary>
    /// Centred on the origin, so scaling grows it evenly to both sides.
    /// </summary>
    static readonly MeshData mesh = new()
    {
        Positions = [new(-0.5f, 0, -0.5f), new(-0.5f, 0, 0.5f), new(0.5f, 0, 0.5f), new(0.5f, 0, -0.5f)],
        Normals = [Vector3.UnitY, Vector3.UnitY, Vector3.UnitY, Vector3.UnitY],
        Uvs = [new(0, 0), new(0, 1), new(1, 1), new(1, 0)],
        Triangles = [0, 1, 3, 3, 1, 2],
        Min = new(-0.5f, 0, -0.5f),
        Max = new(0.5f, 0, 0.5f),
    };

    /// <summary>
    /// Must stay below mesh: static fields are initialised in textual order, and above it the part
    /// would get null.
    /// </summary>
    public static readonly ModelData Model = new()
    {
        Name = "unit square",
        Nodes = [new("square", -1, Vector3.Zero, Quaternion.Identity, Vector3.One)],
        Parts = [new("square", mesh, null, 0, [], [])],
    };

    public static SceneObject Create()
    {
        var square = new SceneObject("square");
        square.Add(new ModelRenderer { Model = Model });
        return square;
    }
}
