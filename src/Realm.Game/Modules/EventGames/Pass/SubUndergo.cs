/*
 * Shows the tasks in two lists, with the level, the season's time and a description above them.
 * Draw runs on showing and on each plain announcement of TaierPassMode, and rebuilds both lists
 * from its task dictionary. A tap on a task goes to SysGiftPassportData.Follow, which claims or
 * leads on; the reply changes the mode, and that draws the page again.
 */
namespace Realm.Game.Modules.EventGames.Pass;

/// <summary>The tasks of the pass: those of the day for everybody, and those of the season for who owns the gold token.</summary>
public sealed class SubUndergo : SimpleView
{
    const uint DescriptionSetting = 1148;
    const int Daily = 1;

    public override bool IsLazyUI => true;

    [Child("title/NowLevel")]        UILabel nowLevel;
    [Child("title/exp_bar")]         UISlider exp_bar;
    [Child("title/time")]            Countdown lab_time;
    [Child("title/desc")]            UILabel lab_desc;
    [Child("silver/ScrollView/Grid")] UIGrid silver_grid;
    [Child("gold/ScrollView/Grid")]  UIGrid gold_grid;
    [Child("gold/Lock")]             SceneObject goldLock;
    [Child("gold/Lock/mask")]        Button btn_Lock;

    static TaierPassMode Mode => TaierPassMode.Instance;

    public override void Init()
    {
        base.Init();
        btn_Lock.onClick = _ => BuyGoldTokenView.Instance.OpenView();
    }

    /// <summary>
    /// Level claims are announced with a parameter and change nothing drawn here, so the plain
    /// announcements are enough.
    /// </summary>
    public override void OnRegiest() => Listen(Mode, (_, _) => Draw());

    public override void Show()
    {
        base.Show();
        Draw();
    }

    void Draw()
    {
        InitMsg();
        SetTaskList();
    }

    void InitMsg()
    {
        PassParts.ShowLevel(nowLevel, exp_bar);
        PassParts.ShowSeason(lab_time, "CityTokenView_1500");
        // The text is the first cell of the setting's first row; a missing record or an empty
        // table leaves the label blank.
        lab_desc.text = BaseDataMgr.instance.GetDataById<SysMiscClient>(DescriptionSetting)?.character is [[var words, ..], ..] ? words : "";
        goldLock.Active = !Mode.isLuxuly;
    }

    void SetTaskList()
    {
        // Tasks without a table record are dropped. A reset_type of 1 goes to the silver list and
        // any other value to the gold one. A lookup gives an empty sequence for a missing key, so
        // a list without tasks is still filled, and thereby emptied.
        var tasks = Mode.SysGiftPassportList.Values.Where(task => task.vo != null).ToLookup(task => task.vo!.reset_type == Daily);
        // The state numbers don't sort as wanted, so InOrder ranks them: states 2, 0, 1 come out
        // as 1, 0, 2. Tasks of equal rank keep their order.
        silver_grid.Fill<TaskItem, SysGiftPassportData>(InOrder(tasks[true]));
        gold_grid.Fill<TaskItem, SysGiftPassportData>(InOrder(tasks[false]));
    }

    /// <summary>What can be claimed comes first, and what was claimed last.</summary>
    static List<SysGiftPassportData> InOrder(IEnumerable<SysGiftPassportData> tasks) => [.. tasks.OrderBy(task => task.state switch
    {
        SysGiftPassportData.Claimable => 0, SysGiftPassportData.InProgress => 1, _ => 2,
    })];

    sealed class TaskItem : UIEntry<SysGiftPassportData>
    {
        [Child("item")]  ItemContainer item;
        [Child("desc")]  UILabel desc;
        [Child("speed")] UISlider speed;
        [Child("price")] UILabel price;
        [Child("btn")]   Button btn;
        [Child("isGet")] SceneObject isGet;

        /// <summary>
        /// The task is read at the tap, not when the handler is set. The window is closed only for
        /// an unfinished task that has a place to lead to; a claimed one does nothing.
        /// </summary>
        protected override void Init() => btn.onClick = _ => data.Follow(NewTaierPassView.Instance.CloseView);

        protected override void Show()
        {
            if (data.vo?.goods is [var goods, var count, ..]) item.Show(goods, count);
            else item.Show(0, 0);
            desc.text = data.vo?.desc ?? "";
            speed.ShowProgress(data.rate, data.Goal);
            price.text = $"+{data.vo?.stars ?? 0}";
            btn.text = Word(data.state == SysGiftPassportData.Claimable ? "CityTokenView.Claim" : "CityTokenView.Go");
            btn.Owner.Active = data.state != SysGiftPassportData.Claimed;
            isGet.Active = data.state == SysGiftPassportData.Claimed;
        }
    }
}
