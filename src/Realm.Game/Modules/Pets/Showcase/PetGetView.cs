/*
 * Shows two eggs and lets the player take one. A click leads to ShowEffect, which sends the egg
 * flying through Fly, hides the window, and after the landing sends the choice, closes the window
 * and loads a spark for Burst. The timers belong to Main.Session rather than to the window, so
 * each later step checks whether its objects still exist.
 */
using Realm.Engine.Motion;

namespace Realm.Game.Modules.Pets.Showcase;

/// <summary>The choice between two eggs. The chosen one flies to its place on the main screen, and begins to hatch.</summary>
public sealed class PetGetView : BaseView<PetGetView>
{
    const uint LeftEgg = 1000010, RightEgg = 1000026;
    const float FlightSeconds = 0.8f, LandsAfter = 0.9f, GoneAfter = 1, SmallSize = 0.3f, EggSize = 1.5f;
    const string Spark = "Effect/UI/10032.assetbundle";

    static readonly Vector3 Nest = new(-84, 8, 0), SparkPlace = new(0, 45, 0);

    public override string url => "UI/Pet/PetGetView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override bool IsShowMoney => false;
    public override bool isDestroy => true;
    public override int panelID => Function.GetPet;

    [Child("bg/dan2")]   TurningModel left;
    [Child("bg/dan1")]   TurningModel right;
    [Child("btn_left")]  Button btn_left;
    [Child("btn_right")] Button btn_right;

    bool hasChosen;

    static SceneObject target => MainTopLeftView.Instance.go_pet;

    public override void Init()
    {
        left.Show(DisplayCreater.CreatePet(LeftEgg), EggSize);
        right.Show(DisplayCreater.CreatePet(RightEgg), EggSize);
        btn_left.onClick = _ => ShowEffect(left.Owner, 1);
        btn_right.onClick = _ => ShowEffect(right.Owner, 2);
    }

    public override void HandleAfterOpenView() => hasChosen = false;

    /// <summary>The choice counts from the click on: it is also sent when the window has closed meanwhile.</summary>
    public void ShowEffect(SceneObject go, uint id)
    {
        // A second click, on either egg, is ignored until the window is opened again.
        if (hasChosen) return;
        hasChosen = true;
        Fly(go);
        // By now Fly has moved the egg under the main screen, if its target is there, so hiding
        // the window leaves the egg in sight.
        Main.Session.After(0, () => gameObject?.Active = false);
        // The flight takes 0.8 seconds, so the egg has rested for 0.1 when this runs.
        Main.Session.After(LandsAfter, () =>
        {
            PetControl.Instance.requset17((byte)id);
            CloseView();
            BatchLoader.LoadUnit(Spark, null, (effect, _, _) => Burst(go, effect), Priority.UIObj);
        });
    }

    static void Fly(SceneObject go)
    {
        if (!target.Alive()) return;
        // While nothing hatches its place is hidden, and the egg flies beside it.
        bool isShown = target.ActiveInTree;
        go.SetParent(isShown ? target : target.Parent!, keepWorldPlace: true);
        (go.Active, go.Active) = (false, true);
        // Nest is measured from the target. Beside it the target's own position is added: a target
        // at (100, 50, 0) gives (16, 58, 0).
        TweenPosition.Begin(go, FlightSeconds, isShown ? Nest : target.LocalPosition + Nest);
        TweenScale.Begin(go, FlightSeconds, new(SmallSize));
    }

    static void Burst(SceneObject go, SceneObject? effect)
    {
        // Loading takes time: a spark that arrives after its egg is gone has no parent to die
        // with, and is destroyed here.
        if (effect != null && go.Alive())
        {
            EffectMgr.Instance.SetRenderQ(effect);
            effect.SetLayer(Layers.TopUI);
            effect.SetParent(go, keepWorldPlace: false);
            (effect.LocalPosition, effect.LocalScale) = (SparkPlace, Vector3.One);
        }
        else effect?.Destroy();
        Main.Session.After(GoneAfter, () => { if (go.Alive()) go.Destroy(); });
    }
}
