/*
 * Lists the world bosses with their homes, and the guests of honour, who get a portrait besides
 * their model. Homes drives the scenes and cards, while the models are listed one by one under the
 * same ids. Guest passes one maker to both the monster and Portrait, so the picture shows the
 * creature that is registered.
 */
using Realm.Content.Building;
using Realm.Content.Drawing;
using Realm.Content.Preview;
using Realm.Content.Recipes.Monsters;
using Realm.Content.Recipes.Scenery;

namespace Realm.Content.Recipes.Features;

/// <summary>The leaders of the world, where they live, and the guests of honour with their portraits.</summary>
sealed class BossArt : ArtList
{
    const int PortraitSize = 480;

    /// <summary>
    /// The boss number ends the card's address, so it has to agree with the ids given to Monster
    /// below.
    /// </summary>
    static (int Boss, Places.Place Place)[] Homes =>
    [
        (17001, Places.WreckersBay), (17002, Places.BrambleGate), (17003, Places.Lanternfall), (17004, Places.WhiteSaddle), (17005, Places.DrownedCourt), (17006, Places.BrokenSky),
    ];

    protected override void List()
    {
        foreach (var (_, place) in Homes) Scene(place);
        foreach (var (boss, place) in Homes) Add(Postcards.Card($"UI/Boss/texture/place{boss}", place, 596, 630, left: 700, bottom: 20, high: 740));
        Monster(17001, () => Leaders.Crab());
        Monster(17002, () => Leaders.Thicket());
        Monster(17003, () => Leaders.Moth());
        Monster(17004, () => Leaders.Mammoth());
        Monster(17005, () => Leaders.DrownedKing());
        Monster(17006, () => Companions.Phoenix(0x4A62C8, 0xE8F0FF, 0xFFE24A));
        Guest(17301, () => Pests.Bird(0xF0C040, 0xFFF4C8, 0xE05A4A));
        Guest(17302, () => Companions.Piglet(0xFFE08A, 0xF0B050));
        Guest(17303, () => Beasts.Cub(0xF0A870, 0xFFF0DC));
        Guest(17304, () => Companions.Hedgehog(0x9AA4C0, 0xE8ECF8));
        Guest(17305, () => Leaders.Bear());
        Guest(17306, () => Companions.Rabbit(0xF0F0FF, 0xB0A0F0));
    }

    /// <summary>A guest of honour hangs in the window, too.</summary>
    void Guest(int id, Func<ModelData> make)
    {
        Monster(id, make);
        Add(Portrait($"UI/Boss/texture/bossHead/{id}00", make));
    }

    /// <summary>The whole creature, as large as the picture allows.</summary>
    internal static Job Portrait(string address, Func<ModelData> make) => Job.Recipe(address, ".png", () =>
    {
        var model = make();
        // The first part alone sets scale and position, so a model needs at least one, and
        // anything that sticks out of it is not allowed for.
        var mesh = model.Parts[0].Mesh;
        var size = mesh.Max - mesh.Min;
        // Leaves 20 pixels free on each side and fits the larger of height and width, with a
        // little slack. A mesh 2 high and 1 wide gives 440 / 2.16, about 204 pixels to the unit.
        float zoom = (PortraitSize - 40) / MathF.Max(size.Y * 1.08f, MathF.Max(size.X, size.Z) * 1.02f);
        // The origin is shifted by the scaled middle height, which centres the creature
        // vertically; sideways there is no such correction.
        var studio = new Studio(PortraitSize, PortraitSize, 2)
        {
            Zoom = zoom, Origin = new(PortraitSize / 2f, PortraitSize / 2f - (mesh.Min.Y + mesh.Max.Y) / 2 * zoom), OutlinePixels = 4, Tilt = 8,
        };
        studio.Draw(model, Contact.Actor(118));
        using var picture = studio.Develop();
        return Sheet.ToPicture(picture, model.Name);
    });
}
