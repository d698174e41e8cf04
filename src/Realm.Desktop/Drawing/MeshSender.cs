/*
 * Builds the vertex and index buffers of a mesh on the card from its loaded data. Send creates the
 * card objects the first time, packs the corners into the Vertex layout twice and writes the
 * triangles twice, the second time for the outline. SmoothNormals supplies the normals of the
 * outline half, and Weights and Fraction squeeze floats into bytes and shorts. Renderer draws
 * either the first half of the indices or all of them, so both halves must keep their order.
 */
using System.Buffers;
using System.Runtime.InteropServices;
using Realm.Engine.Assets;

namespace Realm.Desktop.Drawing;

/// <summary>Puts a mesh on the card, followed by its outline: the same triangles once more, turned round.</summary>
static class MeshSender
{
    /// <summary>
    /// The byte offsets in Send repeat this layout by hand: position at 0, normal and outline at
    /// 12, uv at 20, colour at 28, bones at 32, weights at 36, 40 bytes in all. Move a field here
    /// and the offsets there must follow.
    /// </summary>
    [StructLayout(LayoutKind.Sequential)]
    struct Vertex
    {
        public Vector3 Position;
        public short NormalX, NormalY, NormalZ, Outline;
        public Vector2 Uv;
        public Color32 Color;
        public uint Bones, Weights;
    }

    public static void Send(CardMesh mesh, MeshData data)
    {
        // Array 0 means that nothing was sent yet. A later Send for the same mesh keeps its names
        // and replaces the contents.
        if (mesh.Array == 0)
        {
            mesh.Array = Gl.NewVertexArray();
            mesh.Vertices = Gl.NewBuffer();
            mesh.Indices = Gl.NewBuffer();
            Gl.BindVertexArray(mesh.Array);
            Gl.BindBuffer(Gl.ArrayBuffer, mesh.Vertices);
            // The vertex array remembers this binding, so the index upload below needs no binding
            // of its own; the plain array buffer is not remembered and is bound again.
            Gl.BindBuffer(Gl.ElementArrayBuffer, mesh.Indices);
            int stride = Marshal.SizeOf<Vertex>();
            Gl.Attribute(0, 3, Gl.Float, false, stride, 0);
            Gl.Attribute(1, 4, Gl.Short, true, stride, 12);
            Gl.Attribute(2, 2, Gl.Float, false, stride, 20);
            Gl.Attribute(3, 4, Gl.UnsignedByte, true, stride, 28);
            Gl.IntegerAttribute(4, 4, Gl.UnsignedByte, stride, 32);
            Gl.Attribute(5, 4, Gl.UnsignedByte, true, stride, 36);
        }
        int count = data.Positions.Length;
        // A whole crowd may come in one frame.
        var vertices = ArrayPool<Vertex>.Shared.Rent(count * 2);
        var smooth = SmoothNormals(data);
        for (int i = 0; i < count; i++)
        {
            var vertex = new Vertex
            {
                Position = data.Positions[i], Uv = data.Uvs[i],
                Color = data.Colors.Length > i ? data.Colors[i] : Color32.White,
                Bones = data.BoneIndices.Length >= i * 4 + 4 ? MemoryMarshal.Read<uint>(data.BoneIndices.AsSpan(i * 4)) : 0,
                Weights = data.BoneWeights.Length > i ? Weights(data.BoneWeights[i]) : 255,
            };
            vertices[i] = WithNormal(vertex, data.Normals[i], 0);
            // The outline copy lies count places further on. Its mark, the largest short, reaches
            // the shader as 1, since attribute 1 is normalized.
            vertices[count + i] = WithNormal(vertex, smooth[i], short.MaxValue);
        }
        var triangles = data.Triangles;
        var indices = ArrayPool<uint>.Shared.Rent(triangles.Length * 2);
        for (int i = 0; i + 2 < triangles.Length; i += 3)
        {
            (indices[i], indices[i + 1], indices[i + 2]) = (triangles[i], triangles[i + 1], triangles[i + 2]);
            // The second and third corners change places, which turns the triangle round. With 4
            // corners, triangle 0, 1, 2 gets the outline triangle 4, 6, 5.
            int back = triangles.Length + i;
            (indices[back], indices[back + 1], indices[back + 2]) =
                ((uint)(count + triangles[i]), (uint)(count + triangles[i + 2]), (uint)(count + triangles[i + 1]));
        }
        // Counts the first half alone; whoever wants the outline too draws twice as many.
        mesh.IndexCount = triangles.Length;
        Gl.BindVertexArray(mesh.Array);
        Gl.BindBuffer(Gl.ArrayBuffer, mesh.Vertices);
        // Rented arrays may be longer than asked for and hold old data behind the filled part,
        // hence the slices.
        Gl.BufferData<Vertex>(Gl.ArrayBuffer, vertices.AsSpan(0, count * 2), Gl.StaticDraw);
        Gl.BufferData<uint>(Gl.ElementArrayBuffer, indices.AsSpan(0, triangles.Length * 2), Gl.StaticDraw);
        Gl.BindVertexArray(0);
        ArrayPool<Vertex>.Shared.Return(vertices);
        ArrayPool<uint>.Shared.Return(indices);
    }

