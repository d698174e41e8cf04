/*
 * Lists the recipes for the monsters, the things that lie about and the people of the town and
 * fields. Most entries give a number and a lambda that calls a shared builder with its own
 * colours; people combine a body from Bodies with a face from Heroes. List only registers these,
 * so each lambda does its work when it is called.
 */
using Realm.Content.Recipes.Monsters;
using Realm.Content.Recipes.People;

namespace Realm.Content.Recipes.Features;

/// <summary>Who lives in the town, the fields and the first dungeons, and what lies about there.</summary>
sealed class FieldArt : ArtList
{
    protected override void List()
    {
        // Stands in for those that a small install is still to fetch.
        Monster(10000, () => Slimes.Make(0xC4CCDC, Slimes.Top.None));
        Monster(10001, () => Slimes.Make(0x4CC274, Slimes.Top.Leaf));
        Monster(10002, () => Slimes.Make(0xFF9445, Slimes.Top.Flame));
        Monster(10003, () => Slimes.Make(0x6FC8F0, Slimes.Top.Ice));
        Monster(10004, () => Slimes.Make(0xFFC74A, Slimes.Top.Crown));
        Monster(10009, () => Slimes.Make(0xE8557F, Slimes.Top.Horns, true));
        // Without arguments the builder uses its own default colours. The entry after it passes
        // others, to get a second kind from the same figure.
        Monster(10101, () => Woodland.Mushroom());
        Monster(10102, () => Woodland.Mushroom(0x8A5CC8, 0xC8F0A0, true));
        Monster(10201, () => Woodland.Boar());
        Monster(10202, () => Woodland.Boar(0x6F7688, 0x3F4458));
        Monster(10301, () => Woodland.Bat());
        Monster(10302, () => Woodland.Bat(0xB84A5C, 0xF08A6A));
        Monster(10401, () => Woodland.Snail());
        Monster(10501, () => Deep.Bones());
        Monster(10502, () => Deep.Bones(0xB83A44));
        Monster(10601, () => Deep.Golem());
        Monster(10602, () => Deep.Golem(0x8A6A58, 0xFF8A3C));
        // What is gathered, what hurts, and the stone of a fallen boss.
        Monster(40001, () => Props.Plant(0xB9A0FF, 0xFFFFFF));
        Monster(40002, () => Props.Plant(0xFFC83D, 0xE8702B));
        // These builders need no colours, so the method itself is handed over in place of a
        // lambda.
        Monster(40003, Props.Chest);
        Monster(40004, Props.Spikes);
        Monster(40005, Props.Spout);
        Monster(990001, Props.HeadStone);
        // Shows newcomers around.
        Monster(600006, () => Beasts.Dragonling(0x7FC8F0, 0xFFF3D0));

        // Faces is read by row and column, and a wrong index fails when the lambda runs, not while
        // List does. Twelve people share eight faces: 21 and 4, 1 and 11, 5 and 8, and 6 and 10
        // have the same one and differ by body, colour and the number after the face.
        Npc(21, () => Person(Bodies.Mage(0x5A6A8A, 0x3A4660), Heroes.Faces[0][3], 7, 0xE8E4DA));
        Npc(1, () => Person(Bodies.Knight(0x3F8E9C, 0x2C6470, 0x2C6470), Heroes.Faces[1][1], 4, 0x7A4426));
        Npc(2, () => Person(Bodies.Mage(0x9A5A3A, 0x6A3A28), Heroes.Faces[0][0], 5, 0x7A4426));
        Npc(3, () => Person(Bodies.Ranger(0x8A5A44, 0x5A3A30), Heroes.Faces[0][2], 1, 0x3A3350));
        Npc(4, () => Person(Bodies.Mage(0xE8E4F0, 0x7A86B8), Heroes.Faces[0][3], 4, 0xF3F1FA));
        Npc(5, () => Person(Bodies.Mage(0xE87A9A, 0xB84A6A), Heroes.Faces[1][0], 6, 0xF2C75A));
        Npc(6, () => Person(Bodies.Knight(0x7A86A8, 0x4A5478, 0x3F5FA8), Heroes.Faces[0][1], 1, 0x5A3A28));
        Npc(7, () => Person(Bodies.Ranger(0xF0B83C, 0xC8862A), Heroes.Faces[1][3], 6, 0x8A5CC8));
        Npc(8, () => Person(Bodies.Mage(0x4A4468, 0x332E4C), Heroes.Faces[1][0], 2, 0xE8E4DA));
        Npc(9, () => Person(Bodies.Ranger(0xC8A45A, 0x8A6A3A), Heroes.Faces[1][2], 3, 0x3A3350));
        Npc(10, () => Person(Bodies.Ranger(0xB84A3C, 0x6A3428), Heroes.Faces[0][1], 5, 0xD9793A));
        Npc(11, () => Person(Bodies.Mage(0xFFC83D, 0xE8862A), Heroes.Faces[1][1], 6, 0xC8502A));
    }
}
