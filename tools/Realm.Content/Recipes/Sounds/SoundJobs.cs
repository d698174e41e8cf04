/*
 * Turns track makers into .wav recipe jobs; a maker runs inside its job's delegate, and
 * Track.Finish then levels the samples.
 */
using Realm.Content.Building;

namespace Realm.Content.Recipes.Sounds;

static class SoundJobs
{
    public static IEnumerable<Job> All()
    {
        foreach (var (address, make) in Effects.All.Concat(Cries.All)) yield return Sound(address, make);
        foreach (var (id, loops, make) in Sounds.Music.All) yield return Music(id, loops, make);
        yield return Job.Recipe("Music/Cg/110060", ".wav", () => Sounds.Music.Opening().Finish("110060", 0.62f, fade: true));
        yield return Job.Recipe("Music/Cg/110061", ".wav", () => Sounds.Music.Darkness().Finish("110061", 0.62f, fade: true));
    }

    public static Job Sound(string address, Func<Track> make) =>
        Job.Recipe($"Music/{address}", ".wav", () => make().Finish(address, 0.7f, mono: true));

    /// <summary>
    /// A loop skips the 20 ms fade-out of Finish, which would otherwise be heard as a dip at the
    /// seam.
    /// </summary>
    public static Job Music(string id, bool loops, Func<Track> make) =>
        Job.Recipe($"Music/Scene/{id}", ".wav", () => make().Finish(id, 0.62f, fade: !loops));
}
