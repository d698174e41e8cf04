using Realm.Content.Recipes.Monsters;
using Realm.Content.Recipes.Scenery;

namespace Realm.Content.Recipes.Features;

/// <summary>The beasts that guilds fight together, the robbers on their land, and where they are found.</summary>
sealed class GuildBossArt : ArtList
{
    protected override void List()
    {
        Scene(Places.TitansRest);
        Add(Postcards.Card("UI/Guild/texture/lair", Places.TitansRest, 552, 576, left: 760, bottom: 40, high: 720));
        Monster(16101, () => Pests.Ram(0x5A5E88, 0xFFD860));
        Monster(16102, () => Companions.Frog(0x4A8A5A, 0xF0E8A8));
        Monster(16103, () => Beasts.Dragonling(0xC83A40, 0xFFD070));

        // The robbers of Banner Green, and their wood.
        Scene(Places.MagpieThicket);
        Add(Postcards.Card("UI/Guild/texture/thicket", Places.MagpieThicket, 706, 246, left: 620, bottom: 170, high: 330));
        Monster(16201, () => Pests.Bird(0x2E3254, 0xF6F4FF, 0x4A90D8));
        Monster(16202, () => Pests.Bird(0x24504E, 0xF6F4E8, 0xE8B04A));
        Monster(16203, () => Pests.Bird(0x4A2A5E, 0xFFF0F8, 0xFFC83D));
    }
}
