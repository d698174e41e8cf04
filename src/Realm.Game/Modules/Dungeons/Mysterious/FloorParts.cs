namespace Realm.Game.Modules.Dungeons.Mysterious;

/// <summary>What the windows of the mysterious places share.</summary>
static class FloorParts
{
    /// <summary>The medal of a title of strength, given as [order, rank]; nothing for one that does not exist.</summary>
    public static void ShowTitle(UISprite sprite, uint[]? title)
    {
        var step = title is [var order, var rank, ..]
            ? BaseDataMgr.instance.GetItem<SysFightPointTitleVo>(row => row.level == order && row.grade == rank) : null;
        if (step == null) sprite.spriteName = "";
        else (sprite.atlas, sprite.spriteName) = (AtlasManager.Instance.GetAtlas("TitleIcon"), $"{step.title}");
    }

    /// <summary>Shows what is left of the magic period, or hides the bar. True while the period runs.</summary>
    public static bool ShowMagic(UISlider bar, UILabel tips, string words)
    {
        var tower = MysteriousPlacesMode.Instance;
        long left = tower.MagicSecondsLeft;
        if (!(bar.Owner.Active = left > 0)) return false;
        bar.value = tower.timeInfo.totalSeconds > 0 ? (float)left / tower.timeInfo.totalSeconds : 0;
        tips.text = "[129f31]" + TimeUtil.GetRemainTime((int)left) + words;
        return true;
    }

    public static void Enter(SysMysteriousPlace floor) => MapMode.Instance.changeScene(floor.id);
}
