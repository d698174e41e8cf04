/*
 * Lists the errands with their progress and reward, those done last. An entry's first number in
 * other is its way: it gives the row its icon and tells ExperienceMode where to lead the player.
 * Nothing is claimed here, so the rows only show the reward and whether it is taken.
 */
namespace Realm.Game.Modules.EventGames.Tavern;

/// <summary>The tavern's errands. Each leads to where it is done, and pays its tokens by itself.</summary>
[TextKeys("TeilTavern_TaskView_", 100, 300, 100)]
public sealed class TeilTavern_TaskView : TavernListPage<TeilTavern_TaskView>
{
    const byte Open = 1, Finished = 2;

    public override string url => "UI/NationalDay/TeilTavern_TaskView.assetbundle";

    protected override uint UsualAct => 100012;

    protected override bool IsOver(PActData entry) => IsDone(entry);
    protected override void Fill() => grid_.Fill<TaskItem, PActData>(Entries);

    /// <summary>
    /// A full count is enough: 3 of 3 is done even while the status is still Open.
    /// </summary>
    static bool IsDone(PActData entry) => entry.status == Finished || entry.curN >= entry.maxN;

    sealed class TaskItem : UIEntry<PActData>
    {
        [Child("sp_icon")]   UISprite sp_icon;
        [Child("lab_title")] UILabel lab_title;
        [Child("lab_desc")]  UILabel lab_desc;
        [Child("lab_state")] UILabel lab_state;
        [Child("goods")]     RewardRow goods;
        [Child("btn_")]      Button btn_;

        /// <summary>
        /// An empty list gives 0.
        /// </summary>
        int Way => (int)data.other.FirstOrDefault();

        protected override void Init() => btn_.onClick = OnGo;

        protected override void Show()
        {
            // A way without a record, or a record without an icon, gives an empty sprite name.
            sp_icon.SetCommon(BaseDataMgr.instance.GetDataById<SysGuideLimitVo>(Way)?.show_icon ?? "");
            (lab_title.text, lab_desc.text) = (data.desc1, data.desc2);
            lab_state.text = Word("TeilTavern_TaskView_400", data.curN, data.maxN);
            goods.Show(data.goodsList.Select(one => (one.id, one.count)), taken: IsDone(data));
            // Only an open errand with something left to do can be followed.
            btn_.isEnabled = data.status == Open && !IsDone(data);
            btn_.text = Word(data.status != Open ? "TeilTavern_TaskView_700" : IsDone(data) ? "TeilTavern_TaskView_500" : "TeilTavern_TaskView_600");
        }

        void OnGo(SceneObject go)
        {
            // The tavern closes first, so that it does not stay open over the place the errand
            // leads to.
            TeilTavernView.Instance.CloseView();
            ExperienceMode.Instance.OpenExperieItem(Way);
        }
    }
}
