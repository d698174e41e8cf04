/*
 * Binds four activity numbers to their pages and opens the window on one of them. OpenView turns
 * its parameter into such a number and goes on only if TeilTavernModel says that the activity is
 * open.
 */
namespace Realm.Game.Modules.EventGames.Tavern;

/// <summary>The tavern, which opens at weekends.</summary>
public sealed class TeilTavernView : EventActWindow<TeilTavernView>
{
    public override string url => "UI/NationalDay/TeilTavernView.assetbundle";

    [Child("grid_btns")] UIGrid grid_btns;
    [Child("go_child")]  PageHost go_child;

    protected override ActType Type => ActType.NationalDay;
    protected override UIGrid Tabs => grid_btns;
    protected override PageHost Host => go_child;

    public override void Init()
    {
        Page<TeilTavern_PetView>(100011);
        Page<TeilTavern_TaskView>(100012);
        Page<TeilTavern_ShopView>(100013);
        Page<TeilTavern_GiftView>(100014);
    }

    public override void OpenView(object? param)
    {
        // A parameter that is null, no number or an unknown way keeps the present tab. A result of
        // 0 skips the check below.
        uint wanted = int.TryParse(param?.ToString(), out int way) ? ActOf(way) : curShowAct;
        if (wanted != 0 && !TeilTavernModel.Instance.IsOpened(wanted))
        {
            MessageManager.Show(Word("TeilTavernView_100"));
            return;
        }
        // Stored only after the check, so a refusal leaves the chosen tab as it was.
        curShowAct = wanted;
        base.OpenView(param);
    }

    uint ActOf(int way) => way switch
    {
        Function.TavernPage1 => 100011, Function.TavernPage2 => 100012, Function.TavernPage3 => 100013, Function.TavernPage4 => 100014, _ => curShowAct,
    };
}
