/*
 * Multiplies relativeSize by the ratio of the window to screenSize and makes that the scale of the
 * object, again at each step, so that a resized window is followed. Created settles the style from
 * the shape of the window, Started finds a camera, and both Started and Step leave the sizing to
 * adaptive.
 */
namespace Realm.Game.Ui.Helpers;

public enum Style { None, Horizontal, Vertical, Both, BasedOnHeight, BasedOnWidth, BasedOnScreen }

/// <summary>The shape of the screen.</summary>
public enum ScreenSize { SIZE_16TO9, SIZE_16TO10, SIZE_3TO2, SIZE_4TO3, SIZE_5TO4 }

/// <summary>Scales its object with the window, measured against a screen of reference in pixels.</summary>
public sealed class UIScreenAdaptive : Component
{
    const int LowestScreen = 640;

    public Style style;
    public float correction = 1;
    public Vector2 relativeSize = Vector2.One, screenSize = new(960, 640);
    public Camera? uiCamera;
    public UIWidget? widgetContainer;
    public UIPanel? panelContainer;
    [OwnState] public SceneObject? mTrans;
    [OwnState] public ClipPlayer? mAnim;

    public static ScreenSize GetRatio()
    {
        // A window of height 0 counts as 1 high, which avoids a division by zero.
        float ratio = (float)Platform.Window.Width / Math.Max(1, Platform.Window.Height);
        return Near(16f / 9) ? ScreenSize.SIZE_16TO9 : Near(1.6f) ? ScreenSize.SIZE_16TO10 : Near(1.5f) ? ScreenSize.SIZE_3TO2
            : Near(4f / 3) ? ScreenSize.SIZE_4TO3 : ScreenSize.SIZE_5TO4;

        bool Near(float shape) => MathF.Abs(ratio - shape) < 0.01f;
    }

    protected override void Created()
    {
        (mAnim, mTrans) = (Owner.Get<ClipPlayer>(), Owner);
        if (Platform.Window.Height < LowestScreen)
        {
            Remove();
            return;
        }
        // A style given in advance stays. A window of 1024 by 768 goes by its width and scales by
        // 1.07; its height would give 1.2, too wide for a full row.
        if (style == Style.None) style = GetRatio() is ScreenSize.SIZE_4TO3 or ScreenSize.SIZE_5TO4 ? Style.BasedOnWidth : Style.BasedOnHeight;
    }

    protected override void Started()
    {
        if (!uiCamera.Alive()) uiCamera = GameUtils.FindCameraForLayer(Owner.Layer);
        adaptive();
    }

    protected override void Step() => adaptive();

    public void adaptive()
    {
        // One living panel, widget or camera is enough to go on. A playing clip holds the sizing
        // back until it ends.
        if (mAnim is { Playing: true } || style == Style.None || !panelContainer.Alive() && !widgetContainer.Alive() && !uiCamera.Alive()) return;
        // At 1920 by 1080 against 960 by 640, with a correction of 1, wide is 2 and high is
        // 1.6875.
        float wide = correction * Platform.Window.Width / screenSize.X, high = correction * Platform.Window.Height / screenSize.Y;
        var scale = style switch
        {
            Style.BasedOnHeight => relativeSize * high,
            Style.BasedOnWidth => relativeSize * wide,
            Style.BasedOnScreen => relativeSize * new Vector2(wide, high),
            _ => new(Owner.LocalScale.X, Owner.LocalScale.Y),
        };
        // Styles without a case above keep their X and Y, yet their Z still follows X.
        var wanted = new Vector3(scale, scale.X);
        if (Owner.LocalScale != wanted) Owner.LocalScale = wanted;
    }
}
