/*
 * Edits the guild's minimum joining level in a small window. Opening it copies the limit from the
 * cached guild info into the input field, and the arrows and the confirm button both pass the text
 * through Normalise, which keeps a number in range. Confirming writes the level into that cached
 * info and sends it to the server.
 */
namespace Realm.Game.Modules.Guild;

/// <summary>The lowest level of who may join the guild: the second half of the layout of <see cref="GuildManageView"/>.</summary>
public sealed class GuildMemberManageView : BaseView<GuildMemberManageView>
{
    /// <summary>
    /// Both bounds fit a byte, which ModifyOnClick needs when it parses the clamped text.
    /// </summary>
    const int Lowest = 48, Highest = 150;

    public override string url => "UI/Guild/GuildMemberManage.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override ShowTweenType isShowTween => ShowTweenType.SCALE;
    public override bool isDestroy => true;

    [Child("tanchuang1/inp_level")]     UIInput inpLevel;
    [Child("tanchuang1/left")]          Button btnLeft;
    [Child("tanchuang1/right")]         Button btnRight;
    [Child("tanchuang1/btn_close")]     Button btnCloseWindow;
    [Child("tanchuang1/btn_queding")]   Button btnModify;

    static PGuildOtherInfo? Guild => GuildMode.Instance.MyGuildInfo?.other;

    public override void Init()
    {
        // The layout is shared, so each top-level child except this window's own is hidden.
        foreach (var part in gameObject!.Children) part.Active = part.Name == "tanchuang1";
        inpLevel.filter = char.IsAsciiDigit;
        (btnLeft.onClick, btnRight.onClick, btnModify.onClick, btnCloseWindow.onClick) = (LeftOnClick, RightOnClick, ModifyOnClick, OnClickClose);
    }

    public override void OnEscape() => CloseView();
    public override void OnReturn() => btnModify.PressByKey();

    public override void HandleAfterOpenView()
    {
        if (Guild is { } guild) inpLevel.value = $"{guild.lvlLimit}";
        btnModify.isEnabled = GuildMode.Instance.CheckPermission();
    }

    /// <summary>What is no number becomes the guild's own limit.</summary>
    void Normalise(int step = 0)
    {
        // Clamping before the step makes an arrow start from a valid level: 200 with -1 gives 149,
        // and 10 with +1 gives 49. Empty text, or a number too big for int, fails to parse.
        if (int.TryParse(inpLevel.value, out int level)) inpLevel.value = $"{Math.Clamp(Math.Clamp(level, Lowest, Highest) + step, Lowest, Highest)}";
        else if (Guild is { } guild) inpLevel.value = $"{guild.lvlLimit}";
    }

    public void LeftOnClick(SceneObject go) => Normalise(-1);
    public void RightOnClick(SceneObject go) => Normalise(1);

    public void ModifyOnClick(SceneObject go)
    {
        Normalise();
        if (Guild is not { } guild || !byte.TryParse(inpLevel.value, out byte level)) return;
        guild.lvlLimit = level;
        // The message carries both settings, so the current auto-accept value goes along
        // unchanged.
        GuildMode.Instance.ModifySetting(level, guild.autoAcceptStudent);
        MessageManager.Show(Word("GuildMemberManageView_100"));
    }
}
