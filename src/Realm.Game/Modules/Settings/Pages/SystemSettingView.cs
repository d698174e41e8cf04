/*
 * Binds the controls of the window to the settings mode. Init sets the labels and prepares the
 * account panels once, while HandleAfterOpenView paints the controls from the mode at every
 * opening and attaches the handlers. A handler writes to the mode first and then repaints from it,
 * so the mode is the one source of what is shown. Closing passes on the number of players and
 * commits the push switches.
 */
namespace Realm.Game.Modules.Settings.Pages;

/// <summary>The page of sound, picture and chat. What is changed here holds at once.</summary>
public sealed partial class SystemSettingView : BaseView<SystemSettingView>
{
    /// <summary>
    /// The upper ends of the sliders: a slider at 1 stands for this value, and a music or audio
    /// switch that is turned on stores Full.
    /// </summary>
    const uint Full = SystemSettingMode.FullVolume, Most = SystemSettingMode.MostPlayers;

    public override bool IsLazyUI => true;

    [Child("window/chkMusic")]        UIToggle togMusic;
    [Child("window/sldMusic")]        UISlider sldMusic;
    [Child("window/sldMusic/label")]  UILabel musicNum;
    [Child("window/chkAudio")]        UIToggle togAudio;
    [Child("window/sldAudio")]        UISlider sldAudio;
    [Child("window/sldAudio/label")]  UILabel audioNum;
    [Child("window/chkMute")]         UIToggle togMute;
    [Child("window/ckbQuality_0")]    UIToggle togQuality0;
    [Child("window/ckbQuality_1")]    UIToggle togQuality1;
    [Child("window/ckbQuality_2")]    UIToggle togQuality2;
    [Child("window/sldPlayer")]       UISlider sldPlayer;
    [Child("window/sldPlayer/label")] UILabel playerNum;
    [Child("window/ckbOpenChat")]     UIToggle togChat;
    [Child("window/ckbWorldVoice")]   UIToggle togVWorld;
    [Child("window/ckbGuildVoice")]   UIToggle togVGuild;
    [Child("window/ckbTeamVoice")]    UIToggle togVTeam;
    [Child("window/ckbPrivateVoice")] UIToggle togVPrivate;
    [Child("window/txt_version")]     UILabel labVersion;

    static SystemSettingMode Mode => SystemSettingMode.Instance;

    public override void Init()
    {
        InitLabel();
        InitAccountPanels();
    }

    public void InitLabel()
    {
        FindInChild<UILabel>("window/chkMusic/label")!.text = Word("SystemSettingView.Music");
        FindInChild<UILabel>("window/chkAudio/label")!.text = Word("SystemSettingView.Audio");
    }

    public override void HandleAfterOpenView()
    {
        // The type decides what the reply does: with OwnLine it only records the lines, with
        // ChooseLine it would also open the window for changing them.
        Mode.RequestMy_instance(SystemSettingMode.OwnLine);
        ShowText();
        togMusic.Offer(Mode.sysHasSceneVolumn, _ => MusicOnClick());
        togAudio.Offer(Mode.sysHasEffectVolumn, _ => AudioOnClick());
        togMute.Offer(Mode.Mute, MuteOnClick);
        // The three quality toggles mirror one value, so a quality that matches none of them
        // leaves all three off.
        togQuality0.Offer(Mode.GameQuality == SystemSettingMode.GAME_QUALITY_FILTER, _ => togQuality0Click());
        togQuality1.Offer(Mode.GameQuality == SystemSettingMode.GAME_QUALITY_GOOD, _ => togQuality1Click());
        togQuality2.Offer(Mode.GameQuality == SystemSettingMode.GAME_QUALITY_BAD, _ => togQuality2Click());
        // The mode stores whether the chat is hidden, the toggle whether it is open, so the value
        // is turned round here and again in OpenChatOnClick.
        togChat.Offer(!Mode.HideMainViewChat, _ => OpenChatOnClick());
        togVWorld.Offer(Mode.WorldVoice, _ => WorldVoiceOnClick());
        togVGuild.Offer(Mode.GuildVoice, _ => GuildVoiceOnClick());
        togVTeam.Offer(Mode.TeamVoice, _ => TeamVoiceOnClick());
        togVPrivate.Offer(Mode.PrivateVoice, _ => PrivateVoiceOnClick());
        ShowSliders();
    }

