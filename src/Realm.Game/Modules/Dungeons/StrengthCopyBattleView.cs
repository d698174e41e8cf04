namespace Realm.Game.Modules.Dungeons;

/// <summary>The vigour and the finds in a dungeon of strength. No map claims it: a script opens and feeds it.</summary>
public sealed class StrengthCopyBattleView : StarredBattleView<StrengthCopyBattleView>
{
    const uint LowestFind = 100001;

    [Child("container/container/useVigor/slider")]     UISlider sli_vigor;
    [Child("container/container/vigor/vigor")]         UILabel lab_vigor;
    [Child("container/container/award/award")]         public UILabel lab_award;
    [Child("container/container/award/low/low")]       UILabel lab_low;
    [Child("container/container/award/middle/middle")] UILabel lab_middle;
    [Child("container/container/award/high/high")]     UILabel lab_high;

    public int useVigor, curUseVigor, haveVigor;

    public UILabel lab_useVigor => lab_time;
    UILabel[] Counters => [lab_low, lab_middle, lab_high];

    public override void Init()
    {
        base.Init();
        foreach (var (grade, counter) in Counters.Index()) counter.Owner.Parent!.Get<UISprite>()!.SetItemIcon(LowestFind + grade);
    }

    public override void HandleAfterOpenView()
    {
        base.HandleAfterOpenView();
        (haveVigor, sli_vigor.value, lab_vigor.text) = (0, 0, "");
        foreach (var counter in Counters) counter.text = Nothing;
    }

    /// <param name="type">0 the lowest kind of find, 2 the highest.</param>
    public void UpdateInfo(int type, int num)
    {
        if (Counters.ElementAtOrDefault(type) is { } counter) Count(counter, num);
    }

    /// <summary>For scripts.</summary>
    public void Hander(object sender, int code) { }
}
