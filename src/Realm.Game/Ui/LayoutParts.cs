using Realm.Engine.Ui.Layout;

namespace Realm.Game.Ui;

/// <summary>What the game's layouts may hold beside the toolkit's own elements. Features add theirs here.</summary>
static class LayoutParts
{
    /// <summary>Before the first layout is read.</summary>
    public static void Register()
    {
        Layouts.AddToButtons<Button>();
        Layouts.AddWhenAsked<UIWidgetContainer>();
        Layouts.Part<ButtonDelay>(nameof(ButtonDelay));
        Layouts.Part<ButtonCountDown>(nameof(ButtonCountDown));
        Layouts.Part<UIButtonX>(nameof(UIButtonX));
        Layouts.Part<UITextureLoader>("TextureLoader");
        Layouts.Part<CoverScreen>(nameof(CoverScreen));
        Layouts.Part<UIScreenAdaptive>("ScreenAdaptive");
        Layouts.Part<UIFollowTarget>("FollowTarget");
        Layouts.Part<TweenPlay>(nameof(TweenPlay));
        Layouts.AddWhenAsked<UIColor>();
        Layouts.Part<GuardEffectControler>(nameof(GuardEffectControler));
        Layouts.Part<ItemContainer>(nameof(ItemContainer));
        Layouts.AddWhenAsked<ItemContainer>();
        Layouts.AddWhenAsked<UITextureLoader>();
        Layouts.AddWhenAsked<UIJoystick>();
        Layouts.Part<UIVerticalLayout>("VerticalLayout");
    }
}
