using Realm.Content.Building;
using Realm.Content.Recipes.Scenery;
using Realm.Content.Recipes.Sounds;

namespace Realm.Content.Recipes;

/// <summary>Everything that is made by code. A file of the same address in the content folder takes its place.</summary>
static class AllRecipes
{
    public static IEnumerable<Job> Jobs(string source) =>
        [.. PictureFonts.Jobs(source), .. KeyArt.Jobs(source), RoleStage.Job(), .. GameSprites.Pictures(), .. SceneJobs.All(),
            .. HudPictures.Jobs(), .. Postcards.Jobs(), .. SoundJobs.All(), .. ModelList.Jobs(), .. StoryArt.Jobs(),
            .. TeamArt.Jobs(), .. Film.Jobs(source), .. DungeonArt.Jobs(source), .. ShopArt.Jobs(source)];
}
