namespace Realm.Game.Modules.Festivals.Carnival;

/// <summary>The carnival: its tasks and the mall for points, the showmen's boxes, gifts for recharges, and fireworks.</summary>
public sealed class CarnivalRootView : EventActWindow<CarnivalRootView>
{
    const uint Tasks = 100015, SuperGift = 100016, PearlGift = 100017, FeuerwerkGift = 100018;

    const float EndCheck = 2;

    public override string url => "UI/Carnival/CarnivalRootView.assetbundle";
    public override bool IsShowMoney => true;

    [Child("btn_help")]         Button btn_help;
    [Child("go_funcBtns/grid_")] UIGrid grid_;
    [Child("go_child")]         PageHost go_child;

    protected override ActType Type => ActType.Carnival;
    protected override UIGrid Tabs => grid_;
    protected override PageHost Host => go_child;

    public override void Init()
    {
        btn_help.onClick = static _ => RulesView.instance.ShowWindow(Function.CarnivalPage1);
        Page<CarnivalView>(Tasks);
        Page<CarnivalView_SuperGift>(SuperGift);
        Page<CarnivalView_PearlGift>(PearlGift);
        Page<CarnivalView_FeuerwerkGift>(FeuerwerkGift);
    }

    public override void HandleAfterOpenView()
    {
        base.HandleAfterOpenView();
        // A card may lead here when all is over: then the tasks stand here until the next look.
        if (curShowAct == 0) go_child.Open<CarnivalView>();
        Opening.Repeat(EndCheck, EndCheck, 0, CloseWhenOver);
    }

    void CloseWhenOver()
    {
        if (!TeilTavernModel.Instance.IsOpened(Type)) CloseView();
    }

    /// <param name="param">The way to a page, or that and 1 for the mall.</param>
    public override void OpenView(object? param)
    {
        if (param is uint[] and [var way, .. var option])
        {
            curShowAct = GetActId(way);
            CarnivalView.Instance.openType = option.FirstOrDefault();
        }
        else if (uint.TryParse(param?.ToString(), out uint page)) curShowAct = GetActId(page);
        base.OpenView(param);
    }

    protected override uint PageOf(uint act) => GetActId(GetPId(act));

    public uint GetActId(uint pId) => (int)pId switch
    {
        Function.CarnivalPage2 => SuperGift, Function.CarnivalPage3 => PearlGift, Function.CarnivalPage4 => FeuerwerkGift, _ => Tasks,
    };

    public uint GetPId(uint actId) => (uint)(actId switch
    {
        SuperGift => Function.CarnivalPage2, PearlGift => Function.CarnivalPage3, FeuerwerkGift => Function.CarnivalPage4, _ => Function.CarnivalPage1,
    });
}