    /// <summary>The version that the update service has named, or else the one that is installed.</summary>
    public void ShowText()
    {
        var update = AppStart.clientUpdate;
        string version = update.localVersionStr != "" ? update.localVersionStr : update.AssetsVersion;
        // With no version known the label is emptied, or the caption would stand there alone.
        labVersion.text = version == "" ? "" : Word("SystemSettingView_100") + version;
    }

    void ShowSliders()
    {
        // The cast comes before the division, because dividing whole numbers would give 0 for
        // everything below the full value. Half of Full puts the slider at 0.5.
        sldMusic.Offer((float)Mode.SceneVolumn / Full, OnMusicSlide);
        sldAudio.Offer((float)Mode.EffectVolumn / Full, OnAudioSlide);
        sldPlayer.Offer((float)Mode.sysMaxPlayerNumInScene / Most, OnPlayerSlide);
        ShowNumbers();
    }

    /// <summary>
    /// Reads from the mode and not from the sliders, so the labels tell what was stored. Handlers
    /// must therefore write their value before they call it.
    /// </summary>
    void ShowNumbers()
    {
        (musicNum.text, audioNum.text) = (Mode.SceneVolumn.ToString(), Mode.EffectVolumn.ToString());
        playerNum.text = Word("SystemSettingView_900", Mode.sysMaxPlayerNumInScene);
    }

    public void OnMusicSlide()
    {
        Mode.SceneVolumn = sldMusic.Of(Full);
        ShowNumbers();
    }

    public void OnAudioSlide()
    {
        Mode.EffectVolumn = sldAudio.Of(Full);
        ShowNumbers();
    }

    public void OnPlayerSlide()
    {
        Mode.sysMaxPlayerNumInScene = sldPlayer.Of(Most);
        ShowNumbers();
    }

    // A switch that is turned on gives the full volume, not the one before.
    public void MusicOnClick()
    {
        (Mode.SceneVolumn, Mode.sysHasSceneVolumn) = (togMusic.value ? Full : 0, togMusic.value);
        // The switch has just changed the volume too, so the slider has to follow: to 1 when
        // turned on, to 0 when turned off.
        ShowSliders();
    }

    public void AudioOnClick()
    {
        (Mode.EffectVolumn, Mode.sysHasEffectVolumn) = (togAudio.value ? Full : 0, togAudio.value);
        ShowSliders();
    }

    /// <summary>
    /// The setter does two things: it mutes the sound manager and records the bit among the
    /// switches.
    /// </summary>
    public void MuteOnClick(bool state) => Mode.Mute = state;
    public void OpenChatOnClick() => Mode.HideMainViewChat = !togChat.value;
    public void WorldVoiceOnClick() => Mode.WorldVoice = togVWorld.value;
    public void GuildVoiceOnClick() => Mode.GuildVoice = togVGuild.value;
    public void TeamVoiceOnClick() => Mode.TeamVoice = togVTeam.value;
    public void PrivateVoiceOnClick() => Mode.PrivateVoice = togVPrivate.value;
    public void togQuality0Click() => Choose(togQuality0, SystemSettingMode.GAME_QUALITY_FILTER);
    public void togQuality1Click() => Choose(togQuality1, SystemSettingMode.GAME_QUALITY_GOOD);
    public void togQuality2Click() => Choose(togQuality2, SystemSettingMode.GAME_QUALITY_BAD);

    /// <summary>For scripts, which may give it a button.</summary>
    public void CDKeyOnClick(SceneObject go) => SystemSettingNewView.Instance.FindInChild<UIToggle>("tab/tog_cdkey")?.ForceOn();

    static void Choose(UIToggle toggle, uint quality)
    {
        // Only a toggle that goes on may write. One that goes off would otherwise put its own
        // quality over the one just chosen.
        if (toggle.value) Mode.GameQuality = quality;
    }

    public override void HandleBeforeCloseView()
    {
        // The slider runs from 0 to 1; scaled up, its fraction is cut off, so 7.9 becomes 7.
        SystemSettingControl.Instance.SetMaxPlayerNum((uint)(sldPlayer.value * Most));
        FenXianView.Instance.CloseView();
        // Reads the values of the toggles, so it has to run while the page still exists.
        CheckCommitPush();
    }
}
