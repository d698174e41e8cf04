using Realm.Content.Recipes.People;
using Realm.Content.Recipes.Scenery;

namespace Realm.Content.Recipes.Features;

/// <summary>The places of both changes of job, and those who keep the doors to the four stages.</summary>
sealed class JobChangeArt : ArtList
{
    protected override void List()
    {
        Scene(Places.Roost);
        Scene(Places.DawnAltar);
        Scene(Places.NoonAltar);
        Scene(Places.GatheringPlace);
        Scene(Places.SunkenBelfry);
        Scene(Places.AshThrone);
        Scene(Places.HollowChoir);
        Scene(Places.LastGate);
        Npc(1201, () => Person(Bodies.Mage(0x2F8A94, 0xBFE8E0), Heroes.Faces[1][2], 2, 0x2A4A50));
        Npc(1202, () => Person(Bodies.Knight(0x8A3A34, 0x4A2A2E, 0x6A2A2A), Heroes.Faces[0][2], 5, 0x9A9098));
        Npc(1203, () => Person(Bodies.Mage(0x7A54B0, 0xE3C6FF), Heroes.Faces[1][0], 3, 0xE8D8F8));
        Npc(1204, () => Person(Bodies.Mage(0xF4ECD0, 0xD8A83C), Heroes.Faces[0][3], 7, 0xF4F4F4));
    }
}
