/*
 * Draws, filters and checks the name of a new role, and starts the game in both modes. InitName
 * wires the field and its buttons. StartGame logs in with the selected role, or lets CreateRole
 * check the name and send it with job, sex and looks; the waiting window stays open only if the
 * request went out.
 */
namespace Realm.Game.Login;

// The name of a new role, and the way into the world.
public partial class RoleCreateView
{
    const int LongestName = 6;

    [Child("view/create/bottom/btn_random")]    Button btn_random;
    [Child("view/create/bottom/inp_name")]      UIInput input;

    /// <summary>The player has looked after the name.</summary>
    public bool userChosed;

    void InitName()
    {
        btn_random.onClick = RandomName;
        input.Owner.GetOrAdd<Button>().onClick = InputName;
        input.characterLimit = LongestName;
        input.onChange = LimitSpecialChar;
    }

    /// <summary>Written as one word, though it is made of several.</summary>
    public string getRandomName()
    {
        string name = RoleRandomNameMode.Instance.getRandomName(tog_wm.value ? 2 : 1, 0);
        // The empty check protects name[0]. Otherwise the first letter stays and the rest is
        // lowered: "MiaLee" becomes "Mialee".
        return name == "" ? "" : name[0] + name[1..].ToLowerInvariant();
    }

    public void LoadRandomNameCallback()
    {
        // The name data may arrive when the window is gone or shows the list, where no name is
        // wanted.
        if (openMode == OpenMode.CreateMode && input.Alive()) input.value = getRandomName();
    }

    public void RandomName(SceneObject? button)
    {
        Report("RoleCreateView_1500", true);
        input.value = getRandomName();
        StatisLog.SendNewbieStep(StatisLog.S_10010);
        userChosed = true;
    }

    public void InputName(SceneObject? button)
    {
        userChosed = true;
        StatisLog.SendNewbieStep(StatisLog.S_10020);
    }

    void LimitSpecialChar(string text)
    {
        string kept = text.Replace(" ", "").Replace("\n", "");
        // Written back only when something was removed; a second change event then finds nothing
        // to remove, so it ends there.
        if (kept != text) input.value = kept;
    }

    public void StartGame(SceneObject? button)
    {
        Report("RoleCreateView_1800", true);
        ChatSmallView.Instance.firstLogin = true;
        Main.hasSelectRole = true;
        StatisLog.SendNewbieStep(StatisLog.S_10030);
        WaitingView.Instance.OpenView(true, null);
        if (openMode == OpenMode.SelectMode) LoginControl.Instance.ChooseRoleLogin(LoginMode.Instance.selectIndex);
        else if (!CreateRole()) WaitingView.Instance.CloseView();
    }

    /// <summary>Asks for a new role; false when its name will not do.</summary>
    bool CreateRole()
    {
        string name = input.value;
        if (name.Length > LongestName)
        {
            MessageManager.Show(Word("RoleCreateView_400"));
            return false;
        }
        // The cleaned name goes back into the field, so the player sees exactly what is checked
        // and sent.
        input.value = name = RoleRandomNameMode.Instance.CheckName(name).Replace(" ", "");
        if (name == "" || name == Word("RoleCreateView_500"))
        {
            input.Say(Word("RoleCreateView_600"));
            return false;
        }
        if (ChatView.Instance.ContainsFilterName(name))
        {
            MessageManager.Show(Word("RoleCreateView_700"));
            input.Say(Word("RoleCreateView_800"));
            return false;
        }
        RoleMode.Instance.roleName = name;
        var head = model?.headVo;
        // Hat, hair and head are read from the figure; without one they are sent as 0.
        LoginMode.Instance.createRole(job, tog_man.value ? 1 : 2, head?.hatId ?? 0, head?.hairId ?? 0, 0, 0, head?.headId ?? 0, name);
        return true;
    }
}
