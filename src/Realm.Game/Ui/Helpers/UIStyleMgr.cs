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

    public static UIStyleMgr? Instance => null;

    public static void Init() { } // TODO
    public void onUIButtonClick(SceneObject go) { } // TODO
    public void onUIToggleClick(SceneObject go) { } // TODO
    public void OnButtonInitView(Button btn) { }
}
