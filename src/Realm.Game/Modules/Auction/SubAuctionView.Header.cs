/*
 * Runs the menus for job and grade and the button that loads the list again. InitHeader, called
 * from Init, wires the buttons, while UpdateJobScreening and updateGradeScreening fill the menus.
 * A choice is written to job or grade before anything is requested, because the requests read
 * those fields. The grades depend on curType and curSubType, so both have to be set before
 * updateGradeScreening runs.
 */
namespace Realm.Game.Modules.Auction;

// The sorting and the choice of job and grade above the list. The market keeps them hidden; scripts may bring them up.
public sealed partial class SubAuctionView
{
    const int EntryHeight = 45;

    [Child("grid")]                          SceneObject header;
    [Child("grid/price")]                    Button price;
    [Child("grid/JobScreening")]             Button JobScreening;
    [Child("grid/gradeScreening")]           Button gradeScreening;
    [Child("JobScreeningTips")]              SceneObject JobScreeningTips;
    [Child("JobScreeningTips/items")]        UIGrid jobItems;
    [Child("JobScreeningTips/mask")]         Button jobMask;
    [Child("GradeScreeningTips")]            SceneObject GradeScreeningTips;
    [Child("GradeScreeningTips/items")]      UIScrollView gradeItems;
    [Child("GradeScreeningTips/mask")]       Button gradeMask;

    public List<TypeInfo> curgradeList = [];

    void InitHeader()
    {
        price.onClick = onChangeOrder;
        JobScreening.onClick = _ => JobScreeningTips.Active = true;
        gradeScreening.onClick = _ =>
        {
            GradeScreeningTips.Active = true;
            gradeItems.ResetPosition();
        };
        jobMask.onClick = _ => JobScreeningTips.Active = false;
        gradeMask.onClick = _ => GradeScreeningTips.Active = false;
    }

    /// <summary>Asks anew. The server alone knows an order.</summary>
    void onChangeOrder(SceneObject go) => Reload();

    public void UpdateJobScreening()
    {
        ShowJob();
        Choices.FillJobs(jobItems, job, ChooseJob);
    }

    void ShowJob() => JobScreening.Owner.Find("Label")?.Get<UILabel>()?.text = VoUtils.GetJobName(job);

    void ChooseJob(byte chosen)
    {
        job = chosen;
        JobScreeningTips.Active = false;
        ShowJob();
        // The request for kinds contains the job, so equipment goes back to its kinds: job 2 is
        // sent as 12. Other types keep their kind and load the first page of lots.
        if (curType != AuctionTypes.Equipment) Reload();
        else RequestKinds();
    }

    public void updateGradeScreening()
    {
        curgradeList = gradeScreeningInfo.Find(known => known.type == curType && known.SubType == curSubType)?.list ?? [];
        var items = VoUtils.GetGameObjList(gradeItems.Owner, gradeItems.Owner.Children[0], curgradeList.Count);
        // The entries are stacked by hand: the third one, with i = 2, stands at -90.
        foreach (var (i, item) in items.Index()) item.LocalPosition = item.LocalPosition with { Y = -EntryHeight * i };
        Choices.Fill(items, [.. curgradeList.Select(entry => entry.type_name)], 0, i =>
        {
            if (curgradeList[i].type != grade) ChooseGrade(curgradeList[i]);
        });
        // While the menu is closed, a list with an entry for all grades puts grade back to 0
        // without a request. While it is open, the choice is left alone.
        if (!GradeScreeningTips.Active && curgradeList.Find(entry => entry.type == NO_GRADE) is { } all) setScreeningData(all);
    }

    void ChooseGrade(TypeInfo entry)
    {
        GradeScreeningTips.Active = false;
        setScreeningData(entry);
        Reload();
    }

    void setScreeningData(TypeInfo entry)
    {
        grade = (byte)entry.type;
        gradeScreening.Owner.Find("Label")?.Get<UILabel>()?.text = grade != NO_GRADE ? entry.type_name
            : Word(curType is (int)AuctionTypes.Materials or (int)AuctionTypes.Gems ? "SubBuyView_1100" : "SubBuyView_500");
    }
}
