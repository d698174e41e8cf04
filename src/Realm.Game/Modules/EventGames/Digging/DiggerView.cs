/*
 * Shows the finds of DiggerModle in a ring of cells and runs a light around them. Init builds the
 * ring once, and updateItemIcon fills it on opening and at each new find. Update then drives the
 * light by the game clock: Step speeds it up for RunSeconds, after which checkCurPos and setSpeed
 * brake it towards the model's pos. Stop closes the window after a short pause, and closing sends
 * the claim.
 */
namespace Realm.Game.Modules.EventGames.Digging;

/// <summary>
/// The wheel: a light runs around the finds that a map might have led to, and stops at the one that was there. However the window closes,
/// that one is claimed.
/// </summary>
public sealed class DiggerView : BaseView<DiggerView>
{
    /// <summary>
    /// Cells must equal the rim of the rectangle: two rows of 6 and two sides of 3 make 18.
    /// </summary>
    const int Cells = 18, Columns = 6, Rows = 5, LeastWay = 10;
    /// <summary>
    /// Speeds here are seconds per step, so a smaller number means a faster light.
    /// </summary>
    const float RunSeconds = 1.3f, SpeedUp = 0.025f, Fastest = 0.01f, Slowest = 0.3f, BeforeClosing = 0.8f;
    /// <summary>While the light runs faster, single steps are not heard.</summary>
    const float Audible = 0.1f;
    /// <summary>
    /// Y is negative because rows are counted downwards.
    /// </summary>
    static readonly Vector3 apart = new(150, -112, 0);

    public override string url => "UI/Wabao/DiggerView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override bool isDestroy => true;

    [Child("content/grid")]       SceneObject grid;
    [Child("content/grid/item1")] ItemContainer item;
    [Child("btn_get")]            Button btn_OK;
    [Child("toggle/toggle")]      UIToggle tog_skip;
    [Child("btn_close")]          Button btn_close;

    readonly List<ItemContainer> goodsList = [];
    List<PDiggerTreasure> listReward = [];
    bool isPlaying, isAuto, isStop, isStop2;
    float speed = 0.12f, tempSpeed = 0.2f, timer;
    double timeSum;
    /// <summary>The cell that is lit next.</summary>
    int index;
    /// <summary>How many cells are left before the light stops.</summary>
    int L;

    static DiggerModle Mode => DiggerModle.Instance;

    public override void Init()
    {
        btn_close.onClick = OnClickClose;
        btn_OK.onClick = btnOkclick;
        // Takes effect from the next find on: the model then claims at once and does not open this
        // window.
        tog_skip.onChange = on => Mode.isSkip = on;
        item.Owner.Name = "0000";
        item.initContainer();
        for (int i = 0; i < Cells; i++)
        {
            var cell = item.Owner.Clone(grid);
            (cell.Name, cell.LocalPosition, cell.Active) = ($"{i:D4}", At(i) * apart, true);
            goodsList.Add(cell.Get<ItemContainer>()!.initContainer());
        }
        // The template is hidden only after it has been copied; the copies are switched on one by
        // one.
        item.Owner.Active = false;
    }

    /// <summary>Around a rectangle, clockwise from its upper left corner, in steps from the middle.</summary>
    static Vector3 At(int i)
    {
        // Top row, right side, bottom row backwards, left side upwards: 5 gives (5, 0), 9 gives
        // (5, 4), 10 gives (4, 4), 14 gives (0, 4) and 17 gives (0, 1).
        var (column, row) = i < Columns ? (i, 0)
            : i < Columns + Rows - 1 ? (Columns - 1, i - Columns + 1)
            : i < 2 * Columns + Rows - 2 ? (2 * Columns + Rows - 3 - i, Rows - 1)
            : (0, Cells - i);
        return new(column - (Columns - 1) / 2f, row - (Rows - 1) / 2f, 0);
    }

    public override void RegisterUpdateHandler() => Listen(Mode, DataUpdated);

