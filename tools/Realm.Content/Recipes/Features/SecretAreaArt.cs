/*
 * Registers two scenes, a postcard made from each, and the monsters 16501 to 16507. The monsters
 * come from shared builders given colours of their own, so a change to such a builder shows here
 * too.
 */
using Realm.Content.Recipes.Monsters;
using Realm.Content.Recipes.Scenery;

namespace Realm.Content.Recipes.Features;

/// <summary>The guilds' secret grove and the floors below their halls, with all who live there.</summary>
sealed class SecretAreaArt : ArtList
{
    protected override void List()
    {
        Scene(Places.Cloverdeep);
        Scene(Places.BelowTheHall);
        // Each card names the same place as a scene above, so a change to that place alters both.
        Add(Postcards.Card("UI/Guild/texture/grove", Places.Cloverdeep, 310, 576, left: 700, bottom: 110, high: 560));
        Add(Postcards.Card("UI/Guild/texture/below", Places.BelowTheHall, 560, 420, left: 700, bottom: 90, high: 520));
        Monster(16501, () => Woodland.Mushroom(0x5FA84C, 0xF6F0A8, angry: true));
        Monster(16502, () => Pests.Ram(0x3F7A5A, 0xF0C060));
        Monster(16503, () => Companions.Stoneling(0xC0B8A8, 0xE87AA0));
        Monster(16504, () => Leaders.Thicket(0x2F7A56, 0xFFC83D));
        Monster(16505, () => Deep.Bones(0x3A6A8A));
        Monster(16506, () => Deep.Golem(0x7A6A86, 0xFFB04A));
        Monster(16507, () => Beasts.Dragonling(0x4A3A7A, 0xFFD88A));
    }
}
