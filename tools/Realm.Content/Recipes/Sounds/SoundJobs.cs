using Realm.Content.Building;

namespace Realm.Content.Recipes.Sounds;

static class SoundJobs
{
    public static IEnumerable<Job> All()
    {
        foreach (var (address, make) in Effects.All.Concat(Cries.All))
            yield return Job.Recipe($"Music/{address}", ".wav", () => make().Finish(address, 0.7f, mono: true));
        foreach (var (id, loops, make) in Music.All)
            yield return Job.Recipe($"Music/Scene/{id}", ".wav", () => make().Finish(id, 0.62f, fade: !loops));
        yield return Job.Recipe("Music/Cg/110060", ".wav", () => Music.Opening().Finish("110060", 0.62f, fade: true));
        yield return Job.Recipe("Music/Cg/110061", ".wav", () => Music.Darkness().Finish("110061", 0.62f, fade: true));
    }
}
