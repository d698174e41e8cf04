/*
 * Shows the outcome of a battle from a value object and leaves by a callback that the opener
 * supplies. OpenViewByVO stores both and opens the view, and HandleAfterOpenView fills the title,
 * the figures and the goods. The button, the end of the countdown and the keys all meet in
 * OnCloseBtnClick. Closing forgets the value object and the callback, so another opening needs
 * OpenViewByVO again.
 */
namespace Realm.Game.Combat.Result;

/// <summary>What a battle has come to, for <see cref="BattlelResultView"/>.</summary>
/// <param name="result">1 won, 2 lost, 3 a draw.</param>
public sealed class BattleResultViewVO(int result, string desc)
{
    public List<KeyValuePair<string, string>> valList = [];
    public string desc = desc;
    public int result = result;
    public List<PKeyValue>? reward;
    public bool isShowResult = true;

    /// <summary>
    /// Result 0 matches no case of the title, so the window leaves the title's text and colour as
    /// they are.
    /// </summary>
    public BattleResultViewVO() : this(0, "") { }

    public void addVal(string label, string val) => valList.Add(new(label, val));
}

/// <summary>
/// The result of any battle: up to three figures and the goods. Its opener says what follows, as a rule the way back to the city.
/// </summary>
public sealed class BattlelResultView : BaseView<BattlelResultView>
{
    const int Lines = 3;

    public override string url => "UI/GuildBattle/BattlelResultView.assetbundle";
    public override ViewType viewType => ViewType.BattleView;
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override bool isDestroy => true;

    [Child("glory")]      SceneObject glory;
    [Child("plaque")]     SceneObject plaque;
    [Child("ashes")]      SceneObject ashes;
    [Child("title")]      UILabel title;
    [Child("desc")]       UILabel desc;
    [Child("grid")]       UIGrid grid;
    [Child("grid/item")]  SceneObject item;
    [Child("AutoGoCity")] SceneObject autoGoCity;

    BattleResultViewVO? resultVO;
    Action? closeCallBack;

    public void OpenViewByVO(BattleResultViewVO vo, Action? closeCallBack)
    {
        (resultVO, this.closeCallBack) = (vo, closeCallBack);
        OpenView();
    }

    public override void OpenView()
    {
        // Without a value object there is nothing to show, and opening fails here rather than with
        // an empty window.
        if (resultVO == null) throw new InvalidOperationException(Word("BattlelResultView_100"));
        base.OpenView();
    }

    /// <summary>
    /// The component reads callBack only at the click or at the end of its count, so it may be set
    /// after the component is created.
    /// </summary>
    public override void Init() => autoGoCity.GetOrAdd<BattleResultAutoGoCity>().callBack = OnCloseBtnClick;

    public override void HandleAfterOpenView()
    {
        if (resultVO is not { } vo) return;
        // Figures beyond the third are dropped; with fewer, the labels left over are not touched.
        for (int i = 0; i < Lines && i < vo.valList.Count; i++)
            (FindInChild<UILabel>($"lab_{i + 1}")!.text, FindInChild<UILabel>($"lab_val{i + 1}")!.text) = vo.valList[i];
        desc.text = vo.desc;
        (title.text, title.color) = vo.result switch
        {
            1 => (Word("PvPDuelResultView_100"), new Color32(255, 235, 4, 255)),
            2 => (Word("PvPDuelResultView_200"), Color32.White),
            3 => (Word("PvPDuelResultView_300"), new Color32(243, 152, 0, 255)),
            _ => (title.text, title.color),
        };
        title.Owner.Active = vo.isShowResult;
        ashes.Active = vo.isShowResult && vo.result == 2;
        // The ashes stand only for a defeat that is shown. With isShowResult false even a lost
        // battle gets glory and plaque.
        glory.Active = plaque.Active = !ashes.Active;
        ShowGoods(vo.reward ?? []);
    }

    void ShowGoods(List<PKeyValue> goods)
    {
        // The template stays, as the new cells are cloned from it. The list is a snapshot, so that
        // destroying cells does not disturb the enumeration.
        foreach (var earlier in grid.Owner.Children.Where(cell => cell != item).ToList()) earlier.Destroy();
        foreach (var one in goods)
        {
            var cell = item.Clone(grid.Owner);
            cell.Active = true;
            ResultCell.Show(cell, one.key, one.val, hasTips: true);
        }
        grid.Reposition();
        // Moves the grid left by half the distance between the first and the last cell. Three
        // goods 100 wide give 50 * (1 - 3) = -100, and a single one gives 0.
        if (goods.Count > 0) grid.Owner.LocalPosition = new(grid.cellWidth / 2 * (1 - goods.Count), grid.Owner.LocalPosition.Y, 0);
    }

    public void OnCloseBtnClick()
    {
        // The callback has to run before the close, which sets it to null.
        closeCallBack?.Invoke();
        CloseView();
    }

    public override void OnEscape() => OnCloseBtnClick();
    public override void OnReturn() => OnCloseBtnClick();

    public override void HandleBeforeCloseView()
    {
        (resultVO, closeCallBack) = (null, null);
        base.HandleBeforeCloseView();
    }
}

/// <summary>Counts down from 10 beside a button that does at once what its end does.</summary>
public sealed class BattleResultAutoGoCity : Component
{
    [OwnState] readonly SecondBeat lastUpdateTime = new(byRealTime: false);

    public int currTime = 10;
    public Action? callBack;

    protected override void Created()
    {
        Owner.Find("btn_back")?.Get<Button>()?.onClick = _ => callBack?.Invoke();
        UpdateTimeLab();
    }

    public void UpdateTimeLab() => Owner.Find("countdown")?.Get<UILabel>()?.text = currTime + Word("BattleResultAutoGoCity_100");

    protected override void Step()
    {
        // The beat is not restarted at creation, so the first Step counts at once: 10 turns to 9,
        // and 0 follows about nine seconds later.
        if (!lastUpdateTime.IsDue()) return;
        currTime--;
        UpdateTimeLab();
        if (currTime <= 0) callBack?.Invoke();
    }
}
