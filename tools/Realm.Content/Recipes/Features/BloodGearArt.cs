/*
 * Lists the five halls of the ruin with a card each, the scene and card of its heart, and two
 * groups of five creatures. The creatures come from shared makers and differ within a maker by
 * their colours.
 */
using Realm.Content.Recipes.Monsters;
using Realm.Content.Recipes.Scenery;

namespace Realm.Content.Recipes.Features;

/// <summary>The halls of the blood ruin with their guardians, and the blood bosses below.</summary>
sealed class BloodGearArt : ArtList
{
    protected override void List()
    {
        // The order matters: the index plus one ends the card's address, so ThirstyHalls becomes
        // xmyj_tu1 and FirstHeart xmyj_tu5.
        Places.Place[] halls = [Places.ThirstyHalls, Places.PaleStair, Places.IronNave, Places.DrownedCrypt, Places.FirstHeart];
        for (int chapter = 0; chapter < halls.Length; chapter++)
        {
            Scene(halls[chapter]);
            Add(Postcards.Card($"TextureTemp/texture/ui/texture/xmyj_tu{chapter + 1}", halls[chapter], 868, 570, left: 300, bottom: 30, high: 760));
        }
        // Kept out of the array because its card has another address, size and cut.
        Scene(Places.HeartOfRuin);
        Add(Postcards.Card("UI/Boss/texture/blood", Places.HeartOfRuin, 596, 630, left: 700, bottom: 20, high: 740));
        Monster(36101, () => Beasts.Cub(0x8A3A3A, 0xE8B0A0, false));
        Monster(36102, () => Deep.Bones(0xB88AA0));
        Monster(36103, () => Deep.Golem(0x5A5460, 0xFF7A3A));
        Monster(36104, () => Leaders.DrownedKing(0x7A2A3A));
        Monster(36105, () => Beasts.Dragonling(0xA82438, 0xFFB08A));
        Monster(17501, () => Souls.Make(0xC8283A, 0xFFD0B0, Souls.Memory.Lion));
        Monster(17502, () => Deep.Bones(0x9A2038));
        Monster(17503, () => Woodland.Boar(0x9A3438, 0x4A1820));
        Monster(17504, () => Deep.Golem(0x7A3038, 0xFF5A5A));
        Monster(17505, () => Companions.Phoenix(0xB01E34, 0xFFC8A0, 0xFF5A4A));
    }
}
