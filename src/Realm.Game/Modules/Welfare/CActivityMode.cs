/*
 * Holds plain fields, so writing a flag here raises no DataUpdate by itself.
 */
namespace Realm.Game.Modules.Welfare;

[Unbuilt]
public class CActivityMode : BaseMode<CActivityMode>
{
    public bool LeiChongTip, dailyGiftTip, monthlyCardTip;
    /// <summary>
    /// Starts empty, not null, so it can be enumerated before any card arrives.
    /// </summary>
    public List<PMonthCard> monthCardData = [];
    public void UpdateLivenessInfo() { }
}
