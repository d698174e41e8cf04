namespace Realm.Game.Scene.Control;

/// <summary>One side of what an actor does: its skills, its movement, its thinking. It belongs to a bundle, never owns the display.</summary>
public class BaseControler
{
    bool isEnabled = true;

    /// <summary>Prepares the controller at once: a class's own fields have their first values by then, whatever its constructor does has not run.</summary>
    public BaseControler(ActionDisplay display)
    {
        this.display = display;
        InitControler();
    }

    public ActionDisplay display { get; private set; }

    /// <summary>The display's root in the scene.</summary>
    public SceneObject? transform => display.transform;

    public void SetDisplay(ActionDisplay display) => this.display = display;
    public ActionDisplay GetDisplay() => display;

    public virtual void Reset() { }
    public virtual void InitControler() { }
    public virtual void Update(float deltaTime) { }

    public virtual bool IsEnabled
    {
        get => isEnabled;
        set => isEnabled = value;
    }
}
