/*
 * Checks how models in binary glTF become ModelData. One test builds a model with SharpGLTF and
 * follows it through ContentBuilder and a package. The others write a small container by hand,
 * which lets them break rules of the format: WriteTriangle puts the JSON of Text, changed or not,
 * and a fixed block of numbers into a file, and GlbFile.Read or a whole build reads it back. Each
 * test works in a temporary folder of its own and deletes it at the end.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Realm.Content.Building;
using Realm.Engine.Assets;
using Realm.Engine.Packages;
using SharpGLTF.Memory;
using SharpGLTF.Schema2;

namespace Realm.Content.Tests;

public sealed class GlbTests
{
    [Fact]
    public void A_model_of_another_tool_arrives_in_the_left_handed_space()
    {
        string folder = Directory.CreateTempSubdirectory("realm").FullName;
        var console = Console.Error;
        try
        {
            // An arm that points to +x, which is the left of a body that looks to +z there, and to −x here.
            var root = ModelRoot.CreateModel();
            var body = root.UseScene("scene").CreateNode("body");
            var arm = body.CreateNode("arm");
            arm.LocalTransform = Matrix4x4.CreateTranslation(2, 0, 0);
            arm.Mesh = root.CreateMesh("hand");
            var part = arm.Mesh.CreatePrimitive();
            Vector3[] corners = [new(0, 0, 0), new(1, 0, 0), new(0, 1, 0)];
            var points = root.CreateAccessor();
            points.SetVertexData(
                root.UseBufferView(MemoryMarshal.AsBytes(corners.AsSpan()).ToArray(), 0, null, 0, BufferMode.ARRAY_BUFFER), 0, 3,
                new AttributeFormat(DimensionType.VEC3, EncodingType.FLOAT));
            part.SetVertexAccessor("POSITION", points);
            var order = root.CreateAccessor();
            // Three 16-bit indices in little-endian order: 0, 1, 2.
            order.SetIndexData(
                root.UseBufferView(new byte[] { 0, 0, 1, 0, 2, 0 }, 0, null, 0, BufferMode.ELEMENT_ARRAY_BUFFER), 0, 3,
                IndexEncodingType.UNSIGNED_SHORT);
            part.SetIndexAccessor(order);
            part.DrawPrimitiveType = PrimitiveType.TRIANGLES;
            part.Material = root.CreateMaterial("cloth");
            part.Material.InitializePBRMetallicRoughness();
            part.Material.FindChannel("BaseColor")!.Value.SetTexture(0,
                root.UseImage(new MemoryImage(PngFile.Write(new PictureData(1, 1, [1, 2, 3, 255])))));
            // The channel is a struct, so its colour can be set only through a local variable.
            var cloth = part.Material.FindChannel("BaseColor")!.Value;
            cloth.Color = new(0.214f, 1, 0, 1);
            root.CreateAnimation("run").CreateRotationChannel(arm, new Dictionary<float, Quaternion>
            {
                [0] = Quaternion.Identity, [1] = Quaternion.CreateFromAxisAngle(Vector3.UnitY, 1),
            });
            string source = Path.Combine(folder, "source"), output = Path.Combine(folder, "output");
            Directory.CreateDirectory(Path.Combine(source, "Model"));
            root.SaveGLB(Path.Combine(source, "Model", "Thing.glb"));

            var warnings = new StringWriter();
            Console.SetError(warnings);
            Assert.Empty(new ContentBuilder(source, output).Build([]));
            var model = new PackageFiles(output).Open("Model/Thing").Load<ModelData>();

            Assert.Equal(["body", "arm", "box"], model.Nodes.Select(node => node.Name));
            // The reader adds a box around the mesh. Mirrored, the triangle spans x from -3 to -2
            // and y from 0 to 1, so the middle is -2.5, 0.5. It has no depth, and the box gets 0.1
            // there instead of 0.
            Assert.Equal((new Vector3(-2.5f, 0.5f, 0), new Vector3(1, 1, 0.1f)), (model.Nodes[2].Position, model.Nodes[2].Scale));
            // glTF gives base colours as linear light: 0.214 is about 0.5 in sRGB, which comes to
            // 127 of 255. The colour ends up in the corners of the mesh.
            Assert.Equal(new Color32(127, 255, 0, 255), model.Parts[0].Mesh.Colors[0]);
            Assert.Contains("none of its movements (run) is called idel", warnings.ToString());
            Assert.Equal(new Vector3(-2, 0, 0), model.Nodes[1].Position);
            Assert.True(model.Parts[0].Texture is PictureData { Repeat: true });
            var mesh = model.Parts[0].Mesh;
            Assert.Equal(new Vector3(-1, 0, 0), mesh.Positions[1]);
            // The front looked to +z and still does: clockwise corners give it by this product.
            var (a, b, c) = (mesh.Positions[mesh.Triangles[0]], mesh.Positions[mesh.Triangles[1]], mesh.Positions[mesh.Triangles[2]]);
            // Mirroring x alone would turn the face to -z, since (-1,0,0) × (0,1,0) is (0,0,-1);
            // the order of the corners has to be reversed as well.
            Assert.Equal(Vector3.UnitZ, Vector3.Normalize(Vector3.Cross(b - a, c - a)));
            // The model was made without normals, so this one is worked out from the triangle.
            Assert.Equal(Vector3.UnitZ, mesh.Normals[0]);
            var clip = Assert.Single(model.Clips);
            Assert.Equal(("run", true, 1f), (clip.Name, clip.Loop, clip.Length));
            // Mirroring x reverses a turn about y. The last key is a turn by 1 radian, whose
            // quaternion has sin(0.5) as its Y, here with a minus.
            Assert.Equal(-MathF.Sin(0.5f), clip.Tracks[0].Rotations[^1].Y, 4);
        }
        finally
        {
            Console.SetError(console);
            Directory.Delete(folder, true);
        }
    }

    /// <summary>
    /// The buffer of 96 bytes serves three corners: 36 bytes of positions, 36 of normals and 24 of
    /// texture coordinates. The picture lies outside and is named by a relative address, with %20
    /// for the space.
    /// </summary>
    const string Text = """
        {"asset":{"version":"2.0"},"scene":0,"scenes":[{"nodes":[0]}],"nodes":[{"mesh":0}],"images":[{"uri":"my%20skin.png"}],"textures":[{"source":0}],
        "materials":[{"pbrMetallicRoughness":{"baseColorTexture":{"index":0}}}],"buffers":[{"byteLength":96}],
        "meshes":[{"primitives":[{"attributes":{"POSITION":0,"NORMAL":1,"TEXCOORD_0":2},"material":0}]}],
        "bufferViews":[{"buffer":0,"byteLength":36},{"buffer":0,"byteOffset":36,"byteLength":36},{"buffer":0,"byteOffset":72,"byteLength":24}],
        "accessors":[{"bufferView":0,"componentType":5126,"count":3,"type":"VEC3","min":[0,0,0],"max":[1,1,0]},
        {"bufferView":1,"componentType":5126,"count":3,"type":"VEC3"},{"bufferView":2,"componentType":5126,"count":3,"type":"VEC2"}]}
        """;

    /// <summary>
    /// Chunks of a .glb must fill multiples of four bytes, so the text is padded with spaces: 101
    /// characters become 104. It has to be ASCII, because the padding counts characters and the
    /// chunk counts bytes. In the total, 28 is 12 for the header and 8 for the head of each of the
    /// two chunks.
    /// </summary>
    static void WriteTriangle(string path, string text)
    {
        // Nine numbers for the positions, then fifteen zeros: nine for normals without length and
        // six for texture coordinates.
        float[] numbers = [0, 0, 0, 1, 0, 0, 0, 1, 0, .. new float[15]];
        byte[] told = System.Text.Encoding.UTF8.GetBytes(text.PadRight((text.Length + 3) / 4 * 4));
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        using var file = new BinaryWriter(File.Create(path));
        file.Write("glTF"u8);
        foreach (int number in (int[])[2, 28 + told.Length + 96, told.Length]) file.Write(number);
        file.Write("JSON"u8);
        file.Write(told);
        file.Write(96);
        file.Write("BIN\0"u8);
        file.Write(MemoryMarshal.AsBytes(numbers.AsSpan()));
    }

    /// <summary>
    /// Replace leaves the text as it is when it finds nothing, so rule must match a piece of Text
    /// exactly. The first row changes nothing and shows that the zero normals alone are no
    /// obstacle. In the second the scene names node 1, which is a child and not a root.
    /// </summary>
    [Theory]
    [InlineData("""nodes":[{"mesh":0}]""", """nodes":[{"mesh":0}]""", null)]
    [InlineData("""[0]}],"nodes":[{"mesh":0}]""", """[1]}],"nodes":[{"children":[1]},{"mesh":0}]""", null)]
    [InlineData("""nodes":[{"mesh":0}]""", """nodes":[{"mesh":0,"children":[1]},{"children":[0]}]""", "its nodes hang on each other in a circle")]
    [InlineData("""nodes":[{"mesh":0}]""", """nodes":[{"mesh":7}]""", "open it in a modelling program and export it again")]
    [InlineData("skin.png", "coat.png", "my coat.png belongs to it and is not there")]
    public void A_model_that_breaks_a_rule_is_read_all_the_same_or_its_artist_told_what_to_do(string rule, string broken, string? told)
    {
        string folder = Directory.CreateTempSubdirectory("realm").FullName, file = Path.Combine(folder, "Thing.glb");
        try
        {
            WriteTriangle(file, Text.Replace(rule, broken));
            File.WriteAllBytes(Path.Combine(folder, "my skin.png"), PngFile.Write(new PictureData(1, 1, [1, 2, 3, 255])));
            ModelData Read() => GlbFile.Read(file, "model/thing.glb", _ => { });
            if (told == null) Assert.Single(Read().Parts);
            else Assert.EndsWith(told, Assert.Throws<ContentException>(Read).Message);
        }
        finally { Directory.Delete(folder, true); }
    }

    /// <summary>Other tools leave such normals behind, and the pictures outside.</summary>
    [Fact]
    public void Faulty_normals_keep_nothing_out_and_a_picture_beside_the_model_is_part_of_it()
    {
        string folder = Directory.CreateTempSubdirectory("realm").FullName, source = Path.Combine(folder, "source", "Model");
        try
        {
            WriteTriangle(Path.Combine(source, "Thing.glb"), Text);
            // Only the picture changes between the rounds, so the second fails unless the builder
            // counts it among the sources of the model.
            foreach (byte red in (byte[])[10, 200])
            {
                File.WriteAllBytes(Path.Combine(source, "my skin.png"), PngFile.Write(new PictureData(1, 1, [red, 0, 0, 255])));
                Assert.Empty(new ContentBuilder(Path.GetDirectoryName(source)!, Path.Combine(folder, "output")).Build([]));
                var part = new PackageFiles(Path.Combine(folder, "output")).Open("Model/Thing").Load<ModelData>().Parts[0];
                Assert.Equal((Vector3.UnitZ, red), (part.Mesh.Normals[0], ((PictureData)part.Texture!).Pixels[0]));
            }
        }
        finally { Directory.Delete(folder, true); }
    }
}
