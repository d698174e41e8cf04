namespace Realm.Game.Modules.Welfare;

public class CActivityMode : BaseMode<CActivityMode>
{
    public bool LeiChongTip, dailyGiftTip, monthlyCardTip;
}
