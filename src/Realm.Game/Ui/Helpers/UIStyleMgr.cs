namespace Realm.Game.Ui.Helpers;

/// <summary>One sound and one look for every button.</summary>
public sealed class UIStyleMgr
{
    public static readonly Color32 BUTTON_A_OUTLINE_COLOR = new(179, 93, 16);
    public static readonly Color32 BUTTON_A1_OUTLINE_COLOR = new(70, 110, 34);
    public static readonly Color32 BUTTON_B_OUTLINE_COLOR = new(143, 96, 47);
    public static readonly Color32 BUTTON_C_TEXT_COLOR = new(200, 200, 200);
    public static readonly Color32 BUTTON_C_OUTLINE_COLOR = new(136, 136, 136);
    public static readonly Color32 BUTTON_TEXT_HIGHLIGHT_COLOR = new(67, 54, 46);

    public static UIStyleMgr? Instance { get; private set; }

    /// <summary>Once for the life of the program, before the first window.</summary>
    public static void Init()
    {
        if (Instance != null) return;
        Instance = new();
        // Both hooks hold one handler each: that of the sounds, which takes them when it is made.
        _ = SoundMgr.Instance;
        Button.OnInitView = Instance.OnButtonInitView;
    }

    public void onUIButtonClick(SceneObject go) => SoundMgr.Instance.onUIButtonClick(go);
    public void onUIToggleClick(SceneObject go) => SoundMgr.Instance.onUIToggleClick(go);

    /// <summary>Buttons keep the colours of their layout.</summary>
    public void OnButtonInitView(Button btn) { }
}
