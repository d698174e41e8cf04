namespace Realm.Game.Scene.Display;

/// <summary>Lights its child "hightlight" (or "light") when it is pressed, until somebody puts it out.</summary>
public class HightLightAlways : Component, IUIEvents
{
    [OwnState] protected SceneObject? hightLight;
    public string spriteName = "";

    protected override void Created()
    {
        hightLight = Owner.Find("hightlight") ?? Owner.Find("light");
        hightLight?.Active = false;
    }

    public void disableHightLight() => hightLight?.Active = false;
    public void enableHightLight() => hightLight?.Active = true;

    void IUIEvents.OnPress(bool pressed) => OnPress(pressed);

    protected virtual void OnPress(bool pressed)
    {
        if (pressed) enableHightLight();
    }
}

/// <summary>Lights it only while it is held.</summary>
public class HightLightControl : HightLightAlways
{
    protected override void OnPress(bool pressed) => hightLight?.Active = pressed;
}
