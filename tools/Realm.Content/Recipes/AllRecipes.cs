using Realm.Content.Building;
using Realm.Content.Recipes.Scenery;
using Realm.Content.Recipes.Sounds;

namespace Realm.Content.Recipes;

/// <summary>Everything that is made by code. A file of the same address in the content folder takes its place.</summary>
static class AllRecipes
{
    public static IEnumerable<Job> Jobs(string source) =>
        PictureFonts.Jobs(source).Concat(KeyArt.Jobs(source)).Concat([RoleStage.Job(), .. GameSprites.Pictures(), .. SceneJobs.All()])
            .Concat(HudPictures.Jobs()).Concat(Postcards.Jobs()).Concat(SoundJobs.All()).Concat(Film.Jobs(source))
            // Read while the builder listens for faults.
            .Concat(Listed(source));

    static IEnumerable<Job> Listed(string source)
    {
        foreach (var job in Art.Of(source).Jobs) yield return job;
    }
}
