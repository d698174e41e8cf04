/*
 * Plays steady levels through a SoundMixer and judges the samples that come out. Listen pulls the
 * next stretch of output and appends it to heard, so a test alternates between commands to the
 * mixer and listening.
 */
using Realm.Desktop.Sound;
using Realm.Engine.Assets;

namespace Realm.Desktop.Tests;

public sealed class SoundMixerTests
{
    readonly SoundMixer mixer = new();
    readonly List<float> heard = [];

    /// <summary>A steady level, which makes every step audible.</summary>
    static SoundData Level(float seconds, int rate = SoundMixer.Rate) => new("level", rate, 1, [.. Enumerable.Repeat(0.5f, (int)(seconds * rate))]);

    void Listen(float seconds)
    {
        // Two floats for each moment, left and right; only the left ones are kept.
        var output = new float[(int)(seconds * SoundMixer.Rate) * 2];
        mixer.Mix(output);
        heard.AddRange(output.Where((_, i) => i % 2 == 0));
    }

    /// <summary>
    /// Taken over all that was heard, so steps between two calls of Listen count too.
    /// </summary>
    float LargestStep => heard.Zip(heard.Skip(1), (a, b) => MathF.Abs(a - b)).Max();

    [Fact]
    public void Nothing_clicks_when_voices_start_change_pause_stop_or_end()
    {
        int voice = mixer.Play(Level(1), 1, loop: true);
        Listen(0.1f);
        Assert.Equal(0.5f, heard[^1], 0.001f);
        mixer.SetVolume(voice, 0.2f);
        Listen(0.1f);
        Assert.Equal(0.1f, heard[^1], 0.001f);
        mixer.SetVolume(voice, 1);
        mixer.SetPaused(voice, true);
        Listen(0.1f);
        Assert.Equal(0, heard[^1]);
        Assert.True(mixer.IsPlaying(voice));
        mixer.SetPaused(voice, false);
        // Long enough to pass the loop's seam twice.
        Listen(2.1f);
        mixer.Stop(voice);
        // Reported as stopped at once, before the fade is heard.
        Assert.False(mixer.IsPlaying(voice));
        Listen(0.1f);
        int shortOne = mixer.Play(Level(0.05f), 1, loop: false);
        Listen(0.1f);
        Assert.False(mixer.IsPlaying(shortOne));
        Assert.Equal(0, heard[^1]);
        // The lower bound proves that something was heard to change. The upper one spreads a drop
        // of 0.5 over at least 50 samples.
        Assert.InRange(LargestStep, 0.0001f, 0.01f);
    }

    [Theory]
    [InlineData(22050)]
    [InlineData(48000)]
    [InlineData(96000)]
    public void A_sound_lasts_as_long_as_it_says_at_any_rate(int rate)
    {
        int voice = mixer.Play(Level(0.5f, rate), 1, loop: false);
        Listen(0.49f);
        Assert.True(mixer.IsPlaying(voice));
        Listen(0.02f);
        Assert.False(mixer.IsPlaying(voice));
    }

    [Fact]
    public void Many_voices_stay_within_bounds_and_music_is_never_pushed_out()
    {
        int music = mixer.Play(Level(1), 0.1f, loop: true);
        for (int i = 0; i < 200; i++) mixer.Play(Level(1), 1, loop: false);
        Listen(0.1f);
        Assert.True(mixer.IsPlaying(music));
        // Simply added up, 200 voices at 0.5 would reach 100.
        Assert.InRange(heard.Max(), 0.8f, 1);
    }
}
