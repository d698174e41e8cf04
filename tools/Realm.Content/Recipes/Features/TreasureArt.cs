/*
 * Registers the treasure and invasion monsters, the Rift's scene, and pictures cut from painted
 * scenes. Band does the cutting: it has KeyArt paint a place with its actors, takes a centred
 * piece given in fractions of the painting, and wraps this in a job. The actors repeat builders
 * and colours of the monsters registered above, so a recoloured monster has to be changed in both
 * places.
 */
using Realm.Content.Building;
using Realm.Content.Drawing;
using Realm.Content.Recipes.Monsters;
using Realm.Content.Recipes.Scenery;
using SkiaSharp;

namespace Realm.Content.Recipes.Features;

/// <summary>Treasure maps and what they lead to, the vault, and the invaders from the void.</summary>
sealed class TreasureArt : ArtList
{
    protected override void List()
    {
        Monster(41001, Buried.Cross);
        Monster(41002, Buried.Tree);
        Monster(41003, Buried.Door);
        Monster(41004, () => Pests.Mole(0xC89A3C));
        Monster(41005, () => Deep.Bones(0x1F6E78));
        // The invaders, their lords, and the captain.
        Monster(42001, () => Slimes.Make(0x6A48B8, Slimes.Top.Horns, true));
        Monster(42002, () => Woodland.Bat(0x4A2E88, 0xF08AE8));
        Monster(42003, () => Beasts.Dragonling(0x4A2E88, 0xF08AE8));
        Monster(42004, () => Deep.Golem(0x4A3A78, 0xF08AE8));
        Scene(Places.Rift);
        // A lone actor needs its type written out, since a bare new would be taken for the whole
        // array of actors.
        Add(Band("UI/VoidInvasion/texture/63101", Places.Rift, 0.5f, 0.24f, 0.5f, 1.86f,
            new KeyArt.Actor(0.5f, 2.4f, 2.2f, true, Monster: () => Beasts.Dragonling(0x4A2E88, 0xF08AE8))));
        Add(Band("UI/VoidInvasion/texture/63102", Places.Rift, 0.8f, 0.24f, 0.5f, 1.86f,
            new KeyArt.Actor(0.5f, 2.4f, 1.7f, true, Monster: () => Deep.Golem(0x4A3A78, 0xF08AE8))));
        // Both Wabao pictures share this place. Its number must be in Places.All, or Find gives
        // null.
        var field = Array.Find(Places.All, place => place.Id == 1002)!;
        Add(Band("UI/Wabao/texture/pit", field, 0.42f, 0.3f, 0.5f, 2.5f,
            new(0.5f, 2.3f, 1.9f, false, Monster: Props.Chest), new(0.31f, 2.6f, 1.35f, false, 2, "victory", 0.8f),
            new(0.70f, 2.5f, 1.1f, true, Monster: () => Pests.Mole(0xC89A3C))));
        Add(Postcards.Card("UI/Activity/texture/vault", Places.Hoard, 640, 570, left: 620, bottom: 60, high: 740));
        Add(Band("UI/Activity/texture/vault_door", Places.Hoard, 0.5f, 0.1f, 0.78f, 1.8f,
            new(0.78f, 1.9f, 2.2f, true, Monster: Props.Chest), new(0.92f, 2.4f, 1.4f, true, Monster: Props.Chest)));
        // With a shape of 0.775 this band is higher than it is wide, as suits a door.
        Add(Band("UI/Wabao/texture/door", field, 0.2f, 0.2f, 0.62f, 0.775f, new KeyArt.Actor(0.5f, 2.3f, 1.7f, true, Monster: Buried.Door)));
    }

    /// <summary>The middle of a scene: so much of its height, from so far below its top, and as wide as the window shows it.</summary>
    static Job Band(string address, Places.Place place, float at, float top, float high, float shape, params KeyArt.Actor[] actors) =>
        Job.Recipe(address, ".png", () =>
        {
            // The actors are placed by fractions of the whole painting, not of the band, so one
            // near an edge can be cut off.
            using var whole = KeyArt.Paint(new(0, at, actors, 1), place);
            using var band = new SKBitmap();
            // Shape is width over height, and the width stops at that of the painting. For the
            // pit, a painting of 1200 by 700 would give 350 high and 875 wide, starting 162 from
            // the left and 210 from the top.
            int tall = (int)(whole.Height * high), wide = Math.Min(whole.Width, (int)(tall * shape));
            // Top and high together must not exceed 1, or the band would reach below the painting.
            whole.ExtractSubset(band, SKRectI.Create((whole.Width - wide) / 2, (int)(whole.Height * top), wide, tall));
            using var picture = band.Copy();
            return Sheet.ToPicture(picture, Path.GetFileName(address));
        });
}