    public static void Drop(CardMesh mesh)
    {
        Gl.DeleteVertexArray(mesh.Array);
        Gl.DeleteBuffer(mesh.Vertices);
        Gl.DeleteBuffer(mesh.Indices);
    }

    static Vertex WithNormal(Vertex vertex, Vector3 normal, short outline)
    {
        (vertex.NormalX, vertex.NormalY, vertex.NormalZ, vertex.Outline) = (Fraction(normal.X), Fraction(normal.Y), Fraction(normal.Z), outline);
        return vertex;
    }

    /// <summary>
    /// 1 becomes 32767 and -1 becomes -32767; the clamp keeps slightly overlong normals from
    /// overflowing.
    /// </summary>
    static short Fraction(float value) => (short)(Math.Clamp(value, -1, 1) * short.MaxValue);

    /// <summary>Bytes that add up to 255 exactly, or a bent mesh would shrink.</summary>
    static uint Weights(Vector4 weights)
    {
        float sum = weights.X + weights.Y + weights.Z + weights.W;
        // Without any weight, the lowest byte gets all 255, so the corner follows its first bone
        // entirely.
        if (sum <= 0) return 255;
        weights *= 255 / sum;
        int y = (int)(weights.Y + 0.5f), z = (int)(weights.Z + 0.5f), w = (int)(weights.W + 0.5f);
        // The first weight takes what rounding leaves: four equal weights are 63.75 each, so y, z
        // and w become 64 and x 63. The clamp keeps a negative rest from setting bits in the other
        // bytes.
        int x = Math.Clamp(255 - y - z - w, 0, 255);
        return (uint)(x | y << 8 | z << 16 | w << 24);
    }

    /// <summary>
    /// Shared by all calls and cleared at the start of each, which saves a new table per mesh but
    /// allows one call at a time.
    /// </summary>
    static readonly Dictionary<Vector3, Vector3> sums = [];

    /// <summary>One normal for all corners at the same point: an outline pushed along split normals would tear at the edges.</summary>
    static Vector3[] SmoothNormals(MeshData data)
    {
        sums.Clear();
        for (int i = 0; i < data.Positions.Length; i++)
        {
            // The reference points into the table, so adding to it changes the entry itself;
            // nothing may be added to the table while it is in use.
            ref var sum = ref CollectionsMarshal.GetValueRefOrAddDefault(sums, data.Positions[i], out _);
            // Equal normals of neighbouring faces count once, or finely divided sides would pull the outline to them.
            if (Vector3.Dot(sum, data.Normals[i]) < 0.999f * sum.Length() || sum == Vector3.Zero) sum += data.Normals[i];
        }
        var smooth = new Vector3[data.Positions.Length];
        for (int i = 0; i < smooth.Length; i++)
        {
            var sum = sums[data.Positions[i]];
            // Opposite normals, as on a thin sheet, cancel out and leave no direction to
            // normalize; the corner then keeps its own normal.
            smooth[i] = sum.LengthSquared() > 1e-6f ? Vector3.Normalize(sum) : data.Normals[i];
        }
        return smooth;
    }
}