    public override void HandleAfterOpenView()
    {
        isPlaying = true;
        updateItemIcon();
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code == DiggerModle.UPDATE_DIGGEREWARD) updateItemIcon();
    }

    public void updateItemIcon()
    {
        listReward = Mode.listDiggerResult;
        // Runs over the cells, not the finds: spare cells are shown with goods 0 and no name, and
        // finds beyond the 18th do not appear.
        foreach (var (i, cell) in goodsList.Index())
        {
            var find = listReward.ElementAtOrDefault(i);
            uint goods = find == null ? 0 : DiggerModle.GoodsOf(find.type, find.id);
            cell.Show(goods, find?.num ?? 0);
            var name = cell.Owner.Find("name")!.Get<UILabel>()!;
            name.text = goods == 0 ? "" : GoodsConst.GetGoodsName(goods);
            name.color = GoodsConst.GetColorById(goods);
        }
    }

    // ---- the light

    public override void Update()
    {
        if (!isPlaying) return;
        if (timeSum == 0) timeSum = Platform.Clocks.Game;
        // Decided a single time, as isAuto blocks a second pass. isStop means that the light halts
        // at the next meeting with the find, isStop2 that it passes it once first.
        if (Platform.Clocks.Game - timeSum > RunSeconds && !isAuto)
        {
            isStop = checkCurPos();
            isStop2 = !isStop;
            isAuto = true;
        }
        if (timer > speed) Step();
        timer += Platform.Clocks.Delta;
    }

    void Step()
    {
        timer = 0;
        if (isStop || isStop2)
        {
            speed = setSpeed(speed);
            // The index wraps at Cells, so pos must lie below 18 for the light ever to stop. Stop
            // does not leave the method, so the lines below still light the find.
            if (index == Mode.pos)
            {
                if (isStop) Stop();
                isStop = true;
            }
        }
        else speed -= SpeedUp;
        // From 0.12 the run-up goes 0.095, 0.07, 0.045, 0.02 and would then fall below zero; the
        // clamp holds it at 0.01.
        speed = Math.Clamp(speed, Fastest, Slowest);
        // Adding Cells before the remainder makes cell 0 switch off cell 17 and not a negative
        // index.
        Light((index + Cells - 1) % Cells, false);
        Light(index, true);
        index = (index + 1) % Cells;
        if (speed >= Audible) SoundMgr.Instance.PlayUIAudio(SoundId.Sound_ConfirmSel, 0, true);
    }

    void Light(int cell, bool on) => goodsList[cell].spriteHightlight?.Owner.SetActive_EX(on);

    void Stop()
    {
        isPlaying = false;
        Opening.After(BeforeClosing, CloseView);
    }

    /// <summary>Whether the way to the find is long enough to slow down; otherwise the light goes around once more.</summary>
    public bool checkCurPos()
    {
        // With pos 14 and index 2 the way is 12, enough to brake. With pos 3 and index 15 it is
        // -12, which wraps to 6; that is too short, so L becomes 24.
        int way = Mode.pos - index;
        if (way == 0) return false;
        L = way > 0 ? way : way + Cells;
        if (L > LeastWay) return true;
        L += Cells;
        return false;
    }

    public float setSpeed(float curSpeed)
    {
        if (L < 0) return tempSpeed;
        // L counts down to 1 and stays there, so the last steps keep to 0.2. Between 13 and 5 each
        // step builds on the one before: 0.01, 0.02, 0.03, 0.05, 0.07.
        if (L >= 2) L--;
        return L switch
        {
            > 13 => Fastest,
            >= 5 => tempSpeed = curSpeed <= 0.02f ? curSpeed + 0.01f : curSpeed <= 0.15f ? curSpeed + 0.02f : 0.15f,
            >= 2 => 0.18f,
            _ => 0.2f,
        };
    }

    // ---- closing

    public void btnOkclick(SceneObject go)
    {
        btn_OK.isEnabled = false;
        CloseView();
    }

    public override void HandleBeforeCloseView()
    {
        // Claiming here and not in Stop covers a player who closes the window while the light
        // still runs.
        Mode.Request67_4();
        base.HandleBeforeCloseView();
    }
}
