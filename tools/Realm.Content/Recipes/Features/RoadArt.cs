/*
 * Registers the art of the road of the lamps: its people, monsters, things to find, nine scenes,
 * four cards for the map, and six story paintings. List does the registering, and Pictures
 * describes the paintings as jobs that Painting creates. Tallow, Dimity and Pip have methods of
 * their own because they appear in several places, and so look alike in each. Other figures are
 * written out again where a painting needs them, so their colours have to be kept equal by hand.
 */
using Realm.Content.Building;
using Realm.Content.Drawing;
using Realm.Content.Recipes.Monsters;
using Realm.Content.Recipes.People;
using Realm.Content.Recipes.Scenery;
using static Realm.Content.Drawing.Paint;

namespace Realm.Content.Recipes.Features;

/// <summary>The road of the lamps: its people, its beasts, its places, and the pictures that end its chapters.</summary>
sealed class RoadArt : ArtList
{
    /// <summary>
    /// Each call makes a new model, so the places that use these three share the looks but no
    /// object.
    /// </summary>
    static ModelData Tallow() => Person(Bodies.Mage(0xA8A6B8, 0x74728A), Heroes.Faces[1][3], 6, 0xECEAF2);
    static ModelData Dimity() => Person(Bodies.Ranger(0x6E6884, 0x46425C), Heroes.Faces[1][0], 3, 0x3A3350);
    static ModelData Pip() => Person(Bodies.Mage(0xFFC83D, 0xE8862A), Heroes.Faces[1][1], 6, 0xC8502A);

    protected override void List()
    {
        Npc(81, () => Person(Bodies.Mage(0x6E8A4E, 0x4A5E36), Heroes.Faces[1][2], 6, 0xD8D6CC));
        Npc(82, () => Person(Bodies.Ranger(0x8FBEDC, 0x4A6E92), Heroes.Faces[1][1], 3, 0xF2C75A));
        Npc(83, Dimity);
        Npc(84, () => Person(Bodies.Ranger(0xC08A48, 0x7A4A2A), Heroes.Faces[0][2], 5, 0xE8E4DA));
        Npc(85, Tallow);
        Npc(86, () => Person(Bodies.Mage(0x3F4A8A, 0x2A3060), Heroes.Faces[1][2], 4, 0x5A3A28));
        // The painting "nightfall" repeats the arguments of 86 and 87. If either changes here, it
        // has to change there too, or the painting shows somebody else.
        Npc(87, () => Person(Bodies.Ranger(0xE8A04A, 0xA85A3A), Heroes.Faces[0][0], 1, 0xD9793A));
        Npc(89, () => Person(Bodies.Ranger(0x8AA070, 0xE8E0D0), Heroes.Faces[0][1], 5, 0xC8B48A));
        Npc(88, () => Person(Bodies.Knight(0x4A4E6A, 0x30344A, 0x6A5AA0), Heroes.Faces[0][3], 1, 0x8A8C96));

        // The three frogs in the painting "reedmere" have these same colours, written out again
        // there.
        Monster(19001, () => Companions.Frog(0x5E9A44, 0xE8E4A0));
        Monster(19002, () => Slimes.Make(0xE8D25A, Slimes.Top.Flame));
        Monster(19003, () => Woodland.Snail(0xC8342A, 0xB8D8A0));
        Monster(19004, () => Companions.Frog(0x2F6E62, 0xFFE88A));
        Monster(19005, () => Companions.Nimbus(0xC8F8EA, 0xFFF0A0));
        Monster(19011, () => Companions.Frostling(0xE4EEFA, 0xFFFFFF, 0x8AB8E8));
        Monster(19012, () => Companions.Hedgehog(0x8FD0FA, 0xEAF6FF));
        Monster(19013, Wicks.IceKing);
        // The same model as the person with number 83, here among the monsters.
        Monster(19014, Dimity);
        Monster(19021, () => Leaders.Crab(0x54424C, sails: false));
        Monster(19022, () => Pests.Bird(0xE8742A, 0xFFD080, 0xB8322A));
        Monster(19023, () => Wicks.Flame());
        Monster(19024, () => Companions.Nimbus(0xD8C4F4, 0xF4ECFF));
        Monster(19031, () => Pests.Ram(0xFBF6FF, 0xB8A8D8));
        Monster(19032, () => Pests.Ram(0x3C3554, 0x8A7AB8));
        Monster(19033, () => Pests.Bird(0x4A4C9C, 0xC8CCF4, 0xFFE08A));
        Monster(19034, () => Companions.Rabbit(0xD8C8F4, 0x8A6AD0));
        Monster(19035, () => Companions.Owl(0x4A3A6A, 0xE8DCC8));
        Monster(19036, () => Pests.Ram(0x241E4A, 0xFFD45A));

        Monster(41011, Wicks.Footprints);
        // Shares both its colours with the plant 41014, so the two match only as long as they are
        // changed together.
        Monster(41012, () => Finds.Buds(0xF4F0FF, 0x8A8AA8));
        Monster(41014, () => Props.Plant(0xF4F0FF, 0x8A8AA8));
        Monster(41013, () => Finds.Star(0xFFE27A));
        // What grows in each place, and what lies in its ground.
        Monster(41021, () => Finds.Bulrush(0x8A5434, 0xFFE07A));
        Monster(41022, () => Finds.Vein(0x6E7A6E, 0xC8683A));
        Monster(41023, () => Finds.Bells(0xA8DCFF, 0xFFFFFF));
        Monster(41024, () => Finds.Vein(0xDCE8F4, 0x5AB4F0));
        Monster(41025, () => Props.Plant(0xF0483A, 0x4A2A30));
        Monster(41026, () => Finds.Vein(0x7A6058, 0xFFC04A));
        Monster(41027, () => Finds.Bells(0x9A7AE8, 0xFFE9A0));
        Monster(41028, () => Finds.Vein(0x6A6690, 0xF4C8FF));
        Monster(41029, Finds.Sleeper);

        // These four get a scene and a card on the map; the five places added in the next line get
        // only a scene. The Id of a region names its card, so it also decides the path of the
        // file.
        Places.Place[] regions = [Places.Reedmere, Places.FrostpinePass, Places.CinderRoad, Places.StarfallHeights];
        foreach (var place in (Places.Place[])[.. regions, Places.NightOnTheCinderRoad, Places.Boathouse, Places.IceHall, Places.InsideTheLamp, Places.BehindTheLamp]) Scene(place);
        // On the map of the country each shows its lamp.
        foreach (var place in regions)
            Add(Postcards.Card($"UI/Map/texture/place{place.Id}", Places.Burning(place), 420, 252, left: 180, bottom: 190, high: 620));

        foreach (var picture in Pictures()) Add(picture);
    }

