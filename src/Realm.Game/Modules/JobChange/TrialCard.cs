namespace Realm.Game.Modules.JobChange;

/// <summary>A trial of a change of job: the goods that it asks for, and a button that leads to them or hands them in.</summary>
public sealed class TrialCard
{
    const string Short = "db0606", Enough = "129f31";

    [Child("item")]        ItemContainer item;
    [Child("itemName")]    UILabel itemName;
    [Child("itemNum")]     UILabel itemNum;
    [Child("btn_go")]      Button btn;
    [Child("btn_go/hhhd")] SceneObject hhhd;
    [Child("finish")]      SceneObject finish;

    readonly string[] words;
    readonly Action<Vector3, uint> popSource;
    ChangeJobTaskVo vo = new();

    /// <param name="words">The button's text while the trial is under way, when it can be handed in, and after that.</param>
    /// <param name="popSource">Shows beside a place where goods are to be had.</param>
    public TrialCard(SceneObject card, string[] words, Action<Vector3, uint> popSource)
    {
        (this.words, this.popSource) = (words, popSource);
        Binder.Bind(this, card, nameof(TrialCard));
        btn!.onClick = OnGet;
    }

    public void Show(ChangeJobTaskVo trial)
    {
        vo = trial;
        item.Show(vo.itemId);
        itemName.text = GoodsConst.GetGoodsName(vo.itemId);
        itemNum.text = $"[{(vo.num < vo.total ? Short : Enough)}]{vo.num}/{vo.total}[-]";
        btn.Owner.Active = vo.state != ChangeJobTaskVo.HandedIn;
        finish.Active = vo.state == ChangeJobTaskVo.HandedIn;
        btn.text = Word(words[vo.state]);
        hhhd.Active = vo.state == ChangeJobTaskVo.Ready;
    }

    void OnGet(SceneObject go)
    {
        if (vo.state == ChangeJobTaskVo.UnderWay) popSource(btn.Owner.Position, vo.itemId);
        else if (vo.state == ChangeJobTaskVo.Ready) TaskModel.Instance.CommitTask(vo.taskId, 0, 0);
    }
}
