/*
 * Writes packages with PackageWriter and reads them back, in memory through Package.Read or from
 * disk through Package.Open and PackageFiles. Sample gives a package with one asset of each kind,
 * which tests compare, damage or replace. Two tests swap a file as an update would, by moving a
 * .new file over it, and look at what a package opened before then gives. The last ones check
 * which folder an address leads to and which names are refused.
 */
using System.Numerics;
using Realm.Engine.Assets;
using Realm.Engine.Packages;

namespace Realm.Content.Tests;

public sealed class PackageTests
{
    static readonly PictureData Picture = new(2, 1, [1, 2, 3, 4, 5, 6, 7, 8]) { Name = "p", Repeat = true, Smooth = false };

    /// <summary>
    /// Gives a new model on each call, though all of them hold the one shared Picture. The counts
    /// have to agree: three corners need three positions, normals and weights, and twelve bone
    /// indices, four to a corner.
    /// </summary>
    static ModelData Model() => new()
    {
        Name = "slime",
        Nodes = [new("root", -1, default, Quaternion.Identity, Vector3.One), new("top", 0, new(0, 1, 0), Quaternion.Identity, Vector3.One)],
        Parts =
        [
            new("body", new()
            {
                Positions = [default, Vector3.UnitY, Vector3.UnitX], Normals = [default, default, default], Uvs = [default, default, default],
                Triangles = [0, 1, 2],
                BoneIndices = [0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0],
                BoneWeights = [Vector4.UnitX, Vector4.UnitX, Vector4.UnitX],
                Max = Vector3.One,
            }, Picture, 0, [1], [Matrix4x4.Identity]),
        ],
        Clips =
        [
            new()
            {
                Name = "run", Length = 1, Loop = true, Events = [new(0.5f, "step", 3, "left")],
                Tracks = [new() { Node = "top", PositionTimes = [0], Positions = [Vector3.One] }],
            },
        ],
    };

    /// <summary>
    /// All five assets are called slime, so tests tell them apart by type or by ending.
    /// </summary>
    static byte[] Sample() => new PackageWriter()
        .Add("Model/Slime.model", Model())
        .Add("model/slime.png", Picture)
        .Add("model/slime.atlas", new AtlasData("a", Picture, [new("one", 0, 0, 1, 1, 1, 2, 3, 4)]) { PixelsPerUnit = 2 })
        .Add("model/slime.wav", new SoundData("s", 8000, 1, [0, 1, -1, .5f]))
        .Add("model/slime.txt", new FileData("", "hello"u8.ToArray()))
        .ToBytes();

    [Fact]
    public void Every_kind_of_asset_comes_back_as_it_was()
    {
        var package = Package.Read(Sample(), "model/slime");
        var model = package.Load<ModelData>();
        Assert.Equal(("top", 0, Vector3.UnitY), (model.Nodes[1].Name, model.Nodes[1].Parent, model.Nodes[1].Position));
        Assert.Equal([0, 1, 2], model.Parts[0].Mesh.Triangles);
        Assert.Equal(Picture.Pixels, ((PictureData)model.Parts[0].Texture!).Pixels);
        Assert.Equal(new ClipEvent(0.5f, "step", 3, "left"), model.Clips[0].Events[0]);
        Assert.Equal(Vector3.One, model.Clips[0].Tracks[0].Positions[0]);
        var picture = package.Load<PictureData>("model/SLIME.png");
        Assert.Equal((2, 1, true, false), (picture.Width, picture.Height, picture.Repeat, picture.Smooth));
        var atlas = package.Load<AtlasData>("model/slime.atlas");
        Assert.True(atlas.TryGet("one", out var sprite));
        Assert.Equal(new SpriteData("one", 0, 0, 1, 1, 1, 2, 3, 4), sprite);
        Assert.Equal(2, atlas.PixelsPerUnit);
        // A sound comes back only nearly as it was, so its samples are compared to three places.
        Assert.Equal([0, 1, -1, .5f], package.Load<SoundData>("model/slime.wav").Samples.Select(sample => MathF.Round(sample, 3)));
        Assert.Equal("hello", package.Load<FileData>("model/slime.txt").Text);
        Assert.Equal("model/slime.txt", package.FindAsset("Model/Slime.assetbundle"));
    }

    [Fact]
    public void Models_that_move_alike_share_their_movements_and_nothing_else()
    {
        ModelData Read() => Package.Read(Sample(), "model/slime").Load<ModelData>();
        var (first, second) = (Read(), Read());
        // The package is written and read twice, yet both models hold the same track object, so a
        // change to a track would show in each model that shares it. The clips are separate:
        // events replaced in one stay in the other.
        Assert.Same(first.Clips[0].Tracks[0], second.Clips[0].Tracks[0]);
        first.Clips[0].Events = [];
        Assert.Single(second.Clips[0].Events);
    }

