namespace Realm.Game.Modules.Settings;

[Unbuilt]
public class SystemSettingControl : BaseControl<SystemSettingControl>
{
    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_4_32, Fun_4_32);
        AppNet.main.addCMD(CMD.CMD_4_33, Fun_4_33);
        AppNet.main.addCMD(CMD.CMD_11_1, Fun_11_1);
    }

    void Fun_4_32(INetData data)
    {
        var (reply, settings) = (data.Read<MapInstanceInfoMsg_4_32>(), SystemSettingMode.Instance);
        (settings.My_instance, settings.MyMap_instance) = (reply.myInstance, reply.instanceList);
        MapMode.Instance.UpdateLine(reply.myInstance);
        if (settings.m_type != SystemSettingMode.ChooseLine) return;
        if (reply.instanceList.Count < 2) MessageManager.Show(Word("SystemSettingControl_300"));
        else ChangeLineView.Instance.InitOpenView(reply.instanceList);
    }

    void Fun_4_33(INetData data)
    {
        var reply = data.Read<MapSwitchInstanceMsg_4_33>();
        if (!Accepted(reply.code)) return;
        SystemSettingMode.Instance.My_instance = reply.instance;
        ViewManager.CloseAllView();
        // The list holds how many play on each line, so a line's id is its number.
        MessageManager.Show(Word("SystemSettingControl_100") + reply.instance + Word("SystemSettingControl_200"));
    }

    void Fun_11_1(INetData data) => SystemSettingMode.Instance.UpdateAllSetting(data.Read<SettingGetAllMsg_11_1>());
}
