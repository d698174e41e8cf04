/*
 * Hands AppNet.main the texts of two platform callbacks and reads back what was stored: the avatar
 * tag in the preferences, the push identity in static fields of Main.
 */
namespace Realm.Game.Tests.App;

/// <summary>What the phone tells the game, each time in one text.</summary>
public sealed class NativeCallTests : CaseTest
{
    [Theory]
    [InlineData("head_1001_x.png#e1", "e1")]
    [InlineData("1001.png#e2", "e2")]
    [InlineData("", "")]                                    // the download has failed
    public void An_avatar_that_has_arrived_is_known_by_the_number_of_its_player(string told, string tag)
    {
        // Cases share this key. Without the deletion, the failed download could find the tag of an
        // earlier case.
        Platform.Preferences.Delete("1001AVATAR_ETAG");
        AppNet.main.OnDownloadAvatarResult(told);
        Assert.Equal(tag, Platform.Preferences.GetString("1001AVATAR_ETAG"));
    }

    /// <summary>
    /// One part alone changes neither field, and a third part is ignored.
    /// </summary>
    [Theory]
    [InlineData("one", "none none")]
    [InlineData("one|two|three", "one two")]
    public void The_push_identity_has_two_parts(string told, string known)
    {
        (Main.PushUserId, Main.PushChannelId) = ("none", "none");
        AppNet.main.SetPushInfo(told);
        Assert.Equal(known, $"{Main.PushUserId} {Main.PushChannelId}");
    }
}