    [Fact]
    public void Sprites_are_read_from_the_file_that_was_opened_also_when_an_update_takes_its_place()
    {
        string folder = Directory.CreateTempSubdirectory("realm").FullName, path = Path.Combine(folder, "a.assetbundle");
        File.WriteAllBytes(path, Sample());
        var atlas = Package.Open(path).Load<AtlasData>("model/slime.atlas");
        File.WriteAllText(path + ".new", "something else");
        File.Move(path + ".new", path, overwrite: true);
        // The pixels are cut only now, when the path leads to something that is no package, so
        // they must come from the file opened before. The sprite is one pixel, the first four
        // bytes of Picture.
        atlas.TryGet("one", out var sprite);
        Assert.Equal([1, 2, 3, 4], ((PackedSprites)atlas.Picture).Cut(sprite).Pixels);
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>It is shorter, and its bytes are others: to whoever still has the old directory both look like damage.</summary>
    [Fact]
    public void An_update_that_comes_between_opening_and_reading_is_read_instead()
    {
        string folder = Directory.CreateTempSubdirectory("realm").FullName, path = Path.Combine(folder, "a.assetbundle");
        File.WriteAllBytes(path, Sample());
        var files = new PackageFiles(folder);
        // Replacing a sound package by another sound one must not be taken for damage.
        files.Damaged += name => Assert.Fail($"{name} is sound");
        var package = files.Open("a");
        File.WriteAllBytes(path + ".new", new PackageWriter().Add("model/slime.txt", new FileData("", "news"u8.ToArray())).ToBytes());
        File.Move(path + ".new", path, overwrite: true);
        // The package was opened before the swap, so Load has to notice that the file is another
        // and read the new one.
        Assert.Equal("news"u8.ToArray(), package.Load<FileData>("model/slime.txt").Bytes);
        Directory.Delete(folder, recursive: true);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void A_sound_comes_back_as_the_ear_knows_it_in_half_the_space(int channels)
    {
        // A chord beside the loudest jumps that there are.
        var samples = new float[40000 * channels];
        // The first 200 samples run -1, 0, 1 over and over. After them i / channels, a
        // whole-number division, gives both channels the same moment, while i % channels shifts
        // the second tone by one radian in the second channel, so that the two differ.
        for (int i = 0; i < samples.Length; i++)
            samples[i] = i < 200 ? i % 3 - 1 : 0.5f * MathF.Sin(i / channels * 0.05f) + 0.3f * MathF.Sin(i / channels * 0.021f + i % channels);
        byte[] package = new PackageWriter().Add("a.wav", new SoundData("a", 32000, channels, samples)).ToBytes();
        // Length counts samples here, so the package may take one byte for each, half of what
        // 16-bit samples need.
        Assert.InRange(package.Length, 0, samples.Length);
        var heard = Package.Read(package, "a").Load<SoundData>().Samples;
        Assert.Equal(samples.Length, heard.Length);
        Assert.All(heard.Zip(samples), pair => Assert.Equal(pair.Second, pair.First, 2e-4f));
    }

    [Fact]
    public void Damage_anywhere_is_reported_with_the_name_of_the_package()
    {
        var sound = Sample();
        // Flips one bit in each byte in turn, then cuts the package at each length from 0 on. A
        // byte that no check covers would fail the test, so whatever is added to the format has to
        // be covered too.
        for (int at = 0; at < sound.Length; at++)
        {
            var bytes = (byte[])sound.Clone();
            bytes[at] ^= 0x10;
            var error = Assert.Throws<PackageException>(() => LoadAll(bytes));
            Assert.Contains("model/slime", error.Message);
        }
        for (int length = 0; length < sound.Length; length++)
            Assert.Throws<PackageException>(() => LoadAll(sound[..length]));
    }

    /// <summary>
    /// Loads each asset, since either opening or loading may be the step that finds the damage.
    /// </summary>
    static void LoadAll(byte[] bytes)
    {
        var package = Package.Read(bytes, "model/slime");
        foreach (string name in package.AssetNames) package.Load(name);
    }

    [Fact]
    public void Updates_come_before_the_install_and_names_ignore_case()
    {
        string folder = Directory.CreateTempSubdirectory("realm").FullName;
        try
        {
            var files = new PackageFiles(Path.Combine(folder, "install"), Path.Combine(folder, "update"));
            Directory.CreateDirectory(Path.Combine(files.Install, "ui"));
            Directory.CreateDirectory(Path.Combine(files.Updates!, "ui"));
            void Put(string place, string text) =>
                File.WriteAllBytes(
                    Path.Combine(place, "ui/bag.assetbundle"),
                    new PackageWriter().Add("ui/bag.txt", new FileData("", System.Text.Encoding.UTF8.GetBytes(text))).ToBytes());
            string Read(string address) => files.Open(address).Load<FileData>().Text;

            // One PackageFiles object serves all three reads, so Open must look at the folders
            // anew: at first nothing is there, then the install, then the update that hides it.
            Assert.Contains("ui/bag", Assert.Throws<PackageException>(() => Read("UI/Bag")).Message);
            Put(files.Install, "old");
            Assert.Equal("old", Read("UI/Bag.assetbundle"));
            Put(files.Updates!, "new");
            Assert.Equal("new", Read("ui/BAG"));
        }
        finally { Directory.Delete(folder, true); }
    }

    /// <summary>
    /// A step up is refused wherever it stands, also before a backslash, and so are a leading slash
    /// and a drive letter, whatever system the test runs on. An empty name is refused too.
    /// </summary>
    [Theory]
    [InlineData("../secret")]
    [InlineData("a/../../secret")]
    [InlineData("/etc/passwd")]
    [InlineData("c:/windows")]
    [InlineData("..\\secret")]
    [InlineData("")]
    public void A_name_from_a_list_cannot_leave_the_folder(string name) =>
        Assert.Throws<PackageException>(() => PackageFiles.Resolve("/data/update", name));
}
