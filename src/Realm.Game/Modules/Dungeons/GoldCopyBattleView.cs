/*
 * Shows the wave, the stars and the collected gold during the gold dungeon. Progress events of
 * DailyDungeonMode are filtered by event and by dungeon type, then updateDailyDungeonInfo redraws
 * the wave and darkens stars by the number of escaped monsters in extraParam. The gold does not
 * come with these events but through UpdateInfo.
 */
namespace Realm.Game.Modules.Dungeons;

/// <summary>The waves and the takings of the gold dungeon. Monsters that get away cost stars.</summary>
public sealed class GoldCopyBattleView : StarredBattleView<GoldCopyBattleView>
{
    const byte GoldDungeon = 21;
    const uint EscapesForNoStar = 10;

    [Child("container/container/award/icon")]       UISprite icon;
    [Child("container/container/award/icon/money")] UILabel money;

    public override void Init()
    {
        base.Init();
        icon.SetItemIcon(GoodsConst.GetIconByGoodsId(GoodsConst.GOLD_GOODS_ID));
    }

    public override void RegisterUpdateHandler() => Listen(DailyDungeonMode.Instance, DataUpdatedWithParam);

    public override void HandleAfterOpenView()
    {
        base.HandleAfterOpenView();
        // Set back at each opening, so that no amount from an earlier run stays visible.
        money.text = Nothing;
    }

    public void DataUpdatedWithParam(object sender, int code, object? param)
    {
        if (sender is DailyDungeonMode && code == DailyDungeonMode.UPDATE_PROCESS && param is DailyDungeonProcessVo progress)
            updateDailyDungeonInfo(progress);
    }

    public void updateDailyDungeonInfo(DailyDungeonProcessVo vo)
    {
        // The event also carries a dungeon type, and progress of other types must not change this
        // display.
        if (vo.type != GoldDungeon) return;
        lab_wave.text = $"{vo.wave}/{vo.waveSum}";
        // With no escapes the stars are left as they are, 1 to 9 darken the first, and 10 or more
        // darken both. Three escapes, for example, put 3, 10 and 1 into the text.
        switch (vo.extraParam)
        {
            case 0:
                lab_time.text = Word("GoldCopyBattleView_100", 0, 1, 2);
                break;
            case < EscapesForNoStar:
                lab_time.text = Word("GoldCopyBattleView_100", vo.extraParam, EscapesForNoStar, 1);
                (sprStars[0].spriteName, lab_wipe.color, spr_gx.spriteName) = (Dark, ColorConst.red, "x");
                break;
            default:
                lab_time.text = Word("MaterialsCopyBattleView_200");
                sprStars[0].spriteName = sprStars[1].spriteName = Dark;
                break;
        }
    }

    public void UpdateInfo(int num)
    {
        // Amounts that are reported while another map is loaded are ignored.
        if (MapParser.Instance.IsGoldCopy) Count(money, num);
    }

    /// <summary>For scripts.</summary>
    public void ClearData() { }
}
