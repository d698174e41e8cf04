/*
 * Shows what the guild's next level costs, or the countdown of an upgrade under way, and lets
 * those with the right post act on it. The window has two states, told apart by IsRising, which
 * compares server time with GuildMode's levelUpTime. UpdateInfo draws the whole window on opening
 * and on guild news. Update rewrites the countdowns in between through ShowTimes, and calls
 * UpdateInfo once the upgrade has ended.
 */
namespace Realm.Game.Modules.Guild;

/// <summary>The guild's next level: what it brings, what it costs, and, once it has begun, how long until another one can follow.</summary>
public sealed class GuildUpgradeView : BaseView<GuildUpgradeView>
{
    /// <summary>
    /// The least step of the game clock between two rewritings of the countdowns.
    /// </summary>
    const double Tick = 1;
    /// <summary>How far the level stands aside for the next one.</summary>
    const float Aside = -105;

    public override string url => "UI/Guild/GuildUpgrade.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override ShowTweenType isShowTween => ShowTweenType.SCALE;
    public override bool isDestroy => true;

    [Child("tanchuang1/level/value")]                   UILabel labLevel;
    [Child("tanchuang1/level")]                         SceneObject level;
    [Child("tanchuang1/next")]                          SceneObject next;
    [Child("tanchuang1/next/value")]                    UILabel labNext;
    [Child("tanchuang1/upGrade")]                       SceneObject go_upGrade;
    [Child("tanchuang1/upGrade/gold/value")]            UILabel labGold;
    [Child("tanchuang1/upGrade/fund/value")]            UILabel labFund;
    [Child("tanchuang1/upGrade/time/value")]            UILabel labTime;
    [Child("tanchuang1/bless")]                         SceneObject go_bless;
    [Child("tanchuang1/bless/time")]                    UISlider timeBar;
    [Child("tanchuang1/bless/time/value")]              UILabel labGradeDownTime;
    [Child("tanchuang1/bless/blessTime")]               UILabel labBlessDownTime;
    [Child("tanchuang1/scrollview/scrollview/desc")]    UILabel labDesc;
    [Child("tanchuang1/btn_queding")]                   Button btnUpgrade;
    [Child("tanchuang1/why")]                           UILabel labWhy;
    [Child("tanchuang1/btn_close")]                     Button btnCloseWindow;

    /// <summary>When the countdowns were last written.</summary>
    double time;

    static GuildMode Mode => GuildMode.Instance;
    static int Now => ServerTime.Instance.Timestamp;
    /// <summary>
    /// False from the very moment that levelUpTime is reached.
    /// </summary>
    static bool IsRising => Now < Mode.levelUpTime;

    public override void Init()
    {
        btnCloseWindow.onClick = OnClickClose;
        // The state is read at the click, so one button serves both: it sends request 31_84 during
        // an upgrade and starts an upgrade otherwise.
        btnUpgrade.onClick = _ =>
        {
            if (IsRising) GuildControl.Instance.Request_31_84();
            else Mode.GuildLevelUp();
        };
    }

    public override void OnEscape() => CloseView();

    public override void OnReturn()
    {
        // The key must not get past a button that UpdateInfo has shut.
        if (btnUpgrade.isEnabled) btnUpgrade.PressByKey();
    }

    public override void RegisterUpdateHandler() => Listen(Mode, DataUpdated);
    public override void HandleAfterOpenView() => UpdateInfo();

    public override void DataUpdated(object sender, int code)
    {
        if (code is GuildMode.UPDATE_GUILD_INFO or GuildMode.UPDATE_STATE) UpdateInfo();
    }

