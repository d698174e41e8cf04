namespace Realm.Game.Hud;

/// <summary>The bar with the buttons of further features; it stays away while there are none.</summary>
[Unbuilt]
public class MainTopGongNengView : BaseView<MainTopGongNengView>
{
    public void ShowView(bool show) { }
}
