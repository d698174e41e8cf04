namespace Realm.Engine.Ui;

/// <summary>Pages that are shown while the toggle on the same object is on.</summary>
public sealed class UIToggledObjects : Component
{
    public List<SceneObject> activate = [];

    internal void Show(bool on)
    {
        foreach (var page in activate)
            if (page.Alive()) page.Active = on;
    }
}
