/*
 * Keeps a list of possible victims on screen and lets the player search it by guild. AskForList
 * sends the request; the answer reaches LootModel, whose UPDATE_LOOT_INFO event brings DataUpdated
 * to draw the new list. While a search result is shown, requests and answers go on and the model
 * stays current, but the grid is left alone. Emptying the search box brings back the model's
 * latest list.
 */
namespace Realm.Game.Modules.Arena.Plunder;

/// <summary>Who can be plundered at the lords' challenge. The list is new every ten seconds, unless a guild was searched for.</summary>
public sealed class LootView : BaseView<LootView>
{
    const int refre = 10;

    public override string url => "UI/ChallengeTheLords/LootView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;
    public override bool isDestroy => true;
    public override bool IsShowMoney => true;

    [Child("list/sv_")]               UIScrollView sv_;
    [Child("list/sv_/grid_")]         UIGrid grid_;
    [Child("list/none")]              SceneObject none;
    [Child("btn_refresh")]            Button btn_refresh;
    [Child("lab_desc")]               UILabel lab_desc;
    [Child("go_search/input_search")] UIInput input_search;
    [Child("go_search/btn_search")]   Button btn_search;

    /// <summary>The next list is the first one since opening.</summary>
    bool isFrist = true;
    /// <summary>What was found stands there.</summary>
    bool isSearchRest;
    List<PChallengeLordSnatch> cacheList = [];
    double timer;

    static LootModel Model => LootModel.Instance;

    public override void Init()
    {
        btn_refresh.onClick = OnRefreshOnClick;
        btn_search.onClick = OnSearchBtnClick;
        input_search.onChange = OnSearchInputChange;
    }

    public override void DisposeLangText() => lab_desc.text = Word("LootView_100", refre);
    public override void RegisterUpdateHandler() => Listen(Model, DataUpdated);

    public override void HandleAfterOpenView()
    {
        none.Active = false;
        AskForList();
    }

    void AskForList()
    {
        // The time is taken when asking, not when the answer comes, so Update does not ask again
        // in every frame while the answer is on its way.
        timer = Platform.Clocks.Real;
        LootControl.Instance.Request_127_2();
    }

    public override void Update()
    {
        base.Update();
        if (Platform.Clocks.Real - timer >= refre) AskForList();
    }

    public override void DataUpdated(object sender, int code)
    {
        // The grid jumps to the top for the first list after opening; later lists leave the scroll
        // position alone.
        if (code == LootModel.UPDATE_LOOT_INFO && !isSearchRest) Show(Model.GetSnatchInfoList(), isFrist);
    }

    void Show(List<PChallengeLordSnatch>? list, bool restSV)
    {
        (cacheList, isFrist) = (list ?? [], false);
        if (restSV) sv_.ResetPosition();
        grid_.Fill<LootItem, PChallengeLordSnatch>(cacheList);
        none.Active = cacheList.Count == 0;
    }

    /// <summary>
    /// Asks at once without touching the timer, so the automatic request still comes at its own
    /// time.
    /// </summary>
    void OnRefreshOnClick(SceneObject go) => LootControl.Instance.Request_127_2();

    void OnSearchBtnClick(SceneObject go)
    {
        string wanted = input_search.value.Trim();
        if (wanted.Length == 0)
        {
            MessageManager.Show(Word("LootView_200"));
            return;
        }
        // Before the first list has arrived there is nothing to search, and the view stays as it
        // is.
        if (Model.GetSnatchInfoList() is not { } all) return;
        isSearchRest = true;
        // Searches the model's whole list, not the rows on screen, so a second search is not
        // narrowed by the first. The name may match in part and in any case, the id must match in
        // full: 12 finds guild 12 but not guild 123 by its id.
        Show(all.FindAll(one => GuildMode.GetGuildNameIcon(one.guildName).name.Contains(wanted, StringComparison.OrdinalIgnoreCase) || $"{one.guildId}" == wanted), true);
    }

    void OnSearchInputChange(string value)
    {
        // Typing alone changes nothing; the full list returns when the box is completely empty.
        if (!isSearchRest || value.Length > 0) return;
        isSearchRest = false;
        Show(Model.GetSnatchInfoList(), true);
    }

    public override void OnReturn() => btn_search.PressByKey();

    /// <summary>
    /// Both flags go back to their starting values, so the next opening shows the full list from
    /// the top.
    /// </summary>
    public override void HandleBeforeCloseView()
    {
        (isFrist, isSearchRest) = (true, false);
        base.HandleBeforeCloseView();
    }
}
