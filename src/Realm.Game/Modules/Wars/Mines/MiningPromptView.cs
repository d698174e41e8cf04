/*
 * Shows a speech bubble in two uses: a line of the foreman, or the opening and closing lines of a
 * duel. OpenTheView picks the use, and HandleAfterOpenView follows it. Duel lines come from a
 * client table row that Choose loads and SetHead lays out. SetOnFightOver picks the closing line
 * from the result in MiningWarMode and runs the caller's action once that line has had its time.
 * The hiding timer is shared, so each new line cancels the one before.
 */
namespace Realm.Game.Modules.Wars.Mines;

/// <summary>What the two of a duel in the quarry have to say to each other, in a bubble beside a head.</summary>
public sealed class MiningPromptView : BaseView<MiningPromptView>
{
    const uint Begins = 1115, Robbed = 1116, NotRobbed = 1117, TakenBack = 1118, NotTakenBack = 1119, Helped = 1120, Otherwise = 1121;
    const byte Won = 1;
    const float NpcSeconds = 2;
    const string Ink = "[925d3c]", OwnHead = "0", Foreman = "n_1001";
    static readonly Vector3 npcPlace = new(450, 0, 0);

    public override ViewLayer layerType => ViewLayer.NoneLayer;

    [Child("info")]      SceneObject g_info;
    [Child("info/desc")] UILabel lab_desc;
    [Child("info/icon")] UISprite icon;

    SysMiscClient? startmisc;
    string[] listChar = [];
    int Showtime, hiding;
    bool isNpc;

    static MiningWarMode Mode => MiningWarMode.Instance;

    public override void Init() => g_info.Active = false;

    public void OpenTheView(bool isNpc)
    {
        this.isNpc = isNpc;
        OpenView();
    }

    public override void HandleAfterOpenView()
    {
        if (isNpc)
        {
            ShowNpcInfo();
            return;
        }
        Choose(Begins);
        SetHead();
    }

    void Choose(uint row) => startmisc = BaseDataMgr.instance.GetDataById<SysMiscClient>(row);

    void SetHead()
    {
        // The row needs a first list of at least five entries and a second that begins with the
        // text. Otherwise the bubble stays hidden and Showtime is 0, so the result follows without
        // a wait.
        if (startmisc?.character is not [{ Length: >= 5 } place, [var line, ..], ..])
        {
            (Showtime, g_info.Active) = (0, false);
            return;
        }
        listChar = place;
        // Whole seconds from milliseconds: 2500 gives 2, and 900 gives 0.
        Showtime = Number(4) / 1000;
        lab_desc.text = $"{Ink}{line}[-]";
        g_info.LocalPosition = new(Number(0), Number(1), Number(2));
        if (listChar[3] == OwnHead) Show(MeVo.instance);
        else if (ArenaMode.Instance.vsPlayerAttr is { } foe) Show(foe);
        HideAfter(Showtime);

        void Show(PlayerVo who) => icon.SetHeadIcon(who.custom_icon ?? "", who.job, who.sex, who.ChangeJobLevel);
        int Number(int index) => int.TryParse(listChar[index], out int number) ? number : 0;
    }

    /// <summary>A new line has its full time, whatever was said before.</summary>
    void HideAfter(float seconds)
    {
        Platform.Timers.Cancel(hiding);
        g_info.Active = true;
        hiding = Opening.After(seconds, () => g_info.Active = false);
    }

    /// <summary>The last word of a duel; then the result is shown.</summary>
    public void SetOnFightOver(Action fun)
    {
        var (robbery, sizeBack) = (Mode.pillageResult, Mode.sizeBack);
        bool isMine = sizeBack?.targetId == MeVo.instance.Id;
        // A won robbery comes first, then a won recovery. Of the lost ones, a robbery is known by
        // its result being present; what remains is a recovery, told apart by whose loss it was.
        Choose(robbery?.isWin == Won ? Robbed
            : sizeBack?.isWin == Won ? isMine ? TakenBack : Helped
            : robbery != null ? NotRobbed
            : isMine ? NotTakenBack : Otherwise);
        // Before the window is built there are no labels to fill; the action then waits for the
        // Showtime left from earlier, 0 at first.
        if (isInited) SetHead();
        // The result comes also when the main screen was put away meanwhile.
        Main.Session.After(Showtime, fun);
    }

    void ShowNpcInfo()
    {
        lab_desc.text = Word("MiningPromptView_100");
        icon.SetItemIcon(Foreman);
        g_info.LocalPosition = npcPlace;
        g_info.Active = true;
        Platform.Timers.Cancel(hiding);
        // The foreman's line closes the whole window, where a duel line hides just the bubble.
        hiding = Opening.After(NpcSeconds, CloseView);
    }

    public override void HandleBeforeCloseView()
    {
        // This also clears isNpc, so a later opening without OpenTheView shows the duel line.
        NotShowInfo();
        base.HandleBeforeCloseView();
    }

    void NotShowInfo() => (g_info.Active, isNpc) = (false, false);
}
