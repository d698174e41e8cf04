/*
 * Fills the toolkit's Layouts registry with the game's own component types. Part pairs a type with
 * the name it is registered under, while AddWhenAsked and AddToButtons take the type alone.
 * Register is the only entry: it makes its own calls, then runs RegisterWidgets and
 * RegisterCommonParts, which merely divide the list. Nothing is stored here, so a new part needs
 * just one more line in one of these methods.
 */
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
        // With nameof the registered name follows the class, here "ButtonDelay". Renaming the
        // class changes that name too, and the compiler does not check names written as text
        // elsewhere.
        Layouts.Part<ButtonDelay>(nameof(ButtonDelay));
        Layouts.Part<ButtonCountDown>(nameof(ButtonCountDown));
        Layouts.Part<UIButtonX>(nameof(UIButtonX));
        // This name is written out and differs from the class, so renaming UITextureLoader leaves
        // it as it is.
        Layouts.Part<UITextureLoader>("TextureLoader");
        Layouts.Part<CoverScreen>(nameof(CoverScreen));
        Layouts.Part<UIScreenAdaptive>("ScreenAdaptive");
        Layouts.Part<UIFollowTarget>("FollowTarget");
        Layouts.Part<TweenPlay>(nameof(TweenPlay));
        Layouts.AddWhenAsked<UIColor>();
        Layouts.Part<GuardEffectControler>(nameof(GuardEffectControler));
        Layouts.Part<ItemContainer>(nameof(ItemContainer));
        // ItemContainer is entered both ways, by name above and by type here; neither call
        // replaces the other.
        Layouts.AddWhenAsked<ItemContainer>();
        Layouts.AddWhenAsked<UITextureLoader>();
        Layouts.AddWhenAsked<UIJoystick>();
        Layouts.Part<UIVerticalLayout>("VerticalLayout");
        RegisterWidgets();
        RegisterCommonParts();
    }

    static void RegisterWidgets()
    {
        Layouts.AddWhenAsked<HeadSpriteIcon>();
        Layouts.AddWhenAsked<SliderMove>();
        Layouts.Part<HeadSpriteIcon>(nameof(HeadSpriteIcon));
        Layouts.Part<SliderMove>(nameof(SliderMove));
        Layouts.Part<RectEffect>(nameof(RectEffect));
        Layouts.Part<UITab>(nameof(UITab));
        Layouts.Part<UITabController>(nameof(UITabController));
        Layouts.Part<UICheckboxX>(nameof(UICheckboxX));
        Layouts.Part<PageIndex>(nameof(PageIndex));
        Layouts.Part<UIDragXPage>(nameof(UIDragXPage));
        Layouts.Part<UIPageController>(nameof(UIPageController));
        Layouts.Part<UIDragPageX>(nameof(UIDragPageX));
        Layouts.Part<UIDragPageController>(nameof(UIDragPageController));
        // Written out because nameof drops the namespace: it would give "UIDragPageX" again, the
        // name already used above for the other class. The same holds for the controller below.
        Layouts.Part<Widgets.tmp.UIDragPageX>("OldDragPageX");
        Layouts.Part<Widgets.tmp.UIDragPageController>("OldDragPageController");
        Layouts.Part<DragPanel>(nameof(DragPanel));
    }

    /// <summary>
    /// Cost, AttributeLine and AttributeList are CommonParts: they bind their Child fields in
    /// LaidOut, so the layout has to hold children with the names those fields give.
    /// </summary>
    static void RegisterCommonParts()
    {
        Layouts.Part<RewardRow>(nameof(RewardRow));
        Layouts.Part<Cost>(nameof(Cost));
        Layouts.Part<MoneyLabel>(nameof(MoneyLabel));
        Layouts.Part<CountUp>(nameof(CountUp));
        Layouts.Part<PowerLabel>(nameof(PowerLabel));
        Layouts.Part<AttributeLine>(nameof(AttributeLine));
        Layouts.Part<AttributeList>(nameof(AttributeList));
        Layouts.Part<Countdown>(nameof(Countdown));
        Layouts.Part<RedDot>(nameof(RedDot));
        Layouts.Part<EmptyNote>(nameof(EmptyNote));
        Layouts.Part<CountStepper>(nameof(CountStepper));
        Layouts.Part<DropDown>(nameof(DropDown));
        Layouts.Part<RankRow>(nameof(RankRow));
        Layouts.Part<TurningModel>(nameof(TurningModel));
        Layouts.Part<PageHost>(nameof(PageHost));
        Layouts.Part<EffectSlot>(nameof(EffectSlot));
        Layouts.Part<LockButton>(nameof(LockButton));
        Layouts.Part<AutoPurchase>(nameof(AutoPurchase));
        Layouts.Part<AwakenLevel>(nameof(AwakenLevel));
        Layouts.Part<ChatBar>(nameof(ChatBar));
        Layouts.Part<ChatItem1>(nameof(ChatItem1));
        Layouts.Part<ChatItem2>(nameof(ChatItem2));
        Layouts.Part<ShowStage>(nameof(ShowStage));
        Layouts.Part<UVAnimCtrl>(nameof(UVAnimCtrl));
        Layouts.Part<UVdh>(nameof(UVdh));
        Layouts.Part<uv_l_r>(nameof(uv_l_r));
        Layouts.Part<uv_u_d>(nameof(uv_u_d));
    }
}
