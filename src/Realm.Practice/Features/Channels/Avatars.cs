using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;
using Realm.Engine.Assets;
using StbImageSharp;

namespace Realm.Practice.Features;

/// <summary>
/// The store of the pictures that players upload. It takes and gives objects by name, in the nearest of a few sizes. Clients sign each request
/// with the key that they get at their sign-in.
/// </summary>
public sealed partial class Avatars : PracticeFeature
{
    const uint KeySetting = 404, SecretSetting = 405, BucketSetting = 408, EndpointSetting = 409, PrefixSetting = 413;
    const string Key = "practice", Bucket = "avatars", Prefix = "practice", Documents = "avatar/";
    const int MostBytes = 2 * 1024 * 1024, MostKept = 40, MostMade = 200, LargestSide = 2048;

    /// <summary>Pixels of a side. To make a picture takes a while, so there are not as many as somebody may think of.</summary>
    static readonly int[] sides = [64, 128, 256, 512];

    sealed class Lock
    {
        public string Secret { get; set; } = RandomNumberGenerator.GetHexString(32);
    }

    /// <summary>How earlier versions kept them: in one piece, which each look at a picture had written out.</summary>
    sealed class Kept
    {
        public Dictionary<string, string> Pictures { get; set; } = [];
    }

    /// <summary>The names of all pictures, the oldest first. Each picture is a document of its own.</summary>
    sealed class Album
    {
        public List<string> Names { get; set; } = [];
    }

    sealed class Picture
    {
        public byte[] File { get; set; } = [];
    }

    /// <summary>Pictures by their tag and size.</summary>
    readonly Dictionary<(string Tag, int Side), byte[]> made = [];

    protected internal override bool NeedsRules => false;

    protected override void Register()
    {
        World.Site.Branch("/" + Bucket, Serve);
        When<Started>(_ =>
        {
            if (World.State<Kept>().Pictures is not { Count: > 0 } old) return;
            foreach (var (name, picture) in old) Keep(name, Convert.FromBase64String(picture));
            World.State<Kept>().Pictures = [];
        });
    }

    void Keep(string name, byte[] picture)
    {
        var names = World.State<Album>().Names;
        names.Remove(name);
        if (names.Count >= MostKept)
        {
            World.Store.Delete(Documents + names[0]);
            names.RemoveAt(0);
        }
        names.Add(name);
        World.Store.Save(Documents + name, new Picture { File = picture });
    }

    /// <summary>What a client must know to reach the store.</summary>
    internal PKeyString[] Settings =>
    [
        new() { key = KeySetting, val = Key }, new() { key = SecretSetting, val = World.State<Lock>().Secret }, new() { key = BucketSetting, val = Bucket },
        new() { key = EndpointSetting, val = World.SiteAddress[(World.SiteAddress.IndexOf("//", StringComparison.Ordinal) + 2)..] },
        new() { key = PrefixSetting, val = Prefix },
    ];

    PageAnswer Serve(PageRequest request)
    {
        byte[] expected = HMACSHA256.HashData(Encoding.UTF8.GetBytes(World.State<Lock>().Secret), Encoding.UTF8.GetBytes($"{request.Method}\n{request.Path}"));
        if (request.Headers.GetValueOrDefault("Authorization") != $"{Key}:{Convert.ToBase64String(expected)}") return Refuse(403, "wrong signature");
        string name = request.Path[(Bucket.Length + 2)..];
        if (request.Method == "PUT")
        {
            if (request.Body.Length is 0 or > MostBytes) return Refuse(400, "no picture");
            return PageAnswer.Beside(() => Read(request.Body) != null, isPicture =>
            {
                if (!isPicture) return Refuse(400, "no picture");
                Keep(name, request.Body);
                return Tagged(PageAnswer.Text(""), TagOf(request.Body));
            });
        }
        if (!World.Store.Has(Documents + name)) return PageAnswer.NotFound;
        byte[] picture = World.Store.Load<Picture>(Documents + name).File;
        string tag = TagOf(picture);
        if (Resize().Match(request["process"]) is not { Success: true } size) return Tagged(PageAnswer.Bytes(picture), tag);
        int width = int.Parse(size.Groups[1].Value, CultureInfo.InvariantCulture), height = int.Parse(size.Groups[2].Value, CultureInfo.InvariantCulture);
        if (width is < 1 or > LargestSide || height is < 1 or > LargestSide) return Refuse(400, "no such size");
        int side = Array.Find(sides, side => side >= Math.Max(width, height)) is not 0 and var next ? next : sides[^1];
        if (made.TryGetValue((tag, side), out byte[]? ready)) return Tagged(PageAnswer.Bytes(ready), tag);
        return PageAnswer.Beside(() => Resized(Read(picture)!, side, side), resized =>
        {
            if (made.Count >= MostMade) made.Clear();
            return Tagged(PageAnswer.Bytes(made[(tag, side)] = resized), tag);
        });
    }

    static PageAnswer Refuse(int status, string why) => new(status, "text/plain", Encoding.UTF8.GetBytes(why));

    /// <summary>The tag names the picture, whatever size is sent.</summary>
    static string TagOf(byte[] picture) => Convert.ToHexString(SHA256.HashData(picture).AsSpan(0, 16));

    static PageAnswer Tagged(PageAnswer answer, string tag) => answer with { Headers = new Dictionary<string, string> { ["ETag"] = $"\"{tag}\"" } };

    static ImageResult? Read(byte[] file)
    {
        try
        {
            return ImageInfo.FromStream(new MemoryStream(file)) is { Width: > 0 and <= LargestSide, Height: > 0 and <= LargestSide }
                ? ImageResult.FromMemory(file, ColorComponents.RedGreenBlueAlpha) : null;
        }
        catch (Exception error) when (error is not OutOfMemoryException) { return null; }
    }

    /// <summary>Each new pixel is the mean of those that it stands for.</summary>
    static byte[] Resized(ImageResult from, int width, int height)
    {
        byte[] pixels = new byte[width * height * 4];
        for (int y = 0; y < height; y++)
            for (int x = 0; x < width; x++)
            {
                int left = x * from.Width / width, right = Math.Max(left + 1, (x + 1) * from.Width / width);
                int top = y * from.Height / height, bottom = Math.Max(top + 1, (y + 1) * from.Height / height);
                for (int channel = 0; channel < 4; channel++)
                {
                    long sum = 0;
                    for (int v = top; v < bottom; v++)
                        for (int u = left; u < right; u++) sum += from.Data[(v * from.Width + u) * 4 + channel];
                    pixels[(y * width + x) * 4 + channel] = (byte)(sum / ((right - left) * (bottom - top)));
                }
            }
        return PngWriter.Write(width, height, pixels, alpha: true);
    }

    [GeneratedRegex(@"^image/resize,m_fixed,w_(\d{1,5}),h_(\d{1,5})$")]
    private static partial Regex Resize();
}
