/*
 * Tests the spoken lines at three levels: the clips named by the commands of SpeechFactory, the
 * luck and cooldown of a single command, and SpeechMgr choosing a voice by job. Rolls.Use supplies
 * the random numbers, which makes the outcome of a run predictable.
 */
using Realm.Engine.Packages;
using Realm.Game.Resources;

namespace Realm.Game.Tests.Resources;

public sealed class SpeechTests : WindowTest
{
    [Fact]
    public void Every_line_of_the_29_moments_has_a_clip()
    {
        var files = new PackageFiles(PackageFiles.FindInstall());
        // Tries the numbers -1 to 31; those without a command give null, which OfType drops.
        var commands = Enumerable.Range(-1, 33).Select(SpeechFactory.GetSpeechComand).OfType<BaseCommand>().ToList();
        Assert.Equal(29, commands.Count);
        foreach (var command in commands)
            foreach (string line in command.soundList)
            {
                var clip = files.Open(SoundMgr.Instance.GetSpeechSoundAssetPath(line, command.roleType)).Load<SoundData>();
                // The loudest sample must reach 0.3, so a silent clip fails.
                Assert.InRange(clip.Samples.Max(static sample => (float)sample), 0.3f, 1);
            }
    }

    [Fact]
    public void A_line_needs_luck_and_only_a_spoken_one_starts_the_cooldown()
    {
        var command = new MagicAttackedAndHurtOverPercent10Command();
        // A first roll of 41 fails and 40 passes; the second roll picks the line. The failure
        // starts no cooldown, as the next run speaks at once.
        Rolls.Use([41], command.Run);
        Assert.Equal("", command.curSoundId);
        Rolls.Use([40, 1], command.Run);
        // After 570 frames the command is still resting; 60 more are enough.
        Frames(19 * 30);
        Rolls.Use([1], command.Run);
        Assert.Equal("20009", command.curSoundId);
        Frames(2 * 30);
        Rolls.Use([1, 0], command.Run);
        Assert.Equal("20008", command.curSoundId);
    }

    [Theory]
    [InlineData(1, null)]
    [InlineData(2, "20017")]
    [InlineData(3, "30014")]
    public void Two_jobs_have_a_voice_which_says_one_thing_at_a_time(byte job, string? line)
    {
        MeVo.instance.job = job;
        var speech = new SpeechMgr();
        speech.PlayFailedSpeech();
        Frames(3);
        Assert.Equal(line, Array.Find(["20017", "30014"], SoundMgr.Instance.IsPlaying));
        // No rolls are supplied: with no voice, or one still speaking, nothing should be drawn.
        Rolls.Use([], speech.PlayWinSpeech);
    }
}
