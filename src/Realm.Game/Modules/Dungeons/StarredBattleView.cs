/*
 * Holds what the battle panels with stars share: the labels for time, wave and wipe, the stars and
 * the counters. Init collects the stars once, and each opening puts the panel back to its starting
 * look. A derived panel adds its own labels and calls Count when a number changes.
 */
namespace Realm.Game.Modules.Dungeons;

/// <summary>The panel of a dungeon that is played for two stars, wave after wave.</summary>
public abstract class StarredBattleView<T> : FoldingBattleView<T> where T : class, new()
{
    protected const string Lit = "star02", Dark = "star01", Nothing = "×0";

    [Child("container/container/time")]       protected UILabel lab_time;
    [Child("container/container/wave/wave")]  protected UILabel lab_wave;
    [Child("container/container/wipe")]       protected UISprite spr_gx;
    [Child("container/container/wipe/label")] protected UILabel lab_wipe;

    protected UISprite[] sprStars = [];

    public override void Init()
    {
        base.Init();
        sprStars = [.. container.Find("stars")!.Children.Select(star => star.Get<UISprite>()!)];
        lab_time.text = "";
    }

    /// <summary>Whoever has opened it shows it.</summary>
    public override void HandleAfterOpenView()
    {
        gameObject!.Active = false;
        lab_time.text = lab_wave.text = "";
        (lab_wipe.color, spr_gx.spriteName) = (ColorConst.GREEN_COLOR, "g");
        // Every run starts with its stars lit; darkening them is left to whoever feeds the panel.
        foreach (var star in sprStars) star.spriteName = Lit;
    }

    protected void Count(UILabel counter, int num)
    {
        // Thousands are grouped, as in ×1,234. 0 gives ×0, the same text as Nothing.
        counter.text = $"×{num:#,0}";
        PlayTween(counter.Owner);
    }
}
