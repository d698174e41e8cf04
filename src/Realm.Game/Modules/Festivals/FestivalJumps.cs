/*
 * Maps function ids to the windows and requests of new server gifts and the carnival. Where
 * several ids share a method, Id tells which one was asked for.
 */
namespace Realm.Game.Modules.Festivals;

/// <summary>The ways into the events of a new server and of festivals.</summary>
public sealed class FestivalJumps : Jumps
{
    [Jump(Function.NewServerGifts)]
    void NewServerGifts() => NewServerLimitGift_1View.Instance.OpenView();

    /// <summary>
    /// Turns the id into a type counted from 1: NewServerGift1 gives 1. This needs the seven ids to
    /// be consecutive.
    /// </summary>
    [Jump(Function.NewServerGift1, Function.NewServerGift2, Function.NewServerGift3, Function.NewServerGift4, Function.NewServerGift5,
        Function.NewServerGift6, Function.NewServerGift7)]
    void NewServerGift() => NewServerLimitGift_1View.Instance.OpenViewToType(Id - Function.NewServerGift1 + 1);

    [Jump(Function.CarnivalPage1, Function.CarnivalPage2, Function.CarnivalPage3, Function.CarnivalPage4)]
    void CarnivalPage()
    {
        // Outside the carnival the player gets a message instead of the window.
        if (TeilTavernModel.Instance.IsOpened(ActType.Carnival)) CarnivalRootView.Instance.OpenView(Id);
        else MessageManager.Show(Word("UIGuideConst_700"));
    }

    [Jump(Function.CarnivalInfo)]
    void CarnivalInfo() => CarnivalControl.Instance.RequestCarnivalInfo();
}
