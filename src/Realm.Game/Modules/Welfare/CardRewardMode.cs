/*
 * Keeps one id, 0 until set, separate from the goodsId of the mode in Cards.
 */
namespace Realm.Game.Modules.Welfare;

[Unbuilt]
public class CardRewardMode : BaseMode<CardRewardMode>
{
    public uint goodsId;
}
