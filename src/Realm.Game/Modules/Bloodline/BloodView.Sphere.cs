/*
 * Draws the sphere of BloodView and the points around it. InitSphere must run first, because the
 * later steps walk the list it fills. Redraws light the points and set the fill, while a level
 * rise plays a flash over the newest point and lights it only when the flash ends; levelUpIndex
 * carries that delay between the methods.
 */
namespace Realm.Game.Modules.Bloodline;

// The sphere with the ten points of a stage around it.
public sealed partial class BloodView
{
    const string StepLight = EffectId.UI_Blood2, StepFlash = EffectId.UI_Blood1, FullLight = EffectId.UI_BloodB, Surface = EffectId.UI_BloodL;
    const float Radius = 59, FlashSeconds = 0.8f;

    [Child("blood/background/sphere")]         UISprite sphere;
    [Child("blood/background/sphere/surface")] EffectSlot surface;
    [Child("blood/background/sphere/full")]    EffectSlot full;
    [Child("blood/xm")]                        SceneObject points;
    [Child("blood/flash")]                     EffectSlot flash;

    readonly List<(SceneObject Highlight, EffectSlot Light)> xm = [];
    /// <summary>The point that flashes, or -1.</summary>
    int levelUpIndex = -1;

    void InitSphere()
    {
        xm.Clear();
        foreach (var point in points.Children) xm.Add((point.Find("highlight")!, point.Find("effect")!.Get<EffectSlot>()!));
    }

    void ShowSteps(SysBlood shown)
    {
        for (int i = 0; i < xm.Count; i++) UpdateEffectByIndex(i, shown.s_level);
    }

    void UpdateEffectByIndex(int index, uint s_level)
    {
        // At s_level 3 the points 0, 1 and 2 are lit; at the highest bloodline level the number no
        // longer matters.
        bool lit = index < s_level || Mode.isbloodMax;
        xm[index].Highlight.Active = lit;
        // Its flash comes first.
        xm[index].Light.Show(StepLight, lit && index != levelUpIndex);
    }

    void PlayLevelEffect()
    {
        // Step 0 has no point to flash. Otherwise the newest point is one below the step, so step
        // 3 flashes point 2.
        if (Mode.ShownBlood is not { s_level: > 0 } shown) return;
        levelUpIndex = (int)shown.s_level - 1;
        flash.Owner.Position = points.Child(levelUpIndex)!.Position;
        flash.Play(StepFlash, FlashSeconds);
        ShowSteps(shown);
        Opening.After(FlashSeconds, () =>
        {
            levelUpIndex = -1;
            // Read again, since the shown level may have changed during the flash.
            if (Mode.ShownBlood is { } now) ShowSteps(now);
        });
    }

    /// <summary>The surface lies as high as the sphere is full, and is as wide as the sphere is there.</summary>
    void UpdateBloodProgress(float part)
    {
        sphere.fillAmount = part;
        float height = (2 * part - 1) * Radius;
        surface.Owner.LocalPosition = new(0, height, 0);
        // At part 0.75 the height is 29.5, half the radius, so the width is sin(acos(0.5)), about
        // 0.87. At the very top or bottom it would be 0, hence the floor of 0.05.
        surface.Owner.LocalScale = new(MathF.Max(0.05f, MathF.Sin(MathF.Acos(MathF.Abs(height) / Radius))), 1, 1);
        surface.Show(Surface, part is > 0 and < 1);
        full.Show(FullLight, part >= 1);
    }
}
