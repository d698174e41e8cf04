/*
 * Links the connection to the scripts: NetListener loads the descriptions and registers one
 * handler for every described command, HandleMessage decodes a body into a table for the scripts,
 * and SendMessage encodes the other way.
 */
namespace Realm.Game.App.Scripts;

/// <summary>The server traffic of the modules that only the scripts know.</summary>
public sealed class BaseLuaControl : BaseControl<BaseLuaControl>
{
    public override void NetListener()
    {
        DataUtil.InitProtoDescride();
        foreach (string cmd in DataUtil.receiveDesc.Keys)
        {
            var (module, command) = DataUtil.SplitCommand(cmd);
            // "150_3" becomes 150 * 256 + 3 = 38403; HandleMessage gets the text back by division
            // and remainder.
            AppNet.main.addCMD(module * 256 + command, HandleMessage);
        }
    }

    void HandleMessage(INetData receiveData)
    {
        uint code = receiveData.GetCMD();
        string cmd = $"{code / 256}_{code % 256}";
        var msg = MyXLua.luaenv!.NewTable();
        DataUtil.ReadReceiveMsg(cmd, msg, receiveData.GetMemoryStream());
        MyXLua.HandleProptoMsg(cmd, msg);
    }

    public void SendMessage(string cmd, object? sendObj) => AppNet.gameNet!.send(DataUtil.WriteSendMsg(cmd, sendObj));
}
