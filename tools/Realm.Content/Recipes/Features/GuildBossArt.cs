using Realm.Content.Recipes.Monsters;
using Realm.Content.Recipes.Scenery;

namespace Realm.Content.Recipes.Features;

/// <summary>The beasts that guilds fight together, and where they do.</summary>
sealed class GuildBossArt : ArtList
{
    protected override void List()
    {
        Scene(Places.TitansRest);
        Add(Postcards.Card("UI/Guild/texture/lair", Places.TitansRest, 552, 576, left: 760, bottom: 40, high: 720));
        Monster(16101, () => Pests.Ram(0x5A5E88, 0xFFD860));
        Monster(16102, () => Companions.Frog(0x4A8A5A, 0xF0E8A8));
        Monster(16103, () => Beasts.Dragonling(0xC83A40, 0xFFD070));
    }
}
