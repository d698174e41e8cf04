/*
 * Lays out each kind of asset as bytes and reads it back: KindOf names the kind, Write puts out
 * the body without it, and Read must be given it to choose the matching reader. The fields carry
 * no tags, so each reader has to take them in exactly the order in which its writer put them.
 * Readers check lengths and cross references and throw InvalidDataException where these disagree.
 * Pictures, meshes and packed sprites remember their offsets within the asset, so that IAssetParts
 * can fetch those bytes again, while the tracks of clips go through one shared static store.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using NVorbis;

namespace Realm.Engine.Packages;

/// <summary>What an entry of a package holds. The numbers are stored: never change one. 3 was an atlas that had to be unpacked as a whole.</summary>
public enum AssetKind : byte { File = 1, Picture = 2, Model = 4, Sound = 5, Atlas = 6 }

/// <summary>Fetches parts of an asset's bytes once more.</summary>
interface IAssetParts
{
    /// <summary>All of it is checked first: for few large parts.</summary>
    byte[] Read(int start, int length);
    /// <summary>For many small ones, of an asset that was stored as it is.</summary>
    IStoredBytes From(int start);
}

/// <summary>Turns each kind of asset into bytes and back.</summary>
static class AssetCodec
{
    /// <summary>
    /// Both forms of sound share one kind; the first byte of the body tells them apart, as
    /// ReadSound does.
    /// </summary>
    public static AssetKind KindOf(object asset) => asset switch
    {
        FileData => AssetKind.File,
        PictureData => AssetKind.Picture,
        AtlasData => AssetKind.Atlas,
        ModelData => AssetKind.Model,
        SoundData or OggSound => AssetKind.Sound,
        _ => throw new ArgumentException($"packages cannot hold a {asset.GetType().Name}"),
    };

    public static void Write(object asset, DataWriter to)
    {
        switch (asset)
        {
            case FileData file: to.Array<byte>(file.Bytes); break;
            case PictureData picture: WritePicture(picture, to); break;
            case AtlasData atlas: WriteAtlas(atlas, to); break;
            case ModelData model: WriteModel(model, to); break;
            case SoundData sound: WriteSound(sound, to); break;
            // The leading 1 marks Ogg bytes, where WriteSound puts a 2 before its own packing.
            case OggSound sound: to.Byte(1); to.Array<byte>(sound.Bytes); break;
        }
    }

    /// <summary>
    /// The given name reaches only files and sounds, whose bodies hold none; the other kinds carry
    /// their own. The offsets that the readers pass on to parts count from the start of these
    /// bytes.
    /// </summary>
    public static object Read(AssetKind kind, string name, ReadOnlySpan<byte> bytes, IAssetParts parts)
    {
        var from = new DataReader(bytes);
        return kind switch
        {
            AssetKind.File => new FileData(name, from.Array<byte>()),
            AssetKind.Picture => ReadPicture(ref from, parts),
            AssetKind.Atlas => ReadAtlas(ref from, parts),
            AssetKind.Model => ReadModel(ref from, parts),
            AssetKind.Sound => ReadSound(name, ref from),
            _ => throw new InvalidDataException($"kind {kind} is unknown"),
        };
    }

    static void WritePicture(PictureData picture, DataWriter to)
    {
        to.Text(picture.Name);
        to.Int(picture.Width);
        to.Int(picture.Height);
        to.Bool(picture.Repeat);
        to.Bool(picture.Smooth);
        to.Array<byte>(picture.Pixels);
    }

    static PictureData ReadPicture(ref DataReader from, IAssetParts parts)
    {
        var (name, width, height, repeat, smooth) = ReadMeasures(ref from);
        var pixels = ReadPixels(ref from, width, height);
        // The reader now stands just behind the pixels, so going back by their length gives their
        // start: 64 bytes that end at 100 begin at 36.
        int length = pixels.Length, start = from.At - length;
        // The callback keeps only the offset and length, since a span cannot outlive the call.
        // Pixels are copied at once only if the renderer shows pictures; otherwise the picture
        // starts with null in their place.
        return new(width, height, () => parts.Read(start, length), Platform.Renderer.ShowsPictures ? Copy(pixels) : null)
        {
            Name = name, Repeat = repeat, Smooth = smooth,
        };
    }

    static byte[] Copy(ReadOnlySpan<byte> pixels)
    {
        byte[] copy = PictureData.Room(pixels.Length);
        pixels.CopyTo(copy);
        return copy;
    }

    /// <summary>
    /// The parts of a tuple are evaluated from left to right, so this order is the stored one and
    /// has to match WritePicture.
    /// </summary>
    static (string Name, int Width, int Height, bool Repeat, bool Smooth) ReadMeasures(ref DataReader from) =>
        (from.Text(), from.Int(), from.Int(), from.Bool(), from.Bool());

    static ReadOnlySpan<byte> ReadPixels(ref DataReader from, int width, int height)
    {
        var pixels = from.Bytes();
        // Four bytes a pixel. The product is taken as long because 65536 × 65536 would wrap to 0
        // as int, and each side is tested by itself because two negative ones would give a
        // positive product.
        return width >= 1 && height >= 1 && (long)width * height * 4 == pixels.Length
            ? pixels : throw new InvalidDataException($"its picture of {width} × {height} has {pixels.Length} bytes");
    }

    /// <summary>Its sprites come last, so that each can be read by itself.</summary>
    static void WriteAtlas(AtlasData atlas, DataWriter to)
    {
        // Packing needs the pixels of the whole picture, so an atlas with another type of picture
        // fails at this cast.
        var picture = (PictureData)atlas.Picture;
        var (bytes, lengths) = PackedSprites.Pack(picture.Width, picture.Pixels, atlas.Sprites);
        to.Text(atlas.Name);
        to.Float(atlas.PixelsPerUnit);
        to.Text(picture.Name);
        to.Int(picture.Width);
        to.Int(picture.Height);
        to.Int(atlas.Sprites.Count);
        foreach (var sprite in atlas.Sprites)
        {
            to.Text(sprite.Name);
            to.Array<int>([sprite.X, sprite.Y, sprite.Width, sprite.Height, sprite.Left, sprite.Top, sprite.Right, sprite.Bottom]);
        }
        // One packed length for each sprite, in the order of the sprites above; the reader needs
        // them to tell where one sprite ends and the next begins.
        to.Array<int>(lengths);
        to.Array<byte>(bytes);
    }

    static AtlasData ReadAtlas(ref DataReader from, IAssetParts parts)
    {
        string name = from.Text();
        float scale = from.Float();
        string picture = from.Text();
        int width = from.Int(), height = from.Int();
        var sprites = new SpriteData[from.Count(8)];
        for (int i = 0; i < sprites.Length; i++)
        {
            string sprite = from.Text();
            var n = from.Array<int>();
            if (n.Length != 8) throw new InvalidDataException($"its sprite {sprite} is incomplete");
            var made = sprites[i] = new(sprite, n[0], n[1], n[2], n[3], n[4], n[5], n[6], n[7]);
            // Sprites without width or height pass. The sums are taken as long, since X and Width
            // near the top of int would wrap to a negative number and slip through.
            if (made.X < 0 || made.Y < 0 || made.Width < 0 || made.Height < 0 || (long)made.X + made.Width > width || (long)made.Y + made.Height > height)
                throw new InvalidDataException($"its sprite {sprite} lies outside the picture");
        }
        var lengths = from.Array<int>();
        // Only the length is taken here: the packed bytes are passed over and stay in the package
        // until they are asked for.
        int all = from.Bytes().Length;
        // The lengths must fill the block exactly: 10, 0 and 25 need 35 bytes. Adding them as long
        // keeps large ones from overflowing the sum.
        if (lengths.Length != sprites.Length || lengths.Any(length => length < 0) || lengths.Sum(length => (long)length) != all)
            throw new InvalidDataException("its sprites are incomplete");
        // Stepping back over the whole block gives the offset of the first sprite's bytes.
        var packed = new PackedSprites(width, height, sprites, lengths, parts.From(from.At - all)) { Name = picture };
        return new(name, packed, sprites) { PixelsPerUnit = scale };
    }

    // Parts may share meshes and pictures: each is stored once and the parts name them by number.
    static void WriteModel(ModelData model, DataWriter to)
    {
        to.Text(model.Name);
        to.Int(model.Nodes.Length);
        // Parents must already stand before their children, as ReadModel refuses a node whose
        // parent has the same or a higher index.
        foreach (var node in model.Nodes)
        {
            to.Text(node.Name);
            to.Int(node.Parent);
            to.Value(node.Position);
            to.Value(node.Rotation);
            to.Value(node.Scale);
        }
        // Only textures that are PictureData are stored. A part with another texture or none gets
        // -1 below and comes back without one.
        var pictures = model.Parts.Select(part => part.Texture).OfType<PictureData>().Distinct().ToList();
        to.Int(pictures.Count);
        foreach (var picture in pictures) WritePicture(picture, to);
        var meshes = model.Parts.Select(part => part.Mesh).Distinct().ToList();
        to.Int(meshes.Count);
        foreach (var mesh in meshes)
        {
            to.Text(mesh.Name);
            to.Array<Vector3>(mesh.Positions);
            to.Array<Vector3>(mesh.Normals);
            to.Array<Vector2>(mesh.Uvs);
            to.Array<Color32>(mesh.Colors);
            to.Array<ushort>(mesh.Triangles);
            to.Array<byte>(mesh.BoneIndices);
            to.Array<Vector4>(mesh.BoneWeights);
            to.Value(mesh.Min);
            to.Value(mesh.Max);
        }
        to.Int(model.Parts.Length);
        foreach (var part in model.Parts)
        {
            to.Text(part.Name);
            // IndexOf compares in the same way as Distinct above, so it finds the one stored mesh
            // even when several parts share it.
            to.Int(meshes.IndexOf(part.Mesh));
            to.Int(part.Texture is PictureData picture ? pictures.IndexOf(picture) : -1);
            to.Int(part.Node);
            to.Array<int>(part.Bones);
            to.Array<Matrix4x4>(part.InverseRest);
        }
        to.Int(model.Clips.Length);
        foreach (var clip in model.Clips) WriteClip(clip, to);
    }

    static ModelData ReadModel(ref DataReader from, IAssetParts stored)
    {
        string name = from.Text();
        var nodes = new BoneData[from.Count(48)];
        for (int i = 0; i < nodes.Length; i++)
        {
            nodes[i] = new(from.Text(), from.Int(), from.Value<Vector3>(), from.Value<Quaternion>(), from.Value<Vector3>());
            // Node 2 may name 0 or 1 as its parent; a negative number passes and marks a node
            // without one. Whoever walks the nodes in order thus meets each parent first.
            if (nodes[i].Parent >= i) throw new InvalidDataException($"its node {nodes[i].Name} comes before its parent");
        }
        var pictures = new PictureData[from.Count(14)];
        for (int i = 0; i < pictures.Length; i++) pictures[i] = ReadPicture(ref from, stored);
        var meshes = new MeshData[from.Count(56)];
        var highest = new int[meshes.Length];
        for (int i = 0; i < meshes.Length; i++) meshes[i] = ReadMesh(ref from, stored, out highest[i]);
        var parts = new ModelPart[from.Count(24)];
        for (int i = 0; i < parts.Length; i++)
        {
            string part = from.Text();
            int mesh = from.Int(), picture = from.Int(), node = from.Int();
            var bones = from.Array<int>();
            var rest = from.Array<Matrix4x4>();
            // The casts to uint turn negative numbers into huge ones, so one comparison checks
            // both ends. The picture is compared with its sign, because a negative number means
            // none. The test of highest has to come last, as its index is known to be valid only
            // after the first test. A mesh that names bone 3 needs at least four bones; one that
            // does not bend has -1 and passes with none.
            bool sound = (uint)mesh < meshes.Length && picture < pictures.Length && (uint)node < nodes.Length
                && bones.Length == rest.Length && bones.All(bone => (uint)bone < nodes.Length)
                && highest[mesh] < bones.Length;
            if (!sound) throw new InvalidDataException($"its part {part} refers to something that is not there");
            parts[i] = new(part, meshes[mesh], picture < 0 ? null : pictures[picture], node, bones, rest);
        }
        var clips = new ClipData[from.Count(13)];
        for (int i = 0; i < clips.Length; i++) clips[i] = ReadClip(ref from);
        return new() { Name = name, Nodes = nodes, Parts = parts, Clips = clips };
    }

    /// <param name="highestBone">Of those that it names; -1 for a mesh that does not bend.</param>
    static MeshData ReadMesh(ref DataReader from, IAssetParts parts, out int highestBone)
    {
        // Start and length frame the whole mesh, its name included, so that the callback below can
        // decode the same stretch with the same checks.
        int start = from.At;
        var mesh = ReadMesh(ref from);
        int length = from.At - start;
        // Max throws on an empty array, so a mesh without bones is told apart first.
        highestBone = mesh.BoneIndices.Length == 0 ? -1 : mesh.BoneIndices.Max();
        mesh.KeepOnCard(() => ReadAgain(parts.Read(start, length)));
        return mesh;

        static MeshData ReadAgain(byte[] bytes)
        {
            var from = new DataReader(bytes);
            return ReadMesh(ref from);
        }
    }

    static MeshData ReadMesh(ref DataReader from)
    {
        string name = from.Text();
        // An initializer runs in the order in which it is written, so these lines are the format:
        // moving one reads the wrong bytes.
        var mesh = new MeshData
        {
            Name = name,
            Positions = from.Array<Vector3>(),
            Normals = from.Array<Vector3>(),
            Uvs = from.Array<Vector2>(),
            Colors = from.Array<Color32>(),
            Triangles = from.Array<ushort>(),
            BoneIndices = from.Array<byte>(),
            BoneWeights = from.Array<Vector4>(),
            Min = from.Value<Vector3>(),
            Max = from.Value<Vector3>(),
        };
        int count = mesh.Positions.Length;
        // Normals and texture coordinates are required for each vertex, colours and bones are all
        // or nothing. Each vertex that bends has one Vector4 of weights and four bone indices: 100
        // vertices need 100 weights and 400 indices. Triangles are whole threes of existing
        // vertices.
        bool sound = mesh.Normals.Length == count && mesh.Uvs.Length == count
            && (mesh.Colors.Length == 0 || mesh.Colors.Length == count)
            && mesh.BoneIndices.Length == mesh.BoneWeights.Length * 4 && (mesh.BoneWeights.Length == 0 || mesh.BoneWeights.Length == count)
            && mesh.Triangles.Length % 3 == 0 && mesh.Triangles.All(corner => corner < count);
        return sound ? mesh : throw new InvalidDataException($"its mesh {name} does not hold together");
    }

    static void WriteClip(ClipData clip, DataWriter to)
    {
        to.Text(clip.Name);
        to.Float(clip.Length);
        to.Bool(clip.Loop);
        to.Int(clip.Tracks.Length);
        // A track is its node's name and then three pairs of times and keys: places, turns,
        // scales. ReadTrack relies on this order when it skips through them.
        foreach (var track in clip.Tracks)
        {
            to.Text(track.Node);
            to.Array<float>(track.PositionTimes);
            to.Array<Vector3>(track.Positions);
            to.Array<float>(track.RotationTimes);
            to.Array<Quaternion>(track.Rotations);
            to.Array<float>(track.ScaleTimes);
            to.Array<Vector3>(track.Scales);
        }
        to.Int(clip.Events.Length);
        foreach (var e in clip.Events)
        {
            to.Float(e.Time);
            to.Text(e.Name);
            to.Int(e.Number);
            to.Text(e.Text);
        }
    }

    /// <summary>People of one build move alike: what their models have in common is kept once.</summary>
    static readonly Common<ClipTrack> tracks = new();

    /// <summary>
    /// Passes over the track without building arrays, only to check it and find its end. Its raw
    /// bytes then serve as the key to the shared store, so equal tracks can be one object and must
    /// not be changed in place.
    /// </summary>
    static ClipTrack ReadTrack(ref DataReader from, string clip)
    {
        // Taken before anything is skipped: with 500 bytes here and 380 left after the skips, the
        // track is the first 120.
        var rest = from.Rest;
        // The node's name, which is skipped as an array of bytes.
        from.Skip<byte>();
        for (int channel = 0; channel < 3; channel++)
        {
            // Times stand before their keys, and channel 1 holds the rotations, whose keys are
            // wider than those of the other two.
            int times = from.Skip<float>(), keys = channel == 1 ? from.Skip<Quaternion>() : from.Skip<Vector3>();
            if (times != keys) throw new InvalidDataException($"its clip {clip} has keys without times");
        }
        var bytes = rest[..(rest.Length - from.Left)];
        return tracks.Get(bytes, Read);

        static ClipTrack Read(ReadOnlySpan<byte> bytes)
        {
            var from = new DataReader(bytes);
            return new()
            {
                Node = from.Text(),
                PositionTimes = from.Array<float>(),
                Positions = from.Array<Vector3>(),
                RotationTimes = from.Array<float>(),
                Rotations = from.Array<Quaternion>(),
                ScaleTimes = from.Array<float>(),
                Scales = from.Array<Vector3>(),
            };
        }
    }

    static ClipData ReadClip(ref DataReader from)
    {
        string name = from.Text();
        float length = from.Float();
        bool loop = from.Bool();
        // This local array hides the static store of the same name; ReadTrack uses the store.
        var tracks = new ClipTrack[from.Count(28)];
        for (int i = 0; i < tracks.Length; i++) tracks[i] = ReadTrack(ref from, name);
        var events = new ClipEvent[from.Count(16)];
        for (int i = 0; i < events.Length; i++) events[i] = new(from.Float(), from.Text(), from.Int(), from.Text());
        return new() { Name = name, Length = length, Loop = loop, Tracks = tracks, Events = events };
    }

    /// <summary>
    /// 14 bits a sample are enough for the ear, since each passes on what rounding took from it. Sounds run smoothly, so their
    /// third differences are small, and small numbers pack well: first all low bytes, then all high ones.
    /// </summary>
    const float Loudest = (1 << 13) - 1;

    /// <summary>
    /// Channels are stored one after the other, not interleaved. Samples beyond the last whole set
    /// of channels are dropped.
    /// </summary>
    static void WriteSound(SoundData sound, DataWriter to)
    {
        int count = sound.Samples.Length / sound.Channels, all = count * sound.Channels;
        var bytes = new byte[all * 2];
        var first = new short[count];
        for (int channel = 0, at = 0; channel < sound.Channels; channel++)
        {
            // What rounding left over and the three levels of difference start anew for each
            // channel, as they do in Samples.
            float rest = 0;
            short value = 0, slope = 0, bend = 0;
            for (int i = 0; i < count; i++, at++)
            {
                // The remainder of the last rounding is added here: 100.4 is stored as 100 and
                // leaves 0.4, so a second 100.4 becomes 100.8 and is stored as 101.
                float exact = Math.Clamp(sound.Samples[i * sound.Channels + channel], -1, 1) * Loudest + rest;
                short now = (short)Math.Clamp(MathF.Round(exact), -Loudest, Loudest);
                rest = exact - now;
                // The other channels are much like the first.
                if (channel == 0) first[i] = now;
                else now -= first[i];
                // The values 10, 13, 17 have slopes 10, 3, 4 and bends 10, -7, 1, which gives the
                // steps 10, -17, 8. The casts to short may wrap, but the reader adds in short as
                // well and wraps back to the same value.
                var (nowSlope, nowBend) = ((short)(now - value), (short)(now - value - slope));
                int step = (short)(nowBend - bend);
                (value, slope, bend) = (now, nowSlope, nowBend);
                // Folds the sign into the lowest bit: 0, -1, 1, -2 become 0, 1, 2, 3, and -17
                // becomes 33. Steps from -128 to 127 thus leave the high byte zero; without
                // folding, small negative ones would fill it with ones.
                int folded = step << 1 ^ step >> 31;
                (bytes[at], bytes[all + at]) = ((byte)folded, (byte)(folded >> 8));
            }
        }
        to.Byte(2);
        to.Int(sound.Rate);
        to.Int(sound.Channels);
        to.Array<byte>(bytes);
    }

    static SoundData ReadSound(string name, ref DataReader from)
    {
        byte form = from.Byte();
        if (form == 1) return DecodeOgg(name, from.Array<byte>());
        if (form != 2) throw new InvalidDataException($"its sound has the unknown form {form}");
        int rate = from.Int(), channels = from.Int();
        if (rate < 1 || channels is < 1 or > 8) throw new InvalidDataException($"its sound has {channels} channels at {rate} samples a second");
        var bytes = from.Bytes();
        // Each sample takes two bytes, so stereo needs a multiple of four. Samples counts on this
        // check to fill its whole array. No bytes at all pass and give a sound without samples.
        if (bytes.Length % (channels * 2) != 0) throw new InvalidDataException("its sound ends within a sample");
        return new(name, rate, channels, Samples(bytes, channels));
    }

    // A piece of music has millions of samples and is read once: the code has to be fast at its first run.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static SoundSample[] Samples(ReadOnlySpan<byte> bytes, int channels)
    {
        int all = bytes.Length / 2, count = all / channels;
        ReadOnlySpan<byte> low = bytes[..all], high = bytes[all..];
        // The array is not cleared first, which is right only because the loops below write each
        // place once.
        var samples = GC.AllocateUninitializedArray<SoundSample>(all);
        // Writes through a view of the same memory, so SoundSample has to be as wide as a short
        // for the indices to agree.
        var stored = MemoryMarshal.Cast<SoundSample, short>(samples.AsSpan());
        for (int channel = 0, at = 0; channel < channels; channel++)
        {
            short value = 0, slope = 0, bend = 0;
            for (int i = 0; i < count; i++, at++)
            {
                // Undoes the folding, 33 to -17 and 16 to 8; the three running sums then undo the
                // three differences, so 10, -17, 8 become 10, 13, 17 again.
                int folded = low[at] | high[at] << 8;
                bend += (short)(folded >> 1 ^ -(folded & 1));
                slope += bend;
                value += slope;
                // The other channels differ from the first.
                stored[i * channels + channel] = (short)((channel == 0 ? value : value + (stored[i * channels] >> 2)) << 2);
            }
        }
        return samples;
    }

    /// <summary>
    /// Serves both sounds read from a package and OggSound.Decode.
    /// </summary>
    internal static SoundData DecodeOgg(string name, byte[] bytes)
    {
        using var reader = new VorbisReader(new MemoryStream(bytes), true);
        // The total only sets the first capacity, with a negative one taken as zero; the list
        // grows if more samples come.
        var samples = new List<SoundSample>((int)Math.Max(0, reader.TotalSamples * reader.Channels));
        var part = new float[reader.Channels * 8192];
        // ReadSamples returns how many floats it filled in, over all channels, and 0 at the end;
        // the last part is usually shorter than the buffer, hence the slice.
        for (int read; (read = reader.ReadSamples(part, 0, part.Length)) > 0;) foreach (float sample in part.AsSpan(0, read)) samples.Add((SoundSample)sample);
        return new(name, reader.SampleRate, reader.Channels, samples.ToArray());
    }
}

/// <summary>A sound that stays compressed in its package; it is read as <see cref="SoundData"/>.</summary>
public sealed record OggSound(byte[] Bytes)
{
    public SoundData Decode(string name) => AssetCodec.DecodeOgg(name, Bytes);
}
