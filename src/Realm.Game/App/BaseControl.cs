namespace Realm.Game.App;

/// <summary>The server traffic of a feature.</summary>
public class BaseControl<T> : Singleton<T>, IControl where T : class, new()
{
    public BaseControl()
    {
        NetListener();
        Main.RegisterControl(this);
    }

    /// <summary>Registers one callback per server command. Runs before the lines of the feature's own constructor.</summary>
    public virtual void NetListener() { }
}

/// <summary>Any Control, without knowing its class.</summary>
interface IControl;
