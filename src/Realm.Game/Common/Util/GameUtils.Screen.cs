using System.Globalization;
using System.Runtime.CompilerServices;

namespace Realm.Game.Common.Util;

// Screens of every shape: backgrounds that must cover them, and cut-outs that the main screen keeps clear of.
public static partial class GameUtils
{
    const int LandscapeLeft = 3, LandscapeRight = 4;
    const float Overlap = 0.02f;

    /// <summary>What the device says of itself. A desktop has no cut-out, and its window does not turn.</summary>
    public static string deviceModel = "";
    public static int screenOrientation = LandscapeLeft;

    public static SysPhoneAdaptor? phoneAdaptor;
    public static bool haveCheckAdaptor;
    public static int adaptW, adaptH, dir;

    // Each anchor's designed offset, so that turning the device back and forth does not add up.
    static readonly ConditionalWeakTable<UIAnchor, StrongBox<float>> offsets = [];

    /// <summary>Takes the size of the cut-out as "width_height".</summary>
    public static void InitScreenAdaptationData(string data)
    {
        string[] parts = data.Split('_');
        _ = int.TryParse(parts[0], NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out adaptW);
        if (parts.Length < 2 || !int.TryParse(parts[1], NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out adaptH) || adaptH == 0)
        {
            adaptH = 0;
            MyDebug.LogFormat("手机型号：{0}无法获取适配高度,请手动配置", deviceModel);
            return;
        }
        if (dir != 0)
            ListenScreenDir();
    }

    /// <summary>Called every frame: adapts the main screen when the device was turned.</summary>
    public static void ListenScreenDir()
    {
        if (screenOrientation == dir)
            return;
        dir = screenOrientation;
        AdaptPhone(MainView.Instance.gameObject);
    }

    /// <summary>This device's row of the table, settled once the tables are loaded. A reported cut-out comes before the table's.</summary>
    public static SysPhoneAdaptor? GetPhoneAdaptor()
    {
        if (haveCheckAdaptor || !BaseDataMgr.instance.inited)
            return phoneAdaptor;
        haveCheckAdaptor = true;
        phoneAdaptor = BaseDataMgr.instance.GetItem<SysPhoneAdaptor>(record => record.phone_mode == deviceModel);
        if (adaptH > 0)
        {
            phoneAdaptor = phoneAdaptor?.Copy() ?? new();
            phoneAdaptor.bord = adaptH;
        }
        return phoneAdaptor;
    }

    /// <summary>Moves what stands at the sides of the main screen and the chat away from the cut-out.</summary>
    public static void AdaptPhone(SceneObject? go)
    {
        var main = MainView.Instance;
        if (go == null || GetPhoneAdaptor() is not { bord: not 0 } adaptor
            || go != main.gameObject && go != ChatSmallView.Instance.gameObject)
            return;
        if (dir == 0)
            dir = screenOrientation;
        _ = int.TryParse(adaptor.GetExData("rightMin")?.ToString(), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int rightMin);
        foreach (var anchor in go.AllBelow<UIAnchor>(includeInactive: true))
        {
            int shift = anchor.Owner == MainBottomLeftView.Instance.gameObject ? adaptor.joystick
                : anchor.Owner == main.FindChild("skillbtns") ? adaptor.skill : 0;
            switch (anchor.side)
            {
                case AnchorSide.BottomLeft or AnchorSide.Left or AnchorSide.TopLeft:
                    shift += dir == LandscapeLeft ? adaptor.bord : 0;
                    break;
                case AnchorSide.BottomRight or AnchorSide.Right or AnchorSide.TopRight:
                    shift = -(dir == LandscapeRight ? shift + adaptor.bord : Math.Max(shift, rightMin));
                    break;
            }
            anchor.unitOffset = anchor.unitOffset with { X = GetOriginalOffset(anchor) + shift };
            anchor.Place();
        }
    }

    public static float GetOriginalOffset(UIAnchor anchor) => offsets.GetValue(anchor, static added => new(added.unitOffset.X)).Value;
    public static void AddOffset(UIAnchor anchor, float value) => offsets.TryAdd(anchor, new(value));

    /// <summary>How much wider, or narrower, the screen is than a picture of this size: 1 or more.</summary>
    public static float GetRadio(float width, float height)
    {
        float screen = UIRoot.Width / UIRoot.Height, picture = width / height;
        return Math.Max(screen, picture) / Math.Min(screen, picture);
    }

    public static void AdaptByWH(SceneObject go, float w, float h) => Cover(go, GetRadio(w, h));

    /// <summary>Enlarges a full-screen background until it covers the screen.</summary>
    public static void AdaptGameObject(SceneObject? go)
    {
        if (go.Alive())
            Cover(go, go.GetBelow<UITexture>(includeInactive: true) is { } texture ? GetRadio(texture.width, texture.height) : UIRoot.Width / 1440);
    }

    static void Cover(SceneObject go, float ratio)
    {
        if (ratio > 1)
            go.LocalScale = new(ratio + Overlap);
    }

    /// <summary>The camera that draws a layer; for the layer that none draws, that of the map.</summary>
    public static Camera? FindCameraForLayer(int layer) => layer == Layers.NotRender ? MyCamera.Instance?.MainCamera : Camera.Of(layer);
}