    /// <summary>
    /// Calling this creates all the jobs at once, along with their places, while the painting
    /// itself waits until a job runs. The wedding looks up place 1007 in Places.All, which has to
    /// contain it: the "!" only quiets the compiler and checks nothing. The last colour follows the
    /// light: burning places get a faint warm one, "shore" and "goodnight" a stronger dark blue,
    /// and "nightfall" none.
    /// </summary>
    static IEnumerable<Job> Pictures() =>
    [
        // The second lamp, and who sees it from the other shore.
        Painting("reedmere", Places.Burning(Places.Reedmere), new(0, 0.13f,
        [
            new(0.30f, 1.5f, 1.1f, false, Monster: () => Companions.Frog(0x5E9A44, 0xE8E4A0)),
            new(0.40f, 2.0f, 1.1f, false, Monster: () => Companions.Frog(0x5E9A44, 0xE8E4A0)),
            new(0.20f, 2.1f, 1.1f, false, Monster: () => Companions.Frog(0x5E9A44, 0xE8E4A0)),
        ], 1, 60, Rgb(0xFFD070, 0.2f))),
        Painting("shore", Places.Reedmere, new(0, 0.8f,
            [new(0.42f, 1.9f, 0.9f, true, Monster: Tallow), new(0.52f, 1.7f, 0.86f, true, Monster: Dimity)], 1, 60, Rgb(0x101640, 0.35f))),
        // The third: two girls and one match.
        Painting("match", Places.Burning(Places.FrostpinePass), new(0, 0.13f,
            [new(0.34f, 1.9f, 0.9f, false, Monster: Pip), new(0.62f, 1.9f, 0.9f, true, Monster: Dimity)], 1.1f, 60, Rgb(0xFFD070, 0.2f))),
        // The fourth, which is allowed to go out.
        Painting("nightfall", Places.NightOnTheCinderRoad, new(0, 0.1f,
        [
            new(0.30f, 1.9f, 1, false, Monster: () => Person(Bodies.Mage(0x3F4A8A, 0x2A3060), Heroes.Faces[1][2], 4, 0x5A3A28)),
            new(0.44f, 1.6f, 0.7f, true, Monster: () => Person(Bodies.Ranger(0xE8A04A, 0xA85A3A), Heroes.Faces[0][0], 1, 0xD9793A)),
        ], 1.1f, 60)),
        Painting("wedding", Places.Burning(Array.Find(Places.All, place => place.Id == 1007)!, 1800, 600), new(0, 0.5f,
        [
            new(0.42f, 1.9f, 1, false, Monster: () => Person(Bodies.Ranger(0xF0B83C, 0xC8862A), Heroes.Faces[1][3], 6, 0x8A5CC8)),
            new(0.54f, 1.9f, 1, true, Monster: () => Person(Bodies.Knight(0x7A86A8, 0x4A5478, 0x3F5FA8), Heroes.Faces[0][1], 1, 0x5A3A28)),
            new(0.84f, 1.5f, 0.9f, true, Monster: Tallow),
        ], 1.15f, 60, Rgb(0xFFD070, 0.2f))),
        // The first, turned down to a glow.
        Painting("goodnight", Places.StarfallHeights, new(0, 0.13f,
            [new(0.30f, 1.7f, 0.9f, false, Monster: Pip), new(0.40f, 1.9f, 0.9f, false, Monster: Dimity)], 1.1f, 60, Rgb(0x101640, 0.45f))),
    ];

    /// <summary>
    /// The name serves twice, for the path of the file and for the picture made from it, so two
    /// paintings must not share one.
    /// </summary>
    static Job Painting(string name, Places.Place place, KeyArt.Scene scene) => Job.Recipe($"UI/Story/texture/{name}", ".png", () =>
    {
        // The painted picture is disposed of when the function returns, after ToPicture has made
        // the result from it.
        using var picture = KeyArt.Paint(scene, place);
        return Sheet.ToPicture(picture, name);
    });
}
