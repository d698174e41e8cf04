/*
 * Registers two dungeon scenes, the monsters 10701 to 10704 that live there, and three group
 * pictures. Group has KeyArt paint a lord and two servants into a place, then cuts a wide band out
 * of the result.
 */
using Realm.Content.Building;
using Realm.Content.Drawing;
using Realm.Content.Recipes.Monsters;
using Realm.Content.Recipes.Scenery;
using SkiaSharp;

namespace Realm.Content.Recipes.Features;

/// <summary>The team dungeons, and their pictures: each one's lord between two of its servants.</summary>
sealed class TeamArt : ArtList
{
    protected override void List()
    {
        Scene(Places.FrostfangPass);
        Scene(Places.CinderForge);
        Monster(10701, () => Keepers.Penguin());
        Monster(10702, Keepers.Yeti);
        Monster(10703, Keepers.Imp);
        Monster(10704, Keepers.Furnace);
        Add(Group("frostfang", Places.FrostfangPass, Keepers.Yeti, () => Keepers.Penguin()));
        Add(Group("forge", Places.CinderForge, Keepers.Furnace, Keepers.Imp));
        // This place is looked up by its number, which must be in Places.All, as Find gives null
        // otherwise.
        Add(Group("picnic", Array.Find(Places.All, place => place.Id == 1003)!, () => Pests.Ram(0xFFD860, 0xFFF6E0), () => Pests.Turnip()));
    }

    static Job Group(string name, Places.Place scene, Func<ModelData> lord, Func<ModelData> servant) =>
        Job.Recipe($"UI/Dungeon/texture/{name}", ".png", () =>
        {
            // The lord stands at 0.68 of the width, with a servant 0.18 to each side of him.
            using var whole = KeyArt.Paint(new(0, 0.86f,
            [
                new(0.50f, 3.0f, 1.3f, true, Monster: servant), new(0.68f, 2.7f, 2.2f, true, Monster: lord),
                new(0.86f, 3.0f, 1.3f, true, Monster: servant),
            ], 1), scene);
            using var band = new SKBitmap();
            // The band keeps the full width and a shape of 12 to 5, so 1200 wide gives 500 high;
            // it starts a fourteenth of the height down.
            whole.ExtractSubset(band, SKRectI.Create(0, whole.Height / 14, whole.Width, whole.Width * 5 / 12));
            // The copy gives the band pixels of its own, which it otherwise shares with the whole
            // painting.
            using var picture = band.Copy();
            return Sheet.ToPicture(picture, name);
        });
}
