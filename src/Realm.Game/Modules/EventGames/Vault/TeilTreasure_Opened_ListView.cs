/*
 * Lists the SysTeilTreasure rows with their points and completion counts, and refills the whole
 * list on opening and on UPDATE_INFO from TeilTreasureModel. A row's button either claims through
 * request 165_5 or leads to the activity, depending on IsCollectable.
 */
namespace Realm.Game.Modules.EventGames.Vault;

/// <summary>The vault's tasks. Points that wait come first; the others lead to what earns them.</summary>
public sealed class TeilTreasure_Opened_ListView : BaseView<TeilTreasure_Opened_ListView>
{
    public override bool IsLazyUI => true;

    [Child("lab_desc")]       UILabel lab_desc;
    [Child("list/sv_")]       UIScrollView sv_;
    [Child("list/sv_/grid_")] UIGrid grid_;

    static TeilTreasureModel Model => TeilTreasureModel.Instance;

    public override void DisposeLangText() => lab_desc.text = Word("TeilTreasure_Opened_ListView_100");

    public override void RegisterUpdateHandler() => Listen(Model, DataUpdated);

    public override void HandleAfterOpenView() => ShowList(true);

    public override void DataUpdated(object sender, int code)
    {
        // Other codes leave the list alone; false keeps the place the player has scrolled to.
        if (code == TeilTreasureModel.UPDATE_INFO) ShowList(false);
    }

    public void ShowList(bool resetSV)
    {
        // False sorts before true, so the negation puts waiting tasks first. OrderBy is stable, so
        // both groups keep the order of the table.
        grid_.Fill<Row, SysTeilTreasure>([.. BaseDataMgr.instance.GetDataListByType<SysTeilTreasure>()
            .OrderBy(static task => !Model.IsCollectable(task.id))]);
        if (resetSV) sv_.ResetPosition();
    }

    sealed class Row : UIEntry<SysTeilTreasure>
    {
        [Child("ready")]       SceneObject ready;
        [Child("lab_k")]       UILabel lab_k;
        [Child("lab_v")]       UILabel lab_v;
        [Child("sp_icon")]     UISprite sp_icon;
        [Child("btn_go")]      Button btn_go;
        [Child("btn_go/hhhd")] SceneObject hhhd;

        protected override void Init() => btn_go.onClick = _ =>
        {
            // Asked again at the click, not remembered from Show, so the branch follows the
            // model's present state.
            if (Model.IsCollectable(data.id)) TeilTreasureControl.Instance.Request_165_5(data.id);
            else
            {
                ExperienceMode.Instance.OpenExperieItem((int)data.turning);
                TeilTreasureView.Instance.CloseView();
            }
        };

        protected override void Show()
        {
            bool waits = Model.IsCollectable(data.id);
            lab_k.text = data.desc;
            // A task without a completion entry counts as 0.
            lab_v.text = Word("TeilTreasure_Opened_ListView_200", data.score, Model.GetCompleteTimesInfo(data.id)?.val ?? 0);
            sp_icon.SetCommon(data.icon);
            btn_go.text = Word(waits ? "TeilTreasure_Opened_ListView_300" : "TeilTreasure_Opened_ListView_400");
            hhhd.Active = ready.Active = waits;
        }
    }
}
