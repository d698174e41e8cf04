/*
 * Checks over signed page requests that pictures are served in a few square sizes and that looking
 * at one saves nothing. The tests ask the site inside world steps, while a save file in memory
 * supplies one kept picture and notes the names of what is written. A request is signed with the
 * key that the world's own store holds, so Ask goes through Sign before it sends anything.
 */
using System.Buffers.Binary;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Realm.Practice;
using Realm.Practice.Saving;
using Realm.Practice.Web;

namespace Realm.Game.Tests.Practice;

public sealed class AvatarStoreTests
{
    /// <summary>Where a picture's file says how wide it is; its height comes next.</summary>
    const int Width = 16;
    const string Mira = "/avatars/mira.png", Bert = "/avatars/bert.png";

    sealed class Album : ISaveFile
    {
        public List<string> Written { get; } = [];
        /// <summary>
        /// Bert's picture is kept from the start, so it can be asked for without a PUT.
        /// </summary>
        public Dictionary<string, byte[]> Read() => new()
        {
            ["world/Avatars.Kept"] = JsonSerializer.SerializeToUtf8Bytes(new { Pictures = new Dictionary<string, byte[]> { ["bert.png"] = picture } }),
        };
        public void Write(IReadOnlyDictionary<string, byte[]?> changes) => Written.AddRange(changes.Keys);
    }

    static readonly byte[] picture = PngFile.Write(new(2, 2, new byte[16]));

    readonly Album album = new();
    readonly PracticeWorld world;

    public AvatarStoreTests() => world = new(DateTimeOffset.UnixEpoch, new PracticeStore(album));

    PageAnswer Ask(string method, string path, byte[]? body = null, string process = "")
    {
        // The proof covers method and path, but neither the size asked for nor the body. It is
        // made before the step below, since Sign takes a world step of its own.
        string proof = Sign($"{method}\n{path}");
        var answer = PageAnswer.Failure;
        world.Step("A page", () => answer = world.Site.Answer(new(path, new Dictionary<string, string> { ["process"] = process }, new Dictionary<string, string>())
        {
            Method = method, Body = body ?? [], Headers = new Dictionary<string, string> { ["Authorization"] = $"practice:{proof}" },
        }));
        return answer;
    }

    string Sign(string text)
    {
        // This unsigned request comes first so that the key is in the store when it is loaded; its
        // answer is not looked at.
        world.Step("The key", () => world.Site.Answer(new(Mira, new Dictionary<string, string>(), new Dictionary<string, string>())));
        string secret = world.Store.Load<Dictionary<string, string>>("world/Avatars.Lock")["Secret"];
        return Convert.ToBase64String(HMACSHA256.HashData(Encoding.UTF8.GetBytes(secret), Encoding.UTF8.GetBytes(text)));
    }

    /// <summary>Each size that is made takes a while: nobody can ask for ever new ones.</summary>
    [Theory]
    [InlineData(60, 60, 64)]
    [InlineData(65, 20, 128)]
    [InlineData(2000, 2001, 512)]
    public void Pictures_come_in_the_nearest_of_a_few_sizes(int width, int height, int side)
    {
        // A width of 65 goes up to 128 although the height is only 20, and 2000 by 2001 ends at
        // 512.
        byte[] made = Ask("GET", Bert, process: $"image/resize,m_fixed,w_{width},h_{height}").Body;
        Assert.Equal((side, side), (BinaryPrimitives.ReadInt32BigEndian(made.AsSpan(Width)), BinaryPrimitives.ReadInt32BigEndian(made.AsSpan(Width + 4))));
        // One pixel more leads to the same size, and the very same array must come back, not an
        // equal one made anew.
        Assert.Same(made, Ask("GET", Bert, process: $"image/resize,m_fixed,w_{width + 1},h_{height}").Body);
    }

    [Fact]
    public void A_look_at_a_picture_writes_none()
    {
        Assert.Equal(200, Ask("PUT", Mira, picture).Status);
        Assert.Contains("avatar/mira.png", album.Written);
        album.Written.Clear();
        Assert.All([Mira, Bert], path => Assert.Equal(picture, Ask("GET", path).Body));
        Assert.Empty(album.Written);
    }
}
