using Realm.Engine.Devices;

namespace Realm.Game.Ui;

/// <summary>A small pad of digits beside a field, for the pointer and the keys. Every digit tells the field its new value.</summary>
public sealed class KeyBoardView : BaseView<KeyBoardView>
{
    public delegate void OnKeyBoard(string num);

    const int ClearKey = 10, ZeroKey = 11, DoneKey = 12, KeysInRow = 3, Most = 999;
    const float KeyWidth = 90, KeyHeight = 67.5f;
    /// <summary>What the field shows when nothing is typed: nobody buys none.</summary>
    const string Cleared = "1";

    public override string url => "UI/KeyBoard/KeyBoardView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopLayer;
    public override bool isDestroy => true;

    [Child("mask")]    UIWidgetContainer mask;
    [Child("bg")]      UIWidget ground;
    [Child("items")]   UIGrid grid;
    [Child("items/1")] SceneObject itemMode;

    string numstr = "", originalNum = "";
    SceneObject? parentMode;
    Vector3 place;
    OnKeyBoard? UpdateInfo;

    /// <param name="num">What the field holds now.</param>
    /// <param name="vec">The middle of the pad, in the space of the parent.</param>
    /// <param name="callBack">Gets the digits as they were typed, also "07".</param>
    public void OpenView(string num, SceneObject? parent, Vector3 vec, OnKeyBoard? callBack)
    {
        (originalNum, parentMode, place, UpdateInfo, numstr) = (num, parent, vec, callBack, "");
        if (gameObject != null) Attach();
        OpenView();
    }

    public override void Init()
    {
        Attach();
        mask.onClick = OnClickClose;
        // The keys stand in no order that a grid knows.
        grid.Enabled = false;
        for (int n = 1; n <= DoneKey; n++)
        {
            var key = grid.Owner.Find(n.ToString()) ?? itemMode.Clone(grid.Owner);
            key.Name = n.ToString();
            var button = ViewManager.FindIn<Button>(key, "bg")!;
            (button.onClick, button.onInput, button.onKey) = (onClick, OnDigits, OnKey);
            ViewManager.FindIn<UILabel>(key, "num")!.text = Caption(n);
            var (column, row) = n < ClearKey ? ((n - 1) % KeysInRow, (n - 1) / KeysInRow) : (KeysInRow, n - ClearKey);
            key.LocalPosition = new(column * KeyWidth, -row * KeyHeight, 0);
        }
    }

    public override void HandleAfterOpenView()
    {
        // The digits of the keyboard go to whatever is selected: to the pad, and then to the key that was tapped last.
        var pad = gameObject!.GetOrAdd<UIWidgetContainer>();
        (pad.onInput, pad.onKey) = (OnDigits, OnKey);
        UIEvents.selectedObject = gameObject;
    }

    void OnDigits(SceneObject go, string text)
    {
        foreach (char digit in text)
            if (char.IsAsciiDigit(digit)) Type(digit == '0' ? ZeroKey : digit - '0');
    }

    void OnKey(SceneObject go, Key key)
    {
        if (key is Key.Backspace or Key.Delete) Type(ClearKey);
    }

    static string Caption(int key) => key switch
    {
        ClearKey => Word("KeyBoardView_100"),
        ZeroKey => "0",
        DoneKey => Word("KeyBoardView_200"),
        _ => key.ToString(),
    };

    /// <summary>Beside its field, but never over the edge of the screen.</summary>
    void Attach()
    {
        var pad = gameObject!;
        if (parentMode.Alive()) pad.SetParent(parentMode, keepWorldPlace: false);
        (pad.LocalPosition, pad.LocalScale) = (place, Vector3.One);
        var box = ground.LocalBounds;
        var inward = pad.Get<UIPanel>()!.CalculateConstrainOffset(new(box.Left, box.Bottom), new(box.Right, box.Top));
        pad.LocalPosition += new Vector3(inward, 0);
    }

    void onClick(SceneObject button) => Type(int.Parse(button.Parent!.Name));

    void Type(int key)
    {
        if (key == ClearKey)
        {
            numstr = "";
            UpdateInfo?.Invoke(Cleared);
            return;
        }
        if (key == DoneKey) CloseView();
        else numstr += Caption(key);
        if (numstr == "") numstr = originalNum;
        else if (int.Parse(numstr) > Most) numstr = Most.ToString();
        UpdateInfo?.Invoke(numstr);
    }

    public override void OnReturn() => FindInChild<Button>($"items/{DoneKey}/bg")?.PressByKey();

    /// <summary>It hangs in the window of its field, and goes when that does.</summary>
    public override void Update()
    {
        if (gameObject is { ActiveInTree: true } && parentMode is not { Destroyed: true }) return;
        CloseView();
        ViewManager.UnRegister(this);
    }
}
