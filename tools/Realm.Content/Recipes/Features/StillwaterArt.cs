/*
 * Registers the people 31 to 36, each put together from a mage's or ranger's body in two colours,
 * a face, a number and a last colour.
 */
using Realm.Content.Recipes.People;

namespace Realm.Content.Recipes.Features;

/// <summary>The people of Stillwater.</summary>
sealed class StillwaterArt : ArtList
{
    protected override void List()
    {
        // No two of the six share a face, and the numbers after the faces, 1 to 6, are used once
        // each.
        Npc(31, () => Person(Bodies.Mage(0xF4F1EA, 0x6FA8B8), Heroes.Faces[1][3], 6, 0xE8E4DA));
        Npc(32, () => Person(Bodies.Ranger(0x3F6E8A, 0x2C4A60), Heroes.Faces[0][3], 1, 0x8A8C96));
        Npc(33, () => Person(Bodies.Mage(0x7A9A5A, 0x4A6A3C), Heroes.Faces[0][0], 4, 0x3A3350));
        Npc(34, () => Person(Bodies.Ranger(0xE8A04A, 0xA85A3A), Heroes.Faces[1][0], 3, 0x7A4426));
        Npc(35, () => Person(Bodies.Mage(0x8A7AB8, 0x5A4A84), Heroes.Faces[0][1], 5, 0xD9793A));
        Npc(36, () => Person(Bodies.Mage(0x4A5A78, 0x2E3A54), Heroes.Faces[1][2], 2, 0x5A3A28));
    }
}
