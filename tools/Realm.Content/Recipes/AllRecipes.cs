using Realm.Content.Building;
using Realm.Content.Recipes.Scenery;

namespace Realm.Content.Recipes;

/// <summary>Everything that is made by code. A file of the same address in the content folder takes its place.</summary>
static class AllRecipes
{
    public static IEnumerable<Job> Jobs() => [.. SceneJobs.All(), .. ModelList.Jobs()];
}
