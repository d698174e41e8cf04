namespace Realm.Game.Ui.Helpers;

public static class WidgetColorConst
{
    public static readonly Color32 Common = new(244, 221, 189);
    public static readonly Color32 Yellow = new(255, 219, 73);
    /// <summary>Of a button's label while it is pressed.</summary>
    public static readonly Color32 Gray = new(175, 175, 175);
}
