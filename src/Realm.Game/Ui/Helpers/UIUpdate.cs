namespace Realm.Game.Ui.Helpers;

/// <summary>Lets the display of an actor live that stands in a window, where no map does it.</summary>
public sealed class UIUpdate : Component
{
    [OwnState] public BaseDisplay? display;

    public void SetTarget(BaseDisplay display) => this.display = display;

    protected override void Step()
    {
        display?.Update(Platform.Clocks.Delta);
        display?.CheckReplaceAssets();
    }
}
