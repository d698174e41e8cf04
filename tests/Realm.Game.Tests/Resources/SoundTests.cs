/*
 * Checks what SoundMgr sends to the loudspeaker by giving the window a Speaker that records voices
 * instead of sounding them. The tests ask the manager for sounds, let frames or seconds pass so
 * that loading and delays can run, and compare the speaker's text. SoundMgr is one shared
 * instance, so volumes and mute are set back before and after each test.
 */
using Realm.Engine.Devices;
using Realm.Game.Resources;

namespace Realm.Game.Tests.Resources;

public sealed class SoundTests : WindowTest
{
    static SoundMgr Sounds => SoundMgr.Instance;

    /// <summary>Plays everything for ever.</summary>
    sealed class Speaker : ISpeaker
    {
        /// <summary>
        /// Voices by number. They leave through Stop alone, so a sound that ought to have been
        /// stopped remains visible.
        /// </summary>
        public readonly Dictionary<int, (string Name, float Volume)> Playing = [];
        int last;

        public int Play(SoundData sound, float volume, bool loop)
        {
            Playing[++last] = (Path.GetFileNameWithoutExtension(sound.Name), volume);
            return last;
        }

        public void Stop(int voice) => Playing.Remove(voice);
        public void SetVolume(int voice, float volume) { if (Playing.TryGetValue(voice, out var sound)) Playing[voice] = sound with { Volume = volume }; }
        public void SetPaused(int voice, bool paused) { }
        public bool IsPlaying(int voice) => Playing.ContainsKey(voice);
        /// <summary>
        /// Volumes get at most one decimal, so 1 is written "1" and a half "0.5".
        /// </summary>
        public override string ToString() => string.Join(" ", Playing.Values.Select(sound => $"{sound.Name}:{sound.Volume:0.#}"));
    }

    readonly Speaker speaker = new();

    protected override ISpeaker? Loud => speaker;

    // Whoever signed in before has left the volumes of its settings behind.
    public SoundTests() => (Sounds.SceneVolumn, Sounds.EffectVolumn, Sounds.Mute) = (1, 1, false);

    public override void Dispose()
    {
        Sounds.Clear();
        (Sounds.SceneVolumn, Sounds.EffectVolumn, Sounds.Mute) = (1, 1, false);
        base.Dispose();
    }

    [Fact]
    public void Volumes_follow_what_repeats_and_what_does_not()
    {
        Sounds.PlaySceneAudio("1101", true);
        Sounds.PlayUIAudio("3001");
        Sounds.PlaySkillAudio("4001", 0, 0.5f);
        // The name "0" stands for no sound and must not reach the speaker.
        Sounds.PlaySkillAudio("0");
        Frames(20);
        Assert.Equal("3001:1 1101:1 4001:0.5", speaker.ToString());
        Sounds.SceneVolumn = 0.3f;
        Sounds.EffectVolumn = 0.6f;
        // The repeating 1101 follows the scene volume and the others the effect volume. The 0.5
        // that 4001 began with is replaced by 0.6, not multiplied.
        Assert.Equal("3001:0.6 1101:0.3 4001:0.6", speaker.ToString());
        Sounds.Mute = true;
        Assert.Equal("3001:0 1101:0 4001:0", speaker.ToString());
    }

    [Fact]
    public void What_was_stopped_before_it_began_stays_silent()
    {
        Sounds.PlaySceneAudio("1101", true);
        Sounds.PlayUIAudio("3001", delay: 2);
        Frames(10);
        Sounds.PlaySceneAudio("1102", true);
        Sounds.StopAll();
        Sounds.PlaySceneAudio("1103", true);
        // Longer than the delay of 2, so 3001 would have been heard if stopping had missed sounds
        // still waiting.
        Seconds(3);
        Assert.Equal("1103:1", speaker.ToString());
    }

    [Fact]
    public void A_recorded_voice_says_when_it_has_ended()
    {
        int ended = 0;
        // The 8001 bytes must last between 0.4 and 0.6 seconds, and the callback must come exactly
        // once.
        Sounds.PlaySound(new byte[8001], () => ended++);
        Assert.True(Sounds.IsSoundPlaying());
        Seconds(0.4f);
        Assert.Equal(0, ended);
        Seconds(0.2f);
        Assert.Equal((1, false), (ended, Sounds.IsSoundPlaying()));
    }
}
