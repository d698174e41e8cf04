namespace Realm.Game.Ui;

public sealed class RulesView : BaseView<RulesView>
{
    public void ShowWindow(string title, int panel, Action? closed) { }
}