    public void UpdateInfo()
    {
        // Without guild data or a row for its level, the window stays as it was.
        if (Mode.MyGuildInfo is not { } guild || GuildMode.LevelRow(guild.info.lvl) is not { } row) return;
        // The row of the present level holds the price of the next one, and a fund exactly equal
        // to it is enough.
        bool isHighest = GuildMode.CheckIsMaxLevel(guild.info.lvl), isEnough = guild.other.fund >= row.need_fund;
        (go_bless.Active, go_upGrade.Active) = (IsRising, !IsRising && !isHighest);
        // The next level shows together with the price, so neither during an upgrade nor at the
        // highest level.
        next.Active = go_upGrade.Active;
        // The present level moves to -105 to make room for the next one, and back to 0 when it
        // stands alone.
        level.LocalPosition = level.LocalPosition with { X = next.Active ? Aside : 0 };
        (labLevel.text, labNext.text) = ($"{guild.info.lvl}", $"{guild.info.lvl + 1}");
        // The colour is written into the text as a tag: the second one is used when the fund is
        // short, as with 500 of 800.
        labGold.text = $"{(isEnough ? "[25a750]" : "[ff0000]")}{guild.other.fund:N0}";
        labFund.text = $"{row.need_fund:N0}";
        labTime.text = TimeUtil.GetTimeHhmmss((int)row.time);
        labDesc.text = $"[925d3c]{row.describe}";
        btnUpgrade.text = Word(IsRising ? "GuildUpgradeView_500" : "GuildUpgradeView_600");
        // At the highest level the button is hidden, except while the upgrade that led there is
        // still running.
        btnUpgrade.Owner.Active = IsRising || !isHighest;
        // Finds the first reason against pressing the button; null means that there is none.
        // During an upgrade the post of saintess decides. Otherwise permission is tested before
        // the fund, so a member without it reads about leaders even if the guild is poor too. At
        // the highest level no reason is given, as the button is hidden.
        string? why = IsRising ? Mode.IsPosition(GuildPosition.GUILD_POSITION_SAINTESS) ? null : Word("GuildUpgradeView.OnlySaintess")
            : isHighest ? null : !Mode.CheckPermission() ? Word("GuildUpgradeView.OnlyLeaders") : isEnough ? null : Word("GuildUpgradeView.TooPoor");
        btnUpgrade.isEnabled = why == null;
        labWhy.text = why ?? "";
        ShowTimes("GuildUpgradeView_300", "GuildUpgradeView_400");
    }

    /// <summary>
    /// Also moves the bar, which fills as time runs out. At level 5 the row of level 4 counts: if
    /// its time is 3600 and 900 are left, the bar stands at 1 - 900 / 3600 = 0.75. Level 1 falls
    /// back on its own row.
    /// </summary>
    void ShowTimes(string upgradeKey, string blessingKey)
    {
        labGradeDownTime.text = IsRising ? LanguageManager.GetWord(upgradeKey) + TimeUtil.GetTimeHhmmss((int)(Mode.levelUpTime - Now)) : "";
        // The blessing runs on a time of its own, so either text can be empty without the other.
        labBlessDownTime.text = Now < Mode.blessTime ? LanguageManager.GetWord(blessingKey) + TimeUtil.GetTimeHhmmss((int)(Mode.blessTime - Now)) : "";
        // The time belongs to the level that was left behind.
        if (Mode.MyGuildInfo is { } guild && GuildMode.LevelRow((uint)Math.Max(1, guild.info.lvl - 1)) is { time: > 0 and var whole })
            timeBar.value = 1 - Math.Clamp((Mode.levelUpTime - (float)Now) / whole, 0, 1);
    }

    /// <summary>
    /// The bless panel serves as the memory of a running upgrade: if it is still shown when
    /// IsRising has turned false, the upgrade has just ended. UpdateInfo then hides it, so the full
    /// redraw does not repeat.
    /// </summary>
    public override void Update()
    {
        base.Update();
        // Most frames end here, as the texts count whole seconds.
        if (Platform.Clocks.Game - time < Tick) return;
        time = Platform.Clocks.Game;
        ShowTimes("GuildUpgradeView_100", "GuildUpgradeView_200");
        // The last upgrade is over: the next one may begin.
        if (!IsRising && go_bless.Active) UpdateInfo();
    }
}
