using Realm.Engine.Motion;

namespace Realm.Game.Ui;

/// <summary>
/// A button of a window. It finds its own parts: "background", "label", and where a layout has them "highlight", shown while it is
/// pressed, and "disable", shown while it is disabled. It is disabled by taking its touches away, never by a flag that handlers test.
/// </summary>
public class Button : UIWidgetContainer
{
    public enum ButtonType { None, Toggle, ToggleBlack, HoldHighlight, TweenScale }
    public enum ButtonEffectType { None, TweenScale }
    public delegate void OnInitViewFun(Button btn);

    const float PressedScale = 0.9f, PressSeconds = 0.15f, DisabledAlpha = 0.75f;

    /// <summary>Faces that shrink under the finger without being told.</summary>
    static readonly HashSet<string> shrinking = ["btn_add", "btn_AddS", "btn_Add_S", "btn_create_1", "btn_main2", "btn_main3", "btn_main4", "btn_ReduceS", "btn_Reduce_S"];

    /// <summary>Called once with every button: may dress it. One slot.</summary>
    public static OnInitViewFun? OnInitView;

    /// <summary>The feature's handler; the one of the base stays with the button.</summary>
    public new BoolDelegate? onPress;

    public UISprite? highLight, background, disable;
    public UILabel? label;

    /// <summary>How the writing looks when the button is enabled: as in the layout, unless a feature sets it.</summary>
    public Color32 labelColor = Color32.White, labelEffectColor = Color32.White;
    public Color32 disableLabelColor = new(255, 255, 255, 166), disableLabelEffectColor = new(255, 255, 255, 166);
    public Color32 hightligthLabelColor = WidgetColorConst.Gray;
    /// <summary>The colour of its face in the layout.</summary>
    public Color32 DefBackColor = Color32.White;

    public ButtonEffectType ButtonEffect { get; set; }

    public ButtonType buttonType
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (_viewInited) InitPress();
        }
    } = ButtonType.Toggle;

    [OwnState] bool _viewInited;

    protected override void Created() => InitView();

    /// <summary>Looks up its parts, once.</summary>
    public void InitView()
    {
        if (_viewInited) return;
        _viewInited = true;
        background ??= Owner.Find("background")?.Get<UISprite>();
        highLight ??= (Owner.Find("highlight") ?? Owner.Find("hightlight"))?.Get<UISprite>();
        label ??= Owner.Find("label")?.Get<UILabel>();
        disable ??= Owner.Find("disable")?.Get<UISprite>();
        disable?.Owner.Active = false;
        if (background != null) DefBackColor = background.color;
        OnInitView?.Invoke(this);
        if (label != null) (labelColor, labelEffectColor, disableLabelEffectColor) = (label.color, label.effectColor, label.effectColor);
        InitPress();
    }

    void InitPress()
    {
        if (buttonType is not (ButtonType.Toggle or ButtonType.ToggleBlack)) return;
        highLight?.Owner.Active = false;
        if (buttonType == ButtonType.ToggleBlack && label != null) (label.color, label.effectColor) = (Color32.White, Color32.Black);
    }

    /// <summary>Makes it look as if nobody pressed it.</summary>
    public void InitButton()
    {
        SetHighlight(false);
        Owner.Get<TweenScale>()?.Enabled = false;
        Owner.LocalScale = Vector3.One;
    }

    void SetHighlight(bool on)
    {
        highLight?.Owner.Active = on;
        // Without a picture of its own for it, the shrinking shows the press.
        if (highLight != null) label?.color = on ? hightligthLabelColor : isEnabled ? labelColor : disableLabelColor;
    }

    private protected override void Pressed(bool pressed)
    {
        switch (buttonType)
        {
            case ButtonType.Toggle:
                SetHighlight(pressed);
                break;
            case ButtonType.ToggleBlack:
                SetHighlight(pressed);
                if (label != null) (label.color, label.effectColor) = pressed ? (Color32.Black, Color32.White) : (Color32.White, Color32.Black);
                break;
            case ButtonType.HoldHighlight when pressed:
                SetHighlight(true);
                break;
        }
        if (Shrinks) TweenScale.Begin(Owner, PressSeconds, pressed ? new(PressedScale, PressedScale, 1) : Vector3.One);
        current = this;
        base.Pressed(pressed);
        onPress?.Invoke(Owner, pressed);
    }

    /// <summary>Most buttons of layouts shrink by themselves; the others do when their kind or their face asks for it.</summary>
    bool Shrinks => Owner.Get<UIButton>() is not { still: false } && (buttonType == ButtonType.TweenScale
        || buttonType == ButtonType.Toggle && (ButtonEffect == ButtonEffectType.TweenScale || shrinking.Contains(background?.spriteName ?? "")));

    /// <summary>A key stands for a tap: it does nothing while the button is hidden or disabled.</summary>
    public void PressByKey()
    {
        if (Owner.ActiveInTree && isEnabled) UIEvents.Click(Owner);
    }

    /// <summary>A disabled button is grey and gets no touch at all.</summary>
    public bool isEnabled
    {
        get => Owner.Get<UICollider>() is { Enabled: true };
        set
        {
            InitView();
            if (Owner.Get<UIButton>() is { } look) look.isEnabled = value;
            else
            {
                Owner.Get<UICollider>()?.Enabled = value;
                background?.color = value ? DefBackColor : disableLabelColor with { A = 255 };
                background?.alpha = value ? 1 : DisabledAlpha;
            }
            if (label != null) (label.color, label.effectColor) = value ? (labelColor, labelEffectColor) : (disableLabelColor, disableLabelEffectColor);
            // Pale writing could not be read on a face that has turned grey.
            if (!value && label != null && Owner.Get<UIButton>() != null) (label.grey, label.color) = (false, disableLabelColor with { A = 255 });
            disable?.Owner.Active = !value;
        }
    }

    /// <summary>It looks disabled and takes the tap all the same, to say why. Write the reason above it.</summary>
    public bool onlyRefuses
    {
        set
        {
            InitView();
            background?.grey = value;
        }
    }

    public string text
    {
        get => label?.text ?? "";
        set
        {
            InitView();
            label?.text = value;
        }
    }

    public void SetDisableLabelColor(Color32 color, Color32 effectColor) => (disableLabelColor, disableLabelEffectColor) = (color, effectColor);

    public void TempSetDisableLabelColor(Color32 color, Color32 effectColor)
    {
        if (label != null) (label.color, label.effectColor) = (color, effectColor);
    }

    public void setHighlightColor(Color32 color) => hightligthLabelColor = color;
}
