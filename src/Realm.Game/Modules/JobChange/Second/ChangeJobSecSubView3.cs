/*
 * Lists the trials of the second job change and offers the change itself. UpdateView fills the
 * rows, works out whether all trials are handed in and unlocks the button by level; it runs on
 * Show, when the hero's level changes and when a trial does. The button passes allCommit to
 * NewCalling.Question, so open trials alter its words and that argument but do not disable it.
 */
namespace Realm.Game.Modules.JobChange.Second;

/// <summary>The last step: five trials to hand in, and then the change itself.</summary>
public sealed class ChangeJobSecSubView3 : SimpleView
{
    const string HandedIn = "10303";
    const float HandedInSeconds = 1.5f;
    const int Rows = 5;
    static readonly string[] Words = ["ChangeJobSecSubView3_500", "ChangeJobSecSubView3_600", "ChangeJobSecSubView3_700"];

    public override bool IsLazyUI => true;

    [Child("btn_go")] Button btnChangeJob;
    [Child("level")]  UILabel lab_level;
    [Child("glow")]   SceneObject glow;
    [Child("source")] SceneObject source;
    [Child("light")]  EffectSlot light;

    readonly ChangeJobItemSrcView srcView = new();
    readonly List<(SceneObject Owner, TrialCard Card)> items = [];
    bool allCommit;

    static ChangeJobTaskModel Model => ChangeJobTaskModel.Instance;

    public override void Init()
    {
        base.Init();
        items.Clear();
        // Rows are looked up by the names 0 to 4. One that is missing is passed over, and the next
        // found takes its index in items.
        for (int i = 0; i < Rows; i++)
            if (FindChild(i.ToString()) is { } row) items.Add((row, new(row, Words, ChangeJobSecondView.Instance.PopSrc)));
        srcView.buildView(source);
        srcView.Hide();
        // The field is read at the click, so the question gets the state of the latest UpdateView.
        btnChangeJob.onClick = _ => NewCalling.Question(allCommit, "ChangeJobSecSubView3_400");
    }

    public override void OnRegiest()
    {
        Listen(Model, DataUpdated);
        Listen(RoleMode.Instance, OnRole);
    }

    void OnRole(object sender, int code)
    {
        if (code == RoleMode.PLAYER_UPGRADE_INFO) UpdateView();
    }

    public override void Show()
    {
        base.Show();
        Model.AskPrices();
        UpdateView();
    }

    public override void Hide()
    {
        // The source window is built in Init, so there is nothing to hide before that.
        if (isInit) srcView.Hide();
        base.Hide();
    }

    /// <summary>What has no row here counts all the same.</summary>
    void UpdateView()
    {
        var trials = Model.GetChangeJobTask(TaskType.ChangeJob2);
        foreach (var (i, (row, card)) in items.Index())
            if (row.Active = i < trials.Count) card.Show(trials[i]);
        // Goes over the whole list rather than the visible rows. TrueForAll is also true for an
        // empty list.
        allCommit = trials.TrueForAll(static trial => trial.state == ChangeJobTaskVo.HandedIn);
        btnChangeJob.text = Word(allCommit ? "ChangeJobSecSubView3_300" : "ChangeJobSecSubView3_200");
        // Somebody else may have broken the seal long before this hero has grown up.
        btnChangeJob.isEnabled = glow.Active = MeVo.instance.Level >= Model.LevelOfSecond;
        // Relies on the button's state set just before, so the required level is named only while
        // it is locked.
        lab_level.text = btnChangeJob.isEnabled ? "" : Word("ChangeJobSecSubView3.From", Model.LevelOfSecond);
    }

    void DataUpdated(object sender, int code)
    {
        switch (code)
        {
            case ChangeJobTaskModel.FINISH_CHAGEJOBTASK:
                // The button is locked before the window closes, so the finished change cannot be
                // asked for again meanwhile.
                btnChangeJob.isEnabled = false;
                btnChangeJob.text = Word("ChangeJobSecSubView3_100");
                ChangeJobSecondView.Instance.CloseView();
                NewCalling.Shine();
                break;
            case ChangeJobTaskModel.TASK_UPDATE: UpdateView(); break;
            case ChangeJobTaskModel.TASK_COMMIT_SUCCESS: light.Play(HandedIn, HandedInSeconds); break;
        }
    }

    public void PopSrc(Vector3 pos, uint id) => srcView.Show(pos, id);
}
