/*
 * Runs AlsaMicrophone through Start and Stop without a real microphone; what the "null" device
 * gives depends on whether the sound library can be loaded.
 */
using Realm.Desktop.Sound;

namespace Realm.Desktop.Tests;

public sealed class MicrophoneTests
{
    [Fact]
    public void A_device_that_is_not_there_records_nothing()
    {
        var microphone = new AlsaMicrophone("no-such-device");
        Assert.False(microphone.Start());
        Assert.Empty(microphone.Stop());
    }

    [Fact]
    public void The_silent_device_of_the_sound_library_is_heard_where_there_is_that_library()
    {
        var microphone = new AlsaMicrophone("null");
        bool hasLibrary = System.Runtime.InteropServices.NativeLibrary.TryLoad("libasound.so.2", out _);
        Assert.Equal(hasLibrary, microphone.Start());
        // Time for some samples to arrive.
        Thread.Sleep(500);
        Assert.Equal(hasLibrary, microphone.Stop().Length > 0);
        // The first Stop has already handed them over.
        Assert.Empty(microphone.Stop());
    }
}
