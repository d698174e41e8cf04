namespace Realm.Game.Hud;

public class AutoPopPanelControl : BaseControl<AutoPopPanelControl>
{
    public bool Add(IView view, int panelId, object? param, Action? shown) => false;
    public void Begin() { }
}
