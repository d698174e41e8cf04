using Realm.Content.Recipes.People;

namespace Realm.Content.Recipes.Features;

/// <summary>The wings' stages and figures.</summary>
sealed class WingArt : ArtList
{
    protected override void List()
    {
        Wing(101, () => Wings.Feathers(0xFFFFFF, 0xCFE3FF));
        Wing(102, () => Wings.Feathers(0x4A4468, 0x8A6AC8));
        Wing(103, () => Wings.Butterfly(0xFF9ACB, 0xFFE08A));
        Wing(104, () => Wings.Cape(0x3F5FA8, 0xF0BC4A));
        Wing(105, () => Wings.Feathers(0xE8C890, 0xB88A58));
        Wing(106, () => Wings.Butterfly(0x9CE07A, 0xFFF6C8));
        Wing(107, () => Wings.Membrane(0x9A72C8, 0x4A3868));
        Wing(108, () => Wings.Feathers(0x3FC8E0, 0xFF9A3C));
        Wing(109, () => Wings.Shards(0xA8E4FF, 0xFFFFFF));
        Wing(110, () => Wings.Butterfly(0xFF9A3C, 0xFFFFFF));
        Wing(111, () => Wings.Membrane(0xFF7A3C, 0x8A2820));
        Wing(112, () => Wings.Shards(0xB070F0, 0xF0D8FF));
        Wing(113, () => Wings.Feathers(0xFF5A3A, 0xFFC83A));
        Wing(114, () => Wings.Membrane(0x5AD09A, 0x1F6A54));
        Wing(115, () => Wings.Feathers(0xFFF8F0, 0xFFD86A));
        Wing(116, () => Wings.Shards(0xFFE89A, 0x8AB0FF));
    }
}
