namespace Realm.Game.Modules.Growth.Guardians;

/// <summary>A cell with a companion. The layout that holds it gives it its parts, and may leave any of them out.</summary>
public sealed class TrumpContainer : Button
{
    const int StarDepth = 2060, MostStars = 7;

    public UISprite? spriteBackground, spriteIcon, spriteColorBorder, spriteHightlight, spriteSelect, quality;
    public UISlider? sld_hp;
    public SceneObject? lv, stars;
    /// <summary>Shown without any HP; and in an empty cell, that somebody can be dragged there.</summary>
    public UILabel? dead, lab_dragDesc;
    public PetVo? trumpVo;

    [OwnState] bool tipsActive = true;
    [OwnState] bool isSelected;

    /// <summary>Explains the companion for as long as the cell is pressed.</summary>
    public void OnTrumpRepeatePress(SceneObject go, object? data)
    {
        if (data != null && tipsActive && go.Get<Button>() is { } cell)
            TipsManager.Instance.openTrumpTips(data, cell, PopupRule.A_AutoRule);
    }

    public void setTipsActive(bool value) => tipsActive = value;

    public static void setStars(SceneObject go, int star)
    {
        for (int i = 0; i < MostStars; i++)
        {
            if (go.Find($"star{i}")?.Get<UISprite>() is not { } sprite) continue;
            sprite.depth = StarDepth;
            sprite.Owner.Active = i < star;
        }
    }

    /// <param name="icon">There is a companion.</param>
    /// <param name="other">What is known of it shows, too.</param>
    public void setOtherActive(bool icon, bool other)
    {
        bool all = icon && other;
        spriteIcon?.Owner.Active = icon;
        spriteColorBorder?.Owner.Active = icon;
        quality?.Owner.Active = all;
        lv?.Active = all;
        stars?.Active = false;
        if (!all)
        {
            sld_hp?.Owner.Active = false;
            dead?.Owner.Active = false;
        }
        lab_dragDesc?.Owner.Active = !icon;
    }

    public void setEnabled(bool enabled) => SetSpriteGray(!enabled);
    public void SetSpriteGray(bool val) => spriteIcon?.grey = val;

    public bool selected
    {
        get => isSelected;
        set
        {
            isSelected = value;
            spriteSelect?.Owner.Active = value;
            lv?.Find("lv")?.Get<UILabel>()?.color = value ? ColorConst.GRAY_COLOR : ColorConst.WHITE_COLOR;
            SetSpriteGray(value);
        }
    }

    /// <param name="val">From 0 to 1.</param>
    public void setHpRate(float val)
    {
        if (sld_hp is not { } bar) return;
        bar.Owner.Active = true;
        bar.value = val;
        bar.Owner.Get<UICollider>()?.Enabled = false;
        dead?.Owner.Active = val == 0;
    }
}
