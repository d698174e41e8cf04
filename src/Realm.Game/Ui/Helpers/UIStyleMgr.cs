namespace Realm.Game.Ui.Helpers;

/// <summary>One sound and one look for every button: plays what a click sounds like.</summary>
public sealed class UIStyleMgr
{
    public static readonly Color32 BUTTON_A_OUTLINE_COLOR = new(179, 93, 16);
    public static readonly Color32 BUTTON_A1_OUTLINE_COLOR = new(70, 110, 34);
    public static readonly Color32 BUTTON_B_OUTLINE_COLOR = new(143, 96, 47);
    public static readonly Color32 BUTTON_C_TEXT_COLOR = new(200, 200, 200);
    public static readonly Color32 BUTTON_C_OUTLINE_COLOR = new(136, 136, 136);
    public static readonly Color32 BUTTON_TEXT_HIGHLIGHT_COLOR = new(67, 54, 46);

    const string CloseSound = "3003", ClickSound = "3004";

    public static UIStyleMgr? Instance { get; private set; }

    /// <summary>Takes the click hooks; once for the life of the program.</summary>
    public static void Init()
    {
        if (Instance != null) return;
        Instance = new();
        UIWidgetContainer.OnClickStatic = Instance.onUIButtonClick;
        UIToggle.clickHook = Instance.onUIToggleClick;
        Button.OnInitView = Instance.OnButtonInitView;
    }

    public void onUIButtonClick(SceneObject go)
    {
        if (go.Get<Button>() is not { } button) return;
        bool closes = button.background is UISprite { spriteName: "btn_Close_1" or "btn_return_1" };
        SoundMgr.Instance.PlayUIAudio(closes ? CloseSound : ClickSound, 0, false);
    }

    public void onUIToggleClick(SceneObject go) => SoundMgr.Instance.PlayUIAudio(ClickSound, 0, false);

    /// <summary>Buttons keep the colours of their layout.</summary>
    public void OnButtonInitView(Button btn) { }
}
