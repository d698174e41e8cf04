namespace Realm.Game.Ui.Helpers;

public static class SliderProgress
{
    /// <summary>Fills a bar, and writes "4/10" on its child "label". A goal of 0 leaves it empty.</summary>
    public static void ShowProgress(this UISlider bar, long count, long goal)
    {
        bar.value = goal > 0 ? (float)count / goal : 0;
        bar.Owner.Find("label")?.Get<UILabel>()?.text = $"{count}/{goal}";
    }
}
