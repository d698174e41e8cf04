/*
 * Shows the trials of the first change with the button that asks for it, and redraws whenever the
 * quests, the counts of found goods or the player's level change. UpdateView takes everything from
 * ChangeJobTaskModel and keeps allCommit for the button, whose click goes to NewCalling.Question.
 * When the model reports the finished change, OnChanged freezes the view, closes it and leaves the
 * celebration to NewCalling.
 */
namespace Realm.Game.Modules.JobChange.First;

/// <summary>The first change of job: who the hero is to become, and the trials that lead there.</summary>
public sealed class ChangeJobTaskView : BaseView<ChangeJobTaskView>
{
    const string HandedIn = "10303";
    const float HandedInSeconds = 1.5f;
    const int InView = 3;

    public override string url => "UI/ChangeJob/ChangeJobTaskView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override bool isDestroy => true;
    public override int panelID => Function.JobChange;

    [Child("hero")]            TurningModel hero;
    [Child("now/mark")]        UISprite markNow;
    [Child("now/name")]        UILabel nameNow;
    [Child("next/mark")]       UISprite markNext;
    [Child("next/name")]       UILabel nameNext;
    [Child("scrollView")]      UIScrollView scrollView;
    [Child("scrollView/grid")] UIGrid grid;
    [Child("tips")]            SceneObject tip;
    [Child("btn_skillShow")]   Button btn;
    [Child("btn_go")]          Button btnChangeJob;
    [Child("btn_rule")]        Button btn_rule;
    [Child("label")]           UILabel lab;
    [Child("light")]           EffectSlot light;
    [Child("source")]          SceneObject source;

    readonly ChangeJobItemSrcView srcView = new();
    /// <summary>
    /// Once isChanged is set, UpdateView does nothing until the view is opened again.
    /// </summary>
    bool allCommit, isChanged;

    static ChangeJobTaskModel Model => ChangeJobTaskModel.Instance;

    public override void Init()
    {
        btn.onClick = _ => ChangeJobPreView.Instance.OpenView();
        // The lambda reads allCommit at the moment of the click, so it follows the latest
        // UpdateView.
        btnChangeJob.onClick = _ => NewCalling.Question(allCommit, "ChangeJobTaskView_100");
        btn_rule.onClick = _ => RulesView.instance.ShowWindow(panelID);
        srcView.buildView(source);
        srcView.Hide();
    }

    public override void RegisterUpdateHandler()
    {
        Listen(Model, DataUpdated);
        Listen(RoleMode.Instance, OnRole);
    }

    public override void HandleAfterOpenView()
    {
        isChanged = false;
        var me = MeVo.instance;
        hero.ShowMe();
        markNow.SetCommon($"jn_{me.job}_0");
        markNext.SetCommon($"jn_{me.job}_1");
        (nameNow.text, nameNext.text) = (NewCalling.JobName(0), NewCalling.JobName(1));
        UpdateView();
        scrollView.ResetPosition();
        // Question refuses to go on while the price of a missing item is unknown, so the prices
        // are asked for as soon as the view opens.
        Model.AskPrices();
        ChangeJobTaskControl.Instance.RequestItemInfo();
    }

    public override void HandleBeforeCloseView()
    {
        srcView.Hide();
        base.HandleBeforeCloseView();
    }

    public override void DataUpdated(object sender, int code)
    {
        switch (code)
        {
            case ChangeJobTaskModel.FINISH_CHAGEJOBTASK: OnChanged(); break;
            case ChangeJobTaskModel.TASK_UPDATE or ChangeJobTaskModel.ITEM_INFO_UPDATE: UpdateView(); break;
            // The model sends TASK_UPDATE right after this code, so only the light is needed here
            // and the list is redrawn by that second message.
            case ChangeJobTaskModel.TASK_COMMIT_SUCCESS: light.Play(HandedIn, HandedInSeconds); break;
        }
    }

    void OnRole(object sender, int code)
    {
        // The button depends on the level, which can rise while the view is open.
        if (code == RoleMode.PLAYER_UPGRADE_INFO) UpdateView();
    }

    void UpdateView()
    {
        if (isChanged) return;
        var trials = Model.GetChangeJobTask(TaskType.ChangeJob1);
        grid.Fill<ChangeJobItem, ChangeJobTaskVo>(trials);
        tip.Active = trials.Count > InView;
        int level = Model.GetOneTurnLevel();
        btnChangeJob.isEnabled = MeVo.instance.Level >= level;
        lab.Owner.Active = !btnChangeJob.isEnabled;
        lab.text = Word("ChangeJobTaskView_200", level);
        // The model reports a trial that is not held as handed in, so this is true once none is
        // held, and for an empty list too.
        allCommit = trials.TrueForAll(static trial => trial.state == ChangeJobTaskVo.HandedIn);
        btnChangeJob.text = Word(allCommit ? "ChangeJobTaskView_400" : "ChangeJobTaskView_300");
    }

    void OnChanged()
    {
        // Set first, because a late quest or level message would otherwise enable the button again
        // and replace its text.
        isChanged = true;
        btnChangeJob.isEnabled = false;
        btnChangeJob.text = Word("ChangeJobTaskView_500");
        CloseView();
        NewCalling.Shine();
        NewCalling.Announce();
    }

    /// <summary>
    /// Cards call this through the view's Instance, so all of them share the one srcView that Init
    /// built.
    /// </summary>
    public void PopSrc(Vector3 pos, uint id) => srcView.Show(pos, id);
}

/// <summary>A trial of the first change. Some of its goods are counted where they are found, too.</summary>
public sealed class ChangeJobItem : UIEntry<ChangeJobTaskVo>
{
    static readonly string[] Words = ["ChangeJobTaskView_600", "ChangeJobTaskView_700", "ChangeJobTaskView_800"];
    /// <summary>Where the count stands, with another one below it and alone.</summary>
    const float Above = -59, Alone = -72;

    [Child("taskName")]   UILabel taskName;
    [Child("itemNum")]    SceneObject itemNum;
    [Child("getNum")]     SceneObject getNumGo;
    [Child("getNum/num")] UILabel getNum;

    TrialCard card = null!;

    protected override void Init() => card = new(node, Words, ChangeJobTaskView.Instance.PopSrc);

    protected override void Show()
    {
        card.Show(data);
        taskName.text = data.taskName;
        // A maxNum of 0 means no limit: the second count is hidden and the first moves from -59 to
        // -72. With 2 found of 10 it reads "2/10".
        getNumGo.Active = data.maxNum != 0;
        getNum.text = $"{data.curNum}/{data.maxNum}";
        itemNum.LocalPosition = new(0, getNumGo.Active ? Above : Alone, 0);
    }
}
