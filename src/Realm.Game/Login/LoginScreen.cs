using System.Collections;

namespace Realm.Game.Login;

public delegate void AuthClickDelegate(string choice);

/// <summary>A screen of the channel's login. It is up before there are windows, so it is none: it loads its own layout and lies on the topmost layer.</summary>
public abstract class LoginScreen<T> : Singleton<T> where T : class, new()
{
    protected SceneObject? obj;
    protected AuthClickDelegate? clickDelegate;

    public SceneObject? gameObject => obj.Alive() ? obj : null;

    public bool IsOpen() => obj is { Destroyed: false, ActiveInTree: true };

    public void SetClickDelegate(AuthClickDelegate dele) => clickDelegate = dele;

    public static void SetLayer(SceneObject go, int layer) => go.SetLayer(layer);

    /// <summary>Reads its layout and hands it over; a fault is logged and leaves the screen closed.</summary>
    protected static IEnumerator LoadLayout(string url, Action<SceneObject> open)
    {
        var layout = Platform.Loads.Load(url, int.MaxValue);
        yield return layout;
        if (layout.Package == null) MyDebug.LogError("获取本地加载文件View失败");
        else open(PackagedObject.Read(layout.Package, layout.Package.AssetNames[0]).Make());
    }

    /// <summary>Puts a copy of the layout on the screen, hidden until its widgets are ready.</summary>
    /// <param name="depth">Above the screens with a lower one.</param>
    protected SceneObject Build(SceneObject view, int depth)
    {
        closeView();
        obj = view.Clone(ViewTree.go);
        obj.Active = false;
        obj.GetOrAdd<UIPanel>().depth = depth;
        Binder.Bind(this, obj, GetType().Name);
        SetLayer(obj, Layers.TopUI);
        return obj;
    }

    public virtual void closeView()
    {
        if (obj.Alive())
        {
            obj.Active = false;
            obj.Destroy();
        }
        obj = null;
    }
}
