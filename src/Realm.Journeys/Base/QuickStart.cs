using System.Collections;

namespace Realm.Journeys;

/// <summary>Past the login windows straight into the world, for whoever works on what comes after them.</summary>
public static class QuickStart
{
    const int Swordsman = 1;

    /// <summary>In a development run the account is named like its character; otherwise it is that of this computer, which may have several.</summary>
    public static IEnumerator Play(string name, int? job, bool isMan = false)
    {
        while (!AppNet.main.GetIsLogin()) yield return null;
        var mode = LoginMode.Instance;
        // A logout keeps the login's own memory.
        (mode.isServerUserName, mode.loginSuc, mode.LoginInfos) = (false, false, []);
        (mode.userName, mode.serverId, mode.serverName) = (name, 1, "Practice World");
        AppNet.gameNet.connect(AppNet.ip, AppNet.port);
        while (!mode.isServerUserName) yield return null;
        Main.hasSelectRole = true;
        if (Array.FindIndex(mode.LoginInfos ?? [], role => role.name == name) is >= 0 and var known) LoginControl.Instance.ChooseRoleLogin(known);
        // The account's own character has taken another name.
        else if (mode.userName == name && mode.LoginInfos is [_]) LoginControl.Instance.ChooseRoleLogin(0);
        else mode.createRole(job ?? Swordsman, isMan ? GameConst.SEX_MAN : GameConst.SEX_WUMAN, 0, 0, 0, 0, 0, name);
    }
}
