/*
 * Registers eight scenes, one group picture and four characters. The people in the picture and the
 * characters are both put together by Person from a body, a face out of Heroes.Faces and some
 * numbers, inside callbacks.
 */
using Realm.Content.Building;
using Realm.Content.Drawing;
using Realm.Content.Recipes.People;
using Realm.Content.Recipes.Scenery;
using static Realm.Content.Drawing.Paint;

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
        Add(Job.Recipe("UI/Story/texture/secondname", ".png", () =>
        {
            // Six figures stand from left to right, at 0.18 to 0.84, before a burning version of
            // place 1001. Find gives null if no place has that number, and the exclamation mark
            // doesn't check it, so 1001 must stay in Places.All.
            using var picture = KeyArt.Paint(new(0, 0.13f,
            [
                new(0.18f, 2.0f, 1, false, Monster: () => Person(Bodies.Mage(0x7A54B0, 0xE3C6FF), Heroes.Faces[1][2], 4, 0xD8D0E8)),
                new(0.30f, 1.5f, 1, false, Monster: () => Person(Bodies.Ranger(0xC8862A, 0x8A5A34), Heroes.Faces[0][1], 5, 0x6A4A34)),
                new(0.44f, 2.1f, 0.75f, false, Monster: () => Person(Bodies.Ranger(0xF0B83C, 0xC8862A), Heroes.Faces[1][3], 3, 0xE0702C)),
                new(0.58f, 2.1f, 0.75f, true, Monster: () => Person(Bodies.Mage(0x3F4A8A, 0x2A3060), Heroes.Faces[1][0], 4, 0x5A3A28)),
                new(0.72f, 1.6f, 1, true, Monster: () => Person(Bodies.Knight(0x7A86A8, 0x4A5478, 0x3F5FA8), Heroes.Faces[0][1], 1, 0x5A3A28)),
                new(0.84f, 2.0f, 1, true, Monster: () => Person(Bodies.Ranger(0xE86A8A, 0x8A3A5A), Heroes.Faces[1][1], 6, 0xF0D070)),
            ], 1.1f, 60, Rgb(0xFFC890, 0.28f)), Places.Burning(Array.Find(Places.All, place => place.Id == 1001)!));
            // The painted picture is disposed when the callback ends, so it has to be turned into
            // the result in here.
            return Sheet.ToPicture(picture, "secondname");
        }));
        Npc(1201, () => Person(Bodies.Mage(0x2F8A94, 0xBFE8E0), Heroes.Faces[1][2], 2, 0x2A4A50));
        Npc(1202, () => Person(Bodies.Knight(0x8A3A34, 0x4A2A2E, 0x6A2A2A), Heroes.Faces[0][2], 5, 0x9A9098));
        // Wears the same two robe colours as the first figure in the group picture, but with
        // another face.
        Npc(1203, () => Person(Bodies.Mage(0x7A54B0, 0xE3C6FF), Heroes.Faces[1][0], 3, 0xE8D8F8));
        Npc(1204, () => Person(Bodies.Mage(0xF4ECD0, 0xD8A83C), Heroes.Faces[0][3], 7, 0xF4F4F4));
    }
}
