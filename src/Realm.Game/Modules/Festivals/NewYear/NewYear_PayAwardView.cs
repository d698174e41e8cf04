namespace Realm.Game.Modules.Festivals.NewYear;

/// <summary>What recharges bring during a festival, and what spending does: one page for both, opened by the part.</summary>
[TextKeys("NewYear_PayAwardView_", 100, 100, 100)]
public sealed class NewYear_PayAwardView : PayAwardPage<NewYear_PayAwardView>
{
    public override int panelID => Function.FestivalRecharge;
    public override bool IsLazyUI => true;

    [Child("go_T/tex_")] UITextureLoader tex_;

    /// <summary>The part that is shown; 0 while it is closed.</summary>
    uint subID;

    static NewYearActivityMode Mode => NewYearActivityMode.Instance;

    PPayActivityInfo? Info => subID == Function.FestivalSpending ? Mode.GetConsumeGiftInfo() : Mode.GetPayGiftInfo();

    public void OpenView(uint id)
    {
        subID = id;
        OpenView();
    }

    public override void CloseView()
    {
        subID = 0;
        base.CloseView();
    }

    public override void RegisterUpdateHandler() => Listen(Mode, DataUpdated);

    public override void HandleAfterOpenView()
    {
        tex_.Load(subID == Function.FestivalSpending ? "UI/Activity/texture/banner_ljxf" : "UI/Activity/texture/banner_ljcz");
        ShowDesc(Info);
        ShowList(Info, true);
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code == (subID == Function.FestivalSpending ? NewYearActivityMode.UPDATA_Consume_Gift_Info : NewYearActivityMode.UPDATE_Pay_Gift_Info)) ShowList(Info, false);
    }
}
