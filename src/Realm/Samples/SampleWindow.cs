using Realm.Engine;
using Realm.Engine.Packages;
using Realm.Engine.Scene;
using Realm.Engine.Ui;
using Realm.Engine.Ui.Layout;

namespace Realm.Samples;

/// <summary>The window that shows what the interface can do.</summary>
sealed class SampleWindow : Sample
{
    public override void Open() => OpenLayout("UI/Sample/SampleWindow");

    /// <summary>Shows a layout as it was authored, with nothing behind it.</summary>
    public static SceneObject OpenLayout(string address)
    {
        var window = ReadLayout(address).Clone();
        window.SetLayer(Layers.UI);
        return window;
    }

    public static SceneObject ReadLayout(string address)
    {
        var layout = Platform.Folders.Packages.Open(address).Load<FileData>();
        return Layouts.Read(layout.Text, layout.Name);
    }
}
