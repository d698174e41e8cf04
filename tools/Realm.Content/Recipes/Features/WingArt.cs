/*
 * Registers sixteen pairs of wings, numbered 101 to 116, each given as a shape and two colours.
 * List hands every pair to Figure, which files the model under its number and renders a sprite
 * from the same recipe, so the icon follows any change to the wings.
 */
using Realm.Content.Preview;
using Realm.Content.Recipes.People;

namespace Realm.Content.Recipes.Features;

/// <summary>The wings' stages and figures. Each is its own icon.</summary>
sealed class WingArt : ArtList
{
    const int Icons = 5900, IconSize = 72;

    protected override void List()
    {
        Figure(101, () => Wings.Feathers(0xFFFFFF, 0xCFE3FF));
        Figure(102, () => Wings.Feathers(0x4A4468, 0x8A6AC8));
        Figure(103, () => Wings.Butterfly(0xFF9ACB, 0xFFE08A));
        Figure(104, () => Wings.Cape(0x3F5FA8, 0xF0BC4A));
        Figure(105, () => Wings.Feathers(0xE8C890, 0xB88A58));
        Figure(106, () => Wings.Butterfly(0x9CE07A, 0xFFF6C8));
        Figure(107, () => Wings.Membrane(0x9A72C8, 0x4A3868));
        Figure(108, () => Wings.Feathers(0x3FC8E0, 0xFF9A3C));
        Figure(109, () => Wings.Shards(0xA8E4FF, 0xFFFFFF));
        Figure(110, () => Wings.Butterfly(0xFF9A3C, 0xFFFFFF));
        Figure(111, () => Wings.Membrane(0xFF7A3C, 0x8A2820));
        Figure(112, () => Wings.Shards(0xB070F0, 0xF0D8FF));
        Figure(113, () => Wings.Feathers(0xFF5A3A, 0xFFC83A));
        Figure(114, () => Wings.Membrane(0x5AD09A, 0x1F6A54));
        Figure(115, () => Wings.Feathers(0xFFF8F0, 0xFFD86A));
        Figure(116, () => Wings.Shards(0xFFE89A, 0x8AB0FF));
    }

    void Figure(int id, Func<ModelData> make)
    {
        Wing(id, make);
        // The sprite's name is Icons plus the id, so wings 101 get icon 6001. The portrait calls
        // make again for itself instead of sharing the instance that Wing makes.
        Sprite("CommonIcon1", $"{Icons + id}", IconSize, IconSize, Portraits.Of(IconSize, () => [(make(), Contact.Actor(160))]));
    }
}
