/*
 * Opens the festival's window at the wanted part, or tells the player that it is over.
 */
namespace Realm.Game.Modules.Festivals.NewYear;

/// <summary>The ways to a festival and to each of its parts.</summary>
public sealed class NewYearJumps : Jumps
{
    [Jump(Function.Festival, Function.FestivalLogin, Function.RobberHunt, Function.FestivalMonster, Function.FestivalSpending,
        Function.FestivalRecharge, Function.BlackMarket, Function.TributeGifts, Function.LanternOffer)]
    void Festival()
    {
        if (!QuietGate(Id, "UIGuideConst_4400")) return;
        // The festival as a whole is over only when all eight parts are; a part is judged by its
        // own clock.
        bool over = Id == Function.Festival ? NewYearActivityMode.Instance.IsOutTime() : NewYearActivityMode.Instance.IsOutTime((uint)Id);
        if (over) Tell("UIGuideConst_4300");
        else NewYearActivityView.Instance.OpenView((uint)Id);
    }
}
