/*
 * Lists the monsters numbered 17101 to 17405 and the places that go with them. Each place is
 * registered as a scene, and the three gates and two of the other places also become cards for the
 * boss pages. Scenes and cards draw on the same Places entries, so a change to a place shows in
 * both.
 */
using Realm.Content.Recipes.Monsters;
using Realm.Content.Recipes.Scenery;

namespace Realm.Content.Recipes.Features;

/// <summary>The dark bosses, the keepers of the gates and the fallen stars.</summary>
sealed class DarkBossArt : ArtList
{
    protected override void List()
    {
        // The order counts: the index plus one becomes the file name below, so EmberGate is men1
        // and StarGate men3.
        Places.Place[] gates = [Places.EmberGate, Places.TideGate, Places.StarGate];
        // The spread adds the gates to the scenes, so a new gate needs adding only to the array
        // above.
        foreach (var place in (Places.Place[])[Places.FirstDusk, Places.SecondDusk, Places.LastDusk, Places.FieldOfStars, .. gates]) Scene(place);
        foreach (var (gate, place) in gates.Index())
            Add(Postcards.Card($"UI/Boss/texture/men{gate + 1}", place, 300, 400, left: 795, bottom: 150, high: 640));
        Add(Postcards.Card("UI/Boss/texture/dusk", Places.SecondDusk, 596, 630, left: 700, bottom: 20, high: 740));
        Add(Postcards.Card("UI/Boss/texture/stars", Places.FieldOfStars, 596, 630, left: 700, bottom: 20, high: 740));
        Monster(17101, () => Companions.Owl(0x3A3454, 0x8A80B0));
        Monster(17102, () => Stuffed.Dummy(0x5A4A6A, Stuffed.Wears.StrawHat));
        Monster(17103, () => Companions.Nimbus(0x4A4468, 0xB080F0));
        Monster(17111, () => Woodland.Mushroom(0x3A3050, 0x8A7AC0, true));
        Monster(17112, () => Deep.Golem(0x54484C, 0xFF7A3C));
        Monster(17113, () => Constellations.Tailor());
        Monster(17121, () => Companions.NineTails(0x24203A, 0x9A8AE8));
        Monster(17122, () => Woodland.Snail(0x2E2A44, 0xE8C86A));
        Monster(17123, () => Beasts.Dragonling(0x2A2440, 0x6A5AA8));
        Monster(17201, () => Deep.Golem(0xA85A3A, 0xFFB040));
        Monster(17202, () => Deep.Golem(0x3A7A9A, 0x8AF0E8));
        Monster(17203, () => Deep.Golem(0x5A4A9A, 0xF0E0A0));
        Monster(17401, () => Pests.Ram(0x6A6AC8, 0xFFE8A0));
        Monster(17402, () => Constellations.Scales());
        Monster(17403, () => Constellations.Whale());
        Monster(17404, () => Constellations.Archer());
        Monster(17405, () => Slimes.Make(0x8A7AF0, Slimes.Top.Crown, true));
    }
}
