namespace Realm.Game.Ui;

/// <summary>Shows something for as long as it is held.</summary>
public class UIButtonX : UIWidgetContainer
{
    public SceneObject? target;

    protected override void Created() => target?.Active = false;

    private protected override void Pressed(bool pressed)
    {
        base.Pressed(pressed);
        target?.Active = pressed;
    }
}
