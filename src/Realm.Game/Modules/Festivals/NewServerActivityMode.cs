/*
 * Answers questions about gifts and activities with fixed values, whatever id or type is passed.
 * NewServerGiftClickState is a plain field that callers can set.
 */
namespace Realm.Game.Modules.Festivals;

[Unbuilt]
public class NewServerActivityMode : BaseMode<NewServerActivityMode>
{
    public const int UPDATE_GIFT = 322;

    public bool ShowGiftTip => false;
    public bool IsBuyedWithGiftType(byte type) => false;
    public bool IsOver(uint activity) => false;
    public bool NewServerGiftClickState;
    public bool IsOutTime(uint id) => true;
    public bool ShowTip(uint id) => false;
}
