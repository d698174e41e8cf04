namespace Realm.Game.Hud;

[Unbuilt]
public class AutoPopPanelControl : BaseControl<AutoPopPanelControl>
{
    public bool Add(IView view, int panelId, object? param, Action? shown) => false;
    public void Begin() { }
}
